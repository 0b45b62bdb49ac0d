#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/services/PopupHelpControl.h"

namespace kestrava {

/// The help that belongs to one popup or screen.
class PopupHelpAssist : public PopupAssist<PopupHelpAssist> {
public:
    /// Calls back at once for a code that the table lacks.
    static void Open(int16_t helpCode, Callback callback);

private:
    void Load(int16_t helpCode);
    void OpenPages();
    void OnPagesClosed() { Complete(); }

    int16_t code_ = 0;
};

}
