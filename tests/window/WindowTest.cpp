#include "orrery/base/Files.h"
#include "orrery/base/Folders.h"
#include "server/Database.h"
#include "tests/window/Desktop.h"

#include <doctest/doctest.h>

#include <chrono>
#include <thread>

using namespace orrery;

namespace {

/// Every screen has one pink button at most, and it leads on. This finds it, by its three shades.
std::optional<Vec2> MainAction(const Picture& picture) {
    constexpr int least = 24, above = 10, below = 8;
    const auto isPink = [&](int x, int y, int green) {
        const Color32 color = picture.At(x, y);
        return color.r > 220 && std::abs(color.g - green) < 26 && color.b > 110 && color.b < 215;
    };
    for (int y = picture.Height() - below - 1; y >= above; y -= 2)
        for (int x = 0, run = 0; x < picture.Width(); ++x) {
            run = isPink(x, y, 88) && isPink(x, y - above, 134) && isPink(x, y + below, 64) ? run + 1 : 0;
            if (run == least) return Vec2{float(x - least / 2), float(y)};
        }
    return {};
}

/// Somebody who has never seen the game, and presses what shines.
class Newcomer {
public:
    explicit Newcomer(Desktop& desktop) : desktop_(desktop) {}

    /// Does `otherwise` while nothing shines.
    void PlayUntil(const std::function<bool()>& done, const std::function<void()>& otherwise) {
        using Clock = std::chrono::steady_clock;
        for (const auto end = Clock::now() + std::chrono::minutes(6); !done();) {
            if (Clock::now() > end || desktop_.Ending()) FAIL("the newcomer does not get on, and sees " << Photograph());
            if (const auto action = MainAction(desktop_.Look())) desktop_.Click(*action);
            else otherwise();
            std::this_thread::sleep_for(std::chrono::milliseconds(300));
        }
    }

private:
    std::string Photograph() const {
        const Path file = std::filesystem::temp_directory_path() / "kestrava-window.png";
        desktop_.Look().Save(file);
        return file;
    }

    Desktop& desktop_;
};

}

// The optimised program, as a player has it; with sanitizers it would be too slow for real time.
TEST_CASE("who has never seen the game gets from the logos through a song, with mouse and keys in a real window") {
    const Path ours = std::filesystem::read_symlink("/proc/self/exe").replace_filename("kestrava");
    const Path optimised = ours.parent_path().parent_path() / "release/kestrava";
    const Path home = Folders::Home() / "window";
    Desktop desktop({1136, 640});
    desktop.Start(std::filesystem::exists(ours) ? ours : optimised, {{"KESTRAVA_HOME", home}});

    Newcomer newcomer(desktop);
    const auto click = [&](float x, float y) { return [&desktop, x, y] { desktop.Click({x, y}); }; };
    const auto wait = [] {};
    const auto playLanes = [&] { desktop.Press({"d", "f", "j", "k", "d", "f", "j", "k"}); };  // also a nickname
    for (int page = 0; page < 2; ++page) {  // of terms
        newcomer.PlayUntil([&] { return MainAction(desktop.Look()).has_value(); }, wait);
        click(284, 558)();
        int clicks = 0;
        newcomer.PlayUntil([&] { return clicks++ > 0; }, wait);
        std::this_thread::sleep_for(std::chrono::seconds(2));
    }

    serving::Database world(home / "server/players.sqlite");
    const auto knows = [&](const char* sql) { return [&world, sql] { return world.Finds(sql); }; };
    newcomer.PlayUntil(knows("SELECT 1 FROM players"), playLanes);
    newcomer.PlayUntil(knows("SELECT 1 FROM firstCards"), click(205, 225));        // the first tile of each choice
    newcomer.PlayUntil(knows("SELECT 1 FROM stageSessions"), click(988, 68));      // what is offered is closed
    newcomer.PlayUntil(knows("SELECT 1 FROM stages WHERE score > 0"), playLanes);

    desktop.EndSession();
    while (!desktop.Ending()) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    CHECK(desktop.Ending() == 0);
    std::istringstream log(Files::Read(home / "kestrava.log"));
    for (std::string line; std::getline(log, line);) CHECK(line.starts_with("info: "));
}
