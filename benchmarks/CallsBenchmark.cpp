/*
 * Sends calls to the local server one after another, steps frames until each is answered, and
 * reports the mean and the highest number of frames; then it measures sending alone, with the
 * frames that finish the client's work kept out of the cost.
 */
#include "benchmarks/support/Measure.h"
#include "client/commands/Platform.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "tools/session/Session.h"

#include <thread>

using namespace kestrava;

/// How long a player waits for the local server, at sixty real frames a second.
int main() {
    const Laboratory laboratory;
    const Session game;
    Time::UseSteps(0);

    constexpr int calls = 120;
    int allFrames = 0;
    int mostFrames = 0;
    for (int i = 0; i < calls; ++i) {
        const Call call = command::Platform::getTimestamp({}, true);
        int frames = 0;
        // A call that is done at the first look counts zero frames. The sleep gives the server
        // real time to answer; without it the frames would rush by and the count would mean
        // nothing.
        for (; !call->isDone(); ++frames) {
            std::this_thread::sleep_for(std::chrono::microseconds(16'667));
            Frame::Run();
        }
        if (!call->isSucceed()) return EXIT_FAILURE;
        allFrames += frames;
        mostFrames = std::max(mostFrames, frames);
    }
    Report("a call is answered after", double(allFrames) / calls, "frames");
    Report("and at the latest after", mostFrames, "frames", "2 or fewer");

    const auto settle = [] {
        while (Client::isWork()) Frame::Run();
    };
    const Cost sending = Measure(calls, [] { command::Platform::getTimestamp({}, true); }, settle);
    Report("sending it costs the frame", sending.milliseconds, "ms");
}
