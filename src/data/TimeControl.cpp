/*
 * Tells the time from an anchor: the server's time and the reading of the monotonic counter when
 * the answer came. With an anchor of 1000000 ms taken at counter 5000, a counter of 7500 gives
 * 2500 ms passed and a time of 1002500. Refresh replaces the anchor, and Update must run in each
 * frame to let the Current values move on.
 */
#include "data/TimeControl.h"

#include "client/commands/Platform.h"
#include "orrery/base/time/Time.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

struct Sync {
    int64_t serverMs;
    uint64_t monotonicMs;
    TimeSpan aheadOfDevice;
    std::optional<int64_t> frameLocalMs;  // what the first query of this frame has read
};

PerRun<bool> isOpened;
PerRun<std::optional<Sync>> sync;
PerProcess<int> refreshGeneration = 0;

void SetClock(int64_t serverMs) {
    const DateTime server = TimeExtension::MsToDateTime(serverMs);
    // A time that is no date leaves the earlier anchor in force.
    if (server == DateTime::MinValue() || server == DateTime::MaxValue())
        return Log::Error("the server's time: found " + std::to_string(serverMs) + ", which is no date");
    sync = Sync{serverMs, Time::Milliseconds(), server - DateTime::UtcNow()};
}

}

void TimeControl::Open(Callback callback) {
    Close();
    isOpened = true;
    Refresh(std::move(callback), true);
}

void TimeControl::Close() {
    isOpened = false;
    sync.reset();
    // Answers still under way now carry an old number, so none can set the clock after it is
    // closed.
    ++refreshGeneration;
}

bool TimeControl::IsOpened() { return isOpened; }
bool TimeControl::IsSynced() { return sync.has_value(); }

void TimeControl::Refresh(Callback callback, bool isNetworkTest) {
    const int generation = ++refreshGeneration;
    const auto onAnswer = [callback, generation](const NetworkHandler& handler, int64_t serverMs) {
        // An outdated answer is dropped whole: its callback does not run either.
        if (generation != refreshGeneration) return;
        if (handler.isSucceed()) SetClock(serverMs);
        callback(handler);
    };
    command::Platform::getTimestamp(onAnswer, isNetworkTest)
        ->setTimer(15, -1)
        .setExternalOption(isNetworkTest ? NetworkHandler::FLAG_IGNORE : 0);
}

void TimeControl::Update() {
    // Without this the first reading would stay, and CurrentTime would stand still until the next
    // answer.
    if (sync) sync->frameLocalMs.reset();
}

int64_t TimeControl::CurrentLocalTimeMs() {
    if (!sync) return -1;
    if (!sync->frameLocalMs) sync->frameLocalMs = RealLocalTimeMs();
    return *sync->frameLocalMs;
}

int64_t TimeControl::CurrentTimeMs() { return sync ? sync->serverMs + CurrentLocalTimeMs() : -1; }
DateTime TimeControl::CurrentTime() { return sync ? TimeExtension::MsToDateTime(CurrentTimeMs()) : DateTime(); }

bool TimeControl::IsThisMonth(DateTime time) {
    const DateTime now = CurrentTime();
    return now.Year() == time.Year() && now.Month() == time.Month();
}

int64_t TimeControl::RealLocalTimeMs() { return sync ? int64_t(Time::Milliseconds() - sync->monotonicMs) : -1; }
int64_t TimeControl::RealTimeMs() { return sync ? sync->serverMs + RealLocalTimeMs() : -1; }
DateTime TimeControl::RealTime() { return sync ? TimeExtension::MsToDateTime(RealTimeMs()) : DateTime(); }
DateTime TimeControl::RealTimeBySystem() { return sync ? DateTime::UtcNow() + sync->aheadOfDevice : DateTime(); }

bool TimeControl::WithinPeriod(int64_t start, int64_t end, TimeSpan& remainTime) {
    if (end == 0) return true;
    // Written even when the result is false, so after the end it holds zero or less.
    remainTime = TimeExtension::MsToDateTime(end) - CurrentTime();
    return CurrentTime() > TimeExtension::MsToDateTime(start) && remainTime > TimeSpan();
}

}
