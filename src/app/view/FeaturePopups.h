#pragma once

#include "app/view/Popup.h"
#include "native/PermissionsManager.h"

namespace kestrava {

/// Popups and flows of single features that many screens reach with one call of ViewControl.
class FeaturePopups {
public:
    static void OpenDateOfBirthPopup(Delegate<void()> callback, Delegate<void()> cancelCallback = {});
    static void OpenHelpPopup(int16_t popupHelpDataCode, Delegate<void()> callback = {});
    static void OpenExitPopup();
    static void OpenWebBrowser(const std::string& url, float delay, bool useIndicator);
    static void PermissionUpdatePopup(PermissionsManager::AndroidPermission permission, Delegate<void(bool)> callback);

    static void OpenTolvanAccountEvent(Delegate<void(bool isOk)> callback);
    static void OpenTolvanAccountJoinComplete(Delegate<void()> callback);
    static Ref<Popup> OpenMembershipPopup(Delegate<void()> callback);
};

}
