/*
 * Follows a chart from text through Charts::Parse to events, then through Pack and Unpack to an
 * equal chart. One small text that keeps the rules is the base of most cases: they read it as it
 * stands, edit one place in it, or alter what is packed from it. A broken rule must end in a
 * ChartError. The last case reads the charts of the world itself.
 */
#include "world/packing/Charts.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"

#include <doctest/doctest.h>

using namespace kestrava;
using namespace orrery;

namespace {

// The numbers sit close to limits that cases below cross. At 480 ticks a beat and 120 beats a
// minute a second is 960 ticks, so the first note at 1920 comes exactly 2 s after the start. Tick
// 3840 is 4 s in, and the 12 beats left at 60.5 last about 11.9 s: room enough for the 15 s song.
const std::string sound = R"(title A Small One
ticks 480
lanes 7
length 9600
tempo 0 120 4
tempo 3840 60.5 3
start 0
1920 0 tap
1920 2 longA 1
2400 12 longB 1
2880 4 longA 2
2880 6 longA 3
3000 10 longB 2
3840 0 tap
4800 0 tap
)";

Chart Parse(const std::string& text) { return Charts::Parse(text, "a.chart", {"a.ogg", 15}); }

}

TEST_CASE("a chart's text becomes its events, and comes back from the packed file") {
    const Chart chart = Parse(sound);
    CHECK(chart.type == Chart::sevenLanes);
    CHECK(chart.objects.at(Chart::songObject) == "a.ogg");
    // The hand gives the tens and the piece the ones of the last number: longA 3 becomes 13, longB
    // 2 becomes 22.
    CHECK(chart.events == std::vector<Chart::Event>{{0, 0, 31, 1, 0},
                                                    {1920, 0, 0, 0, 0},
                                                    {1920, 0, 2, 0, 11},
                                                    {2400, 0, 12, 0, 21},
                                                    {2880, 0, 4, 0, 12},
                                                    {2880, 0, 6, 0, 13},
                                                    {3000, 0, 10, 0, 22},
                                                    {3840},
                                                    {4800}});
    CHECK(chart.PlayNoteCount() == 8);
    CHECK(Chart::Unpack(chart.Pack()) == chart);
}

TEST_CASE("a chart that could not be played as meant is refused with its line") {
    std::string crowd;
    // 300 ticks of four taps make 1200 events within about 0.6 s.
    for (int tick = 4000; tick < 4300; ++tick)
        for (const char* lane : {"0", "2", "4", "6"}) crowd += std::to_string(tick) + " " + lane + " tap\n";
    const struct {
        const char* from;
        std::string to;
        const char* message;
    } cases[] = {
        {"lanes 7", "lanes 5", "a.chart:3: wanted 4, 7 or 13 lanes"},
        {"length 9600", "length 9000", "a.chart:4: wanted room for the song's 15.00 s"},
        {"tempo 0 120", "tempo 0 fast", "a.chart:5: wanted beats a minute"},
        {"start 0\n", "", "a.chart:7: wanted the start before"},
        {"start 0", "start 0\nstart 1", "a.chart:8: wanted one start"},
        {"1920 0 tap", "1919 0 tap", "a.chart:8: wanted 2 s between the start"},
        {"1920 0 tap", "1920 1 tap", "a.chart:8: wanted a lane"},
        {"1920 0 tap", "1920 0 tap 2", "a.chart:8: wanted the end of the line"},
        {"1920 0 tap", "1920 2 tap", "a.chart:9: wanted one note in a place"},
        {"3000 10 longB 2\n", "", "a.chart:10: wanted a long note of at least two"},
        {"2400 12 longB 1", "2400 12 longB 2", "a.chart:10: wanted piece 1"},
        {"2880 6 longA 3", "2881 6 longA 3", "a.chart:12: wanted a slide"},
        {"2880 6 longA 3", "2880 6 longA 1", "a.chart:12: wanted this hand's last long note"},
        {"3840 0 tap", "2000 0 tap", "a.chart:14: wanted the notes in order"},
        {"4800 0 tap", "9000 0 tap", "a.chart:15: wanted 2 s between the last note"},
        {"4800 0 tap\n", "", "wanted at least 3 taps"},
        {"4800 0 tap\n", crowd, "wanted at most 1024 events in view"},
    };
    for (const auto& [from, to, message] : cases)
        CHECK_THROWS_WITH_AS(Parse(Strings::Replace(sound, from, to)), doctest::Contains(message), ChartError);
}

TEST_CASE("a packed chart that is cut off or changed never gives one that breaks the format's promises") {
    const std::string bytes = Parse(sound).Pack();
    for (size_t at = 0; at < bytes.size(); ++at) {
        CHECK_THROWS_AS(Chart::Unpack(bytes.substr(0, at)), ChartError);
        // A changed byte may still give a valid chart, so no error is demanded. An exception of
        // another kind, such as out_of_range from empty tempos, fails the case.
        for (const char wrong : {'\0', '\x7F', '\xFF'}) {
            try {
                const Chart chart = Chart::Unpack(std::string(bytes).replace(at, 1, 1, wrong));
                CHECK(chart.tempos.at(0).tick == 0);
                CHECK(std::isfinite(chart.TickToSec(chart.tickLength)));
                CHECK(std::ranges::all_of(chart.events, [&](const Chart::Event& event) {
                    return event.tick <= chart.tickLength && event.channelId <= Chart::songChannel;
                }));
            } catch (const ChartError& error) {
                CHECK(error.what() == doctest::Contains("at byte"));
            }
        }
    }
}

TEST_CASE("a packed chart has no more tempos and events than a player could bear") {
    Chart crowded = Parse(sound);
    SUBCASE("tempos") {
        crowded.tempos.clear();
        for (int tick = 0; tick < 2'000; ++tick) crowded.tempos.push_back({tick});
    }
    // Copies of the last event keep the ticks in order and within the length.
    SUBCASE("events") { crowded.events.resize(100'000, crowded.events.back()); }
    CHECK_THROWS_AS(Chart::Unpack(crowded.Pack()), ChartError);
}

TEST_CASE("every chart of the world keeps the rules") {
    const std::vector<Path> texts = Files::List(Folders::World() / "songs", "*.chart");
    // Without this, an empty or moved folder would pass with nothing read.
    REQUIRE(texts.size() >= 44);
    // Two endings come off, so name.easy.chart and name.hard.chart would share name.ogg.
    for (const Path& text : texts)
        CHECK_NOTHROW(Charts::Read(text, Path(text).replace_extension().replace_extension("ogg")));
}
