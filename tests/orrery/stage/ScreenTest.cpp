/*
 * Drives the clocks, the opening of addresses, the language setting and a window, and reads back
 * what they report. Environment variables and the hooks of Platform belong to the whole process,
 * so they are put back or cleared after use. The window's case is one long sequence: the button
 * and key pressed near its start are still down when the focus is lost.
 */
#include "orrery/base/files/Files.h"
#include "orrery/draw/Renderer.h"
#include "orrery/stage/Input.h"
#include "orrery/stage/Platform.h"
#include "tests/support/Engine.h"
#include "tests/support/Pixels.h"

#include <SDL.h>

using namespace orrery;

TEST_CASE("all clocks follow the steps, stand still for a halt, and never go back") {
    Frames(1);
    const double game = Time::Now(), real = Time::Real();
    // A step is 0.1 s, so 600 make the 60 s below; the five under the halt add nothing.
    Frames(600);
    {
        const Time::Halt halt;
        Frames(5);
    }
    CHECK(Time::Now() - game == doctest::Approx(60));
    CHECK(Time::Real() - real == doctest::Approx(60));
    CHECK(Time::Unscaled() == Time::Real());
    const uint64_t stepped = Time::Milliseconds();
    Time::UseSteps(0);
    CHECK(Time::Milliseconds() >= stepped);
}

TEST_CASE("only web addresses reach the browser") {
    LogLines log;
    std::string opened;
    // A refused address would be added here too, so the comparison after the first accepted one
    // also shows that none got through.
    Platform::browser = [&](const std::string& address) { opened += address; };
    for (const char* address :
         {"file:///etc/passwd", "--help", "javascript:go('https://a')", "https://", "https://a\nb", ""})
        CHECK(!Platform::OpenUrl(address));
    CHECK(Platform::OpenUrl("HTTPS://example.org/?a=$(b)"));
    CHECK(opened == "HTTPS://example.org/?a=$(b)");
    opened.clear();
    // Of the five fields Subject and body stay, with their escapes untouched; attach, bcc and
    // attachment are dropped.
    CHECK(Platform::OpenUrl("mailto:a@b.org?attach=/etc/passwd&Subject=Hi%26&bcc=c@d.org&body=x%0Ay&attachment=z"));
    CHECK(opened == "mailto:a@b.org?Subject=Hi%26&body=x%0Ay");
    Platform::browser = nullptr;
}

TEST_CASE("the system's language") {
    // Encoding and modifier are cut off and the underscore becomes a hyphen; C names no language
    // and gives English.
    for (const auto& [setting, language] : {std::pair{"zh_TW.UTF-8", "zh-TW"}, {"de@euro", "de"}, {"C.UTF-8", "en"}}) {
        setenv("LC_ALL", setting, true);
        CHECK(Platform::SystemLanguage() == language);
    }
    unsetenv("LC_ALL");
}

TEST_CASE("a window draws each frame, turns the desktop's events into input, sleeps while minimised and closes") {
    struct Counter : Pass, Target {
        float Depth() const override { return 0; }
        void Draw(Batch&) override { ++drawn; }
        int drawn = 0;
    } counter;
    Renderer::Add(counter);
    Frames(1);
    CHECK(counter.drawn == 0);

    Screen::OpenWindow("test", {.width = 852, .height = 480});
    CHECK(Screen::Size() == Vec2{852, 480});
    const auto send = [](SDL_Event event) { SDL_PushEvent(&event); };
    Screen::WaitForFrame();
    send({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .state = SDL_PRESSED, .x = 20, .y = 0}});
    send({.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .keysym = {SDL_SCANCODE_Q, 'a', KMOD_LCTRL}}});
    CHECK(Screen::WaitForFrame());
    Frames(1);
    CHECK(counter.drawn == 1);
    REQUIRE(Input::Touches().size() == 1);
    // SDL counts y down from the top, the stage counts it up from the bottom; the halves put the
    // point in the middle of the pixel.
    CHECK((Input::Touches()[0].position - Vec2{20.5f, Screen::Height() - 0.5f}).Length() < 0.01f);
    // The key goes by its place on the keyboard and the symbol by the layout, as where the Q place
    // types an a.
    REQUIRE(Input::WasPressed(Key::Q));
    CHECK((Input::Keys()[0].control && Input::Keys()[0].symbol == 'a'));

    // Without xdg-open, and with one that finds no browser.
    const Path programs = Folders::Home() / "programs";
    // A copy, because setenv may invalidate what getenv returned.
    const std::string before = std::getenv("PATH");
    std::string unopened;
    Platform::foundNoProgram = [&](const std::string& address) { unopened += address; };
    setenv("PATH", programs.c_str(), true);
    CHECK_FALSE(Platform::OpenUrl("https://a"));
    Frames(1);
    CHECK(unopened == "https://a");
    // sleep needs its full path, as PATH now holds just this folder. The pause lets OpenUrl return
    // true before the script fails.
    Files::Write(programs / "xdg-open", "#!/bin/sh\n/bin/sleep 0.2\nexit 3");
    permissions(programs / "xdg-open", std::filesystem::perms::owner_all);
    CHECK(Platform::OpenUrl("https://b"));
    while (unopened == "https://a") Frames(1);
    CHECK(unopened == "https://ahttps://b");
    setenv("PATH", before.c_str(), true);
    Platform::foundNoProgram = nullptr;

    std::string notices;
    // WaitForFrame sleeps while the window is minimised, so the handler itself queues the event
    // that wakes it.
    Screen::Minimised.Add({&counter, [&] {
        notices += "minimised ";
        send({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_RESTORED}});
    }});
    Screen::Restored.Add({&counter, [&] { notices += "restored "; }});
    Screen::CloseAsked.Add({&counter, [&] { notices += "closing"; }});
    send({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    send({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_MINIMIZED}});
    CHECK(Screen::WaitForFrame());
    Frames(2);
    CHECK((Input::Touches().empty() && !Input::IsHeld(Key::Q)));
    Screen::SetFullScreen(true);
    const WindowSetup left = Screen::GetWindowSetup();  // for the next start
    // The size kept is that of the window before it filled the screen.
    CHECK((left.width == 852 && left.height == 480 && left.extent == WindowSetup::Extent::FullScreen));
    send({.type = SDL_QUIT});
    CHECK(!Screen::WaitForFrame());
    CHECK(notices == "minimised restored closing");
    Screen::SetDrawing(false);
}
