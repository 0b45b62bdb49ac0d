#include "data/files/FileJob.h"

#include "orrery/base/Background.h"

namespace Ext {

FileJob::FileJob(std::function<void()> work) {
    const auto job = std::make_shared<std::packaged_task<void()>>(std::move(work));
    outcome_ = job->get_future();
    Background::Do([job] { (*job)(); });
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
