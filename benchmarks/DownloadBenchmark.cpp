// How long the title's gauge runs, at sixty frames a second: on a new device, and at the second start.

#include "app/frame/DirectStart.h"
#include "benchmarks/support/Measure.h"
#include "data/AssetControl.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "tools/session/Session.h"

#include <thread>

using namespace kestrava;

namespace {

// Steps the task once before each frame until it ends. The total is real time, waiting included,
// while the longest frame counts what this thread spends in Frame::Run.
void MeasureTask(std::string_view what, Task task, std::string_view aim = "") {
    const double start = Time::Real();
    double longest = 0;
    // The due time moves on in fixed steps from the start, so a late frame is caught up: after one
    // of 40 ms the next two waits return at once.
    for (auto due = std::chrono::steady_clock::now(); task.Step();) {
        std::this_thread::sleep_until(due += std::chrono::microseconds(16'667));
        const double before = ThreadMilliseconds();
        Frame::Run();
        longest = std::max(longest, ThreadMilliseconds() - before);
    }
    Report(what, Time::Real() - start, "s", aim);
    Report("  its longest frame", longest, "ms");
}

Task LoadTables() {
    co_await DirectStart::Connect();
    co_await DirectStart::LoadTables();
}

// Starts from None, since a state left at Done by an earlier run could end the loop at once. The
// loop ends on any state from Done upwards, so success is asked for separately.
Task LoadMedia() {
    AssetControl::State = AssetControl::STATE::None;
    AssetControl::DownloadedSize = 0;  // so that nobody is asked
    AssetControl::StartResourceDownload();
    while (AssetControl::State < AssetControl::STATE::Done) co_yield NextFrame();
    if (!AssetControl::IsResourceDownloadComplete) throw std::runtime_error("the download failed");
}

}

int main() {
    const Laboratory laboratory;
    Session game({.start = Session::Start::System});
    Time::UseSteps(0);
    MeasureTask("first start: manifest and 72 tables", LoadTables());
    Report("media that are missing", double(AssetControl::GetDownloadList().size()), "files");
    // Has to be read before LoadMedia, which sets this size to zero.
    Report("  their size", AssetControl::DownloadedSize / (1 << 20), "MB");
    MeasureTask("first start: media", LoadMedia());

    game.Relaunch();
    MeasureTask("second start: manifest and 72 tables", LoadTables(), "below 1");
    MeasureTask("second start: media checked, and the gauge's glide", LoadMedia());
}
