/*
 * Plays stages through Concert, with keys, taps and touches sent to them, and checks what a player
 * would see and hear. Open brings a stage to a given state, Play presses the notes a given number
 * of seconds late, and HeardLate tells how far the sound is behind the chart. As time advances in
 * steps of frames, a case can hold up a frame, suspend the app or pause at an exact moment. A test
 * with subcases runs from its top for each of them, with a new Concert.
 */
#include "features/play/IngameView.h"

#include "app/frame/SceneControl.h"
#include "data/DownloadPath.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "features/music/MusicControl.h"
#include "features/play/TestPlay.h"
#include "features/play/overlays/IngameAutoSync.h"
#include "features/services/TutorialControl.h"
#include "features/stage/StageResults.h"
#include "foundation/Setting.h"
#include "native/MiniAudioCS.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/Layout.h"
#include "orrery/draw/Renderer.h"
#include "orrery/stage/Platform.h"
#include "tests/support/Concert.h"
#include "tests/support/Pixels.h"
#include "tools/session/Tour.h"

#include <doctest/doctest.h>

#include <thread>

using namespace kestrava;
using doctest::Approx;
using STATE = IngameView::STATE;

TEST_CASE("a press on the beat as it is heard is the best there is, in slow songs and fast ones") {
    Concert game;
    game.SilenceEffects();
    for (const auto& [song, slower] : {std::pair<std::string, int>{"ember-river", 0}, {"red-seat-encore", 4}}) {
        CAPTURE(song);
        Setting::SetNoteSync(slower);  // which moves what is seen, not what is judged
        const IngameStage& stage = game.Open(song, "hard").Stage();
        // A step of the setting is worth 0.04 seconds: 0.08 + 4 * 0.04 = 0.24.
        CHECK(stage.NoteSyncSec() == Approx(slower ? 0.24 : 0.08));
        game.Advance(0.5f);
        const double late = game.HeardLate(song);
        CHECK(std::abs(late - 0.09) < 0.005);
        // The presses come as late as the song is heard, which is about 0.09 with both settings.
        game.Play(late, 14);
        const auto judged = std::ranges::count_if(stage.Notes(), &Note::IsJudged);
        // Guards the next check, which would also hold if no note had been judged.
        CHECK(judged > 10);
        CHECK(stage.Counts().JudgementCount[Note::JUDGEMENT::SuperPerfect] == judged);
    }
}

TEST_CASE("a whole song ends with its bonus and its result, and can be played again") {
    Concert game;
    IngameView& view = game.Open("ember-river", "normal");
    CHECK(view.Stage().Gauge().CurrentFeverState() == FEVER::FeverEx);  // the sample deck's theme
    game.Play(0.09);
    REQUIRE(view.State() == STATE::EndingRaveFinal);
    // Nothing is left to apply in this state, as the bonus has gone into the score.
    CHECK(view.Stage().Score().CurrentRaveBonus() == 0);
    CHECK(view.Stage().Cards().CardIndexer() > 5);
    game.Press(Key::Escape);
    CHECK_FALSE(game.Sees("Paused/Menu"));

    Tour{game}.WaitForResult();
    CHECK(GameControl::ResultsInstance->MaxCombo == 308);
    CHECK_FALSE(game.Sees("Retry/Note"));  // it costs nothing
    // With no headphones left and the time of the last charge set to now, a retry that works must
    // be free.
    UserControl::DecreaseHeadphone(UserControl::Headphone());
    UserControl::SetLastHeadphoneChargeMs(Session::Server().Time());
    game.Tap("Retry");
    CHECK(game.WaitForStage({}).Stage().Counts().ComboCount == 0);
}

