#include "orrery/base/Mailbox.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/FolderLock.h"
#include "orrery/base/files/Folders.h"
#include "server/base/Database.h"
#include "tests/window/Desktop.h"
#include "tests/window/x11/Manager.h"

#include <doctest/doctest.h>

#include <chrono>
#include <thread>

using namespace orrery;

namespace {

/// Every screen has one pink button at most, and it leads on. This finds it: pink grows darker towards its foot.
std::optional<Vec2> MainAction(const Picture& picture) {
    constexpr int step = 4, least = 24, above = 10, below = 8;
    const auto isPink = [&](int x, int y) {
        const Color32 top = picture.At(x, y - above), color = picture.At(x, y), foot = picture.At(x, y + below);
        return std::min({top.r, color.r, foot.r}) > 220 && std::abs(color.g - 88) < 45 &&
               std::abs(color.b - 155) < 40 && top.g >= color.g + 5 && color.g >= foot.g + 3;
    };
    for (int y = picture.Height() - below - 1; y >= above; y -= step)
        for (int x = 0, run = 0; x < picture.Width(); x += step) {
            run = isPink(x, y) ? run + step : 0;
            if (run == least) return Vec2{float(x - least / 2), float(y)};
        }
    return {};
}

/// Somebody who has never seen the game, and presses what shines.
class Newcomer {
public:
    explicit Newcomer(Desktop& desktop) : desktop_(desktop) {}

