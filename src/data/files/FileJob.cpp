#include "data/files/FileJob.h"

#include "data/WWWFile.h"

#include <condition_variable>
#include <thread>

namespace Ext {

namespace {

/// Starting a thread for each picture would take more of a frame than all else that the loader does.
class Crew {
public:
    Crew() {
        for (std::jthread& thread : threads_) thread = std::jthread([this](std::stop_token stop) { Work(stop); });
    }

    void Add(std::packaged_task<void()> job) {
        const std::lock_guard lock(mutex_);
        jobs_.push_back(std::move(job));
        added_.notify_one();
    }

private:
    void Work(std::stop_token stop) {
        for (std::unique_lock lock(mutex_); added_.wait(lock, stop, [this] { return !jobs_.empty(); }); lock.lock()) {
            std::packaged_task<void()> job = std::move(jobs_.front());
            jobs_.pop_front();
            lock.unlock();
            job();
        }
    }

    std::mutex mutex_;
    std::condition_variable_any added_;
    std::deque<std::packaged_task<void()>> jobs_;
    std::array<std::jthread, WWWFile::LoadSlotCapacity> threads_;
};

}

FileJob::FileJob(std::function<void()> work) {
    static PerProcess<Crew> crew;
    std::packaged_task<void()> job(std::move(work));
    outcome_ = job.get_future();
    crew.Add(std::move(job));
}

FileJob::~FileJob() {
    if (outcome_.valid()) outcome_.wait();
}

Task FileJob::Await() {
    do co_yield NextFrame();
    while (outcome_.wait_for(std::chrono::seconds(0)) != std::future_status::ready);
    outcome_.get();
}

}
