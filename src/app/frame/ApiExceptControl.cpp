#include "app/frame/ApiExceptControl.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/Client.h"
#include "client/NetworkControl.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using Code = ResponseCode;

constexpr int mostTokenRefreshes = 2;  // of one call

ApiExceptControl::SignIn signIn;
int pendingSignIns = 0;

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
    {Code::COULD_NOT_OPEN_DB_CONNECTION, Retry},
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

/// Refusals that the caller explains to the player. A code that stands neither here nor above is fatal.
bool IsForCaller(int code) {
    using enum ResponseCode::Value;
    static constexpr int codes[] = {
        NOT_EXIST_AUTH_INFO,
        AUTH_PROVIDER_FAIL,
        ALREADY_USED_AUTH_INFO,
        INVALID_EMAIL_EXPRESSION,
        UNKNOWN_SNS_CHANNEL_TYPE,
        GOOGLE_ID_TOKEN_VERIFY_FAIL,
        GOOGLE_INVALID_ID_TOKEN,
        GOOGLE_ID_TOKEN_EXPIRED,
        SNS_CONNECTED_ANOTHER_ACCOUNT,
        FACEBOOK_INPUT_TOKEN_VERIFT_FAIL,
        FACEBOOK_INPUT_TOKEN_EXPIRED,
        FACEBOOK_RESPONSE_ERROR,
        APPLE_ID_TOKEN_EXPIRED,
        APPLE_ID_GENERATE_JWT_FAIL,
        APPLE_ID_TOKEN_VERIFY_REQUEST_FAIL,
        APPLE_ID_RESPONSE_ERROR,
        APPLE_ID_INVALID_REQUEST,
        APPLE_ID_INVALID_CLIENT,
        APPLE_ID_INVALID_GRANT,
        APPLE_ID_UNAUTHORIZED_CLIENT,
        APPLE_ID_UNSUPPORTED_GRANT_TYPE,
        APPLE_ID_INVALID_SCOPE,
        TOLVAN_SSO_TOKEN_VERIFY_FAIL,
        TOLVAN_SSO_TOKEN_EXPIRED,
        TOLVAN_SSO_RESPONSE_ERROR,
        TOLVAN_SSO_NOT_CONNECTED,
        TOLVAN_SSO_ALREADY_EARNED_REWARD,
        TOLVAN_SSO_CONNECTION_FAIL,
        TOLVAN_SSO_ALREADY_CONNECTION,
        DUPLICATE_NICKNAME,
        BAD_NICKNAME,
        NOT_EXIST_USER,
        AUTH_INFO_CREATE_FAIL,
        DUPLICATE_ACCOUNT,
        EXCEED_MAX_MIC_COUNT,
        EXCEED_MAX_SELECT_CARD_INVENTORY,
        LOBBYBG_NOT_HAVE,
        LOBBYBG_ALREADY_HAVE,
        LOBBYBG_NOT_EXIST,
        ARTIST_PACK_NOT_EXIST,
        EXCEED_LOBBY_BG,
        NOT_ENOUGH_DIAMOND,
        NOT_ENOUGH_HEADPHONE,
        NOT_ENOUGH_RHYTHM_POINT,
        NOT_EXIST_PRODUCT,
        NOT_AVAILABLE_PRODUCT,
        ALREADY_PROCEEDED_TRANSACTION,
        EXCEED_PURCHASE_PACKAGE_ITEM,
        NOT_ENOUGH_BUY_COUNT,
        NOT_ENOUGH_TOLVANCOIN,
        NOT_ENOUGH_THEME_CHANGER,
        UNABLE_CONFIRMED_THEME,
        NOT_AVAILABLE_MYSTORE,
        EXCEED_MYSTORE_BUY_COUNT,
        NOT_AVAILABLE_MYSTORE_RESET,
        NOT_MATCHED_RESET_COUNT,
        NOT_TODAY_PRODUCT,
        EXCEED_MYSTORE_RESET_COUNT,
        ALEADY_HAVE_ARTIST_PACK,
        EXCEED_CARD_SLOT,
        EXCEED_MAX_CARD_INVENTORY,
        MISS_MATCH_INTENSIFY_PRICE,
        NO_MORE_THEME,
        LOW_POINT_ACHIEVEMENT,
        TUTORIAL_NOT_FAST_FORWARD,
        -8011,
        -8013,
        NOT_EQUAL_ROZAVORARU_DAY,
        -9000,
        -9001,
        -9002,
        -9005,
        COLLECTIONEVENT_REWARD_TIMEEND,
        NOT_MATCH_EVENT_VALUE,
        -10001,
        -10002,
        NOT_REWARD_TIMING,
        REWARD_PREDIROD_OVER,
        HAVE_REWARD,
        NOT_ENOUGH_DIAMOND2,
        ATTENDANCE_HAD_REWARD,
        NOT_EXISTS_MISSION,
        ARENA_NOT_ENTERED_LEAGUE,
        ARENA_CAN_NOT_ENTER_TIME,
        ARENA_IS_NOT_PROGRESS,
        NOT_STARPASS_PERIOD,
        TARGET_TIER_IS_WRONG,
        EMPTY_TIER_REWARD,
    };
    return std::ranges::count(codes, code) > 0;
}

void OnFailure(const NetworkHandler& handle) {
    const int code = handle.code();
    if (code >= 0 || handle.externalOptionFlag & NetworkHandler::FLAG_IGNORE) return Client::deliver(handle);
    Log::Warning(Format("REQUSET IS NOT OK! Class : {0} / Method : {1} / Code : {2}", handle.request.clazz,
                        handle.request.method, code));
    if (IsForCaller(code)) return Client::deliver(handle);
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
    ViewControl::OpenNetworkIrreducibleFailedPopup(code == 0 ? NetworkHandler::lastErrorCode : code,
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
