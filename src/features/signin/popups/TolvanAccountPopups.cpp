#include "features/signin/popups/TolvanAccountPopups.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "client/NetworkControl.h"
#include "client/TolvanAccount.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/SignInTuning.h"
#include "features/signin/TolvanAccountControl.h"
#include "foundation/text/StringExtension.h"
#include "orrery/base/Color.h"
#include "orrery/base/files/Folders.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/text/Utf.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TolvanAccountInfoUpdatePopup> infoUpdatePopup{
    "TolvanAccountInfoUpdatePopup",
    {{"OnPicker", &TolvanAccountInfoUpdatePopup::OnPicker},
     {"OnPasswordResign", &TolvanAccountInfoUpdatePopup::OnPasswordResign}}};
static const Register<TolvanAccountPopup> tolvanAccountPopup{
    "TolvanAccountPopup", {{"OnPicker", &TolvanAccountPopup::OnPicker}, {"OnEvent", &TolvanAccountPopup::OnEvent}}};
static const Register<TolvanAccountEventPopup> accountEventPopup{"TolvanAccountEventPopup"};
static const Register<TolvanAccountJonCompletePopup> joinCompletePopup{"TolvanAccountJonCompletePopup"};

static constexpr int pickerOkText = 50403012;

std::string LettersNote() {
    if (!TolvanAccount::Address(NetworkControl::IsTolvanAccountDev).starts_with("http://127.0.0.1")) return "";
    const Path letters = Folders::Realm() / "server/letters.txt";
    return FormatOrLog(LocaleControl::GetString(630910005),
                       std::filesystem::exists(letters) ? letters.string() : "letters.txt");
}

Popup::Params MailNotice(int popupCode, const std::string& email) {
    Popup::Params params = ViewControl::MakeSimplePopupParam(popupCode, email).value();
    if (std::string letters = LettersNote(); !letters.empty()) params.message = std::move(letters);
    return params;
}

void TolvanDetailsPopup::OnBuildContents() {
    InputPopup::OnBuildContents();
    const Params& params = GetParam<Params>();
    const std::array lists{TolvanAccountControl::YearTexts(), TolvanAccountControl::GenderTexts()};
    const std::array values{params.initYearValue, params.initGenderValue};
    for (const size_t type : {YEAR, GENDER}) {
        pickerView.at(type)->Refresh(lists[type], {}, values[type], LocaleControl::GetString(pickerOkText));
        SetPicked(type, values[type]);
    }
    emailReceivedCheck->SetOnWithoutNotify(params.initToggleValue);
}

void TolvanDetailsPopup::SetPicked(size_t type, std::string text) {
    pickerText.at(type)->text = text.empty() ? LocaleControl::GetString(630910006) : text;
    pickerText.at(type)->color = Palette::Named(text.empty() ? "faint" : "text");
    picked_.at(type) = std::move(text);
}

void TolvanDetailsPopup::OnPicker(int type) {
    const auto onClosed = [this, type](const std::string& chosen) {
        if (!chosen.empty()) SetPicked(size_t(type), chosen);
        OnPicked();
    };
    for (const auto& picker : pickerView) picker->Hide();
    pickerView.at(size_t(type))->Refresh({}, {this, onClosed}, "", LocaleControl::GetString(pickerOkText));
}

void TolvanDetailsPopup::OnBack() {
    for (const auto& picker : pickerView)
        if (picker->Object().IsSeen()) return picker->Hide();
    InputPopup::OnBack();
}

TolvanAccountPopup::Params TolvanAccountPopup::MakeParams() {
    auto params = PopupTexts{.title = 114004306, .ok = 114004316, .cancel = 114004349}.ToParams<Params>();
    const DefaultInput id{SignInTuning::TolvanAccountID_MaxLength},
        password{SignInTuning::TolvanAccountPassword_MaxLength};
    params.defaultInputValues = {id, password, id, password, password, {}, {}, {}};
    params.onValidateCallback.resize(CODE);
    params.onValidateCallback.push_back([](InputPopup&, const std::string&, int, char32_t typed) -> char32_t {
        if (StringExtension::IsSpace(Utf::From32({&typed, 1}))) return 0;  // as copying may bring it along
        const bool isFullWidth = typed >= U'！' && typed <= U'～';         // as an input method may write it
        return isFullWidth ? typed - U'！' + U'!' : typed;
    });
    for (int field = CONVERSION_ID; field <= CODE; ++field) {
        params.updateCallback.push_back([field](InputPopup& popup, const std::string& text) {
            const bool isAddress = field == EMAIL || field == EMAIL_CONFIRM;
            if (isAddress && Strings::ToLower(text) != text) popup.SetInputString(field, Strings::ToLower(text));
            else popup.DoEvent(EVENT::INPUT);
        });
    }
    return params;
}

void TolvanAccountPopup::SetContent(STATE state, const std::string& email) {
    using enum STATE;
    const bool isChoice = state == SELECT_LOGIN_TYPE;
    for (size_t step = 0; step < innerContents.size(); ++step) innerContents.at(step)->SetActive(STATE(step) == state);
    progress.at(0)->SetActive(state >= EMAIL_RECEIVED_CHECK && state < CERTIFICATE);
    progress.at(1)->SetActive(state == CERTIFICATE);
    for (const ButtonCache* button : {&btnJoin, &btnCreateAccount, &btnX}) button->SetActive(isChoice);
    for (const ButtonCache* button : {&btnOk, &btnCancel}) button->SetActive(!isChoice);
    SetTitleString(LocaleControl::GetString(state == CONVERSION_TOLVAN_ACCOUNT ? 114004380 : 114004306));
    verifyEmail->text = email;
    const std::string letters = LettersNote();
    verifyMessage->text = letters.empty() ? LocaleControl::GetString(114004317) : letters;
    verifyEmailNotice->SetActive(letters.empty());
    for (int field = CONVERSION_ID; field <= CODE; ++field) SetInputString(field, "");
    DoEvent(EVENT::INPUT);
}

void TolvanAccountPopup::SetCheckMarker(INPUT_TYPE field, bool isValid) {
    const bool isEmpty = InputString(field).empty();
    checkMarks.at(field)->SetActive(!isEmpty && isValid);
    cautionMarks.at(field)->SetActive(!isEmpty && !isValid);
}

bool TolvanAccountPopup::OnClickOverride(GameObject&) {
    if (!IsOK()) return true;
    ClearResult();
    DoEvent(EVENT::CONTINUE);
    return false;
}

void TolvanAccountEventPopup::OnBuildContents() {
    Popup::OnBuildContents();
    ShowOrStandIn(*picture, GetParam().imagePath);
}

}
