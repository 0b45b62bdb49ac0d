#include "features/shared/players/NickName.h"

#include "app/view/Pictures.h"
#include "data/DownloadPath.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SpecialUser> specialUserClass{"SpecialUser"};
static const Register<NickName> nickNameClass{"NickName"};

void SpecialUser::UpdateIcon(const Ptr<DownloadPath>& iconPath, int effectCode) {
    if (!iconPath) Log::Error("Special User 데이터 시트의 ImageURL이 없습니다. 확인해주세요.");
    const std::string& url = DownloadPath::OrNone(iconPath).Url();
    if (std::exchange(curIconPath_, url) != url || !iconPath) ShowOrStandIn(*iconImage, iconPath, defaultIcon);

    if (effectCode < 1 || effectCode > std::ssize(fxList)) {
        Log::Error(
            "Special User 데이터 시트의 이펙트코드와 작업된 이펙트의 숫자가 맞지 않습니다. 확인해주세요. > effectCode:" +
            std::to_string(effectCode));
        effectCode = 1;
    }
    for (int code = 1; const auto& effect : fxList) effect->SetActive(code++ == effectCode);
}

void NickName::SetNickName(const Params& params) {
    for (const auto& text : nickname) {
        text->rich = false;
        text->text = params.nickName;
    }
    const bool isSpecial = params.specialUserType != 0;
    normal->SetActive(!isSpecial);
    special->SetActive(isSpecial);
    if (!isSpecial) return;
    nickname.at(1)->color = Color::Parse("#" + params.nickNameColor).value_or(nickname.at(0)->color);
    specialUser->UpdateIcon(params.iconPath, params.effectCode);
}

Task NickName::CheckFontSize(float width) {
    constexpr int mostSteps = 10;
    const Ref<Text> text = nickname.at(1);  // the widget may be gone after any wait
    co_yield NextFrame();
    for (int step = 0; step < mostSteps && text && text->PreferredWidth() > width; ++step) {
        text->size = text->size - 1;
        co_yield NextFrame();
    }
}

}
