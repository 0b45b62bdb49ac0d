/*
 * Judges whole charts through the stage by sending timed keys and touches and comparing one letter
 * for each note. Short charts pin down single rules for taps, long notes, slides and pauses.
 * Performance makes random songs and plays them at different frame rates, where the letters must
 * not change. Many tests send input with a time inside a long frame, because a press must count
 * for when it happened and not for when the frame saw it.
 */
#include "features/play/rules/IngameStage.h"

#include "tests/features/play/Bench.h"

#include <numeric>

#include <doctest/doctest.h>

using namespace kestrava;
using enum TouchPhase;

namespace {

// One press of a lane, from down to up in seconds of the song.
struct Stroke {
    int channel, finger;
    float down, up;
};

/// Taps and long notes that somebody plays who is early or late, and lets go too soon.
struct Performance {
    // Long notes keep to the lanes below 6 and taps to those from 6 on, so the two streams of
    // strokes do not get in each other's way.
    Performance(Random& random, bool byKeys) : byKeys(byKeys) {
        std::vector<Written> notes;
        for (int at = 1000; at < 8000; at += random.Range(350, 900)) {
            const int channel = random.Range(0, 5), start = at;
            notes.push_back({start, channel, 11});
            // The pieces move the outer time forward, so the next long note starts after this one
            // has ended. Three pieces get the properties 12, 12 and 13, the last one closing the
            // note.
            for (int piece = random.Range(1, 4); piece > 0; --piece)
                notes.push_back({at += random.Range(200, 900), channel, piece > 1 ? 12 : 13});
            const float down = float(start) / 1000 + random.Range(-0.12f, 0.12f), end = float(at) / 1000 + 0.05f;
            // A share above 1 is cut to 1, so part of the notes are held to 50 ms past their end
            // and the others are let go somewhere before.
            strokes.push_back({channel, 0, down, Mix(down, end, std::min(random.Range(0.1f, 1.5f), 1.f))});
            // The number is drawn for fingers too, so the notes that follow do not depend on
            // byKeys.
            const float again = strokes.back().up + random.Range(0.03f, 0.15f);
            if (byKeys) strokes.push_back({channel, 0, again, again + 0.02f});
        }
        for (int at = 1000; at < 8000; at += random.Range(200, 600)) {
            notes.push_back({at, random.Range(6, 13)});
            const float down = float(at) / 1000 + random.Range(-0.07f, 0.07f);
            // Taps are at least 200 ms apart. The latest lift is 110 ms after its note and the
            // earliest next press 130 ms after it, so finger 1 is always free again.
            strokes.push_back({notes.back().channel, 1, down, down + 0.04f});
        }
        // The two streams were written one after the other and must be merged by time; notes of
        // the same millisecond keep their order.
        std::ranges::stable_sort(notes, {}, &Written::millisecond);
        for (const Written& note : notes) chart.events.push_back({note.millisecond, 0, note.channel, 0, note.property});
    }

    // Plays the strokes with frames of the length that the function gives. Before each frame the
    // changes due within it are sent with their own times, so the stage can place them inside the
    // frame.
    std::string Play(const std::function<float()>& frame) const {
        std::multimap<float, std::pair<Stroke, bool>> changes;
        for (const Stroke& stroke : strokes)
            changes.insert({{stroke.down, {stroke, true}}, {stroke.up, {stroke, false}}});
        Bench bench(chart);
        for (auto next = changes.begin(); !bench.sequencer.IsEnd();) {
            // The sequencer's clock runs ahead of the strokes by the calibration, which is taken
            // off before they are compared.
            const float step = frame(), now = bench.sequencer.Sec() - NoteTiming::DefaultCalibrationSec;
            for (; next != changes.end() && next->first < now + step; ++next) {
                const auto& [stroke, down] = next->second;
                bench.Change(stroke.channel, down, next->first - now, byKeys ? -1 : stroke.finger);
            }
            bench.Step(step);
        }
        return bench.Judgements();
    }

