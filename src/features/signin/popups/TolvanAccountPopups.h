#pragma once

#include "app/view/parts/PickerView.h"
#include "app/view/popups/InputPopup.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// Where the letters of a server on this machine end up, which sends none. Empty for any other server.
std::string LettersNote();
/// The listed notice that a letter has gone to this address, or else that note.
Popup::Params MailNotice(int popupCode, const std::string& email);

/// What the two popups about a maker account share: birth year and gender, each on a wheel, and the consent to mail.
class TolvanDetailsPopup : public InputPopup {
public:
    enum PICKER_TYPE { YEAR, GENDER };

    struct Params : InputPopup::Params {
        std::string initYearValue, initGenderValue;  // empty: not chosen yet
        bool initToggleValue = true;
    };

    List<Bound<PickerView>> pickerView{this, "pickerView"};
    List<Bound<Text>> pickerText{this, "pickerText"};
    Bound<Toggle> emailReceivedCheck{this, "emailReceivedCheck"};

    const std::string& Picked(PICKER_TYPE type) const { return picked_[type]; }
    void OnPicker(int type);
    void OnBack() override;  // an open wheel goes first

protected:
    void OnBuildContents() override;
    virtual void OnPicked() {}

private:
    void SetPicked(size_t type, std::string text);

    std::array<std::string, 2> picked_;
};

/// Birth year, gender and news of the account that is signed in, and a way to a new password.
class TolvanAccountInfoUpdatePopup : public TolvanDetailsPopup {
public:
    enum class EVENT { PASSWORD_RESIGN };

    void OnPasswordResign() { DoEvent(EVENT::PASSWORD_RESIGN); }
};

/// A maker account, step by step. Its OK is the button that continues, and never closes it.
class TolvanAccountPopup : public TolvanDetailsPopup {
public:
    enum class STATE {
        SELECT_LOGIN_TYPE,
        CONVERSION_TOLVAN_ACCOUNT,
        NOTICE,
        EMAIL_RECEIVED_CHECK,
        CREATE_ID_PW,
        INPUT_EMAIL,
        CERTIFICATE
    };
    enum class EVENT { CREATE_ACCOUNT, JOIN, CONVERSION, CONTINUE, INPUT, REFRESH_CERTIFICATE_CODE };
    /// The places of its fields.
    enum INPUT_TYPE { CONVERSION_ID, CONVERSION_PW, ID, PW, PW_CONFIRM, EMAIL, EMAIL_CONFIRM, CODE };

    List<Bound<GameObject>> innerContents{this, "innerContents"};  // by step
    List<Bound<GameObject>> progress{this, "progress"};            // while joining, and while verifying
    List<Bound<GameObject>> checkMarks{this, "checkMarks"};
    List<Bound<GameObject>> cautionMarks{this, "cautionMarks"};
    ButtonCache btnJoin{this, "btnJoin"};
    ButtonCache btnCreateAccount{this, "btnCreateAccount"};
    Bound<Text> verifyEmail{this, "verifyEmail"};
    Bound<Text> verifyMessage{this, "verifyMessage"};
    Bound<GameObject> verifyEmailNotice{this, "verifyEmailNotice"};

    static Params MakeParams();
    /// The address is shown in the step that verifies it.
    void SetContent(STATE state, const std::string& email = "");
    void SetContinueButton(bool isEnabled) { btnOk.SetInteractable(isEnabled); }
    void SetCheckMarker(INPUT_TYPE field, bool isValid);  // none for an empty field
    void OnEvent(int event) { DoEvent(event); }

protected:
    void OnPicked() override { DoEvent(EVENT::INPUT); }
    bool OnClickOverride(GameObject&) override;
};

/// Invites the player to make an account with the maker.
class TolvanAccountEventPopup : public Popup {
public:
    Bound<RawImage> picture{this, "picture"};

protected:
    void OnBuildContents() override;
};

/// Welcomes the player who has made one, with a picture of the gift.
class TolvanAccountJonCompletePopup : public TolvanAccountEventPopup {};

}
