#include "client/Client.h"

#include "client/Pushes.h"
#include "client/commands/Account.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

#include <deque>

namespace kestrava {

namespace {

using STATUS = NetworkHandler::STATUS;

constexpr char userKey[] = "fkgiruw2k3i3";
constexpr char assetVersionKey[] = "assetVersion";

PerRun<std::deque<Call>> queue;
Ref<RunningTask> worker;  // a soft restart ends it, and with it the call in flight

/// Listeners see a call as constant; the client, which made it, may change it.
Call CallOf(const NetworkHandler& handle) { return std::const_pointer_cast<NetworkHandler>(handle.shared_from_this()); }

}

int64_t Client::userObjectID() { return TryParseNumber<int64_t>(Preferences::GetString(userKey)).value_or(0); }
void Client::SetUserObjectID(int64_t id) { Preferences::SetString(userKey, std::to_string(id)); }
int Client::assetVersion() { return Preferences::GetInt(assetVersionKey); }
void Client::SetAssetVersion(int version) { Preferences::SetInt(assetVersionKey, version); }

Call Client::request(Request request) { return Enqueue(Make(std::move(request)), End::Back); }
Call Client::requestFront(Request request) { return Enqueue(Make(std::move(request)), End::Front); }

Call Client::requestRetry(const NetworkHandler& failed) {
    return Enqueue(failed.isRetry() ? CallOf(failed) : Remake(failed), End::Front);
}

Call Client::requestWithNewToken(const NetworkHandler& failed) {
    const Call call = Remake(failed);
    std::vector<Json>& paramz = call->request.paramz;
    if (const auto old = std::ranges::find(paramz, Json(call->accessToken_));
        old != paramz.end() && !call->accessToken_.empty())
        *old = accessToken;
    call->accessToken_ = accessToken;
    ++call->tokenRefreshes;
    return Enqueue(call, End::Front);
}

Call Client::requestFake(Request request) {
    const Call call = Make(std::move(request));
    call->response = Response{.code = ResponseCode::OK};
    call->status = STATUS::Succeed;
    Dispatch(call);
    return call;
}

void Client::stopAll() {
    for (const Call& call : std::exchange(queue, {})) call->cancel();
}

bool Client::isWork() { return bool(worker); }

Call Client::Make(Request request) {
    Pushes::Listen();
    const Call call = New<NetworkHandler>(std::move(request));
    call->accessToken_ = accessToken;
    return call;
}

Call Client::Remake(const NetworkHandler& failed) {
    const Call call = Make(failed.request);
    call->accessToken_ = failed.accessToken_;
    call->tokenRefreshes = failed.tokenRefreshes;
    CallOf(failed)->cancel();
    return call;
}

Call Client::Enqueue(const Call& call, End end) {
    queue.insert(end == End::Front ? queue.begin() : queue.end(), call);
    if (!worker) worker = CoroutineTaskManager::AddTask(Work());
    return call;
}

Task Client::Work() {
    while (!queue.empty()) {
        if (isPaused_) {
            co_yield EndOfFrame();
            continue;
        }
        const Call call = queue.front();
        queue.pop_front();
        if (call->isCanceled()) continue;

        const WebRequest www = call->Send();
        while (!www.IsDone() && !call->isCanceled()) co_yield NextFrame();
        if (call->isCanceled()) continue;
        call->Receive(www);
        Dispatch(call);
    }
}

void Client::Dispatch(const Call& call) {
    if (call->response)
        for (const Invoke& push : call->response->invoke)
            invokeListener.notify(push.method, push.paramz, "the push " + push.method);
    Account::ApplyAccessToken([call] {
        if (call->isSucceed()) deliver(*call);
        else if (!call->isCanceled()) Fail(call);
    });
}

void Client::Fail(const Call& call) {
    NetworkHandler::lastErrorCode = call->code();
    exceptionHandler.notifyAll(*call, "the failure of " + call->Name());
}

void Client::deliver(const NetworkHandler& handle) {
    const Call call = CallOf(handle);
    try {
        call->request.callback(handle);
        return;
    } catch (const UnreadableReply& error) {
        Log::Error(Format("{0}: the result cannot be read: {1}", call->Name(), error.what()));
    } catch (...) {
        return Log::Caught("the answer to " + call->Name());
    }

    // The caller has heard nothing yet. A failure stays what it is, without its result; a success was none.
    if (call->isSucceed()) {
        call->response.reset();
        call->status = STATUS::HttpDataError;
        Fail(call);
    } else if (!call->result().IsNull()) {
        call->response->result = nullptr;
        deliver(handle);
    }
}

}
