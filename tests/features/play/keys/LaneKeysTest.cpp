/*
 * Presses and lifts keys at given seconds against small charts, and reads the judgements back as
 * letters. The first case tries strokes that follow, leave or drop a long note; the second plays
 * real charts through in several ways and expects the best judgement for all notes, with the combo
 * never broken.
 */
#include "features/play/rules/LaneKeys.h"

#include "tests/features/play/Bench.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("keys carry a long note as long as they are on its way") {
    struct Stroke {
        int channel;
        float down, up;
    };
    // An initializer_list does not own its elements: the copies in the cases below point to the
    // arrays of these three, which therefore have to live until the loop is done.
    const std::initializer_list<Written> bend = {{2000, 4, 11}, {3000, 7, 12}, {4000, 7, 13}};
    const std::initializer_list<Written> slide = {{2000, 4, 11}, {2000, 5, 12}, {2000, 6, 13}, {3000, 6, 14}};
    const std::initializer_list<Written> crossed = {{2000, 4, 11}, {2700, 5}, {2850, 7}, {3000, 7, 12}, {4000, 7, 13}};
    // Tick 2000 falls on second 2. The bend moves from channel 4 to 7 within a second, so at 2.4
    // it is at 4 + 3 * 0.4 = 5.2. Gaps of 0.06 seconds are forgiven, one of 0.12 is not.
    const struct {
        const char* what;
        std::initializer_list<Written> notes;
        std::vector<Stroke> strokes;
        const char* judgements;
    } cases[] = {
        {"straight to the joint", bend, {{4, 2, 3.02f}, {7, 3, 4}}, "SSS"},
        {"key by key, with gaps", bend, {{4, 2, 2.2f}, {5, 2.26f, 2.5f}, {6, 2.56f, 2.8f}, {7, 2.86f, 4}}, "SSS"},
        {"a gap beyond the grace", bend, {{4, 2, 2.4f}, {7, 2.52f, 4}}, "SGG"},
        {"a key beside its way", bend, {{4, 2, 2.4f}, {3, 2.38f, 3}, {7, 3, 4}}, "SGG"},
        {"the old key after the joint", bend, {{4, 2, 4}, {7, 2.9f, 3}, {7, 3.9f, 4}}, "SSG"},
        {"let go for good", bend, {{4, 2, 3}, {7, 3, 3.4f}}, "SSM"},
        {"a slide tapped key after key", slide, {{4, 2, 2.02f}, {5, 2.06f, 2.08f}, {6, 2.12f, 3}}, "SSSS"},
        {"a tap on the joint's lane", crossed, {{4, 2, 3}, {5, 2.7f, 2.75f}, {7, 2.85f, 2.88f}, {7, 3, 4}}, "SSSSS"},
        {"a key that follows the bend is no early tap",
         crossed,
         {{4, 2, 2.45f}, {5, 2.42f, 2.6f}, {6, 2.55f, 3}, {5, 2.7f, 2.75f}, {7, 2.85f, 4}},
         "SSSSS"},
    };
    for (const auto& [what, notes, strokes, judgements] : cases) {
        // Sorted by second, with room for several changes at once. Those of the same second keep
        // the order of insertion, so a lift of 4 at 3 comes before the press of 7 listed after it.
        std::multimap<float, std::pair<int, bool>> changes;
        for (const Stroke& stroke : strokes)
            changes.insert({{stroke.down, {stroke.channel, true}}, {stroke.up, {stroke.channel, false}}});
        Bench bench(ChartOf(notes));
        for (const auto& [sec, change] : changes)
            change.second ? bench.At(sec).Press(change.first) : bench.At(sec).Lift(change.first);
        CHECK_MESSAGE(bench.At(5).Judgements() == judgements, std::string(what));
    }
}

// benchmark-keys plays all charts in all ways at 30, 60 and 144 frames a second.
TEST_CASE("every note of every chart can be hit, however the bends are taken") {
    const std::map<std::string, Chart> charts = AllCharts();
    // Without charts the loop would pass and prove nothing.
    REQUIRE(charts.size() >= 42);
    for (const auto& [name, chart] : charts) {
        const auto check = [&](const char* way, Bench&& bench, KeyboardStyle style, float framesPerSecond) {
            INFO(name, " ", std::string(way));
            CHECK(bench.PlayThrough(style, framesPerSecond).BestCount() == chart.PlayNoteCount());
            CHECK(bench.stage.Counts().ComboCountMax == chart.PlayNoteCount());
        };
        check("by itself", Bench(chart, {.difficult = DIFFICULT_MODE::Hard, .isAutoPlay = true}), {}, 20);
        if (chart.type != Chart::thirteenLanes && !name.starts_with("tutorial")) continue;
        check("straight", Bench(chart), {}, 20);
        check("key by key", Bench(chart), {.followsBends = true}, 20);
        // At 0.4 frames a second one frame lasts 2.5 seconds.
        if (name == "bloom-circuit.easy.chart") check("while every frame hangs", Bench(chart), {}, 0.4f);
    }
}
