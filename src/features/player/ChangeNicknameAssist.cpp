#include "features/player/ChangeNicknameAssist.h"

#include "app/frame/ApiExceptControl.h"
#include "app/view/parts/Price.h"
#include "data/texts/LocaleControl.h"
#include "features/player/UserControl.h"
#include "features/signin/NicknameForm.h"
#include "features/store/Checkout.h"

namespace kestrava {

namespace {

bool HasChanger() { return UserControl::NicknameChanger() >= 1; }
bool CanPay() { return UserControl::Diamond() >= UserControl::NicknameChangeDiamondCost; }

void ShowCost(const Ref<Popup>& popup) {
    constexpr int diamonds = 0;
    if (!HasChanger())
        ShowPrice(*popup->btnOk.gameObject, {diamonds, UserControl::NicknameChangeDiamondCost, CanPay()});
}

}

void ChangeNicknameAssist::Ask(std::string nickname) {
    nickname_ = std::move(nickname);
    const PopupTexts texts{.icon = 41201001,
                           .title = 41202001,
                           .message = 41203001,
                           .ok = HasChanger() ? 41204001 : 41204003,
                           .cancel = 41204002};
    InputPopup::Params params = texts.ToParams<InputPopup::Params>();
    NicknameForm::Prepare(params, nickname_);
    params.tryConfirmCallback = Method<&ChangeNicknameAssist::TryConfirm>(this);
    popup_ = OpenPopup<InputPopup>("System/Popup_Input_2Btn", params, &ChangeNicknameAssist::OnInputClosed, &ShowCost);
}

// The popup stays open in any case: it closes only when the name has been changed.
bool ChangeNicknameAssist::TryConfirm(InputPopup& popup) {
    wanted_ = popup.InputString();
    if (NicknameForm::Check(popup).isValid) std::invoke(Answer(&ChangeNicknameAssist::RequestValidNickname));
    return false;
}

void ChangeNicknameAssist::RequestValidNickname() {
    HideUntilShown(popup_);
    ShowLoading();
    UserControl::ValidNickname(wanted_, Answer(&ChangeNicknameAssist::OnChecked));
}

void ChangeNicknameAssist::OnChecked(int code) {
    if (code != ResponseCode::OK) return OnRefused(code);
    Popup::Params params =
        PopupTexts{.icon = 41301001, .title = 41302001, .ok = HasChanger() ? 41304001 : 41304003, .cancel = 41304002}
            .ToParams();
    params.okLook = Popup::OkLook::Pays;
    params.messageList = {LocaleControl::GetString(41303001), wanted_, LocaleControl::GetString(41303002)};
    OpenPopup("System/Popup_Confirm_2Btn", params, &ChangeNicknameAssist::OnConfirmed, &ShowCost);
}

void ChangeNicknameAssist::OnConfirmed(bool isOk) {
    if (!isOk) return AskAgain();
    if (!HasChanger() && !CanPay()) {
        Own(Checkout::LeadToStore(ResponseCode::NOT_ENOUGH_DIAMOND, Answer(&ChangeNicknameAssist::AskAgain)));
        return;
    }
    ShowLoading();
    UserControl::ChangeNickname(wanted_, Answer(&ChangeNicknameAssist::OnChanged));
}

void ChangeNicknameAssist::OnChanged(int code) {
    if (code != ResponseCode::OK) return OnRefused(code);
    changed_ = true;
    popup_->OnOk();
}

void ChangeNicknameAssist::OnRefused(int code) {
    if (code != ResponseCode::BAD_NICKNAME && code != ResponseCode::DUPLICATE_NICKNAME)
        return ApiExceptControl::Except(0);
    OpenPopup("System/Popup_Notice_1Btn", NicknameForm::Refusal(code, wanted_), &ChangeNicknameAssist::AskAgain);
}

// Anew: a name changer may have come from the store meanwhile.
void ChangeNicknameAssist::AskAgain() {
    Discard(popup_);
    Ask(nickname_);
}

void ChangeNicknameAssist::OnInputClosed() { Complete(changed_, changed_ ? wanted_ : nickname_); }

}