    bool byKeys;
    Chart chart = ChartOf({});
    std::vector<Stroke> strokes;
};

}

TEST_CASE("a tap is judged by how far it is off") {
    // A press 0.31 s early does not reach the note, which then runs out as a miss. At 0.295 s it
    // is still Good, on the late side as on the early one at 0.25.
    for (const auto& [off, judgement] :
         {std::pair{-0.31f, "M"}, {-0.25f, "G"}, {-0.06f, "S"}, {0.15f, "P"}, {0.295f, "G"}, {0.31f, "M"}}) {
        Bench bench(ChartOf({{2000, 3}}));
        bench.At(2 + off).Press(3);
        CHECK_MESSAGE(bench.At(3).Judgements() == judgement, off);
    }
}

TEST_CASE("a press in the last instant of a note's window is no hit") {
    Bench bench(ChartOf({{2000, 3}}), {.windows = {.RATE_JUDGEMENTS = {0, 0.1f, 0.3f, 0.7f}}});
    bench.At(1.71f).Press(3);
    CHECK(bench.At(3).Judgements() == "M");
    // The longest combo tells more than the last one: it would keep a hit that was counted for a
    // moment and then taken back.
    CHECK(bench.stage.Counts().ComboCountMax == 0);
}

TEST_CASE("a press counts when it happened, however long the frame takes") {
    Bench bench(ChartOf({{2000, 3}, {2100, 3}}));
    bench.At(2).Press(3);
    // D is the key of lane 3. It goes up after 40 ms and down again after 100 ms, right on the
    // second note. Judged at the end of the frame, that press would be 0.35 s late.
    Input::SendKey({.key = Key::D, .down = false, .time = Time::Real() + 0.04});
    Input::SendKey({.key = Key::D, .time = Time::Real() + 0.1});
    bench.Step(0.45f);
    CHECK(bench.At(3).Judgements() == "SS");
}

TEST_CASE("each press counts, however many of them a frame brings") {
    for (const auto& [what, fingers] : {std::pair{"a key", 0}, {"a finger", 1}, {"two fingers in turn", 2}}) {
        Bench bench(ChartOf({{1000, 3}, {1200, 3}, {1400, 3}, {1600, 3}}));
        bench.At(0.9f);
        // The frame starts at 0.9, so the taps fall on 1.0, 1.2, 1.4 and 1.6. Without a finger the
        // lane's key is used; with two, they take turns as 0, 1, 0, 1.
        for (int press = 0; press < 4; ++press) bench.Tap(3, 0.1 + 0.2 * press, fingers ? press % fingers : -1);
        bench.Step(0.8f);
        CHECK_MESSAGE(bench.Judgements() == "SSSS", std::string(what));
    }
}

TEST_CASE("a key hits one note, and only on its own lane") {
    for (int early = -280; early < 300; early += 40) {
        Bench bench(ChartOf({{2000, 0}, {2000, 2}, {2000, 1}, {2100, 1}}));
        bench.At(float(2000 + early) / 1000).Press(1);
        // One of the two notes on lane 1 is hit, at whatever distance from -280 to 280 ms. The
        // other one and the neighbours on lanes 0 and 2 are left as three misses.
        CHECK(bench.At(3).stage.Counts().JudgementCount[JUDGEMENT::Miss] == 3);
    }
}

TEST_CASE("a finger on a note counts for its lane, though the lane below it is another") {
    Bench bench(ChartOf({{2000, 0}}));
    const Vec2 note = bench.At(1.8f).stage.Notes()[0].PosCali2d;
    // The test is only worth something if the note is drawn above a lane that is not its own.
    REQUIRE(bench.stage.Lanes().ChannelAt(note) == 1);
    bench.Touch(Began, note);
    CHECK(bench.At(3).Judgements() == "P");
}