TEST_CASE("song and notes stay together") {
    Concert game;
    game.SilenceEffects();
    // Subcases may change the song and the expected delay; the two lines at the end measure for
    // all of them, to within 5 milliseconds.
    std::string song = "ninefold-sky";
    double expected = 0.09;

    SUBCASE("over a pause") {
        game.Open("ninefold-sky");
        game.Advance(1);
        game.Tap("Root/Pause");
        const float sec = game.Sec();
        game.Advance(2);
        game.Press(Key::Escape);
        game.Advance(2.8f);
        // The countdown is still running after 2.8 seconds; the 0.6 at the end of the test carry
        // the song past it.
        CHECK(game.Sec() == sec);
        CHECK(game.TextOf("Countdown") == "1");
    }
    SUBCASE("over a frame that hangs") {
        game.Open("ninefold-sky");
        game.Advance(1);
        // One frame of 0.3 seconds, after which the usual step returns for the measuring at the
        // end.
        Time::UseSteps(0.3f);
        Frame::Run();
        Time::UseSteps(Pilot::frameSeconds);
    }
    SUBCASE("over a pause that falls into a frame that hangs") {
        game.Open("ninefold-sky");
        game.Advance(1);
        const float sec = game.Sec();
        // The key is sent but not yet handled; the long frame that follows takes it in.
        Input::SendKey({.key = Key::Escape});
        Time::UseSteps(0.3f);
        Frame::Run();
        Time::UseSteps(Pilot::frameSeconds);
        CHECK(game.Sec() == sec);  // what nobody has seen comes again
        game.Advance(0.5f);
        game.Press(Key::Escape);
        game.Advance(3);
    }
    SUBCASE("when the game was put away before the first note") {
        game.Open("ninefold-sky", "", STATE::Intro);
        SceneControl::AppSuspend();
        SceneControl::AppResume();
        game.Press(Key::Escape);
        game.Tap("Menu/Resume");
        game.Advance(2.5f);
        // Shows that the song has not begun: the clock stands at 0 and no sound is open.
        CHECK(game.Sec() == 0);
        CHECK(game.View().Song().AudioHandle() == -1);
        game.Advance(1);
    }
    SUBCASE("when it was put away in the song") {
        game.Open("ninefold-sky");
        game.Advance(1);
        SceneControl::AppSuspend();
        SceneControl::AppResume();
        game.Tap("Menu/Resume");
        game.Advance(3);
    }
    SUBCASE("when the chart runs again before the song is back") {
        game.Open("ninefold-sky");
        game.Advance(1);
        SceneControl::AppSuspend();
        SceneControl::AppResume();
        // The chart resumes while the app is suspended again, so it runs without the song until
        // the last AppResume.
        SceneControl::AppSuspend();
        game.Tap("Menu/Resume");
        game.Advance(3.5f);
        SceneControl::AppResume();
    }
    SUBCASE("when the song has jumped ahead") {
        const IngameView& view = game.Open("ninefold-sky");
        game.Advance(1);
        // 60 milliseconds are twelve times the tolerance, and have to be made up within the 0.6
        // seconds at the end.
        MiniAudioCS::SetSecTime(view.Song().AudioHandle(), game.Sec() + 0.06f);
    }
    SUBCASE("when the player comes back to a lesson between two frames") {
        // The assignment makes the last line of the test listen to the lesson's song.
        const IngameView& view = game.Open(song = "calibration", "", STATE::ReadyToStart);
        game.Tap("Start");
        game.WaitUntil([&] { return view.State() == STATE::Running; });
        game.Advance(1);
        Screen::SetFocused(false);
        game.Advance(1);
        Time::UseSteps(0);
        // A real wait in which no frame is run, so the focus comes back between two frames.
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        Time::UseSteps(Pilot::frameSeconds);
        Screen::SetFocused(true);
    }
    SUBCASE("but for the delay of wireless earphones") {
        GameControl::SetIsBluetooth(true);
        GameControl::SetBluetoothEarphonesDelayTime(0.2f);
        game.Open("ninefold-sky");
        // The song is sent 0.2 seconds ahead to arrive in time: 0.09 - 0.2 = -0.11.
        expected -= 0.2;
    }
    game.Advance(0.6f);
    CHECK(std::abs(game.HeardLate(song) - expected) < 0.005);
}

TEST_CASE("a song is heard from its first beat on, also after a pause before it and far from the ear") {
    Concert game;
    game.SilenceEffects();
    // The delay belongs to the mixer and not to this game, so it is set back at the end.
    Mixer::deviceDelay = 0.18;
    GameControl::SetIsBluetooth(true);
    GameControl::SetBluetoothEarphonesDelayTime(0.2f);
    game.Open("ninefold-sky");
    game.Press(Key::Escape);
    game.Tap("Menu/Resume");
    // Listens from the countdown on, before the first sound of the song.
    const Ear ear;
    game.WaitUntil([&] { return game.Sec() > 0.2f; });
    CHECK(ear.WhenHeard(*Sound::Stream(Folders::World() / "songs/ninefold-sky.ogg"), 0, 1) > 0);
    Mixer::deviceDelay = 0;
}

