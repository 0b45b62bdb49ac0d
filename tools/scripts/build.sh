# What ./play and ./test have in common. To be sourced, with $project set to the top of the checkout.

# Debian 12 and 13 have clang 19. Elsewhere the system's own is taken: its packages and programs bear no number.
clang_version=
[[ $(cat /etc/debian_version 2> /dev/null) == 1[23]* ]] && clang_version=-19

# A Debian whose root has a password comes without sudo.
as_root() {
    if ((EUID == 0)); then
        sh -c "$1"
    elif command -v sudo > /dev/null; then
        sudo sh -c "$1"
    else
        [[ -t 0 ]] && echo "That takes the password of root." && su - -c "$1"
    fi
}

# alone packages|release|checked|quick COMMAND...: another start of this checkout that is at the same work is awaited, or
# each would delete what the other has built. What the command leaves running must not keep the lock.
alone() {
    mkdir -p "$project/build"
    (
        flock --nonblock 9 || { echo "Waiting for another start that is at the same work." >&2 && flock 9; } || true
        "${@:2}" 9>&-
    ) 9> "$project/build/$1.lock"
}

# One call of apt-get for whatever is missing, and none when nothing is. For tests: install_packages test-packages.txt
install_packages() { alone packages install_missing "$@"; }

install_missing() {
    local wanted missing
    mapfile -t wanted < <(cd "$project/tools/scripts" && sed "s/-19/$clang_version/" packages.txt "$@")
    if ! command -v dpkg-query > /dev/null; then
        echo "This is no Debian system. Kestrava needs what Debian calls: ${wanted[*]}" >&2
        return
    fi
    mapfile -t missing < <(comm -23 <(printf '%s\n' "${wanted[@]}" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${wanted[@]}" 2> /dev/null |
            sed -n 's/^installed //p' | sort))
    ((${#missing[@]})) || return 0

    echo "Installing ${missing[*]}"
    # Root is asked once: what went wrong is told by the exit code.
    local status=0 install="offline=; apt-get -qq update -o APT::Update::Error-Mode=any || offline=1; \
        DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 install -y --no-install-recommends \
        ${missing[*]} || exit \${offline:+77}"
    as_root "$install" || status=$?
    ((status)) || return 0
    local reason="As root: apt-get install ${missing[*]}"
    if (($(df --output=avail / | tail -n 1) < 1000000)); then
        reason="The disk is full: they need 1 GB. $reason"
    elif ((status == 77)); then
        reason="Debian's packages cannot be reached: is there a network? $reason"
    fi
    echo "Could not install them. $reason" >&2
    exit 1
}

# Ninja cannot read such names in the lists of what a source includes, and would compile everything each time; CMake
# cannot read the last four.
check_path() {
    [[ $project == *[\&\'\"\`\;\|\<\>\*\?\^\\#\$\[\]]* ]] || return 0
    echo "Please rename the folder $project: the build tools cannot read its name. Letters, digits, spaces and -_.+ are fine." >&2
    exit 1
}

# One for each processor, as far as the free memory goes: a compiler takes up to 900 MB.
jobs_at_once() {
    local processors free
    processors=$(nproc)
    free=$(($(sed -n 's/^MemAvailable: *\([0-9]*\) kB/\1/p' /proc/meminfo) / 900000))
    echo $((free < 1 ? 1 : free < processors ? free : processors))
}

# build release|checked|quick TARGET...
build() {
    check_path
    alone "$1" build_here "$@"
}

# What a build is made of, and where. Ninja cannot tell that a package was upgraded, as Debian's files bear the date of
# their packaging.
list_ingredients() {
    echo "$CXX $project"
    $CXX --version
    # The first three come with the compiler.
    dpkg-query -W 'libstdc++-*-dev' libc6-dev linux-libc-dev $(grep -e '-dev$' "$project/tools/scripts/packages.txt") \
        2> /dev/null || true
}

build_here() {
    local kind=$1 folder=$project/build/$1
    shift
    # With these, the compiler's cache serves all checkouts, also where headers are precompiled.
    export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
    export CCACHE_BASEDIR=$project CCACHE_NOHASHDIR=1
    export CXX=${CXX:-clang++$clang_version}  # it takes half the time of g++ 12, and gets coroutines right
    # A folder is of no use that was made of something else, or before the checkout was moved.
    local ingredients
    ingredients=$(list_ingredients)
    [[ $(cat "$folder/ingredients" 2> /dev/null) == "$ingredients" ]] || rm -rf "$folder"
    if [[ ! -f $folder/build.ninja ]]; then
        cmake -S "$project" -B "$folder" -G Ninja --log-level=WARNING -DKIND="$kind"
        # Before the build, as one that fails or is interrupted goes on next time.
        echo "$ingredients" > "$folder/ingredients"
    fi
    cmake --build "$folder" --parallel "${JOBS:-$(jobs_at_once)}" --target "$@"
}
