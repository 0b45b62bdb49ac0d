#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace orrery {

/// One transfer over http or https, or the reading of a "file://" address. It starts when it is made and ends in a
/// later frame, never sooner; dropping it abandons it. For the main thread.
///
///     WebRequest request(url);
///     while (!request.IsDone()) co_yield NextFrame();
class WebRequest {
public:
    struct Options {
        std::string url;  // what follows "file://" is a plain path, not decoded
        std::string method = "GET";
        std::vector<std::pair<std::string, std::string>> headers;
        std::string body;
        double timeout = 0;           // real seconds for the whole; 0: until it stalls
        size_t sizeLimit = 16 << 20;  // a longer answer is a network error
        bool isDownload = false;      // may be large: runs on a thread, so that no frame waits
    };

    explicit WebRequest(Options options);
    explicit WebRequest(std::string url) : WebRequest(Options{.url = std::move(url), .isDownload = true}) {}
    WebRequest(WebRequest&&) = default;
    ~WebRequest();

    void Abort();  // ends it now, as a network error

    bool IsDone() const;
    float Progress() const;  // 0 to 1
    uint64_t DownloadedBytes() const;

    // What came of it, once it is done.
    bool IsSucceeded() const { return IsDone() && !IsNetworkError() && !IsHttpError(); }
    bool IsNetworkError() const;  // no whole answer came; also for a missing file
    bool IsTimeout() const;       // one kind of network error
    bool IsHttpError() const { return !IsNetworkError() && Status() >= 400; }
    int64_t Status() const;            // 0 without an answer, 200 for a file
    const std::string& Url() const;    // where the answer came from in the end; empty for a file
    const std::string& Error() const;  // empty after a success; never holds the address
    const std::string& Body() const;
    std::string TakeBody();  // the same without a copy

    struct Transfer;

private:
    std::shared_ptr<Transfer> transfer_;
};

}