TEST_CASE("the pause asks before leaving, and starts a test play again for nothing") {
    Concert game;
    game.Open("quiet-festival");
    UserControl::DecreaseHeadphone(UserControl::Headphone());
    UserControl::SetLastHeadphoneChargeMs(Session::Server().Time());
    game.Press(Key::Escape);
    CHECK_FALSE(game.Sees("Restart/Cost"));

    // Two steps down lead past Restart to Leave. The Escape after that closes the question, not
    // the pause.
    for (const Key key : {Key::Down, Key::Down, Key::Return}) game.Press(key);
    CHECK(game.Sees("Question/Confirm"));
    game.Press(Key::Escape);
    // Kept so that the new view can be told from the old one.
    const Ref<IngameView> first = IngameView::Instance();
    game.Tap("Menu/Restart");
    game.WaitForStage(first);

    game.Press(Key::Escape);
    game.Tap("Menu/Leave");
    game.Tap("Question/Confirm");
    game.WaitUntil(Platform::IsQuitting);
}

TEST_CASE("the pause begins with going on, which a last press on a lane does not choose") {
    Concert game;
    const IngameView& view = game.Open("quiet-festival");
    // Space comes right after the pause, as from a player still busy with the song, and must not
    // press the selected Resume.
    for (const Key key : {Key::Escape, Key::Space, Key::Down}) game.Press(key);
    REQUIRE(game.Sees("Paused/Menu"));
    game.Press(Key::Escape);
    game.WaitUntil([&] { return !view.IsPaused(); });
    game.Tap("Root/Pause");
    // The Down from before is forgotten: the menu opens with Resume selected again.
    CHECK(Events::Selected() == game.Find("Menu/Resume"));
    game.Press(Key::Down);
    CHECK(Events::Selected() == game.Find("Menu/Restart"));
}

TEST_CASE("a second finger can pause while the first one is on the lanes") {
    Concert game;
    const IngameView& view = game.Open("quiet-festival");
    // The first two touches rest on lanes and must not pause; the third lands on the pause button
    // in the upper right corner.
    Input::SendTouch(0, TouchPhase::Began, {568, 108});
    game.Frames(2);
    Input::SendTouch(1, TouchPhase::Began, {200, 108});
    game.Frames(2);
    CHECK_FALSE(view.IsPaused());
    Input::SendTouch(2, TouchPhase::Began, {1095, 600});
    game.Frames(2);
    CHECK(game.Sees("Paused/Menu"));
    Input::ReleaseAll();
}

TEST_CASE("losing the focus pauses, also while the song is still loading, and Enter goes on") {
    for (const bool isLoading : {false, true}) {
        CAPTURE(isLoading);
        Concert game;
        if (!isLoading) game.Open("quiet-festival");
        Screen::SetFocused(false);
        if (isLoading) game.Open("quiet-festival");
        game.Advance(10);
        Screen::SetFocused(true);
        const Ref<IngameView> view = IngameView::Instance();
        CHECK(view->IsPaused());
        // In ten seconds a running stage would have let notes go by, so no miss means that it
        // stood still.
        CHECK(view->Stage().Counts().JudgementCount[Note::JUDGEMENT::Miss] == 0);
        game.Press(Key::Return);
        game.WaitUntil([&] { return !view->IsPaused(); });
    }
}

TEST_CASE("a player who does nothing loses the stage, but not a rehearsal") {
    Concert game;
    SUBCASE("the stage") {
        game.Open("crimson-noise", "hard");
        game.WaitFor("GameOver/Frame", 30);
        CHECK(game.View().IsPaused());
        // The conversion to int cuts off: 49.8 percent would be shown as 49.
        const int reached = int(100 * game.Sec() / game.View().Stage().Notes().back().Sec);
        CHECK(game.TextOf("GameOver/Figures") == Format("Score\n24,150\nSurvived\n{0}%", reached));
        game.Press(Key::Escape);
        game.WaitUntil(Platform::IsQuitting);
    }
    SUBCASE("a rehearsal") {
        UserControl::Prefs::SetInt("flgjtjf_ahem", 1);
        const IngameView& view = game.Open("crimson-noise", "hard");
        game.WaitUntil([&] { return view.Stage().Gauge().CurrentLifeGauge() == 0; }, "the end of the life", 30);
        // Compared as soon as the life is gone: the progress is noted at that point, while the
        // stage goes on to its end.
        CHECK(GameControl::RehearsalProgress == Approx(game.Sec() / view.Stage().Notes().back().Sec));
        CHECK_FALSE(view.IsPaused());
        game.WaitFor("ResultScene", 150);
        Tour{game}.WaitForResult();
        CHECK(game.Sees("=FINISHED"));
        CHECK_FALSE(game.Sees("Word/Cleared"));
    }
}

