/*
 * Plays a known film of 30 pictures and tells from the colour of a pixel which one is shown. Steps
 * of 0.1 s match its ten pictures a second, so a frame moves it on by one picture. Watch brings
 * the texture up to date, which is why Shown calls it before reading.
 */
#include "orrery/video/VideoPlayer.h"
#include "orrery/base/files/Files.h"
#include "orrery/draw/Texture.h"
#include "orrery/stage/Screen.h"
#include "orrery/video/VideoDisplay.h"
#include "tests/support/Screenful.h"

#include <doctest/doctest.h>

using namespace orrery;
using Event = VideoPlayer::Event;

namespace {

// Ten pictures a second. Their red counts up in steps of 8, and their lower half is blue.
const std::string counting = "tests/orrery/video/red-counts-to-30";

struct Cinema : Stage {
    Cinema() {
        player.Events.Add([this](VideoPlayer&, Event event) { events.push_back(event); });
    }

    // The frame comes before the clearing, so that a notice it brings is not taken for one of the
    // new file. The wait ends on an error too.
    void Open(const Path& file) {
        Frames(1);
        events.clear();
        player.Open(file);
        while (events.empty()) Frames(1);
    }
    long Shown() {
        player.Watch();
        // Rounding allows for losses in compression: picture 19 has a red of 152, and 148 to 155
        // still count as 19. The point lies in the upper half, clear of the blue.
        return std::lround(player.GetTexture()->Read().At(35, 2).r / 8.0);
    }

    VideoPlayer& player = object.Add<VideoPlayer>();
    std::vector<Event> events;
};

}

TEST_CASE("a video shows the picture that is due, whether it was watched meanwhile or not") {
    for (const char* format : {".webm", ".mp4"}) {
        CAPTURE(format);
        Cinema cinema;
        cinema.Open(counting + format);
        REQUIRE(cinema.events == std::vector{Event::FirstFrameReady});
        CHECK(cinema.player.Length() == doctest::Approx(3));
        CHECK(cinema.player.GetTexture()->Read().At(35, 19).b > 240);
        CHECK(cinema.Shown() == 0);

        // From half a picture in, each step lands in the middle of a picture, where rounding can't
        // pick its neighbour.
        cinema.player.Seek(0.05);
        for (int picture = 1; picture < 35; ++picture) {
            Frames(1);
            REQUIRE(cinema.Shown() == picture % 30);
        }
        Frames(45);
        // The loop above ended on picture 34, which is 4 of the second round; 45 unwatched frames
        // later it is 49 - 30 = 19.
        CHECK(cinema.Shown() == 19);

        cinema.player.Pause();
        Frames(3);
        CHECK(cinema.Shown() == 19);
        cinema.player.Rewind();
        CHECK(cinema.Shown() == 0);
        CHECK(cinema.events.size() == 1);
    }
}

TEST_CASE("a film waits while a photo hides it, and then goes on from where it was") {
    Screenful screen(R"(<layout><VideoPlayer name="Player"/><film name="Film"/>
      <canvas name="Front" depth="1"><image skin="stage.jpg" cover="yes"/></canvas></layout>)");
    VideoPlayer& player = screen.At<VideoPlayer>("Player");
    screen.At<VideoDisplay>("Film").Show(player);
    player.Open(counting + ".webm");
    while (player.Length() == 0) Frames(1);

    Screen::SetDrawing(true);
    Frames(3);
    // From here on the photo has to hold the film, so the position is read only after some drawn
    // frames.
    const double hidden = player.Position();
    Frames(5);
    CHECK(player.Position() == hidden);
    screen.At("Front").Object().Hide();
    Frames(5);
    CHECK(player.Position() > hidden);
    CHECK(screen.At<VideoDisplay>("Film").texture == player.GetTexture());
    Screen::SetDrawing(false);
}

TEST_CASE("a video that does not loop ends once, on its last picture") {
    Cinema cinema;
    cinema.player.loop = false;
    cinema.Open(counting + ".mp4");
    // 40 steps are 4 s, past the end of the 3 s film.
    Frames(40);
    CHECK(cinema.events == std::vector{Event::FirstFrameReady, Event::Finished});
    CHECK_FALSE(cinema.player.IsPlaying());
    CHECK(cinema.Shown() == 29);
    cinema.player.Play();
    CHECK(cinema.Shown() == 0);
}

TEST_CASE("a film is read as large as the window can show it, also where it stands still") {
    const Vec2 before = Screen::Size();
    Screen::SetSize(1, 1);
    Cinema cinema;
    cinema.Open(counting + ".webm");
    // While it is paused no new picture falls due, so Watch alone has to bring the new size.
    cinema.player.Pause();
    // The film covers the window instead of fitting inside it, up to its own 36 by 20. For {9, 7}
    // the height decides: 7/20 of 36 is 12.6, so it is 13 wide.
    const struct {
        Vec2 window, film;
    } cases[] = {{{1, 1}, {1, 1}},     {{18, 10}, {18, 10}}, {{18, 9}, {18, 11}}, {{9, 7}, {13, 7}},
                 {{20, 80}, {36, 20}}, {{72, 40}, {36, 20}}, {{27, 15}, {27, 15}}};
    for (const auto& [window, film] : cases) {
        CAPTURE(window.x);
        Screen::SetSize(int(window.x), int(window.y));
        cinema.player.Watch();
        CHECK(cinema.player.GetTexture()->Size() == film);
    }
    Screen::SetSize(int(before.x), int(before.y));
}

TEST_CASE("what is no video is reported, and the old picture stays") {
    Cinema cinema;
    cinema.Open(counting + ".webm");
    const Path playlist = Folders::Home() / "playlist.webm", cut = Folders::Home() / "cut.mp4";
    // The film that the playlist names really exists, so the error can't come from a missing
    // entry.
    Files::Copy(counting + ".webm", Folders::Home() / "private.webm");
    Files::Write(playlist, "ffconcat version 1.0\nfile private.webm\nduration 3\n");
    Files::Write(cut, Files::Read(counting + ".mp4").substr(0, 600));

    for (const Path& file : {Path("missing.webm"), playlist, cut}) {
        const LogLines log;
        cinema.Open(file);
        CHECK(cinema.events == std::vector{Event::Error});
        CHECK(log.text.starts_with(file.string() + ": wanted"));
        CHECK_FALSE(cinema.player.IsOpen());
        // The film was not watched before the first failure, so the picture that stays is its
        // first.
        CHECK(cinema.Shown() == 0);
    }
}
