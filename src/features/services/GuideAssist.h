#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/services/GuideControl.h"

namespace kestrava {

class GuidePopup;

/// The manual of the game, opened at the entry that fits the screen.
class GuideAssist : public PopupAssist<GuideAssist, bool> {
public:
    /// Takes away a loading indicator that its caller has shown. Answers false at once for an entry that there is not.
    static void Open(GuideType type, Callback callback);

private:
    void Load(GuideType type);
    void OpenGuide();
    void OnGuideClosed(bool isOk) { Complete(isOk); }
    void OpenWebsite();
    void OpenHelpScreen();

    GuideType type_{};
};

}