TEST_CASE("a damaged chart or sound gives a notice, costs nothing, and is fetched again") {
    Concert game;
    // Opened once first, so that both files are on the disk to be damaged.
    game.Open("ninefold-sky");
    const int headphones = UserControl::Headphone();
    const Ptr<MusicEntry> music = MusicControl::Find(2111);
    for (const auto& path : {music->SeqDownloadPaths[0], music->SoundDownloadPath}) {
        const LogLines log;
        Files::Write(path->FilePath(), std::string(Files::Size(path->FilePath()), '?'));  // its size gives nothing away
        TestPlay::Open("ninefold-sky", "easy");
        game.WaitFor("=This song can't be played");
        CHECK(log.text.find("opening the song") != std::string::npos);
        const Ref<IngameView> failed = IngameView::Instance();
        game.Tap("Foot/Ok");
        game.WaitForStage(failed);
    }
    CHECK(UserControl::Headphone() == headphones);
}

TEST_CASE("an unknown song is answered with the songs that there are") {
    Concert game;
    const LogLines log;
    TestPlay::Open("crimson-noise", "harder");
    game.Frames(2);
    CHECK(game.TextOf("Frame/Body").find("crimson-noise") != std::string::npos);
    game.Tap("Foot/Ok");
    game.WaitUntil(Platform::IsQuitting);
}

TEST_CASE("a developer's chart plays by itself from a later tick, and can be ended at once") {
    Concert game;
    game.SilenceEffects();
    const std::string chart = Folders::Assets() / "tutorial/tutorial.seq";
    VersionControl::SetServerType(VersionControl::SERVER_TYPE::Real);
    CHECK_FALSE(TestPlay::Named(chart, "23000"));

    VersionControl::SetServerType(VersionControl::SERVER_TYPE::Dev);
    IngameView& view = game.Open(chart, "23000");
    game.Advance(2.1f);
    const Note::Counts& counts = view.Stage().Counts().JudgementCount;
    // The 14 notes before the starting tick stand in the place of Miss without costing life; two
    // have been hit since.
    CHECK(counts == Note::Counts{{14, 0, 0, 2}});
    CHECK(view.Stage().Gauge().IsLifeMax());
    CHECK(std::abs(game.HeardLate("tutorial") - 0.09) < 0.005);

    const int notes = view.Stage().PlayNoteCount();
    view.ForceClear = true;
    view.ForceStageClear();
    Tour{game}.WaitForResult();
    const GameControl::Results& results = *GameControl::ResultsInstance;
    // Ending early still accounts for all notes: the four counts add up to what the chart has to
    // play.
    CHECK(results.MissCount + results.GoodCount + results.PerfectCount + results.SPerfectCount == notes);
}

TEST_CASE("a theme level starts the fever even when no card has the theme") {
    Concert game;
    IngameView& view = game.Open("quiet-festival", "", STATE::Running);
    auto& bonus = Layout::Open<IngameThemeBonus>("Overlays/IngameThemeBonus", *view.Root);
    std::vector<FEVER> granted;
    bonus.FeverGranted = [&](FEVER level) { granted.push_back(level); };
    bonus.Object().SetActive(false);
    bonus.Open(2, IngameCards(std::vector<IngameCard>(2), {0, 1}, 4));
    bonus.Play();
    game.WaitUntil([&] { return !bonus.IsOpened(); });
    // Comparing the whole list also shows that the level is granted just once.
    CHECK(granted == std::vector{FEVER::FeverEx2});
}

