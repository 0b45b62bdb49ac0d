#include "features/music/TakeHeadphoneAssist.h"

#include "data/TimeControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static const Register<TakeHeadphonePopup> takeHeadphonePopup{"TakeHeadphonePopup"};

void TakeHeadphonePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    profile->UpdateFace(params.profilePath);
    nickname->text = params.nickname;
    headphone->text = Format("+{0:N0}", params.headphone);
}

void TakeHeadphoneAssist::Begin() {
    const bool weekRuns = !LeagueControl::IsReward(TimeControl::CurrentTime());
    if (!ViewControl::IsEscapeResult && !(ViewControl::IsEscapeTitle && weekRuns)) return Complete();
    ShowLoading();
    LeagueControl::TakeLeagueGiftAll(Answer(&TakeHeadphoneAssist::OnTaken));
}

void TakeHeadphoneAssist::OnTaken(int code, Gifts gifts) {
    if (code != ResponseCode::OK || gifts.empty()) return Complete();
    gifts_ = std::move(gifts);
    AssetControl::PathList faces;
    for (const auto& gift : gifts_) AssetControl::AddPathSafe(faces, gift.ProfilePath);
    LoadPictures(faces, &TakeHeadphoneAssist::ShowNext);
}

void TakeHeadphoneAssist::ShowNext() {
    if (shown_ == gifts_.size()) return Complete();
    const auto& gift = gifts_[shown_++];
    constexpr PopupTexts texts{.icon = 120401001, .title = 120402001, .message = 120403001, .ok = 120404001};
    auto params = texts.ToParams<TakeHeadphonePopup::Params>();
    params.message = FormatOrLog(params.message, gift.Nickname);
    params.profilePath = gift.ProfilePath;
    params.nickname = gift.Nickname;
    OpenPopup("Custom/Popup_Take_Headphone", params, &TakeHeadphoneAssist::ShowNext);
}

}
