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

/// Somebody who has never seen the game: presses what shines, and the keys of the lanes while nothing does.
class Newcomer {
public:
    explicit Newcomer(Desktop& desktop) : desktop_(desktop) {}

    /// Terms and privacy.
    void Agree() {
        for (int page = 0; page < 2; ++page) {
            WaitUntil([&] { return MainAction(desktop_.Look()).has_value(); });
            desktop_.Click(tickBox);
            desktop_.Click(*MainAction(desktop_.Look()));
            std::this_thread::sleep_for(std::chrono::seconds(1));
        }
    }
    void PlayUntil(const std::function<bool()>& done) {
        WaitUntil([&] { return done() || (Act(), false); });
    }
private:
    void WaitUntil(const std::function<bool()>& condition) {
        using Clock = std::chrono::steady_clock;
        for (const auto end = Clock::now() + std::chrono::minutes(8); !condition();) {
            if (Clock::now() > end || desktop_.Ending()) FAIL("the newcomer does not get on, and sees " << Photograph());
            std::this_thread::sleep_for(std::chrono::milliseconds(100));
        }
    }

    void Act() {
        const Picture picture = desktop_.Look();
        const bool isStill = picture == std::exchange(last_, picture);
        if (const auto action = MainAction(picture)) return desktop_.Click(*action);
        if (!isStill) return desktop_.Press({"d", "f", "j", "k"});  // in a song, or for a nickname
        if (choices_-- > 0) desktop_.Click(firstTile);
        else desktop_.Press({"Escape"});
    }

    std::string Photograph() const {
        const Path file = std::filesystem::temp_directory_path() / "kestrava-window.png";
        desktop_.Look().Save(file);
        return file;
    }

    static constexpr Vec2 tickBox{284, 558}, firstTile{205, 225};

    Desktop& desktop_;
    Picture last_;
    int choices_ = 3;  // of a group, of one of its artists and of a backdrop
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
    newcomer.Agree();
    serving::Database played(home / "server/players.sqlite");
    newcomer.PlayUntil([&] { return played.Finds("SELECT 1 FROM stages WHERE score > 0"); });

    desktop.EndSession();
    while (!desktop.Ending()) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    CHECK(desktop.Ending() == 0);
    std::istringstream log(Files::Read(home / "kestrava.log"));
    for (std::string line; std::getline(log, line);) CHECK(line.starts_with("info: "));
}