TEST_CASE("the screen shows the notes where they are judged, in few draw calls, at any size") {
    Concert game;
    const IngameStage& stage = game.Open("crimson-noise", "hard").Stage();
    game.Play(0.09, 24.3f);
    for (const float scale : {1.f, 1.5f}) {
        const ScreenOfSize screen(int(1136 * scale), int(640 * scale));
        const Picture picture = Screen::Screenshot();
        CHECK(Renderer::DrawCalls() <= 7);
        const auto& notes = stage.Renderer.Shown().notes;
        const auto tap = std::find_if(notes.rbegin(), notes.rend(),
                                      [](const Note* note) { return !note->IsLongNote && !note->IsSpecial(); });
        // Positions count from the middle of a screen of 1136 by 640 with y upwards, pixels from
        // the upper left corner downwards, hence the flipped y. The scale then carries the point
        // over to the larger picture.
        const Vec2 at = (Vec2{568, 325} + (*tap)->Pos2d * Vec2{1, -1}) * scale;  // just below its dash
        const Color32 color = picture.At(int(at.x), int(at.y));
        CHECK(color.b > 180);
        CHECK(color.r < 130);
    }
}

TEST_CASE("the lanes can be told apart at a glance") {
    Concert game;
    const LaneLayout& lanes = game.Open("crimson-noise", "hard").Stage().Lanes();
    const Picture picture = Screen::Screenshot();
    const auto lightOf = [&](int channel, float nearness) {
        const Vec2 at = Vec2{568, 320} + lanes.Lanes.SampleTopToBottomCen(channel, nearness) * Vec2{1, -1};
        // The weights below give relative luminance for linear light, so the curve of the stored
        // colors is undone first.
        const auto linear = [](float value) { return std::pow((value + 0.055f) / 1.055f, 2.4f); };
        const Color color = Color::Of(picture.At(int(at.x), int(at.y)));
        return 0.2126f * linear(color.r) + 0.7152f * linear(color.g) + 0.0722f * linear(color.b);
    };
    // Both sides get 0.05, as in the usual contrast ratio: a dark lane of 0.05 asks for a
    // neighbour of at least 0.09, since 0.14 / 0.10 = 1.4. The neighbour is one channel lower, so
    // channel 0 cannot be among the deep ones.
    for (const float nearness : {0.45f, 0.7f, 1.08f})
        for (const int dark : lanes.DeepChannels)
            CHECK((lightOf(dark - 1, nearness) + 0.05f) / (lightOf(dark, nearness) + 0.05f) >= 1.4f);
}

TEST_CASE("the first song has its words, though it is played before any download") {
    const Session game({.start = Session::Start::System});
    for (const char* layout : {"Overlays/IngameTutorial", "Overlays/IngamePaused", "Overlays/IngameHud"}) {
        // The lookup is replaced while a layout opens, so that the codes its texts ask for pass
        // through the check.
        const auto lookUp = std::exchange(Text::lookUp, [](int code) {
            CHECK_MESSAGE(LocaleControl::GetString(code) != "", code);
            return std::string();
        });
        GameObject sleeping("Words");
        Layout::Open(layout, sleeping);
        // Put back before the next layout opens, and for the tests that follow.
        Text::lookUp = lookUp;
    }
}

TEST_CASE("the tutorial speaks between its notes, and is done at its end") {
    Concert game;
    game.Open("tutorial");
    // The seconds fall into the breaks of the chart. Seven seconds later the words must be gone,
    // so that they do not cover the next notes.
    for (const auto& [sec, step] :
         {std::pair{3.f, "Step2"}, {21.f, "Step3"}, {38.f, "Step4"}, {57.f, "Step5/Praise"}}) {
        game.Play(0.09, sec);
        CHECK(game.Sees(step));
        game.Play(0.09, sec + 7);
        CHECK_FALSE(game.Sees(step));
    }
    // Having played through the steps is not enough; the tutorial is done with the tap on End.
    CHECK_FALSE(TutorialControl::InGameTutorialDone());
    game.Play(0.09);
    game.Tap("Step6/End");
    CHECK(TutorialControl::InGameTutorialDone());
    game.WaitUntil(Platform::IsQuitting);
}

TEST_CASE("the tutorial praises nobody who has missed most") {
    Concert game;
    game.Open("tutorial");
    // One second late is too late for a hit, so by the fifth step most notes are missed.
    game.Play(1, 57);
    CHECK(game.Sees("Step5/Advice"));
    CHECK_FALSE(game.Sees("Step5/Praise"));
}

