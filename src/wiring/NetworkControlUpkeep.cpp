#include "client/NetworkControl.h"

#include "app/frame/SceneControl.h"
#include "app/frame/web/WebviewManager.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/NetworkHandler.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Folders.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using AndroidPermission = PermissionsManager::AndroidPermission;
using Permission = PermissionsManager::Permission;

bool MayInterrupt() {
    const SCENE_TYPE scene = SceneControl::SceneId;
    return scene != SCENE_TYPE::Ingame && scene != SCENE_TYPE::IngameLoading && scene != SCENE_TYPE::Entry &&
           LoginControl::IsLogined();
}

Task OpenServerMaintenanceView(std::string url) {
    const WebRequest page(url);
    while (!page.IsDone()) co_yield NextFrame();
    LoadingIndicator::Complete();
    LoadingIndicator::CompleteTwo();
    Fade::Close();  // nothing goes on behind them any more
    if (page.IsSucceeded()) WebviewManager::Show(url, SystemControl::Quit);
    else ViewControl::OpenServerMainternancePopup(ViewControl::WhenClosed(SystemControl::Quit));
}

AndroidPermission After(AndroidPermission permission) { return AndroidPermission(int(permission) + 1); }

Task DelayReset() {
    co_await Seconds(0.5f);
    SystemControl::Reset();
}

void ExplainPermission(AndroidPermission permission, const Delegate<void()>& callback) {
    SceneControl::IsEnableBackButton = true;
    ViewControl::PermissionUpdatePopup(permission, [=](bool) {
        SceneControl::IsEnableBackButton = false;
        NetworkControl::CheckPermission(permission, callback);
    });
}

void OpenDeniedPopup() {
    LoadingIndicator::Complete();
    Popup::Params params;
    params.icon = LocaleControl::GetString_DeviceLanguage(120803000);
    params.title = LocaleControl::GetString_DeviceLanguage(120803001);
    params.message = LocaleControl::GetString_DeviceLanguage(120803010);
    params.btnOkText = LocaleControl::GetString_DeviceLanguage(120803011);
    params.btnCancelText = LocaleControl::GetString_DeviceLanguage(120803012);
    params.foremost = params.backBtnIsOk = true;
    ViewControl::OpenPopup("System/Popup_Exception_2Btn", params, ViewControl::WhenAnswered([](bool isOk) {
        if (isOk) return SystemControl::Quit();
        Log::Info(Format("a desktop has no page of app settings: the game must be let write to {0}", Folders::Home()));
        CoroutineTaskManager::AddTask(DelayReset());
    }));
}

}

bool NetworkControl::CheckTimeSync() {
    if (!IsOpened) return false;
    const double drift = (TimeControl::RealTime() - TimeControl::RealTimeBySystem()).TotalSeconds();
    if (std::abs(drift) <= TimeSyncCheckRange && !NeedUpdateTimeControl) return false;
    NeedUpdateTimeControl = true;
    if (!MayInterrupt()) return false;

    SceneControl::AppSuspend();
    LoadingIndicator::ActiveTwo();
    TimeControl::Refresh([](const NetworkHandler& handle) {
        if (handle.isSucceed()) NeedUpdateTimeControl = false;
        SceneControl::AppResume();
        LoadingIndicator::CompleteTwo();
    }, false);
    return true;
}

void NetworkControl::OpenMaintenanceNoticeURL() {
    CoroutineTaskManager::AddTask(OpenServerMaintenanceView(LocaleControl::AddressForReader(MaintenanceUrl)));
}

std::string NetworkControl::GetMusicRankingAddress(int musicCode, int worldRecordCode, bool isSummary) {
    return Format("{0}{1}/{2}/{3}.json?t={4}", musicRankingAddress, worldRecordCode, musicCode,
                  isSummary ? "latest_first" : "latest", TimeControl::CurrentTimeMs());
}

void NetworkControl::CheckPermission(AndroidPermission permission, Delegate<void()> callback) {
    while (permission < AndroidPermission::MAX && PermissionsManager::IsPermissionGranted(permission))
        permission = After(permission);
    if (permission >= AndroidPermission::MAX) return callback();

    PermissionsManager::RequestPermission(
        permission, [=](const std::string&, Permission answer) { OnPermissionAnswer(permission, answer, callback); });
}

void NetworkControl::OnPermissionAnswer(AndroidPermission permission, Permission answer, Delegate<void()> callback) {
    switch (answer) {
    case Permission::Granted: return CheckPermission(After(permission), callback);
    case Permission::ShouldAsk: return ExplainPermission(permission, callback);
    case Permission::Denied: return OpenDeniedPopup();
    }
}

}
