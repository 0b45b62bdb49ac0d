#include "features/signin/TitleLoginAssist.h"

#include "features/signin/popups/ChoicePopups.h"

namespace kestrava {

void TitleLoginAssist::Open(Delegate<void(LOGIN_INDEX)> callback, LOGIN_INDEX toggleIndex) {
    Start([callback](std::optional<LOGIN_INDEX> chosen) { callback(chosen.value_or(LOGIN_INDEX::None)); },
          &TitleLoginAssist::Ask, toggleIndex);
}

void TitleLoginAssist::Ask(LOGIN_INDEX toggleIndex) {
    constexpr int chooserTexts = 45;
    TitleLoginPopup::Params params;
    static_cast<Popup::Params&>(params) = ViewControl::MakeSimplePopupParam(chooserTexts).value();
    params.index = toggleIndex;
    popup_ = OpenPopup("Custom/Popup_Title_Login", params, &TitleLoginAssist::OnAnswered);
    if (popup_) popup_->BindEvent(TitleLoginPopup::EVENT::Help, Answer(&TitleLoginAssist::OnHelp));
}

void TitleLoginAssist::OnHelp() {
    constexpr int appleHelp = 1005;
    Hide(popup_);
    Own(ViewControl::OpenLocalePopup(appleHelp, Answer([] {})));
}

void TitleLoginAssist::OnAnswered(const Popup::Result& result) {
    Complete(result.isOk ? LOGIN_INDEX(result.selectedButtonIndex) : LOGIN_INDEX::None);
}

}
