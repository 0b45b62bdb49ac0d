#include "features/signin/popups/FormPopup.h"

#include "app/view/InputControl.h"
#include "app/view/popups/StandardPopups.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/StoredLogins.h"
#include "foundation/text/StringExtension.h"
#include "orrery/base/Color.h"
#include "orrery/base/text/Utf.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<FormPopup> formPopup{"FormPopup"};

Verdict Verdict::OfEmail(const InputPopup& popup, int field) {
    const std::string text = popup.InputString(field);
    if (text.empty()) return Unfinished();
    return StringExtension::IsValidEmail(text, StringExtension::EmailType::Regular) ? Valid()
                                                                                    : Wrong(111703002, {field});
}

Verdict Verdict::OfPassword(const InputPopup& popup, int field, int fault) {
    const std::string text = popup.InputString(field);
    if (text.empty()) return Unfinished();
    const bool fits =
        StringExtension::IsValidLength(text, SignInTuning::PasswordMinLength, SignInTuning::PasswordMaxLength);
    return fits ? Valid() : Wrong(fault, {field});
}

Verdict Verdict::OfPasswordTwice(const InputPopup& popup, int firstField) {
    const std::vector both{firstField, firstField + 1};
    const std::string first = popup.InputString(both[0]), second = popup.InputString(both[1]);
    if (first.empty() || second.empty()) return Unfinished();
    if (first != second) return Wrong(111703003, both);
    return OfPassword(popup, firstField).isValid ? Valid() : Wrong(111703004, both);
}

void FormPopup::Watch(InputPopup::Params& params, Check check) {
    params.isAutoDisableIfEmpty = true;
    for (int field = 0; field < int(params.defaultInputValues.size()); ++field) {
        params.updateCallback.push_back([check](InputPopup& popup, const std::string&) { Apply(popup, check(popup)); });
        params.endEditCallback.push_back([field](InputPopup& popup, const std::string& text) {
            popup.SetInputString(field, InputControl::Filtering(text));
        });
    }
}

void FormPopup::Apply(InputPopup& popup, const Verdict& verdict) {
    popup.SetVerifyString(verdict.fault ? LocaleControl::GetString(verdict.fault)
                                        : popup.GetParam<InputPopup::Params>().verify);
    const FormPopup* const form = dynamic_cast<FormPopup*>(&popup);
    (form ? form->Gate() : popup.btnOk).SetInteractable(verdict.isValid);
    for (size_t field = 0; form && field < form->headers.size(); ++field) {
        const bool isWrong = std::ranges::count(verdict.fields, int(field)) > 0;
        form->headers.at(field)->color = Palette::Named(isWrong ? "redhi" : "muted");
    }
}

InputPopup::DefaultInput FormPopup::EmailField() { return {.placeHolder = LocaleControl::GetString(111803001)}; }

InputPopup::DefaultInput FormPopup::PasswordField(int placeHolder) {
    return {.characterLimit = SignInTuning::PasswordMaxLength, .placeHolder = LocaleControl::GetString(placeHolder)};
}

InputPopup::ValidateCallback FormPopup::Filter(int maxLength) {
    return [maxLength](InputPopup&, const std::string& text, int, char32_t character) -> char32_t {
        const bool isPicture = character > 0xFFFF || StringExtension::IsVariationSelector(character);
        return isPicture || int(Utf::Length16(text)) >= maxLength ? 0 : character;
    };
}

void FormPopup::OnBuildContents() {
    InputPopup::OnBuildContents();
    if (email) email->text = GetParam<Params>().email;
    for (const auto& header : headers) header->color = Palette::Named("muted");
}

Popup::Params FormPopup::NotStoredNotice() {
    constexpr PopupTexts texts{.icon = 630000210, .title = 630000215, .message = 630000216, .ok = 21600000};
    Popup::Params notice = texts.ToParams();
    notice.message = FormatOrLog(notice.message, StoredLogins::Trouble());
    return notice;
}

}