TEST_CASE("thirteen keys at once hit thirteen notes") {
    Chart chart = ChartOf({});
    for (int channel = 0; channel < 13; ++channel) chart.events.push_back({2000, 0, channel});
    Bench bench(chart);
    bench.At(2);
    // No frame runs between the presses, so all of them reach the stage together.
    for (int channel = 0; channel < 13; ++channel) bench.Press(channel);
    CHECK(bench.At(3).Judgements() == std::string(13, 'S'));
}

// The note starts on lane 4, has a piece there at 3 s and ends on lane 5 at 4 s. Each subcase runs
// this from the top, with a new bench.
TEST_CASE("a long note") {
    Bench bench(ChartOf({{2000, 4, 11}, {3000, 4, 12}, {4000, 5, 13}}));
    const IngameStage::Tally& counts = bench.stage.Counts();

    SUBCASE("is as good as its start, and scores each piece once") {
        bench.At(2.15f).Touch(Began, 4);
        bench.At(3.9f).Touch(Moved, 5);
        CHECK(bench.At(5).Judgements() == "PPP");
        CHECK(counts.ComboCount == 3);
        CHECK(bench.stage.Score().CurrentScore() == 30000);
    }
    SUBCASE("is as good when its finger flicks into the last lane and lifts there") {
        bench.At(2).Touch(Began, 4);
        bench.At(3.9f).Touch(Moved, 5);
        // The finger lifts in the same frame in which it arrives, 0.1 s before the last piece, and
        // that is near enough.
        bench.Touch(Ended, 5);
        CHECK(bench.At(5).Judgements() == "SSS");
    }
    SUBCASE("goes on with the next key when that is down before the old one is up") {
        bench.At(2).Press(4);
        bench.At(3.3f).Press(5);
        // For 0.1 s both keys are down, which is what hands the hold over from one lane to the
        // other.
        bench.At(3.4f).Lift(4);
        CHECK(bench.At(5).Judgements() == "SSS");
    }
    SUBCASE("is only Good after it was let go") {
        bench.At(2).Press(4);
        bench.At(2.5f).Lift(4);
        // The key is back before the piece at 3 s, so the note is not lost, but the pieces that
        // follow cannot be better than Good.
        bench.At(2.9f).Press(4);
        bench.At(4).Press(5);
        CHECK(bench.At(5).Judgements() == "SGG");
    }
    SUBCASE("is lost as a whole with one piece, for the price of one miss") {
        bench.At(2).Press(4);
        bench.At(2.5f).Lift(4);
        bench.At(4).Press(5);
        CHECK(bench.At(5).Judgements() == "SMM");
        // Both remaining pieces are marked as missed, yet the life gauge pays for one miss only.
        CHECK(bench.stage.Gauge().CurrentLifeGauge() == 70);
        CHECK(counts.ComboCount == 0);
        CHECK(bench.stage.Notes().back().IsEnd);
        // HeldUntil is kept on the sequencer's clock, so the calibration comes off. The hold ends
        // a grace period after the key went up.
        const float seenUntil = bench.stage.Notes()[0].LongInfo->HeldUntil - NoteTiming::DefaultCalibrationSec;
        CHECK(seenUntil == doctest::Approx(2.5 + LaneKeys::graceSec).epsilon(0.01));  // the rest is still shown
    }
    SUBCASE("is not held by a finger that has left the play area") {
        bench.At(2).Touch(Began, 4);
        bench.At(2.5f).Touch(Moved, {0, 200});
        CHECK(bench.At(5).Judgements() == "SMM");
        CHECK(bench.stage.Renderer.Shown().lanes.at(4).highlight.Value() == 0);
    }
    SUBCASE("is let go by its own finger alone") {
        bench.At(2).Touch(Began, 4);
        bench.At(2.5f).Touch(Began, 4, 1);
        // The second finger comes and goes on the same lane while the first still holds it.
        bench.At(3.2f).Touch(Ended, 4, 1);
        bench.At(3.9f).Touch(Moved, 5);
        CHECK(bench.At(5).Judgements() == "SSS");
    }
    SUBCASE("stays held through a pause") {
        bench.At(2).Press(4);
        bench.At(2.5f).sequencer.Pause();
        for (int frame = 0; frame < 5; ++frame) bench.Step(0.1f);
        bench.sequencer.Play();
        // The last piece is still to come at 3.5 s, hence the dash.
        CHECK(bench.At(3.5f).Judgements() == "SS-");
    }
}

