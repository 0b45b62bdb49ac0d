#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Task.h"

#include <functional>
#include <future>

namespace Ext {

/// Reading, decoding or storing in the background. Dropping it waits, so the work may use what its starter holds.
class FileJob {
public:
    explicit FileJob(std::function<void()> work);
    ~FileJob();

    /// Ends in a later frame than the work, and throws what that threw.
    orrery::Task Await();

private:
    const orrery::Time::Halt halt_;
    std::future<void> outcome_;
};

}
