#include "orrery/web/Transfers.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/web/Carrier.h"

#include <algorithm>
#include <chrono>
#include <optional>
#include <thread>

namespace orrery {

namespace {

using Transfer = WebRequest::Transfer;

/// Small calls travel on the main thread, where no hand-over delays them, and downloads on a thread of their own.
class Traffic {
public:
    static Traffic& Get() {
        static Traffic traffic;
        return traffic;
    }

    void Start(const std::shared_ptr<Transfer>& transfer) {
        underWay_.push_back(transfer);
        if (!halt_) halt_.emplace();
        if (transfer->options.isDownload) {
            downloads_.Add(transfer);
            downloads_.Wake();
            if (!thread_.joinable()) thread_ = std::jthread([this](std::stop_token stop) { Download(stop); });
        } else {
            calls_.Add(transfer);
            calls_.Pump();
            calls_.Pump();  // a server on this machine has accepted by now: send at once
        }
    }

private:
    Traffic() { Frame::Input.Add(Method<&Traffic::OnFrame>()); }

    static void OnFrame() { Get().Step(); }

    void Step() {
        if (underWay_.empty()) return;
        calls_.Pump();
        if (Time::IsStepped()) AwaitAnswers();
        for (const auto& transfer : underWay_) {
            if (transfer->isDone || !transfer->isCarried) continue;
            transfer->result = std::move(transfer->carried);
            transfer->isDone = true;
        }
        std::erase_if(underWay_, [](const auto& transfer) { return bool(transfer->isDone); });
        if (underWay_.empty()) halt_.reset();
    }

    /// Stepped frames follow each other without a pause. This gives a slow server the time of a real frame.
    void AwaitAnswers() {
        using namespace std::chrono;
        const auto isOver = [](const auto& transfer) { return transfer->isCarried || transfer->isDone; };
        const auto end = steady_clock::now() + 16ms;
        while (!std::ranges::all_of(underWay_, isOver) && steady_clock::now() < end) {
            calls_.Wait(int(ceil<milliseconds>(end - steady_clock::now()).count()));
            calls_.Pump();
        }
    }

    void Download(std::stop_token stop) {
        const std::stop_callback wake(stop, [this] { downloads_.Wake(); });
        while (!stop.stop_requested()) {
            if (downloads_.Pump()) calls_.Wake();
            downloads_.Wait(1000);
        }
    }

    std::vector<std::shared_ptr<Transfer>> underWay_;
    std::optional<Time::Halt> halt_;
    Carrier calls_;
    Carrier downloads_;
    std::jthread thread_;  // last, so that it ends first
};

}

void Transfers::Start(const std::shared_ptr<Transfer>& transfer) { Traffic::Get().Start(transfer); }

// Only marks it: a request may be dropped while the program ends, when the traffic is gone.
void Transfers::Abandon(Transfer& transfer) {
    transfer.result = {.error = "The request was abandoned", .isNetworkError = true};
    transfer.isDone = true;
}

}
