/*
 * Loads small written charts and looks at what becomes of their long notes. ChainsOf turns the
 * linked pieces into a short text, so that a whole chart can be compared with one string; the
 * other cases read a chain's own record and the count of playable notes.
 */
#include "features/play/rules/LongNoteInfo.h"

#include "tests/features/play/Bench.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

// The ids of each chain in its order; "=" joins those of a slide.
std::string ChainsOf(const IngameLoadingDatas& datas) {
    std::string text;
    for (const Note& start : datas.LoadedNotes) {
        // A note that starts no chain is skipped, so a piece without a start leaves no trace in
        // the text.
        for (const Note* piece = start.IsLongStart() ? &start : nullptr; piece; piece = piece->LongNext) {
            const bool slides = piece->LongNext && piece->LongNext->Tick == piece->Tick && piece->IsLongSlide;
            text += std::to_string(piece->Id) + (slides ? "=" : piece->LongNext ? "-" : ";");
        }
    }
    return text;
}

}

TEST_CASE("pieces are linked into chains") {
    // Ids follow the order of writing, links follow the tick and then the third number: in the
    // first chart 12 comes before 14 at tick 2500, hence 0-2=1.
    const std::pair<Chart, const char*> cases[] = {
        {ChartOf({{2000, 0, 11}, {2500, 2, 14}, {2500, 1, 12}}), "0-2=1;"},
        {ChartOf({{2000, 0, 11}, {2100, 9, 21}, {2200, 9, 22}, {2300, 0, 12}, {2400, 0, 11}, {2500, 0, 12}}),
         "0-3;1-2;4-5;"},
        {ChartOf({{2000, 0, 11}, {2200, 0, 12}, {2500, 4, 12}, {2500, 5, 11}}), "0-1;3=2;"},
        {ChartOf({{2000, 1, 23}, {2000, 2, 22}, {2000, 3, 21}}), "2=1=0;"},
    };
    for (const auto& [chart, chains] : cases) CHECK(ChainsOf(DatasOf(chart)) == chains);
}

TEST_CASE("a slide may be longer than there are lanes") {
    Chart chart = ChartOf({{2000, 0, 21}});
    // With the start as id 0, these 20 pieces on one tick get the ids 1 to 20.
    for (int piece = 0; piece < 20; ++piece) chart.events.push_back({2500, 0, piece % 13, 0, 22 + piece});
    const IngameLoadingDatas datas = DatasOf(chart);
    const LongNoteInfo& chain = *datas.LoadedNotes.at(0).LongInfo;
    CHECK(chain.Last->Id == 20);
    CHECK(chain.ToString() == "{s:0, l:20, c:-1, comboDur:0, miss:False, missEvenOnce:False, released:False, "
                              "relEvenOnce:False}");
}

TEST_CASE("only what can be hit is counted") {
    const LogLines log;
    IngameLoadingDatas datas = DatasOf(ChartOf({{2000, 0}, {2100, 1}, {2200, 2, 12}, {2300, 31}}, Chart::sevenLanes));
    CHECK(datas.LoadedPlayNoteCount == 1);  // not the lane between, nor the piece without a start
    CHECK(log.text.find("tick 2200 has no start") != std::string::npos);

    // Loaded again with true, the lanes are mirrored: channel 0 becomes 12.
    datas.LoadChart(datas.LoadedContext, {}, true);
    CHECK(datas.LoadedNotes.at(0).ChannelId == 12);
}
