#pragma once

#include "orrery/web/WebRequest.h"

#include <atomic>

namespace orrery {

/// What a request shares with whoever carries it out, which may be another thread.
struct WebRequest::Transfer {
    struct Result {
        int64_t status = 0;
        std::string body;
        std::string error;
        std::string url;
        bool isNetworkError = false;
        bool isTimeout = false;
    };

    explicit Transfer(Options options) : options(std::move(options)) {}

    const Options options;
    std::atomic<uint64_t> receivedBytes = 0;
    std::atomic<uint64_t> expectedBytes = 0;

    Result carried;  // the carrier's own, until it sets `isCarried`
    std::atomic<bool> isCarried = false;

    Result result;                     // the main thread's
    std::atomic<bool> isDone = false;  // set before `isCarried`, it tells the carrier to give up
};

/// Carries requests out, and ends them at the beginning of a frame. A stepped clock stands still meanwhile.
class Transfers {
public:
    static void Start(const std::shared_ptr<WebRequest::Transfer>& transfer);
    static void Abandon(WebRequest::Transfer& transfer);
};

}
