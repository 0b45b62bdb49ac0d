// Whether the keyboard is fair: what exact play gets on every chart, and how often a human hand breaks a long note.

#include "benchmarks/support/Measure.h"
#include "features/play/IngameView.h"
#include "orrery/base/text/Format.h"
#include "tests/features/play/Bench.h"
#include "tools/session/Session.h"

using namespace kestrava;

int main() {
    const Laboratory laboratory;
    IngameStage::Rules rules{.difficult = DIFFICULT_MODE::Hard};
    {
        const Session game({.start = Session::Start::Tables});
        rules.windows = IngameView::ApplyJudgeTimming();  // the world's, which are narrower than the built-in ones
    }
    const std::map<std::string, Chart> charts = AllCharts();
    for (const bool followsBends : {false, true}) {
        const char* const way = followsBends ? "key by key" : "straight to the joints";
        for (const float framesPerSecond : {30, 60, 144}) {
            int lost = 0;
            for (const auto& [name, chart] : charts)
                lost += chart.PlayNoteCount() -
                        Bench(chart, rules).PlayThrough({followsBends}, framesPerSecond).BestCount();
            Report(Format("{0} at {1} frames a second: notes below the best", way, framesPerSecond), lost, "", "none");
        }
        int chains = 0, broken = 0;
        for (const auto& [name, chart] : charts) {
            Bench bench(chart, rules);
            broken += bench.PlayThrough({followsBends, 0, 0.02}, 60).BrokenChainCount();
            chains += bench.ChainCount();
        }
        Report(Format("{0}, scattered by 20 ms: long notes that break", way), 100.0 * broken / chains, "%", "below 2");
    }
}
