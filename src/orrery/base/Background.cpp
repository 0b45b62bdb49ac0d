#include "orrery/base/Background.h"

#include "orrery/base/Log.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace orrery {

namespace {

using Work = std::function<void()>;

void Perform(const Work& work) try { work(); } catch (...) {
    Log::Caught("work in the background");
}

/// Starting a thread for each picture would take more of a frame than all else that is done to load it.
class Crew {
public:
    static Crew& Get() {
        static Crew crew;
        return crew;
    }

    void Add(Work work) {
        std::unique_lock lock(mutex_);
        if (waiting_.size() >= idle_ && threads_.size() < most) Grow();
        if (threads_.empty()) {
            lock.unlock();
            return Perform(work);
        }
        waiting_.push_back(std::move(work));
        added_.notify_one();
    }

    void Finish() {
        std::unique_lock lock(mutex_);
        rested_.wait(lock, [this] { return waiting_.empty() && idle_ == threads_.size(); });
    }

private:
    static constexpr size_t most = 16;  // a disk that hangs may hold some of them for long

    void Grow() try {
        threads_.emplace_back([this](std::stop_token stop) { Serve(stop); });
    } catch (const std::system_error&) {  // there are no more: those that there are must do
    }

    void Serve(std::stop_token stop) {
        std::unique_lock lock(mutex_);
        while (true) {
            ++idle_;
            rested_.notify_all();
            if (!added_.wait(lock, stop, [this] { return !waiting_.empty(); })) return;
            --idle_;
            Work work = std::move(waiting_.front());
            waiting_.pop_front();
            lock.unlock();
            Perform(std::exchange(work, nullptr));
            lock.lock();
        }
    }

    std::mutex mutex_;
    std::condition_variable_any added_;
    std::condition_variable rested_;
    std::deque<Work> waiting_;
    size_t idle_ = 0;
    std::vector<std::jthread> threads_;  // last, so that they end first
};

}

void Background::Do(Work work) { Crew::Get().Add(std::move(work)); }
void Background::Finish() { Crew::Get().Finish(); }

}
