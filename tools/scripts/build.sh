# What ./play and ./test have in common. To be sourced, with $project set to the top of the checkout.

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

# One call of apt-get for whatever is missing, and none when nothing is.
install_packages() {
    local wanted missing
    mapfile -t wanted < "$project/tools/scripts/packages.txt"
    if ! command -v dpkg-query > /dev/null; then
        echo "This is no Debian system. Kestrava needs what Debian calls: ${wanted[*]}" >&2
        return
    fi
    mapfile -t missing < <(comm -23 <(printf '%s\n' "${wanted[@]}" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${wanted[@]}" 2> /dev/null |
            sed -n 's/^installed //p' | sort))
    ((${#missing[@]})) || return 0

    echo "Installing ${missing[*]}"
    local install="apt-get -qq update; DEBIAN_FRONTEND=noninteractive \
        apt-get -o DPkg::Lock::Timeout=300 install -y --no-install-recommends ${missing[*]}"
    as_root "$install" && return
    echo "Could not install them. As root: apt-get install ${missing[*]}" >&2
    exit 1
}

# build release|checked|quick TARGET...
build() {
    local kind=$1 folder=$project/build/$1
    shift
    # With these, precompiled headers are cached too.
    export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
    export CCACHE_BASEDIR=$project CCACHE_NOHASHDIR=1
    export CXX=${CXX:-clang++-19}  # it takes half the time of g++ 12, and gets coroutines right
    grep -qs "^CMAKE_CXX_COMPILER:.*$CXX" "$folder/CMakeCache.txt" || rm -rf "$folder"
    [[ -f $folder/build.ninja ]] || cmake -S "$project" -B "$folder" -G Ninja --log-level=WARNING -DKIND="$kind"
    cmake --build "$folder" --parallel "${JOBS:-$(nproc)}" --target "$@"
}
