#include "features/services/ExitAssist.h"

#include "app/frame/UriExecuteControl.h"
#include "app/view/overlays/Wait.h"
#include "data/AssetControl.h"
#include "data/ExtraResourceControl.h"
#include "data/URLsControl.h"
#include "data/tables/ConfigControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "native/SystemControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ExitPopup> exitPopup{"ExitPopup", {{"OnClickImage", &ExitPopup::OnClickImage}}};

static constexpr int chineseBanner = 908, otherBanner = 909;

static bool IsChinese() { return LocaleControl::LanguageCode() == Language::zhTW; }

void ExitAssist::Ask() {
    params_ =
        PopupTexts{.icon = 120301001, .title = 120302001, .message = 120303001, .ok = 120304001, .cancel = 120304002}
            .ToParams();
    params_.backBtnIsOk = false;
    params_.imagePath = ExtraResourceControl::FindPath(IsChinese() ? chineseBanner : otherBanner);
    if (!params_.imagePath) {
        OpenPopup("System/Popup_Notice_2Btn", params_, &ExitAssist::OnAnswered);
        return;
    }
    LoadPictures({params_.imagePath}, &ExitAssist::AskWithBanner);
}

void ExitAssist::AskWithBanner() {
    exitPopup_ = OpenPopup("Custom/Popup_Exit", params_, &ExitAssist::OnAnswered, Answer(&ExitAssist::OnLoaded));
}

void ExitAssist::OnLoaded(const Ref<Popup>& popup) {
    popup->BindEvent(ExitPopup::EVENT::Image, Answer(&ExitAssist::OnClickImage));
    constexpr auto farewell = VoiceControl::VoiceType::Game_Exit;
    if (VoiceControl::IsVoiceUse(farewell)) VoiceControl::PlayVoice(farewell);
}

void ExitAssist::OnAnswered(bool isOk) {
    if (isOk) SystemControl::Quit();
    Complete();
}

void ExitAssist::OnClickImage() {
    const GameConfig key = IsChinese() ? GameConfig::KESTRAVA_TWITTER_TW : GameConfig::KESTRAVA_TWITTER_JP;
    page_ = URLsControl::FindUrl(ConfigControl::GetSafe("", key));
    if (page_.empty()) return;
    ShowLoading();
    Wait::Active(0.5f, true, Answer(&ExitAssist::OpenPage));
}

void ExitAssist::OpenPage() {
    const auto stepAside = [popup = exitPopup_](URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE type) {
        if (!popup) return;
        if (type == URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE::OPEN) popup->Hide();
        else popup->Show();
    };
    UriExecuteControl::OpenUrlSafe(page_, true, 0, {}, stepAside);
}

void ExitPopup::OnBuildContents() {
    Popup::OnBuildContents();
    URLsControl::SetCdnTexture(banner, GetParam().imagePath);
}

}
