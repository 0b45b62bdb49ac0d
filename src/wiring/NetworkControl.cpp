#include "client/NetworkControl.h"

#include "app/frame/ApiExceptControl.h"
#include "app/view/ViewControl.h"
#include "client/commands/Platform.h"
#include "data/TimeControl.h"
#include "data/URLsControl.h"
#include "data/VersionControl.h"
#include "features/player/UserControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/ProjectInfo.h"
#include "foundation/ServerSetManager.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/time/Time.h"

namespace kestrava {

namespace {

constexpr char termsVersionKey[] = "TermsVersion";
constexpr char termsAcceptedKey[] = "wqpfhzkdmvbrtlxnc";
constexpr char offerwallKey[] = "offerwallfirstlogin";

// What stands in the place of the endpoint when the manifest did not come, and when it cannot be used.
constexpr char notLoaded[] = "error";
constexpr char notUsable[] = "except";

PerRun<std::optional<ServerManifest>> currentManifest;
PerRun<Ptr<WWWFile::Result>> manifestLoad;
Ref<RunningTask> startUp;

Task WithinTimeLimit(Task steps) {
    const double start = Time::Unscaled();
    while (steps.Step()) {
        if (Time::Unscaled() - start >= NetworkControl::OPEN_WAIT_TIME) {
            ViewControl::OpenNetworkNotConnectedPopup_OneBtn_Retry(ViewControl::WhenClosed(SystemControl::Reset));
            co_return;
        }
        co_yield steps.Waiting();
    }
}

/// Calls of the start wait less long, and open no popup.
void Quietly(const Call& call) { call->setTimer(15, -1).setExternalOption(NetworkHandler::FLAG_IGNORE); }

/// Words such as "none" stand for no page.
std::string PageAddress(const std::string& entry) { return entry.size() <= 4 ? "" : entry; }

bool IsSet(const std::string& entry) { return TryParseNumber<int>(entry).value_or(0) != 0; }

std::string Preferring(const std::string& picked, const std::string& listed) {
    return picked.empty() ? listed : picked;
}

std::string Endpoint(std::string url) {
    if (url.find("http://") == url.npos && url.find("https://") == url.npos) url = "http://" + url;
    if (VersionControl::IsSelectableServer() && ServerSetManager::IgnoreServerMaintenance() == 1)
        url = Strings::Replace(url, ".com/", ".com:8001/");
    return Preferring(ServerSetManager::serverCustomApiURL(), url);
}

void NoteTermsVersion(int version) {
    if (version != -1 && version == Preferences::GetInt(termsVersionKey, -1)) return;
    NetworkControl::SetIsTermsAndPolicy(false);
    Preferences::SetInt(termsVersionKey, version);
}

void PickServer(const Delegate<void()>& picked) {
    for (int type = 0; const char* const code : VersionControl::ServerCodeMap)
        ServerSetManager::AddServerSet(code, type++);
    ViewControl::OpenSeverPopup([picked](int server, const std::string& serverUrl, const std::string& rankingUrl,
                                         const std::vector<bool>& checks) {
        ServerSetManager::Init(server, serverUrl, rankingUrl, checks, picked);
    });
}

NetworkControl::SERVER_STATE StateAfter(const NetworkHandler& failed) {
    using enum NetworkControl::SERVER_STATE;
    if (failed.status == NetworkHandler::STATUS::FailedTimeout) return TimeOut;
    if (failed.status == NetworkHandler::STATUS::FailedHttp) return Failed;
    if (failed.code() == ResponseCode::REQUIRED_UPDATE_CLIENT) return Updated;
    return failed.code() == ResponseCode::MAINTENANCE ? Maintenance : Error;
}

}

void NetworkControl::Open() {
    Close();
    IsOpened = true;
    Client::stopAll();
    Client::pause(false);
    LoginControl::Open();
    ApiExceptControl::Open({.renew = LoginControl::UpdateAccessToken, .forget = [] {
        if (!LoginControl::IsGuest()) LoginControl::ClearAccount(true);
    }});
    startUp = CoroutineTaskManager::AddTask(WithinTimeLimit(StartUp()));
}

void NetworkControl::Close() {
    if (!IsOpened) return;
    IsOpened = IsDone = IsMaintenanceChecked = NeedUpdateTimeControl = false;
    State = STATE::None;
    ServerState = SERVER_STATE::Unknwon;
    CoroutineTaskManager::RemoveTask(startUp);
    if (const auto load = std::exchange(manifestLoad, nullptr)) load->Cancel(true);
    TimeControl::Close();
    UserControl::Close();
    ApiExceptControl::Close();
    Client::stopAll();
}

Task NetworkControl::StartUp() {
    State = STATE::CheckServerUrl;
    CheckServerUrl();
    co_await Until(ServerUrlChecked);

    const bool needsUpdate = State == STATE::NeedsAppUpdate;
    State = STATE::CheckClientIP;
    const auto isAnswered = New<bool>(false);  // shared: the answer may come after this task has gone
    GetClientIP([isAnswered] { *isAnswered = true; });
    while (!*isAnswered) co_yield NextFrame();

    if (!MaintenanceUrl.empty() || needsUpdate) {
        State = MaintenanceUrl.empty() ? STATE::NeedsAppUpdate : STATE::MaintenanceWebview;
    } else {
        State = STATE::CheckServerStatus;
        CheckServerStatus();
        while (ServerState == SERVER_STATE::Unknwon) co_yield NextFrame();
        IsDone = true;
    }
    IsMaintenanceChecked = true;
}

bool NetworkControl::ServerUrlChecked() { return !Client::endpoint.empty(); }

std::string NetworkControl::GetManifestURL() {
    return ProjectInfo::NetworkControlInfo::GetManifestURL(VersionControl::ServerCode(),
                                                           VersionControl::VersionString());
}

void NetworkControl::CheckServerUrl() {
    Client::endpoint.clear();
    ServerUrlCheckError.clear();
    const auto askPicked = [] {
        VersionControl::RedirectServer(VersionControl::SERVER_TYPE(ServerSetManager::serverValue()));
        SetManifest(GetManifestURL());
    };
    if (!VersionControl::IsSelectableServer()) SetManifest(GetManifestURL());
    else if (ServerSetManager::serverValue() == -1) PickServer(askPicked);
    else askPicked();
}

void NetworkControl::SetManifest(const std::string& url) {
    const auto onLoaded = [](const Ptr<WWWFile::Result>& result) {
        const WWWFile::Data& file = *result->Value();
        if (file.IsSucceed) return OnManifest(file.Utf8());
        Client::endpoint = notLoaded;
        ServerUrlCheckError = file.Error;
        State = STATE::CheckServerUrlFailed;
    };
    manifestLoad = URLsControl::LoadFrom_Location(WWWFile::TYPE::Bytes, WWWFile::Location::CreateNet(url, true), 0,
                                                  WWWFile::ORDER::Foremost, onLoaded);
}

void NetworkControl::OnManifest(std::string_view text) {
    try {
        ApplyManifest(currentManifest.emplace(text));
    } catch (const std::exception& error) {
        Log::Error(std::string("the server's manifest: ") + error.what());
        Client::endpoint = ServerUrlCheckError = notUsable;
        State = STATE::CheckServerUrlExcept;
    }
}

void NetworkControl::ApplyManifest(const ServerManifest& manifest) {
    if (const std::string lowest = manifest.ActiveVersion(); !lowest.empty() && VersionControl::IsLessVersion(lowest))
        State = STATE::NeedsAppUpdate;
    Client::endpoint = Endpoint(manifest.Require(MANIFEST::ServerUrl));
    NoteTermsVersion(TryParseNumber<int>(manifest.Get(MANIFEST::TermsVersion)).value_or(-1));
    musicRankingAddress =
        Preferring(ServerSetManager::serverCustomMusicRankingURL(), manifest.Get(MANIFEST::MusicRankServerUrl));
    Client::isDecrypted = IsSet(manifest.Get(MANIFEST::Cryption));
    OfferwallSuffix = manifest.Get(MANIFEST::OfferwallSuffix);
    MaintenanceUrl = PageAddress(manifest.Require(MANIFEST::MaintenanceUrl));
    VersionOfDateOfBirth = ParseNumber<int>(manifest.Require(MANIFEST::DateOfBirth));
    TesterIps = manifest.TesterIps();
    TransactionUrl = PageAddress(manifest.Require(MANIFEST::TransactionUrl));
    ProbabilityUrl = PageAddress(manifest.Require(MANIFEST::ProbabilityUrl));
    IsTolvanAccountDev = IsSet(manifest.Get(MANIFEST::TolvanAccountDev));
}

std::string NetworkControl::GetManifest(MANIFEST type) {
    if (currentManifest) return currentManifest->Get(type);
    Log::Error("Manifest is NULL!!");
    return "";
}

void NetworkControl::CheckServerStatus() {
    if (Client::endpoint == notLoaded) {
        ServerState = SERVER_STATE::Failed;
        ServerStateErrHttpStatus = "vc not found";
    } else {
        ServerState = SERVER_STATE::Unknwon;
        TimeControl::Open(OnServerStatus);
    }
}

void NetworkControl::OnServerStatus(const NetworkHandler& handle) {
    if (!MaintenanceUrl.empty()) {
        ServerState = SERVER_STATE::Maintenance;
    } else if (handle.isSucceed()) {
        State = STATE::Complete;
        ServerState = SERVER_STATE::Online;
    } else {
        Log::Warning(Format("ERROR:{0}", handle.ToString()));
        State = STATE::CheckServerStatusFailed;
        ServerState = StateAfter(handle);
        ServerStateErrCode = handle.code();
        if (ServerState == SERVER_STATE::Failed) ServerStateErrHttpStatus = handle.httpErrorStatus;
    }
}

void NetworkControl::GetClientIP(Delegate<void()> callback) {
    if (TesterIps.empty()) return callback();
    Quietly(command::Platform::getClientIP([callback](const NetworkHandler& handle, const std::string& address) {
        if (handle.isSucceed() && std::ranges::count(TesterIps, address) > 0) MaintenanceUrl.clear();
        callback();
    }));
}

void NetworkControl::GetRegionInfo(Delegate<void()> callback) {
    const auto onRegion = [callback](const NetworkHandler& handle, const std::string& region, bool isStreaming) {
        if (handle.isSucceed()) {
            Preferences::SetString(regionKey, region);
            CheckDownloadable = isStreaming;
        }
        callback();
    };
    if (Client::endpoint == notLoaded || Client::endpoint == notUsable) return callback();  // nobody is there to ask
    Quietly(command::Platform::getRegion(onRegion));
}

bool NetworkControl::IsTermsAndPolicy() { return Preferences::GetInt(termsAcceptedKey) == 1; }
void NetworkControl::SetIsTermsAndPolicy(bool isAccepted) { Preferences::SetInt(termsAcceptedKey, isAccepted); }
bool NetworkControl::IsOfferwallTutorialFinish() { return Preferences::GetInt(offerwallKey) == 1; }
void NetworkControl::SetIsOfferwallTutorialFinish(bool isFinished) { Preferences::SetInt(offerwallKey, isFinished); }

}