    /// Does `otherwise` while nothing shines, and `before` ahead of each press.
    void PlayUntil(const std::function<bool()>& done, const std::function<void()>& otherwise,
                   const std::function<void()>& before = [] {}) {
        using Clock = std::chrono::steady_clock;
        for (const auto end = Clock::now() + std::chrono::minutes(10); !done();) {
            if (Clock::now() > end || desktop_.Ending())
                FAIL("the newcomer does not get on, and sees " << Photograph());
            const auto action = MainAction(desktop_.Look());
            if (!action) {
                otherwise();
                continue;
            }
            before();
            desktop_.Click(*action);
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

using Variables = std::map<std::string, std::string>;

Variables OwnDesktop(const Path& home) {
    return {{"KESTRAVA_HOME", home},
            {"XDG_DATA_HOME", home / "share"},
            {"XDG_CONFIG_HOME", home / "settings"},
            {"XDG_CURRENT_DESKTOP", "X-Generic"}};
}

/// The optimised one, as a player has it; with sanitizers it would be too slow for real time.
Path Program() {
    return std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "release/kestrava";
}

bool MovesOn(const Desktop& desktop) {
    const Picture before = desktop.Look();
    std::this_thread::sleep_for(std::chrono::milliseconds(500));
    return !(desktop.Look() == before);
}

void End(Desktop& desktop) {
    desktop.EndSession();
    while (!desktop.Ending()) std::this_thread::sleep_for(std::chrono::milliseconds(50));
    CHECK(desktop.Ending() == 0);
}

}

TEST_CASE("F11 fills a display without a window manager, and the next start does so by itself") {
    const Path home = Folders::Home() / "full-screen";
    for (const bool isFirst : {true, false}) {
        Desktop desktop({1280, 800});
        const auto isFilled = [&] {
            const Color32 corner = desktop.Look().At(0, 0);
            return corner.r + corner.g + corner.b > 0;
        };
        desktop.Start(Program(), OwnDesktop(home));
        Newcomer newcomer(desktop);
        if (isFirst) {
            newcomer.PlayUntil([&] { return MainAction(desktop.Look()).has_value(); }, [] {});
            CHECK_FALSE(isFilled());
            desktop.Press("F11");
        }
        newcomer.PlayUntil(isFilled, [] {});
        End(desktop);
    }
}

TEST_CASE("a full screen by the desktop's own keys counts for F11 and for the next start, which shows no frame first") {
    const Path home = Folders::Home() / "own-full-screen";
    for (const bool isFirst : {true, false}) {
        Desktop desktop({1280, 800});
        Manager manager(desktop.Display());
        desktop.Start(Program(), OwnDesktop(home));
        CHECK(manager.IsNextFull() == !isFirst);
        Newcomer newcomer(desktop);
        newcomer.PlayUntil([&] { return MainAction(desktop.Look()).has_value(); }, [] {});
        if (isFirst) {
            manager.CallFull();
        } else {
            manager.CallPlain();
            desktop.Press("F11");
            CHECK(manager.IsAskedToFill());
            manager.CallFull();
            desktop.Press("F11");
            manager.EndFullScreen(1136, 640);
            newcomer.PlayUntil([&] { return manager.IsAskedForSize(1136, 640); }, [] {});
        }
        End(desktop);
    }
}

TEST_CASE("a maximised game rests while it is hidden, and clicks land in a tile") {
    Desktop desktop({1280, 800});
    Manager manager(desktop.Display());
    desktop.Start(Program(), OwnDesktop(Folders::Home() / "tile"));
    constexpr int width = 852;
    manager.ShowNext(width, 800);
    Newcomer newcomer(desktop);
    const auto areTermsShown = [&] { return MainAction(desktop.Look()).has_value(); };
    newcomer.PlayUntil(areTermsShown, [] {});

    const auto moves = [&] { return MovesOn(desktop); };
    manager.CallMaximised(true);
    newcomer.PlayUntil(std::not_fn(moves), [] {});
    manager.CallMaximised(false);
    newcomer.PlayUntil(moves, [] {});
    manager.CallPlain();

    newcomer.PlayUntil(std::not_fn(areTermsShown), [] {}, [&] {
        const Vec2 fromButtonToBox{-360, -14};
        const auto action = MainAction(desktop.Look());
        if (!action) return;
        manager.MoveTo(0, 200);
        desktop.Point(*action + fromButtonToBox * (width / 1136.f));
        manager.MoveTo(0, 0);  // the box comes below a mouse that rests
        desktop.Click();
    });
    End(desktop);
}

TEST_CASE("a link that is followed on another workspace asks for the player, and waits for nobody") {
    const Path home = Folders::Home() / "workspace";
    Desktop desktop({1280, 800});
    Manager manager(desktop.Display());
    desktop.Start(Program(), OwnDesktop(home));
    manager.ShowNext(1136, 640);
    Newcomer newcomer(desktop);
    newcomer.PlayUntil([&] { return MainAction(desktop.Look()).has_value(); }, [] {});
    manager.Hide();
    REQUIRE(Mailbox::Send(home, "kv://store"));
    newcomer.PlayUntil([&] { return manager.IsAskedForFocus(); }, [] {});
    manager.ShowNext(1136, 640);
    newcomer.PlayUntil([&] { return MovesOn(desktop); }, [] {});
    End(desktop);
}

TEST_CASE("a tile keeps its size, which the next start does not have, and through Wayland each size is kept") {
    const Path home = Folders::Home() / "next-start";
    for (const bool isFirst : {true, false}) {
        Desktop desktop({1280, 800});
        Manager manager(desktop.Display());
        // Wayland tells nobody that the player still holds the window's edge, so each size may be one that is meant.
        Variables variables = OwnDesktop(home);
        if (!isFirst) variables["WAYLAND_DISPLAY"] = "none";
        desktop.Start(Program(), variables);
        CHECK(manager.ShowNext(852, 800) < 700);
        Newcomer(desktop).PlayUntil([&] { return MainAction(desktop.Look()).has_value(); }, [] {});
        CHECK_FALSE((isFirst ? manager.IsAskedAgain(1000, 700) : manager.IsAskedAfter(1000, 700)));
        End(desktop);
    }
}

TEST_CASE("who has never seen the game gets from the logos through a song, with mouse and keys in a real window") {
    const Path home = Folders::Home() / "window";
    const Variables ownDesktop = OwnDesktop(home);
    Desktop desktop({1136, 640});
    desktop.Start(Program(), ownDesktop);

    Newcomer newcomer(desktop);
    const auto click = [&](float x, float y) { return [&desktop, x, y] { desktop.Click({x, y}); }; };
    // In turn, at a pace that hits nearly every note and leaves a slow machine the time to see each press.
    const auto playLanes = [&] { desktop.Press("d f j k"); };                                  // also a nickname
    newcomer.PlayUntil([&] { return std::filesystem::exists(home / "preferences"); }, [] {});  // after the logos
    serving::Database world(home / "server/players.sqlite");
    const auto knows = [&](const char* sql) { return [&world, sql] { return world.Finds(sql); }; };
    newcomer.PlayUntil(knows("SELECT 1 FROM players"), playLanes, click(284, 558));  // the box below the terms
    newcomer.PlayUntil(knows("SELECT 1 FROM firstCards"), click(478, 222));          // a tile of each choice
    newcomer.PlayUntil(knows("SELECT 1 FROM stageSessions"), click(988, 68));        // what is offered is closed
    newcomer.PlayUntil(knows("SELECT 1 FROM stages WHERE score > 0"), playLanes);
    // Back from the result, with a pack of cards that a click opens, and on to the next song.
    newcomer.PlayUntil(knows("SELECT 1 FROM stageSessions WHERE rhythmPoints IS NULL"), click(568, 300));

    End(desktop);
    std::istringstream log(Files::Read(home / "kestrava.log"));
    for (std::string line; std::getline(log, line);) CHECK(line.find("Z info: ") != line.npos);

    // A link starts the game, and the next one reaches it while it runs.
    std::string registering = "'" + Folders::Project().string() + "/tools/desktop-entry'";
    for (const auto& [name, value] : ownDesktop) registering.insert(0, name + "='" + value + "' ");
    REQUIRE(std::system(registering.c_str()) == 0);
    const auto follows = [&](const std::string& link) {
        return [&, link] {
            return Files::TryRead(home / "kestrava.log").value_or("").find("following " + link) != std::string::npos;
        };
    };
    desktop.Open("com.tolvaneth.kestrava.halden://store");
    newcomer.PlayUntil(follows("kv://store"), click(988, 68));
    desktop.Open("com.tolvaneth.kestrava.halden://XXXXXX_kv://postbox");
    while (!follows("kv://postbox")()) {  // once the store is closed, and whatever else a key too many has opened
        desktop.Press("Escape");
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
    }

    // The link's opener ends before the game, which still writes in its home, and that is deleted after the tests.
    desktop.EndSession();
    const FolderLock released(home, FolderLock::IfHeld::Wait);
}
