#include "app/frame/ApiExceptControl.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/Client.h"
#include "client/NetworkControl.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using Code = ResponseCode;

constexpr int mostTokenRefreshes = 2;  // of one call

PerRun<ApiExceptControl::SignIn> signIn;
PerRun<int> pendingSignIns;

Popup::OnResultCallback PausedUntil(Delegate<void()> action) {
    return ApiExceptControl::WrappedCallback(ViewControl::WhenClosed(std::move(action)));
}

/// The popup takes the loading indicator away. Who waits for the call still does, and will end it.
template <class Open>
void OfferRetry(const NetworkHandler& handle, const Open& open) {
    const bool isAwaited = LoadingIndicator::IsOne();
    const auto retryOrRestart = [call = handle.shared_from_this()](bool isOk) {
        isOk ? void(Client::requestRetry(*call)) : SystemControl::Reset();
    };
    open(ApiExceptControl::WrappedCallback(ViewControl::WhenAnswered(retryOrRestart)));
    if (isAwaited) LoadingIndicator::Active();
}

void Fatal(const NetworkHandler& handle) { ApiExceptControl::Except(handle.code()); }
void UpdateClient(const NetworkHandler&) { ViewControl::OpenClientUpdatedPopup(); }
void UpdateAssets(const NetworkHandler&) { ViewControl::OpenAssetDataUpdatedPopup(PausedUntil(SystemControl::Reset)); }

void Retry(const NetworkHandler& handle) {
    OfferRetry(handle, [&](auto answer) { ViewControl::OpenNetworkFailedPopup(handle.code(), answer); });
}

/// The player's own server cannot store anything either.
void RetryStorage(const NetworkHandler& handle) {
    if (!Files::IsDiskFull(Folders::Home())) return Retry(handle);
    OfferRetry(handle, [&](auto answer) { ViewControl::OpenClientStorageErrorPopup(handle.code(), answer); });
}

void RetryHttp(const NetworkHandler& handle) {
    OfferRetry(handle, [&](auto answer) { ViewControl::OpenHttpErrorPopup(handle.httpErrorStatus, answer); });
}

void Restricted(const NetworkHandler& handle) {
    ViewControl::OpenLoginRestriction(handle, PausedUntil(SystemControl::Quit));
}

void DuplicateLogin(const NetworkHandler&) {
    ViewControl::OpenDuplicateLoginPopup(PausedUntil([] {
        signIn.forget();
        SystemControl::Reset();
    }));
}

void Maintenance(const NetworkHandler&) {
    if (!NetworkControl::MaintenanceUrl.empty()) NetworkControl::OpenMaintenanceNoticeURL();
    else ViewControl::OpenServerMainternancePopup(PausedUntil(SystemControl::Reset));
}

/// Were these calls renewed too, each renewal would begin the next.
bool IsPartOfRenewal(const NetworkHandler::Request& request) {
    return pendingSignIns > 0 && (request.method.starts_with("login") || request.method == "applyAccessToken");
}

void RefreshToken(const NetworkHandler& handle) {
    if (handle.tokenRefreshes >= mostTokenRefreshes || IsPartOfRenewal(handle.request))
        return ApiExceptControl::Except(Code::ACCESSTOKEN_REFRESH_FAIL);
    ++pendingSignIns;
    signIn.renew([call = handle.shared_from_this()](int code) {
        --pendingSignIns;
        if (code < 0) ApiExceptControl::Except(Code::ACCESSTOKEN_REFRESH_FAIL);
        else Client::requestWithNewToken(*call);
    });
}

struct Route {
    int code;
    void (*action)(const NetworkHandler& handle);
};

constexpr Route routes[] = {
    {Code::COULD_NOT_OPEN_DB_CONNECTION, RetryStorage},
    {Code::MAINTENANCE, Maintenance},
    {Code::REQUIRED_UPDATE_ASSET_DATA, UpdateAssets},
    {Code::REQUIRED_UPDATE_CLIENT, UpdateClient},
    {Code::ACCESSTOKEN_EXPIRED, RefreshToken},
    {Code::ACCESSTOKEN_UNVALIDATE, DuplicateLogin},
    {Code::LOGIN_RESTRICTION, Restricted},
    {Code::LOGIN_BLOCK, Restricted},
    {Code::HTTP_DATA_ERROR, Retry},
    {Code::HTTP_ERROR, RetryHttp},
    {Code::TIMEOUT, Retry},
    {Code::TIMEOUT_AND_DISPOSE, Retry},
};

void OnFailure(const NetworkHandler& handle) {
    const int code = handle.code();
    if (code >= 0 || handle.externalOptionFlag & NetworkHandler::FLAG_IGNORE) return Client::deliver(handle);
    Log::Warning(Format("REQUSET IS NOT OK! Class : {0} / Method : {1} / Code : {2}", handle.request.clazz,
                        handle.request.method, code));
    if (ResponseCode::IsForCaller(code)) return Client::deliver(handle);
    const Route* const route = std::ranges::find(routes, code, &Route::code);
    (route == std::end(routes) ? Fatal : route->action)(handle);
}

}

void ApiExceptControl::Open(SignIn rules) {
    Close();
    isOpened_ = true;
    signIn = std::move(rules);
    pendingSignIns = 0;
    Client::exceptionHandler.regist(Method<&OnFailure>());
}

void ApiExceptControl::Close() {
    isOpened_ = false;
    Client::exceptionHandler.unregist(Method<&OnFailure>());
}

void ApiExceptControl::Except(int code, Delegate<void()> callback) {
    if (!callback) callback = SystemControl::Reset;
    ViewControl::OpenNetworkIrreducibleFailedPopup(code == 0 ? int(NetworkHandler::lastErrorCode) : code,
                                                   PausedUntil(std::move(callback)));
}

Popup::OnResultCallback ApiExceptControl::WrappedCallback(Popup::OnResultCallback callback) {
    Client::pause(true);
    return [callback](const Ref<Popup>& popup, const Popup::Result& result) {
        try {
            callback(popup, result);
        } catch (...) {
            Log::Caught("the answer to a network popup");
        }
        Client::pause(false);
    };
}

}
