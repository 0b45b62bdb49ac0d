#include "features/services/settings/LanguagePopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LanguagePopup> languagePopup{"LanguagePopup", {{"OnSelect", &LanguagePopup::OnSelect}}};

void LanguagePopup::Result::Clear() {
    Popup::Result::Clear();
    isChanged = false;
    language.reset();
}

void LanguagePopup::OnBuildContents() {
    Popup::OnBuildContents();
    nextLanguage_ = GetParam<Params>().language;
    btnX.SetActive(nextLanguage_.has_value());
    ShowChoice();
}

void LanguagePopup::OnSelect(Toggle& toggle) {
    if (!toggle.IsOn()) return;
    nextLanguage_ = &toggle == &*english ? Language::enUS : &toggle == &*japanese ? Language::jaJP : Language::zhTW;
    const Words words = GetParam<Params>().wordsIn(*nextLanguage_);
    SetTitleString(words.title);
    SetMessageString(words.question);
    btnOk.SetText(words.ok);
    ShowChoice();
}

void LanguagePopup::ShowChoice() {
    english->SetOnWithoutNotify(nextLanguage_ == Language::enUS);
    japanese->SetOnWithoutNotify(nextLanguage_ == Language::jaJP);
    chinese->SetOnWithoutNotify(nextLanguage_ == Language::zhTW);
    btnOk.SetInteractable(nextLanguage_.has_value());
}

bool LanguagePopup::OnClickOverride(GameObject& clicked) {
    if (!btnOk.Is(clicked)) return true;
    GetResult<Result>().isChanged = nextLanguage_ != GetParam<Params>().language;
    GetResult<Result>().language = nextLanguage_;
    return true;
}

}
