#include "foundation/tasks/SingleTaskHelper.h"

#include <map>
#include <mutex>

namespace Ext {

namespace {

PerProcess<std::mutex> mutex;
PerProcess<std::map<std::string, Ptr<CancellableSignal>>> newest;

}

Ptr<CancellableSignal> SingleTaskHelper::GenerateSignal(const std::string& taskName, std::function<bool()> additional) {
    const auto signal = New<CancellableSignal>(std::move(additional));
    const std::lock_guard lock(mutex);
    CancellableSignal::Cancel(std::exchange(newest[taskName], signal));
    return signal;
}

bool SingleTaskHelper::Cancel(const std::string& taskName) {
    const std::lock_guard lock(mutex);
    const auto entry = newest.extract(taskName);
    if (entry) CancellableSignal::Cancel(entry.mapped());
    return bool(entry);
}

void SingleTaskHelper::CancelAll() {
    const std::lock_guard lock(mutex);
    for (const auto& [name, signal] : std::exchange(newest, {})) CancellableSignal::Cancel(signal);
}

}
