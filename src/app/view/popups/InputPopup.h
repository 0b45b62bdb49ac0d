#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/controls/InputField.h"

namespace kestrava {

/// The player types into one or more fields; a line below them tells the rule, or what is wrong.
class InputPopup : public Popup {
public:
    using TextCallback = Delegate<void(InputPopup& popup, const std::string& text)>;
    /// Answers the character to insert; 0 refuses it.
    using ValidateCallback = Delegate<char32_t(InputPopup& popup, const std::string& text, int position, char32_t)>;
    using ValidCheckCallback = Delegate<bool(InputPopup& popup)>;

    struct DefaultInput {
        int characterLimit = 0;
        std::string text;
        std::optional<std::string> placeHolder;
    };

    /// Its lists go by the index of the field.
    struct Params : Popup::Params {
        bool isAutoDisableIfEmpty = false;  // OK waits until no field is empty
        std::vector<DefaultInput> defaultInputValues;
        std::vector<TextCallback> updateCallback;
        std::vector<TextCallback> endEditCallback;
        std::vector<ValidateCallback> onValidateCallback;
        std::string verify;
        ValidCheckCallback tryConfirmCallback;  // false keeps the popup open after OK
    };

    UICache inputBase{this, "inputBase"};
    List<Optional<InputField>> input{this, "input"};
    UICache verifyBase{this, "verifyBase"};
    Optional<Text> verify{this, "verify"};
    Optional<Text> counter{this, "counter"};  // of the first field: "10 / 12"

    int InputCount() const { return int(input.size()); }
    Ref<InputField> GetInputField(int index = 0) const;
    std::string InputString(int index = 0) const;
    void SetInputString(std::string text) { SetInputString(0, std::move(text)); }
    void SetInputString(int index, std::string text);
    void ClearInputFields();
    std::string VerifyString() const;
    /// Whatever differs from the rule that it was opened with is a fault, and red.
    void SetVerifyString(std::string text);

    void OnLateUpdate() override;

protected:
    void OnAwake() override;
    void OnBuildContents() override;
    void OnClose() override;
    bool OnClickOverride(GameObject& object) override;
    virtual void OnCheckEmpty();

private:
    void Listen(InputField& field, size_t index);
    void OnValueChanged(size_t index, const std::string& text);
    void ShowCounter();

    Ref<Selectable> offered_;  // the field that had the keys last
    Color ruleColor_;
    bool listening_ = false;  // the callbacks of an opening hear nothing of another
};

}
