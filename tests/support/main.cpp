#define DOCTEST_CONFIG_IMPLEMENT
#include <doctest/doctest.h>

#include <cstdlib>
#include <filesystem>

/// No test needs a screen or a sound card, and what a test program writes lies in a folder that goes with it.
int main(int count, char** arguments) {
    std::string home = std::filesystem::temp_directory_path() / "kestrava-test-XXXXXX";
    if (!mkdtemp(home.data())) return EXIT_FAILURE;
    setenv("KESTRAVA_HOME", home.c_str(), true);
    setenv("SDL_VIDEODRIVER", "offscreen", true);
    setenv("SDL_AUDIODRIVER", "dummy", true);
    setenv("LANG", "C.UTF-8", true);

    const int result = doctest::Context(count, arguments).run();
    std::filesystem::remove_all(home);
    return result;
}