TEST_CASE("a slide counts on each lane that it crosses, however long the frame takes") {
    Bench bench(ChartOf({{2000, 4, 11}, {3000, 4, 12}, {3000, 5, 13}, {3000, 6, 14}, {3000, 7, 15}, {3500, 7, 16}}));
    bench.At(2).Touch(Began, 4);
    // A single move leads from lane 4 to lane 7. Lanes 5 and 6 get no event of their own and must
    // be counted from the way between.
    bench.At(3).Touch(Moved, 7);
    CHECK(bench.At(4).Judgements() == "SSSSSS");
}

TEST_CASE("a finger holds a long note through a frame that hangs, whatever keys are pressed meanwhile") {
    for (const float hangsFrom : {1.f, 1.3f})
        for (const int presses : {0, 3}) {
            Bench bench(ChartOf({{1000, 4, 11}, {1500, 4, 12}, {2000, 4, 12}, {2500, 4, 12}, {4000, 4, 13}}));
            bench.At(1).Touch(Began, 4);
            bench.At(hangsFrom);
            for (int press = 0; press < presses; ++press) bench.Press(9);
            // The frame spans the pieces at 1.5, 2 and 2.5 s, and the finger sends nothing during
            // it.
            bench.Step(2);
            CHECK(bench.At(5).Judgements() == "SSSSS");
        }
}

TEST_CASE("a song is judged as it was played, however its frames hang") {
    // The seed is fixed, so a song that fails comes back under the same number.
    Random random(3);
    for (int song = 0; song < 120; ++song) {
        const Performance performance(random, song % 2 == 0);
        // Halving the number first gives each length of hanging both an even song, played by keys,
        // and an odd one, played by fingers.
        const float hang = std::array{0.05f, 0.3f, 1.f, 2.f}[song / 2 % 4];
        const std::string smooth = performance.Play([] { return 0.01f; });
        CAPTURE(song);
        // Frames vary from half to one and a half times the length, up to 3 s for the longest, and
        // must give the letters of the run at 10 ms.
        CHECK(performance.Play([&] { return hang * random.Range(0.5f, 1.5f); }) == smooth);
    }
}

TEST_CASE("a press that was shorter than its frame holds no long note") {
    for (const int finger : {-1, 0}) {
        Bench bench(ChartOf({{1000, 4, 11}, {1500, 4, 12}, {2000, 4, 12}, {4000, 4, 13}}));
        bench.At(0.9f).Tap(4, 0.1, finger);
        // The tap lasts from 1.0 to 1.05 s, well inside the frame. At the frame's end the key is
        // up, but its press must still hit the start.
        bench.Step(2);
        CHECK(bench.At(5).Judgements() == "SMMM");
    }
}

TEST_CASE("a finger that lifts or slides off while a frame hangs has held the long note until then") {
    for (const auto& [phase, channel] : {std::pair{Ended, 4}, {Moved, 9}})
        for (const auto& [at, judgements] :
             {std::pair<float, std::string>{1.2f, "SMMMM"}, {2.1f, "SSSMM"}, {3.9f, "SSSSS"}}) {
            Bench bench(ChartOf({{1000, 4, 11}, {1500, 4, 12}, {2000, 4, 12}, {2500, 4, 12}, {4000, 4, 13}}));
            bench.At(1).Touch(Began, 4);
            bench.At(1.1f);
            const Vec2 place = bench.stage.Lanes().Center(channel) + Screen::Size() / 2;
            // The song stands at 1.1 s here, so that is taken off to turn the song's time into a
            // delay from now.
            Input::SendTouch(0, phase, place, Time::Real() + at - 1.1);
            bench.Step(3);
            CHECK(bench.At(5).Judgements() == judgements);
        }
}

