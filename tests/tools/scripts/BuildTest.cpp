#include "orrery/base/files/Files.h"

#include <cstdlib>
#include <doctest/doctest.h>
#include <sys/wait.h>

using namespace orrery;

/// Compiler, packages and CMake are functions here: `clang` and `libc` are their releases, `result` is how a build
/// ends, and `room` is what a file may hold.
static constexpr const char* script = R"(set -euo pipefail
ulimit -f ${room-unlimited}
source "$project/tools/scripts/build.sh"
compiler() { printf 'clang 19.1.7 (%s)\nThread model: posix\n' $clang; }
dpkg-query() { echo "libc6-dev $libc"; return 1; }
cmake() {
    [[ $1 == --build ]] && return $result
    mkdir "$4"
    touch "$4/build.ninja" "$project/began"
}
CXX=compiler build release kestrava
)";

TEST_CASE("a build begins anew when packages were upgraded or the checkout has moved, and else goes on") {
    const Path start = Folders::Home() / "start";
    Files::Write(start, script);
    Path project = Folders::Home() / "a checkout";
    Files::CreateFolder(project);
    std::filesystem::create_directory_symlink(Folders::Project() / "tools", project / "tools");

    const auto begins = [&](const std::string& system, int result = 0) {
        Files::Delete(project / "began");
        const std::string command = "project='" + project.string() + "' result=" + std::to_string(result) + " " +
                                    system + " bash '" + start.string() + "'";
        CHECK(WEXITSTATUS(std::system(command.c_str())) == result);
        return Files::Exists(project / "began");
    };
    CHECK(begins("clang=3 libc=2.41"));
    CHECK(!begins("clang=3 libc=2.41 room=0"));  // a full disk keeps nobody from playing
    CHECK(begins("clang=4 libc=2.41"));
    CHECK(begins("clang=4 libc=2.42", 1));
    CHECK(!begins("clang=4 libc=2.42"));  // where the last one has failed

    const Path moved = Folders::Home() / "elsewhere";
    Files::Move(project, moved);
    project = moved;
    CHECK(begins("clang=4 libc=2.42"));
}
