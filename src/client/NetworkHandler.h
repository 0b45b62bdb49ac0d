#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/data/Record.h"
#include "orrery/web/WebRequest.h"
#include "world/schema/ResponseCode.h"

#include <chrono>

namespace kestrava {

class NetworkHandler;

/// How a call answers: with its handler and the values of its reply, which are empty when it has failed.
/// A failure arrives only when ApiExceptControl hands it on, or when the caller has set FLAG_IGNORE.
template <class... Values>
using OnReply = Delegate<void(const NetworkHandler& handle, Values...)>;

/// Something that the server announces beside an answer.
struct Invoke {
    std::string method;
    std::vector<Json> paramz;
    RECORD(method, Keyed(paramz, "params"))
};

/// What the server answers.
struct Response {
    int code = 0;
    Json result;
    std::vector<Invoke> invoke;
    RECORD(code, result, invoke)
};

/// One call to the server: what was asked, how long it may take, and what came of it.
class NetworkHandler : public std::enable_shared_from_this<NetworkHandler> {
public:
    enum class STATUS {
        None,
        Succeed,
        FailedAPI,
        FailedHttp,
        FailedTimeout,
        FailedTimeoutAndDispose,
        HttpDataError,
        Canceled
    };

    struct Request {
        OnReply<> callback;
        std::string clazz;
        std::string method;
        std::vector<Json> paramz;
        bool ignoreAsset = false;  // tables that are out of date do not fail it
        std::string clazzVersion;
    };

    static inline PerRun<float> timeoutDefaultSec{20};
    static constexpr float disposeDefaultSec = 120;
    /// For `setExternalOption`: the caller deals with every failure itself.
    static constexpr int FLAG_IGNORE = 1;
    static inline PerRun<int> lastErrorCode;

    explicit NetworkHandler(Request request);

    /// How long one try may wait, and after which age a time-out is final. Negative: the default, and the same.
    NetworkHandler& setTimer(float waitSec, float disposeSec);
    NetworkHandler& setExternalOption(int flag);
    void cancel();  // its callback never runs

    /// While the app is suspended, the wait of the call in flight does not count as latency.
    static void setSuspended(bool isSuspended);
    void pauseTimer();
    void resumeTimer();

    int code() const;
    bool isDone() const { return status != STATUS::None; }
    bool isSucceed() const { return status == STATUS::Succeed; }
    bool isFailed() const { return isDone() && !isSucceed(); }
    bool isCanceled() const { return status == STATUS::Canceled; }
    bool isRetry() const;        // no usable reply came: the same bytes can be sent again
    const Json& result() const;  // null without a reply

    /// For the log: without tokens, passwords and what else could sign somebody in.
    std::string ToString() const;

    Request request;
    STATUS status = STATUS::None;
    std::optional<Response> response;
    std::string httpError;
    std::string httpErrorStatus;
    int externalOptionFlag = 0;
    float waitTimeSec = timeoutDefaultSec;
    float disposeTimeSec = disposeDefaultSec;
    float latencyTimeSec = 0;
    int tokenRefreshes = 0;  // how often it was sent again with a new token

private:
    friend class Client;
    using Clock = std::chrono::steady_clock;  // a stepped clock would stand still while we wait

    WebRequest Send();
    void Receive(const WebRequest& www);
    void OnAnswer(const std::string& body);
    void OnHttpError(const WebRequest& www);
    void OnTimeout();
    void OnDataError(const std::string& reason);
    std::string Name() const { return request.clazz + "." + request.method; }

    static inline PerRun<std::weak_ptr<NetworkHandler>> lastCall_;
    std::string accessToken_;  // the one that was current when `paramz` was made
    std::string iv_;
    std::optional<WebRequest::Options> sent_;
    Clock::time_point sentAt_;
    std::optional<Clock::time_point> pausedAt_;
    Clock::duration paused_{};
};

/// What a command gives back at once: `Account::changeNickname(callback, name)->setExternalOption(1);`
using Call = Ptr<NetworkHandler>;

}
