#pragma once

#include "app/view/popups/Popup.h"
#include "native/PermissionsManager.h"

namespace kestrava {

class StorePopup;
enum class StoreBuyType;
struct RecentProvide;
struct StoreBuyParams;

/// Popups and flows of single features that many screens reach with one call of ViewControl.
class FeaturePopups {
public:
    // Around the game (FeaturePopups.cpp).
    static void OpenDateOfBirthPopup(Delegate<void()> callback, Delegate<void()> cancelCallback = {});
    static void OpenHelpPopup(int16_t popupHelpDataCode, Delegate<void()> callback = {});
    static void OpenExitPopup();
    static void OpenWebBrowser(const std::string& url, float delay, bool useIndicator);
    static void PermissionUpdatePopup(PermissionsManager::AndroidPermission permission, Delegate<void(bool)> callback);
    static void OpenTolvanAccountEvent(Delegate<void(bool isOk)> callback);
    static void OpenTolvanAccountJoinComplete(Delegate<void()> callback);

    // Buying (FeaturePopupsStore.cpp). `extraParams` may change the parameters last.
    using ExtraParams = Delegate<void(StoreBuyParams&)>;
    static Ref<Popup> OpenStoreBuyPopup(StoreBuyParams params, const ExtraParams& extraParams,
                                        Popup::OnResultCallback callback);
    static Ref<Popup> OpenStoreBuyPopup(StoreBuyType type, Ptr<DownloadPath> productPath, Ptr<DownloadPath> iconPath,
                                        int16_t paymentIcon, std::optional<int> productName,
                                        const ExtraParams& extraParams, Popup::OnResultCallback callback);
    /// Grants and shows what was bought. Without a list it answers false.
    static void PlayPurchaseDonePopup(const std::optional<std::vector<Ptr<RecentProvide>>>& provideList,
                                      Delegate<void(bool)> callback, bool isCard, bool isStore, bool gradeUp,
                                      StoreBuyType storeType);
    static Ref<Popup> OpenMembershipPopup(Delegate<void()> callback);
    static void OpenMembershipCompletePopup(const Ref<StorePopup>& store, int product, Delegate<void(bool)> callback);
    static void StarPassTierBuyReward(std::string current, const std::string& upCount, Delegate<void()> callback);

    // The collections (FeaturePopupsBooks.cpp).
    static void OpenCardBook();
    static void OpenLiveThemeBook();
    /// Tells of the groups whose grade has risen, or without `showGradeUp` only forgets that it has.
    static void OpenCardBookGradeupPopup(Delegate<void()> callback, bool showGradeUp);
    /// With live themes the player chooses a book first; `openCallBack` follows that choice, and `callback` any click.
    static void OpenMyCollectionPopupOrCardBookScene(Delegate<void()> callback, Delegate<void()> openCallBack);
};

}
