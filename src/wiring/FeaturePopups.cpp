#include "app/view/ViewControl.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/TopViewControl.h"
#include "app/view/overlays/Wait.h"
#include "app/view/popups/PopupRoot.h"
#include "data/AssetControl.h"
#include "data/ExtraResourceControl.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "features/lobby/EventBannersPopup.h"
#include "features/lobby/LobbyView.h"
#include "features/services/ExitAssist.h"
#include "features/services/PopupHelpAssist.h"
#include "features/signin/DateOfBirthAssist.h"
#include "features/signin/SignInTuning.h"
#include "features/store/StorePopup.h"

namespace kestrava {

static constexpr int accountEventImage = 1005, accountJoinedImage = 1006;  // among the extra resources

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

void FeaturePopups::OpenTolvanAccountEvent(Delegate<void(bool)> callback) {
    if (!SignInTuning::IsTolvanAccountJoinEventPopup) return callback(false);
    Popup::Params params =
        PopupTexts{.icon = 60702001, .title = 114004362, .message = 630910008, .ok = 114004374}.ToParams();
    params.imagePath = ExtraResourceControl::FindPath(accountEventImage);
    if (!params.imagePath) {
        ViewControl::OpenUnknownPopup("엑스트라 리소스에 이미지 코드가 없음. > " + std::to_string(accountEventImage),
                                      [callback] { callback(false); });
        return;
    }
    AssetControl::PreloadTexture({params.imagePath}, [params, callback] {
        ViewControl::OpenPopup("Custom/Popup_TolvanAccountEvent", params, ViewControl::WhenAnswered(callback));
    });
}

void FeaturePopups::OpenTolvanAccountJoinComplete(Delegate<void()> callback) {
    auto params = PopupTexts{.icon = 60702001, .title = 114004306, .ok = 21600000}.ToParams();
    params.backBtnIsOk = true;
    params.imagePath = ExtraResourceControl::FindPath(accountJoinedImage);

    const auto open = [params, callback] {
        ViewControl::OpenPopup("Custom/Popup_TolvanAccountJoinComplete", params, ViewControl::WhenClosed(callback));
    };
    if (params.imagePath) AssetControl::PreloadTexture({params.imagePath}, open);
    else open();
}

void StandardPopups::HideTopViewAndLobbyButton() {
    if (const Ref<TopViewControl> topView = TopViewControl::Instance()) topView->HideSceneLayout();
    if (SceneControl::SceneId == SCENE_TYPE::Lobby && LobbyView::Instance) LobbyView::Instance->SetMenuButton(false);
    if (PopupRoot::Instance) PopupRoot::Instance->HideAllPopup();
}

bool PopupRoot::ExistStore() const {
    const auto isStore = [](const Ref<Popup>& popup) { return &popup->GetClass() == &Class::Of<StorePopup>(); };
    return std::ranges::any_of(popupList_, isStore);
}

bool PopupRoot::IsShowEventBannerPopup() const {
    const auto isBanners = [](const Ref<Popup>& popup) { return dynamic_cast<EventBannersPopup*>(popup.Get()); };
    return popupList_.size() <= 2 && std::ranges::any_of(popupList_, isBanners);
}

}