TEST_CASE("hundreds of notes and pieces can come while a long note lasts") {
    Chart chart = ChartOf({{1000, 0, 11}});
    for (int i = 1; i <= 350; ++i) {
        // Every 50 ms a piece changes between lanes 1 and 0 while a tap falls on one of the lanes
        // 3 to 12.
        chart.events.push_back({1000 + i * 50, 0, i % 2, 0, 12});
        chart.events.push_back({1000 + i * 50, 0, 3 + i % 10, 0, Chart::tap});
    }
    Bench bench(chart, {.difficult = DIFFICULT_MODE::Hard, .isAutoPlay = true});
    size_t mostShown = 0;
    while (!bench.sequencer.IsEnd()) {
        bench.Step(0.05f);
        mostShown = std::max(mostShown, bench.stage.Renderer.Shown().notes.size());
    }
    // One start, 350 pieces and 350 taps make 701.
    CHECK(bench.BestCount() == 701);
    CHECK(mostShown < 256);  // for so many there is room on the screen
}

TEST_CASE("a pause does not play a slide for the player") {
    Bench bench(ChartOf({{2000, 4, 11}, {3000, 5, 12}, {3000, 6, 13}}));
    bench.At(2).Press(4);
    bench.At(2.9f).sequencer.Pause();
    for (int frame = 0; frame < 5; ++frame) bench.Step(0.1f);
    bench.sequencer.Play();
    // Lanes 5 and 6 are not pressed, before or after the pause, so both pieces are missed; the
    // hold on lane 4 alone must not earn them.
    CHECK(bench.At(4).Judgements() == "SMM");
}

TEST_CASE("a start that is missed with its slide leaves no outline on the line") {
    // The start and its first piece lie on the same millisecond, so they run out together.
    Bench bench(ChartOf({{2000, 4, 11}, {2000, 5, 12}, {3000, 5, 13}}));
    bench.stage.ResyncNotes({.noteSyncSec = 0.2f, .calibrationSec = -0.1f});
    CHECK(bench.At(1.8f).stage.Renderer.Shown().lanes.at(4).guide == 1);
    CHECK(bench.At(4).stage.Renderer.Shown().lanes.at(4).guide == 0);
}

TEST_CASE("any order of touches and keys leaves every note judged once and every lane free") {
    Random random(11);
    Bench bench(ChartOf({{2000, 4, 11}, {2100, 8, 21}, {2300, 0}, {2500, 5, 12}, {2500, 6, 13}, {2900, 8, 22}}));
    bench.At(1.5f);
    // 200 frames of 10 ms lead from 1.5 to 3.5 s, past the last note at 2.9 s. Some touches lie
    // outside the screen, and phases come without the ones that should precede them.
    for (int frame = 0; frame < 200; ++frame) {
        for (int event = random.Range(0, 6); event > 0; --event) {
            Input::SendTouch(random.Range(0, 20), TouchPhase(random.Range(0, 5)),
                             {random.Range(-50.f, 1200.f), random.Range(-50.f, 400.f)});
            Input::SendKey({.key = bench.stage.Lanes().KeyOf(random.Range(0, 13)), .down = random.Value() < 0.5});
        }
        bench.Step(0.01f);
    }
    Input::ReleaseAll();
    const Note::Counts& counts = bench.At(5).stage.Counts().JudgementCount;
    // A note judged twice would raise the sum above 6, and one forgotten would lower it.
    CHECK(std::accumulate(counts.begin(), counts.end(), 0) == 6);
    CHECK(std::ranges::none_of(bench.stage.TouchTrackInfo(), &TrackInfo::IsHeld));
}

