#pragma once

#include "app/view/popups/InputPopup.h"

namespace kestrava {

/// What a check makes of all that has been typed.
struct Verdict {
    bool isValid = false;
    int fault = 0;            // the code of the text that says what is wrong
    std::vector<int> fields;  // those whose headers turn red

    static Verdict Valid() { return {true}; }
    static Verdict Unfinished() { return {}; }
    static Verdict Wrong(int fault, std::vector<int> fields = {}) { return {false, fault, std::move(fields)}; }
    /// For an address and a password as members have them. They are valid, or say what is wrong with that field.
    static Verdict OfEmail(const InputPopup& popup, int field);
    static Verdict OfPassword(const InputPopup& popup, int field, int fault = 111703004);
    static Verdict OfPasswordTwice(const InputPopup& popup, int firstField);

    /// The first one that is not valid.
    Verdict And(Verdict next) const { return isValid ? next : *this; }
};

/// Fields with headers, for the questions about an account. Its layouts are made of Kit/FormField.
class FormPopup : public InputPopup {
public:
    using Check = Verdict (*)(const InputPopup& popup);

    struct Params : InputPopup::Params {
        std::string email;  // the present address, where the layout shows one
    };

    /// Runs the check at each change, lets OK wait for it, and tidies a field that is left.
    static void Watch(InputPopup::Params& params, Check check);
    static DefaultInput EmailField();
    static DefaultInput PasswordField(int placeHolder = 111803002);
    /// Refuses pictures, and whatever goes beyond that length.
    static ValidateCallback Filter(int maxLength);
    /// For LOGIN_NOT_STORED, with the reason.
    static Popup::Params NotStoredNotice();

    List<Bound<Text>> headers{this, "headers"};
    Optional<Text> email{this, "email"};

protected:
    void OnBuildContents() override;
    /// The button that waits for a valid form.
    virtual const ButtonCache& Gate() const { return btnOk; }

private:
    static void Apply(InputPopup& popup, const Verdict& verdict);
};

}
