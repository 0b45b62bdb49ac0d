#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/services/HelpControl.h"

namespace kestrava {

/// Explains a screen in pictures when it is visited for the first time on this device.
class HelpAssist : public PopupAssist<HelpAssist> {
public:
    using States = std::vector<HelpControl::STATE>;

    // Several explanations become one. They call back at once when there is nothing to show.
    static void Open(const States& states, Callback callback);  // without those that have been seen
    static void Open(HelpControl::STATE state, Callback callback) { Open(States{state}, std::move(callback)); }
    static void OpenAgain(const States& states, Callback callback);
    static void Close();  // for a scene that is being left

    static bool GetCompleted(HelpControl::STATE state);
    static void SetCompleted(HelpControl::STATE state, bool isCompleted);

private:
    void LoadPages(const States& states, const HelpControl::Pages& pages);
    void ShowPages(HelpControl::Pages pages);
    void OnSeen(bool isOk);

    States states_;
};

}
