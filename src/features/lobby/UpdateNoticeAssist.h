#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Shows what is new in the game, and tells whether it has.
class UpdateNoticeAssist : public PopupAssist<UpdateNoticeAssist, bool> {
public:
    /// Unless it is forced it shows nothing. With the check box it keeps away on a day on which that was ticked.
    static void Open(bool isForce, bool checkBoxActive, Callback callback);

private:
    void Load(bool checkBoxActive);
    void OpenPages();
    void OnPagesClosed() { Complete(true); }

    bool checkBoxActive_ = false;
};

}
