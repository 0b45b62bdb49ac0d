#pragma once

#include "orrery/web/Transfers.h"

#include <list>
#include <mutex>

namespace orrery {

/// Moves any number of transfers forward without blocking, and keeps its connections for the next ones.
class Carrier {
public:
    Carrier();
    ~Carrier();

    // For any thread.
    void Add(std::shared_ptr<WebRequest::Transfer> transfer);
    void Wake();

    // For the one thread that drives it.
    bool Pump();                  // true when a transfer has ended
    void Wait(int milliseconds);  // at most so long, until there is something to pump

private:
    class Job;

    void Begin(std::shared_ptr<WebRequest::Transfer> transfer);

    void* multi_;
    std::list<Job> jobs_;
    std::mutex mutex_;
    std::vector<std::shared_ptr<WebRequest::Transfer>> added_;
};

}
