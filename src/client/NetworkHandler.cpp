#include "client/NetworkHandler.h"

#include "client/Cipher.h"
#include "client/Client.h"
#include "foundation/ProjectInfo.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

float InSeconds(std::chrono::steady_clock::duration time) { return std::chrono::duration<float>(time).count(); }

WebRequest::Options Envelope(const NetworkHandler::Request& request, const std::string& iv) {
    const std::string json =
        Json::Object({{"class", request.clazz}, {"method", request.method}, {"params", Json::Array(request.paramz)}})
            .ToString();
    WebRequest::Options options{.method = "POST"};
    options.body = Client::isEncrypted ? Cipher::encrypt(iv, json) : json;
    auto& headers = options.headers;
    headers.emplace_back("X-KestRava-AES-IV", iv);
    headers.emplace_back("X-KestRava-API-Version", std::to_string(Client::apiVersion));
    if (!request.clazzVersion.empty()) headers.emplace_back("X-KestRava-Class-Version", request.clazzVersion);
    headers.emplace_back("X-KestRava-Asset-Version", std::to_string(Client::assetVersion()));
    const bool ignoresAsset = request.ignoreAsset || Client::toleratesOldTables;
    headers.emplace_back("X-KestRava-Asset-Ignore", ignoresAsset ? "true" : "false");
    headers.emplace_back("Content-Type", "application/octet-stream");  // else it would pass for a form
    return options;
}

/// Empty when it cannot be decrypted.
std::string PlainText(const std::string& body, const std::string& iv) {
    try {
        return Client::isDecrypted ? Cipher::decrypt(iv, body).value_or("") : body;
    } catch (const std::exception& error) {
        Log::Warning(error.what());
        return "";
    }
}

}

NetworkHandler::NetworkHandler(Request request) : request(std::move(request)) {}

NetworkHandler& NetworkHandler::setTimer(float waitSec, float disposeSec) {
    waitTimeSec = waitSec < 0 ? float(timeoutDefaultSec) : waitSec;
    disposeTimeSec = std::max(disposeSec, waitTimeSec);
    return *this;
}

NetworkHandler& NetworkHandler::setExternalOption(int flag) {
    externalOptionFlag = flag;
    return *this;
}

void NetworkHandler::cancel() { status = STATUS::Canceled; }

bool NetworkHandler::isRetry() const { return isFailed() && !isCanceled() && !response; }

void NetworkHandler::setSuspended(bool isSuspended) {
    const auto call = lastCall_.lock();
    if (!call || call->isDone()) return;
    if (isSuspended) call->pauseTimer();
    else call->resumeTimer();
}

void NetworkHandler::pauseTimer() {
    if (!pausedAt_) pausedAt_ = Clock::now();
}

void NetworkHandler::resumeTimer() {
    if (pausedAt_) paused_ += Clock::now() - *std::exchange(pausedAt_, std::nullopt);
}

int NetworkHandler::code() const {
    switch (status) {
    case STATUS::Succeed:
    case STATUS::FailedAPI: return response->code;
    case STATUS::FailedHttp: return ResponseCode::HTTP_ERROR;
    case STATUS::FailedTimeout: return ResponseCode::TIMEOUT;
    case STATUS::FailedTimeoutAndDispose: return ResponseCode::TIMEOUT_AND_DISPOSE;
    case STATUS::HttpDataError: return ResponseCode::HTTP_DATA_ERROR;
    default: return 0;
    }
}

const Json& NetworkHandler::result() const {
    static const Json none;
    return response ? response->result : none;
}

std::string NetworkHandler::ToString() const {
    const Json masked = "***";
    const bool isPrivate =
        request.clazz == "Account" || request.method == "checkAuthData" || request.method == "getClientIP";
    std::vector<Json> paramz = request.paramz;
    if (paramz.size() > 1) paramz[1] = masked;  // the place of the token
    return Json::Object({{"class", request.clazz},
                         {"method", request.method},
                         {"params", isPrivate ? masked : Json::Array(paramz)},
                         {"status", status},
                         {"code", code()},
                         {"result", isPrivate ? masked : result()},
                         {"httpError", httpError},
                         {"httpErrorStatus", httpErrorStatus},
                         {"latencyTimeSec", latencyTimeSec}})
        .ToString();
}

WebRequest NetworkHandler::Send() {
    lastCall_ = weak_from_this();
    if (!sent_) {
        iv_ = SystemRandom::Text(16, "ABCDEFGHIJKLMNOPQRSTUVWXYZ");
        sent_ = Envelope(request, iv_);
    }
    sent_->url = Client::endpoint.empty() ? ProjectInfo::APIEndpointInfo::endpoint() : Client::endpoint;
    sent_->timeout = waitTimeSec;
    sentAt_ = Clock::now();
    paused_ = {};
    return WebRequest(*sent_);
}

void NetworkHandler::Receive(const WebRequest& www) {
    latencyTimeSec = InSeconds(Clock::now() - sentAt_);
    const bool hasData = www.DownloadedBytes() > 0;
    if (www.IsSucceeded() && hasData) OnAnswer(www.Body());
    else if (www.IsHttpError() && hasData) OnHttpError(www);
    else if (www.IsTimeout() || hasData) OnTimeout();  // half an answer: the rest did not come in time
    else OnDataError(www.IsSucceeded() ? "the answer is empty" : www.Error());
}

void NetworkHandler::OnAnswer(const std::string& body) {
    const std::string text = PlainText(body, iv_);
    // Damaged on its way, or from somebody in between: the sign-in page of a hotel, say.
    if (text.empty()) return OnDataError("the answer cannot be decrypted");
    try {
        const Json json = Json::Parse(text);
        if (json["code"].IsNull()) throw JsonError("it has no code");
        response = FromJson<Response>(json);
    } catch (const JsonError& error) {
        return OnDataError(Format("the answer cannot be read: {0}", error.what()));
    }
    status = response->code < 0 ? STATUS::FailedAPI : STATUS::Succeed;
}

void NetworkHandler::OnHttpError(const WebRequest& www) {
    httpError = www.Error();
    httpErrorStatus = std::to_string(www.Status());
    Log::Warning(Format("CLIENT:HTTP_EXCEPT:{0}, STATUS:{1}", httpError, httpErrorStatus));
    status = STATUS::FailedHttp;
}

void NetworkHandler::OnTimeout() {
    status = latencyTimeSec > disposeTimeSec ? STATUS::FailedTimeoutAndDispose : STATUS::FailedTimeout;
    latencyTimeSec -= InSeconds(paused_);
    Log::Warning(Format("CLIENT:TIMEOUT:{0}, LATENCY:{1}", waitTimeSec, latencyTimeSec));
}

void NetworkHandler::OnDataError(const std::string& reason) {
    httpError = reason;
    Log::Error(Format("{0}: {1}", Name(), reason));
    status = STATUS::HttpDataError;
}

}
