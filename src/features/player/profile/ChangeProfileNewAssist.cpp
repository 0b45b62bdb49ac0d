#include "features/player/profile/ChangeProfileNewAssist.h"

#include "data/AssetControl.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/LocalePopupControl.h"
#include "features/cards/CardPackYearControl.h"
#include "features/livetheme/MyLobbyControl.h"
#include "features/player/profile/ProfilePopups.h"
#include "features/player/profile/ProfilePurchaseAssist.h"
#include "features/services/TutorialControl.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void ChangeProfileNewAssist::Prepare(int groupCode, bool isCancelable) {
    isCancelable_ = isCancelable;
    for (const auto& [code, profile] : ProfileControl::Map())
        if (profile->GroupCode() == int16_t(groupCode) && (UserControl::IsOwnProfile(code) || profile->WithinPeriod()))
            profiles_.push_back(profile);
    std::ranges::stable_sort(profiles_, {}, &ProfileControl::Data::Index);
    if (!TutorialControl::IsCompleted()) backgrounds_ = LobbyBgDataControl::DefaultBGData();

    AssetControl::PathList paths;
    for (const auto& profile : profiles_) AssetControl::AddPathSafe(paths, profile->ProfileImagePath());
    for (const auto& background : backgrounds_) AssetControl::AddPathSafe(paths, background->BgImageSmall());
    LoadPictures(paths, &ChangeProfileNewAssist::OpenChooser);
}

void ChangeProfileNewAssist::OpenChooser() {
    ChangeProfileNewPopup::Params params;
    params.title = LocaleControl::GetString(40504004);
    params.message = LocaleControl::GetString(631000018);
    params.bgTitle = LocaleControl::GetString(40103067);
    params.bgSelectText = LocaleControl::GetString(20703002);
    params.profiles = profiles_;
    for (const auto& background : backgrounds_)
        params.backgrounds.push_back({background->BgName(), background->BgImageSmall()});
    const auto current = std::ranges::find(profiles_, UserControl::ProfileCode(), &ProfileControl::Data::Code);
    params.selectedIndex = current == profiles_.end() ? -1 : int(current - profiles_.begin());
    params.profileClickedCallback = Answer(&ChangeProfileNewAssist::CallbackClickedProfile);
    params.bgClickedCallback = Answer(&ChangeProfileNewAssist::CallbackClickedBG);
    popup_ = OpenPopup<ChangeProfileNewPopup>("Custom/Popup_Info_ChangeProfileNew", params,
                                              &ChangeProfileNewAssist::OnChooserClosed);
}

void ChangeProfileNewAssist::CallbackClickedProfile(int index) {
    clickedIndex_ = index;
    if (Clicked()->IsLocked()) OnClickedLocked();
    else if (!backgrounds_.empty()) popup_->SetState(ChangeProfileNewPopup::TYPE::BGSelect);
    else OpenEquipmentPopup(nullptr);
}

void ChangeProfileNewAssist::OnClickedLocked() {
    if (!isCancelable_) {
        Hide(popup_);
        Own(ViewControl::OpenCannotBuyProfilePopup(Answer(&ChangeProfileNewAssist::BackToChooser)));
    } else if (Clicked()->EventType() > 0) {
        OpenEventNotice();
    } else if (Clicked()->EventType() == 0 && Clicked()->WithinPeriod()) {
        Hide(popup_);
        ProfilePurchaseAssist::Open(Clicked()->Code(), Answer(&ChangeProfileNewAssist::OnPurchased));
    }
}

void ChangeProfileNewAssist::OnPurchased(bool success, bool exit) {
    if (success) popup_->SetSelectedIndex(clickedIndex_);
    if (exit) popup_->OnX();
}

void ChangeProfileNewAssist::OpenEventNotice() {
    constexpr int fromYearPack = 21;
    const int ownText = TryParseNumber<int>(Clicked()->model->eventCode).value_or(0);
    const auto year = CardPackYearControl::Find(Clicked()->EventType());
    const auto texts = LocalePopupControl::Find(ownText >= 1 ? ownText : fromYearPack);
    if (ownText < 1 && !year)
        return Log::Error("CardPackYear 데이터가 없습니다. profileData code > " + std::to_string(Clicked()->Code()));
    if (!texts) return Log::Error(Format("the profile picture {0} names a popup that has no texts", Clicked()->Code()));

    ProfilePurchaseNonePopup::Params params;
    params.icon = texts->Icon();
    params.title = texts->Title();
    params.message = ownText >= 1 ? texts->GetMessage(0) : FormatOrLog(texts->GetMessage(0), year->DisplayName());
    params.btnOkText = texts->GetButton(0);
    params.artistName = Clicked()->ArtistName();
    params.profilePath = Clicked()->ProfileImagePath();
    Hide(popup_);
    OpenPopup("Custom/Popup_Profile_Purchase_None", params, &ChangeProfileNewAssist::BackToChooser);
}

void ChangeProfileNewAssist::CallbackClickedBG(int index) { OpenEquipmentPopup(backgrounds_.at(size_t(index))); }

void ChangeProfileNewAssist::OpenEquipmentPopup(const Ptr<LobbyBgDataControl::Data>& background) {
    background_ = background;
    auto params =
        PopupTexts{.title = 40504004, .message = 40504003, .ok = 50304001}.ToParams<ProfileEquipmentPopup::Params>();
    params.artistName = Clicked()->ArtistName();
    params.profilePath = Clicked()->ProfileImagePath();
    if (background) {
        params.isTutorial = true;
        params.btnCancelText = LocaleControl::GetString(40504002);  // there is no X to think better of it
        params.bgPath = background->BgImageSmall();
        params.bgName = background->BgName();
        params.bgSelectText = LocaleControl::GetString(20703003);
        params.bgTitle = LocaleControl::GetString(40103068);
    }
    Hide(popup_);
    OpenPopup("Custom/Popup_Profile_Equipment", params, &ChangeProfileNewAssist::OnEquipmentClosed);
}

void ChangeProfileNewAssist::OnEquipmentClosed(const Popup::Result& result) {
    if (!result.isOk) {
        background_ = nullptr;
        return;
    }
    popup_->SetSelectedIndex(clickedIndex_);
    popup_->OnX();
}

void ChangeProfileNewAssist::OnChooserClosed(const Popup::Result& result) {
    exit_ = result.isX;
    if (popup_ && popup_->SelectedIndex() != -1) chosen_ = profiles_.at(size_t(popup_->SelectedIndex()));
    if (!chosen_ || chosen_->Code() == UserControl::ProfileCode()) return Complete(exit_, -1);
    ShowLoading();
    UserControl::ChangeProfileImage(chosen_, Answer(&ChangeProfileNewAssist::OnProfileChanged));
}

void ChangeProfileNewAssist::OnProfileChanged(int code) {
    if (code != ResponseCode::OK) return SystemControl::Reset();
    if (!background_) return Complete(exit_, chosen_->GroupCode());
    ShowLoading();
    MyLobbyControl::changeMyLobbyBg(Answer(&ChangeProfileNewAssist::OnBackgroundChanged), background_->Code());
}

void ChangeProfileNewAssist::OnBackgroundChanged(int code) {
    if (code != ResponseCode::OK) return SystemControl::Reset();
    UserControl::MyLobbySlide() = {background_->Code()};  // who chooses again gives the first one back
    Complete(exit_, chosen_->GroupCode());
}

}