TEST_CASE("the offset is the middle of the taps without their outliers") {
    // In the first case -0.10 drops out, and the middle between 0 and 0.09 is 0.045. Six equal
    // taps are enough, five are not, and taps spread widely to both sides give no offset.
    const std::pair<std::vector<float>, std::optional<float>> cases[] = {
        {{-0.10f, 0, 0.02f, 0.05f, 0.06f, 0.08f, 0.09f}, 0.045f},
        {{0.15f, 0.15f, 0.15f, 0.15f, 0.15f, 0.15f}, 0.15f},
        {{0, 0, 0, 0, 0}, {}},
        {{-0.15f, -0.14f, -0.13f, 0, 0.13f, 0.14f, 0.15f}, {}},
    };
    // -1 stands for no offset on both sides, so an empty result cannot pass for 0.
    for (const auto& [taps, offset] : cases)
        CHECK(IngameAutoSync::CalculateTotalSyncSec(taps).value_or(-1) == Approx(offset.value_or(-1)));
}

TEST_CASE("calibration measures a late player, who is on time from then on") {
    Concert game;
    Setting::SetCalibration(-0.1f);
    game.Open("calibration", "", STATE::ReadyToStart);
    game.Tap("Step1/Start");
    game.Play(1);
    // Taps a whole second late give no offset, so the first round ends with the offer to try
    // again.
    game.Tap("Step4_2/Again");
    game.Play(0.22);
    // Measured but not yet in use: the setting changes with the tap on Apply.
    CHECK(Setting::Calibration() == -0.1f);
    game.Tap("Step4_1/Apply");
    CHECK(std::abs(Setting::Calibration() - 0.12f) < 0.003f);

    SUBCASE("and told so") {
        game.Play(0.22, 20);
        // The same 0.22 as in the measuring is now on time, which shows that the new setting is in
        // use.
        CHECK(game.View().Stage().Counts().JudgementCount[Note::JUDGEMENT::SuperPerfect] == 8);
        game.WaitFor("=In sync!");
    }
    SUBCASE("but not praised for what is not played") {
        game.Play(1, 20);
        game.WaitFor("=All set");
    }
    game.Press(Key::Escape);
    game.WaitUntil(Platform::IsQuitting);
    CHECK(std::abs(Setting::Calibration() - 0.12f) < 0.003f);
}

TEST_CASE("whoever leaves the calibration before its end keeps the old timing") {
    Concert game;
    Setting::SetCalibration(-0.1f);
    game.Open("calibration", "", STATE::ReadyToStart);
    SUBCASE("before the first note") { game.Advance(0.5f); }
    SUBCASE("during the song") {
        game.Tap("Step1/Start");
        game.Play(0.22, 3);
    }
    SUBCASE("when it has failed") {
        game.Tap("Step1/Start");
        game.Play(1);
        game.WaitFor("Step4_2/Again");
    }
    SUBCASE("while the new one is tried out") {
        game.Tap("Step1/Start");
        game.Play(0.22);
        game.WaitFor("Step4_1/Apply");
        game.Press(Key::Escape);  // which applies it
        game.Play(0.22, 3);
    }
    // The common end of all four ways: the old value must stand, even where Escape has applied the
    // new one for the trial.
    game.Press(Key::Escape);
    game.WaitUntil(Platform::IsQuitting, "the end");
    CHECK(Setting::Calibration() == -0.1f);
}

TEST_CASE("the pointer lies on no lane that is played by keys, and is back for the pause") {
    Concert game;
    game.Open("quiet-festival");
    const auto isShownAfter = [&](const auto& input) {
        input();
        game.Frames(3);
        return Screen::GetCursor() != Screen::Cursor::None;
    };
    CHECK(isShownAfter([] { Input::SendMouse(Vec2{300, 200}); }));
    CHECK_FALSE(isShownAfter([&] { game.Press(Key::D); }));
    // One pixel further than before, as a pointer that stays in place has not moved.
    CHECK(isShownAfter([] { Input::SendMouse(Vec2{301, 200}); }));
    CHECK_FALSE(isShownAfter([&] { game.Press(Key::D); }));
    CHECK(isShownAfter([&] { game.Press(Key::Escape); }));
}

TEST_CASE("the screen may sleep while a song stands still") {
    Concert game;
    game.Open("ember-river", "easy");
    CHECK_FALSE(Platform::IsScreenSaverAllowed());
    game.Press(Key::Escape);
    game.Advance(16);
    CHECK(Platform::IsScreenSaverAllowed());
    game.Press(Key::Escape);
    // Longer than the countdown, so that the song is running again.
    game.Advance(3.5f);
    CHECK_FALSE(Platform::IsScreenSaverAllowed());
    game.WaitFor("GameOver/Frame", 60);
    game.Advance(16);
    CHECK(Platform::IsScreenSaverAllowed());
}
