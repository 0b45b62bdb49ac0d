#include "features/services/GuideAssist.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/PopupRoot.h"
#include "data/URLsControl.h"
#include "data/texts/LocaleControl.h"
#include "features/services/help/GuidePopup.h"

namespace kestrava {

void GuideAssist::Open(GuideType type, Callback callback) {
    if (GuideControl::Find(int(type))) return Start(std::move(callback), &GuideAssist::Load, type);
    Log::Warning("the guide has no entry " + std::to_string(int(type)));
    LoadingIndicator::Complete();
    callback(false);
}

// The pictures of the other entries come when they are shown: all of them would make the player wait.
void GuideAssist::Load(GuideType type) {
    type_ = type;
    LoadPictures(GuideControl::Find(int(type))->ContentsImagePath(), &GuideAssist::OpenGuide);
}

void GuideAssist::OpenGuide() {
    constexpr PopupTexts texts{.title = 31015009};
    auto params = texts.ToParams<GuidePopup::Params>();
    params.selectCode = int16_t(type_);
    params.onWebsite = Answer(&GuideAssist::OpenWebsite);
    if (SceneControl::SceneId == SCENE_TYPE::Lobby) params.onHelpScreen = Answer(&GuideAssist::OpenHelpScreen);
    OpenPopup("Custom/Popup_Guide", params, &GuideAssist::OnGuideClosed);
}

void GuideAssist::OpenWebsite() {
    constexpr int websiteRow = 531000001;
    const std::string address = URLsControl::FindUrl(LocaleControl::GetString(websiteRow));
    if (!address.empty()) UriExecuteControl::OpenUri(address);
}

void GuideAssist::OpenHelpScreen() {
    Complete(true);
    PopupRoot::Instance->ClosePopupForce();  // those that led here
    LoadingIndicator::Active();
    SceneControl::SceneInstance()->SetStateOpenScene(SCENE_TYPE::Help);
}

}
