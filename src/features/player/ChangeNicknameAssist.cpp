#include "features/player/ChangeNicknameAssist.h"

#include "app/frame/LocaleControl.h"
#include "app/view/InputControl.h"
#include "client/ApiExceptControl.h"
#include "features/player/UserControl.h"
#include "features/signin/SignInTuning.h"
#include "features/store/StoreAssist.h"
#include "orrery/base/Utf.h"

namespace kestrava {

namespace {

bool HasChanger() { return UserControl::NicknameChanger() >= 1; }

bool IsBlank(char32_t c) {
    constexpr std::u32string_view single = U" \u0085\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    return (c >= 0x09 && c <= 0x0D) || (c >= 0x2000 && c <= 0x200A) || single.find(c) != single.npos;
}

// The code of the text that says what is wrong; 0 when nothing is.
int FindFault(const std::string& name) {
    const int length = int(Utf::Length16(name));
    if (length < SignInTuning::NicknameMinLength || length > SignInTuning::NicknameMaxLength) return 113303001;
    return std::ranges::any_of(Utf::To32(name), IsBlank) ? 113303002 : 0;
}

char32_t CheckCharacter(InputPopup&, const std::string& text, int, char32_t c) {
    const bool isPicture = c > 0xFFFF || (c >= 0xFE00 && c <= 0xFE0F);
    return isPicture || int(Utf::Length16(text)) >= SignInTuning::NicknameMaxLength ? 0 : c;
}

void ShowFault(InputPopup& popup, const std::string& text) {
    const int fault = FindFault(text);
    popup.SetVerifyString(fault != 0 && !text.empty() ? LocaleControl::GetString(fault) : "");
    popup.btnOk.SetInteractable(fault == 0);
}

void Tidy(InputPopup& popup, const std::string& text) {
    popup.SetInputString(InputControl::Filtering(std::string(Utf::Left16(text, SignInTuning::NicknameMaxLength))));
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
    params.isAutoDisableIfEmpty = true;
    params.defaultInputValues = {{.characterLimit = SignInTuning::NicknameMaxLength, .placeHolder = nickname_}};
    params.onValidateCallback = {&CheckCharacter};
    params.updateCallback = {&ShowFault};
    params.endEditCallback = {&Tidy};
    params.tryConfirmCallback = Method<&ChangeNicknameAssist::TryConfirm>(this);
    popup_ = OpenPopup<InputPopup>("System/Popup_Input_2Btn", params, &ChangeNicknameAssist::OnInputClosed);
}

// The popup stays open in any case: it closes only when the name has been changed.
bool ChangeNicknameAssist::TryConfirm(InputPopup& popup) {
    wanted_ = popup.InputString();
    if (FindFault(wanted_) == 0) std::invoke(Answer(&ChangeNicknameAssist::RequestValidNickname));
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
    OpenPopup("System/Popup_Confirm_2Btn", params, &ChangeNicknameAssist::OnConfirmed);
}

void ChangeNicknameAssist::OnConfirmed(bool isOk) {
    if (!isOk) return AskAgain();
    if (!HasChanger() && UserControl::Diamond() < UserControl::NicknameChangeDiamondCost) {
        Own(ViewControl::OpenDiamondShortagePopup(Answer(&ChangeNicknameAssist::OpenStore)));
        return;
    }
    ShowLoading();
    UserControl::ChangeNickname(wanted_, Answer(&ChangeNicknameAssist::OnChanged));
}

void ChangeNicknameAssist::OpenStore() {
    StoreAssist::Open(StoreAssist::TYPE::Diamond, Answer(&ChangeNicknameAssist::AskAgain));
}

void ChangeNicknameAssist::OnChanged(int code) {
    if (code != ResponseCode::OK) return OnRefused(code);
    changed_ = true;
    popup_->OnOk();
}

void ChangeNicknameAssist::OnRefused(int code) {
    if (code != ResponseCode::BAD_NICKNAME && code != ResponseCode::DUPLICATE_NICKNAME)
        return ApiExceptControl::Except(0);
    Popup::Params params =
        PopupTexts{.icon = 124201001, .title = 124202001, .message = 124203001, .ok = 124204001}.ToParams();
    if (code == ResponseCode::DUPLICATE_NICKNAME) params.message = wanted_ + " " + LocaleControl::GetString(124203002);
    OpenPopup("System/Popup_Notice_1Btn", params, &ChangeNicknameAssist::AskAgain);
}

void ChangeNicknameAssist::AskAgain() {
    Show(popup_);
    popup_->ClearResult();
    popup_->SetInputString("");
}

void ChangeNicknameAssist::OnInputClosed() { Complete(changed_, changed_ ? wanted_ : nickname_); }

}
