#include "app/view/ViewControl.h"

#include "app/frame/ExitAssist.h"
#include "app/frame/LocaleControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/frame/VersionControl.h"
#include "app/view/LoadingIndicator.h"
#include "app/view/Wait.h"
#include "features/services/PopupHelpAssist.h"
#include "features/signin/DateOfBirthAssist.h"

namespace kestrava {

void FeaturePopups::OpenDateOfBirthPopup(Delegate<void()> callback, Delegate<void()> cancelCallback) {
    if (VersionControl::IsDateOfBirth) return callback();
    DateOfBirthAssist::Open([callback, cancelCallback](bool isOk) { isOk ? callback() : cancelCallback(); });
}

void FeaturePopups::OpenHelpPopup(int16_t popupHelpDataCode, Delegate<void()> callback) {
    PopupHelpAssist::Open(popupHelpDataCode, callback);
}

void FeaturePopups::OpenExitPopup() { ExitAssist::Open(); }

void FeaturePopups::OpenWebBrowser(const std::string& url, float delay, bool useIndicator) {
    if (useIndicator) LoadingIndicator::Active();
    Wait::Active(delay, true, [url, useIndicator](const Wait::Handle&) {
        if (useIndicator) LoadingIndicator::Complete();
        UriExecuteControl::OpenUrlSafe(url, false, 0);
    });
}

void FeaturePopups::PermissionUpdatePopup(PermissionsManager::AndroidPermission permission,
                                          Delegate<void(bool)> callback) {
    if (permission != PermissionsManager::AndroidPermission::WRITE_EXTERNAL_STORAGE) return;
    Popup::Params params;
    params.icon = LocaleControl::GetString_DeviceLanguage(120803000);
    params.title = LocaleControl::GetString_DeviceLanguage(120803001);
    params.message = LocaleControl::GetString_DeviceLanguage(120803005);
    params.btnOkText = LocaleControl::GetString_DeviceLanguage(120803003);
    params.foremost = params.backBtnIsOk = true;
    LoadingIndicator::Complete();
    ViewControl::OpenNoticePopup(std::move(params), std::move(callback));
}

}
