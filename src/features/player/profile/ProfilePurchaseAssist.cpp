#include "features/player/profile/ProfilePurchaseAssist.h"

#include "client/commands/Account.h"
#include "features/cardbook/GroupControl.h"
#include "features/player/UserControl.h"
#include "features/player/profile/ProfilePopups.h"
#include "features/store/Checkout.h"
#include "features/store/StoreAssist.h"

namespace kestrava {

void ProfilePurchaseAssist::Offer(int profileCode) {
    profile_ = ProfileControl::Find(profileCode);
    const Ptr<GroupControl::Data> group = GroupControl::Find(profile_->GroupCode());
    auto params = PopupTexts{.icon = 60201001, .title = 62702001, .message = 62703001, .ok = 61404001}
                      .ToParams<ProfilePurchasePopup::Params>();
    params.groupName = group ? group->Name() : "";
    params.artistName = profile_->ArtistName();
    params.inRhythmPoints = profile_->IsPaidInRhythmPoints();
    params.price = profile_->Price();
    params.balance = Checkout::Balance(Cost().type);
    params.profilePath = profile_->ProfileImagePath();
    OpenPopup("Custom/Popup_Profile_Purchase", params, &ProfilePurchaseAssist::RequestProfilePurchase);
}

StoreControl::Payment ProfilePurchaseAssist::Cost() const {
    using enum PaymentCash::TYPE;
    return {profile_->IsPaidInRhythmPoints() ? RhythmPoint : Diamond, profile_->Price()};
}

void ProfilePurchaseAssist::RequestProfilePurchase(bool isOk) {
    if (!isOk) return GiveUp();
    if (const int shortage = StoreControl::CheckBalance(Cost()); shortage != ResponseCode::OK)
        return OpenResultPopup(shortage);
    ShowLoading();
    Account::buyProfileImage(Answer(&ProfilePurchaseAssist::OnAnswered), profile_->Code());
}

void ProfilePurchaseAssist::OnAnswered(const NetworkHandler& handle) {
    if (!handle.isSucceed()) return OpenResultPopup(handle.code());
    UserControl::AddOwnProfile(profile_->Code());
    StoreControl::Spend(Cost());
    OpenCompletePopup();
}

void ProfilePurchaseAssist::OpenCompletePopup() {
    auto params = PopupTexts{.icon = 60201001, .title = 60202001, .ok = 60304001}
                      .ToParams<ProfilePurchaseCompletePopup::Params>();
    params.artistName = profile_->ArtistName();
    params.profilePath = profile_->ProfileImagePath();
    OpenPopup("Custom/Popup_Profile_Purchase_Complete", params, &ProfilePurchaseAssist::OnCompleteClosed);
}

void ProfilePurchaseAssist::OnCompleteClosed(bool isOk) {
    Own(ViewControl::OpenSucceedBuyProfilePopup(Answer([this, isOk] { Complete(true, !isOk); })));
}

void ProfilePurchaseAssist::OpenResultPopup(int code) {
    const auto giveUp = Answer(&ProfilePurchaseAssist::GiveUp);
    const auto leadOn = Answer([this, code](const Popup::Result& result) {
        if (result.isOk) StoreAssist::Open(*Checkout::TabThatHelps(code), Answer(&ProfilePurchaseAssist::GiveUp));
        else GiveUp();
    });
    if (code == ResponseCode::NOT_ENOUGH_RHYTHM_POINT) Own(ViewControl::OpenRhythmPointShortagePopup2(leadOn));
    else if (code == ResponseCode::NOT_ENOUGH_DIAMOND) Own(ViewControl::OpenDiamondShortagePopup2(leadOn));
    else if (code == ResponseCode::NOT_AVAILABLE_PRODUCT) Own(ViewControl::OpenItemUpdatePopup(giveUp));
    else Own(ViewControl::OpenBuyFailedByExceptPopup(giveUp));
}

}
