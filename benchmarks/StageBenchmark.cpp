// The song list, the loading of a stage, and what many stages leave behind.

#include "benchmarks/support/Measure.h"
#include "features/music/MusicControl.h"
#include "features/play/TestPlay.h"
#include "features/stage/loading/IngameLoadingScene.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"

#include <malloc.h>

using namespace kestrava;

namespace {

void ReportList(Session& game) {
    Tour{game}.OpenSongs();
    int frame = 0;
    const auto browse = [&] {
        // One key every 15 frames, pressed between the runs and so not timed. In each 240 frames
        // the list goes eight songs one way and eight back.
        if (++frame % 15 == 0) game.Press(frame % 240 < 120 ? Key::Right : Key::Left);
    };
    Report("a frame of the scrolling song list", Measure(600, Frame::Run, browse).milliseconds, "ms", "below 2");

    const MusicControl::Songs songs = MusicControl::DisplayList;
    const auto fill = [&] {
        MusicControl::DisplayList.clear();
        for (size_t index = 0; index < 1000; ++index) MusicControl::DisplayList.push_back(songs[index % songs.size()]);
    };
    // Measure calls fill only after a run, so the first run needs it beforehand. Each sort then
    // starts from the same order and not from its own result.
    fill();
    Report("sorting 1,000 songs", Measure(20, MusicControl::SortDisplayList, fill).milliseconds, "ms", "below 16");
    MusicControl::UpdateDisplayList();
}

void ReportLoading(Session& game) {
    using enum IngameLoadingScene::STATE;
    TestPlay::Open("crimson-noise", "hard");
    game.WaitUntil([] { return dynamic_cast<IngameLoadingScene*>(SceneControl::SceneInstance().Get()) != nullptr; });
    double worst = 0, seconds = 0;
    // The seconds are the game's own, added up frame by frame, while the longest frame is measured
    // on the processor.
    for (; !Tour::IsAt<IngameLoadingScene>(GoToIngame); seconds += Time::UnscaledDelta())
        worst = std::max(worst, Measure(1, Frame::Run).worst);
    Report("loading a stage", seconds, "s", "hardly more than its least time, 4");
    Report("  its longest frame", worst, "ms", "below 50");
    Tour{game}.WaitForStage();
}

void ReportMemory(Session& game) {
    const auto heldAfter = [&](int stages) {
        for (int count = 0; count < stages; ++count) {
            const Ref<IngameView> last = IngameView::Instance();
            TestPlay::Open("quiet-festival", "easy");
            // The view of the stage before must be gone first, so that the next is not played
            // while the old one still exists.
            game.WaitUntil([&] { return !last; });
            Tour{game}.PlayStage();
            Tour{game}.WaitForResult();
        }
        // Bytes in use on the heap, and those in blocks that malloc has mapped on their own; large
        // allocations show only in the second figure.
        return double(mallinfo2().uordblks + mallinfo2().hblkhd);
    };
    // The baseline is taken after five stages, so that what is loaded only once does not pass for
    // growth. The 95 that follow make up the 100.
    const double early = heldAfter(5);
    Report("memory after 100 stages against that after 5", heldAfter(95) / early, "times", "1.1 or better");
}

}

int main() {
    const Laboratory laboratory;
    Session game({.player = serving::Sample::Rich});
    ReportList(game);
    ReportLoading(game);
    ReportMemory(game);
}
