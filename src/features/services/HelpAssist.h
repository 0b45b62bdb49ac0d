#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/services/HelpControl.h"

namespace kestrava {

/// Explains a screen in pictures when it is visited for the first time on this device.
class HelpAssist : public PopupAssist<HelpAssist> {
public:
    /// Calls back at once when there is nothing to show.
    static void Open(HelpControl::STATE state, Callback callback);
    static void Close();  // for a scene that is being left

    static bool GetCompleted(HelpControl::STATE state);
    static void SetCompleted(HelpControl::STATE state, bool isCompleted);

private:
    void LoadPages(HelpControl::STATE state, const HelpControl::Pages& pages);
    void ShowPages(HelpControl::Pages pages);
    void OnSeen(bool isOk);

    HelpControl::STATE state_{};
};

}
