#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Picker.h"
#include "widgets/canvas/ButtonCache.h"

namespace kestrava {

/// A wheel of values with a button to take one. Its owner fills it once, and opens it whenever it is wanted.
class PickerView : public View {
public:
    using Callback = Delegate<void(const std::string& chosen)>;

    Bound<Picker> picker{this, "picker"};
    ButtonCache btnOk{this, "btnOk"};

    using View::Refresh;
    /// With `args` it is filled, unless it has been, and hidden; without, it opens.
    void Refresh(const std::optional<std::vector<std::string>>& args, Callback closeCallback,
                 const std::string& initText, std::string okText);
    std::string HolderText() const;  // the value in the middle of the wheel
    /// The wheel takes the list, and stands at that text, or else at the first.
    void SetHolderText(const std::vector<std::string>& list, const std::string& text);
    void AddItem(std::string name);
    void OnClose(int index);  // 1 is the button

private:
    void Open();

    Callback closeCallback_;
};

}