TEST_CASE("a miss in the fever pays its bonus out, and the last one ends the life once") {
    Chart chart = ChartOf({});
    // The first four notes lie on lanes 0 to 3 and are hit; the other sixteen are on lane 12,
    // which is not pressed.
    for (int note = 0; note < 20; ++note) chart.events.push_back({2000 + 400 * note, 0, note < 4 ? note : 12});
    Bench bench(chart, {.switches = {.IsLogin = true}, .difficult = DIFFICULT_MODE::Hard});
    std::vector<INGAME_SFX> sounds;
    int livesLost = 0;
    bench.stage.Sounded = [&](INGAME_SFX sound) { sounds.push_back(sound); };
    bench.stage.LifeLost = [&] { ++livesLost; };
    for (int note = 0; note < 4; ++note) bench.At(2 + 0.4f * float(note)).Press(note);

    const IngameRenderer& renderer = bench.At(3.5f).stage.Renderer;
    // The bonus is read while the fever lasts, since the miss of the note at 3.6 s pays it out.
    const int bonus = bench.stage.Score().CurrentRaveBonus();
    CHECK(bonus > 0);
    CHECK(renderer.Shown().feverLevel == FEVER::FeverEx);
    // The four hits are worth 12000 together, so 3000 each, and the rest of the score is exactly
    // the bonus.
    CHECK(bench.At(4.2f).stage.Score().CurrentScore() == 12000 + bonus);
    CHECK(renderer.Shown().topScore.Value() == 12000 + bonus);
    CHECK_FALSE(renderer.IsGaugeSirenPlaying());
    // By now two more notes, those of 4.0 and 4.4 s, have run out, and the gauge is low enough for
    // the siren.
    CHECK(bench.At(4.8f).stage.Renderer.IsGaugeSirenPlaying());

    bench.At(12);
    CHECK(livesLost == 1);
    // This sound is left out of the comparison; what remains must come once each and in this
    // order.
    std::erase(sounds, INGAME_SFX::APRILFOOLSFAIL);
    CHECK(sounds == std::vector{INGAME_SFX::RAVE1, INGAME_SFX::RAVE2, INGAME_SFX::RAVEFAIL});
}

TEST_CASE("a bonus that has outlived its fever is paid out by the next miss") {
    Bench bench(ChartOf({{2000, 3}, {2500, 4}}));
    bench.stage.SetFeverState(FEVER::Fever);
    bench.At(2).Press(3);
    bench.At(2.2f).stage.SetFeverState(FEVER::Begin);
    // Ending the fever by itself pays nothing out; the bonus waits until the note at 2.5 s is
    // missed.
    CHECK(bench.stage.Score().CurrentRaveBonus() > 0);
    CHECK(bench.At(3).stage.Score().CurrentRaveBonus() == 0);
}

TEST_CASE("the view is as long as the difficulty says") {
    Chart chart = ChartOf({});
    chart.tickPerBeat = 480;
    using enum DIFFICULT_MODE;
    // With 480 ticks to a beat these are 10 beats for Easy and 7 for Hard. The fast mode shortens
    // Easy to just under two thirds.
    const auto cases = {std::tuple{Easy, false, 4800}, std::tuple{Hard, false, 3360}, std::tuple{Easy, true, 3199}};
    for (const auto& [difficult, fast, ticks] : cases)
        CHECK(Bench(chart, {.difficult = difficult, .isFoolHardOn = fast}).stage.ViewDuration() == ticks);
}

TEST_CASE("notes keep their pace through a change of tempo") {
    Chart chart = ChartOf({{2800, 0}, {4000, 1}});
    // From tick 3000 the ticks pass twice as fast, so the second note comes at 3.5 s and not at 4.
    chart.tempos.push_back({3000, 240});
    Bench bench(chart);
    for (float sec = 1; sec < 3.1f; sec += 0.05f)
        for (const Note& note : bench.At(sec).stage.Notes())
            REQUIRE(note.Pos01 == doctest::Approx(1 + (bench.sequencer.Sec() - note.Sec) / 3.5).epsilon(0.001));
}
