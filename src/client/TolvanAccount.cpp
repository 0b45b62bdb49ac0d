#include "client/TolvanAccount.h"

#include "foundation/ProjectInfo.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using OrreryExtension::HeaderType;
using URL_TYPE = TolvanAccount::URL_TYPE;
using Callback = TolvanAccount::Callback;
using enum URL_TYPE;

constexpr int timeOut = 10;

constexpr std::array paths{
    "/v1/account",
    "/v1/account/state",
    "/v1/account/info",
    "/v1/account/verify",
    "/v1/account/verify/refresh",
    "/v1/token",
    "/v1/token",
    "/v1/account/info",
    "/v1/user?fields=id,user_id,email,birth_year,gender,mailing,is_linked,enable_reward&access_token={0}",
    "/v1/find/id?email={0}&region={1}",
    "/v1/find/pwd?email={0}&region={1}"};

void Post(URL_TYPE type, const Json& body, bool isDevUrl, Callback callback) {
    const HeaderType headers = type == CREATE_ACCOUNT ? HeaderType::Normal : HeaderType::TolvanAccount;
    const std::string url = TolvanAccount::GetTolvanAccountUrl(type, isDevUrl);
    CoroutineTaskManager::AddTask(OrreryWebRequestFromJson({url, body.ToString(), callback, timeOut}, headers));
}

void Get(URL_TYPE type, const std::string& first, const std::string& second, bool isDevUrl, Callback callback) {
    const std::string url =
        Format(TolvanAccount::GetTolvanAccountUrl(type, isDevUrl), Percent::Encode(first), Percent::Encode(second));
    const OrreryExtension::RequestData request(url, "", callback, timeOut);
    CoroutineTaskManager::AddTask(OrreryWebRequestFromJson(request, HeaderType::TolvanAccount, true));
}

Json ByPassword(const std::string& id, const std::string& pw) {
    return Json::Object({{"grant_type", "password"}, {"id", id}, {"pass", pw}});
}

}

std::string TolvanAccount::Address(bool isDevUrl) {
    const std::string base = Settings::Text(isDevUrl ? "account.development" : "account.address");
    return base.empty() ? ProjectInfo::NetworkControlInfo::ServerAddress() : base;
}

std::string TolvanAccount::GetTolvanAccountUrl(URL_TYPE type, bool isDevUrl) {
    return size_t(type) < paths.size() ? Address(isDevUrl) + paths[size_t(type)] : "";
}

void TolvanAccount::CreateAccount(Text id, Text pw, Text packageName, bool isDevUrl, Callback callback) {
    Post(CREATE_ACCOUNT, Json::Object({{"id", id}, {"pass", pw}, {"referrer", packageName}}), isDevUrl, callback);
}

void TolvanAccount::AccountStateCheck(Text id, Text pw, bool isDevUrl, Callback callback) {
    Post(ACCOUNT_STATE_CHECK, ByPassword(id, pw), isDevUrl, callback);
}

void TolvanAccount::InsertInfo(Text id, Text pw, Text email, Text year, int gender, bool isReceiveMail, Text region,
                               bool isDevUrl, Callback callback) {
    Json body = ByPassword(id, pw);
    body.Set("email", email).Set("birthday", year).Set("gender", gender).Set("isMailing", isReceiveMail);
    Post(INSERT_INFO, body.Set("region", region), isDevUrl, callback);
}

void TolvanAccount::CertificateEmailCode(Text email, Text code, bool isDevUrl, Callback callback) {
    Post(VERIFY_EMAIL, Json::Object({{"email", email}, {"code", code}}), isDevUrl, callback);
}

void TolvanAccount::RefreshCertificateEmailCode(Text id, Text pw, Text region, bool isDevUrl, Callback callback) {
    Post(VERIFY_REFRESH_EMAIL, ByPassword(id, pw).Set("region", region), isDevUrl, callback);
}

void TolvanAccount::Login(Text id, Text pw, bool isDevUrl, Callback callback) {
    Post(LOGIN, ByPassword(id, pw), isDevUrl, callback);
}

void TolvanAccount::RefreshToken(Text refreshToken, bool isDevUrl, Callback callback) {
    const Json body = Json::Object({{"grant_type", "refresh_token"}, {"refresh_token", refreshToken}});
    Post(REFRESH_TOKEN, body, isDevUrl, callback);
}

void TolvanAccount::UpdateInfo(Text accessToken, Text birth, int gender, bool isMailing, bool isDevUrl,
                               Callback callback) {
    const Json body = Json::Object({{"grant_type", "access_token"},
                                    {"access_token", accessToken},
                                    {"birthday", birth},
                                    {"gender", gender},
                                    {"isMailing", isMailing}});
    Post(UPDATE_INFO, body, isDevUrl, callback);
}

void TolvanAccount::GetInfo(Text accessToken, bool isDevUrl, Callback callback) {
    Get(GET_INFO, accessToken, "", isDevUrl, callback);
}

void TolvanAccount::FindID(Text email, Text region, bool isDevUrl, Callback callback) {
    Get(FIND_EMAIL, email, region, isDevUrl, callback);
}

void TolvanAccount::FindPassword(Text email, Text region, bool isDevUrl, Callback callback) {
    Get(FIND_PASSWORD, email, region, isDevUrl, callback);
}

}
