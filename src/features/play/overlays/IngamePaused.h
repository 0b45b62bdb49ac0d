#pragma once

#include "app/view/View.h"
#include "orrery/canvas/controls/Button.h"

namespace kestrava {

/// The song stands still: the player goes on, starts again for a headphone, or leaves.
class IngamePaused : public NView {
public:
    enum class ACTIVE { ACTIVATES, DEACTIVATES, LOBBYPOPUP, ERRORPOPUP };

    void SetActive(ACTIVE type);
    ACTIVE GetActiveType() const { return activeType_; }
    void ShowRestart(bool isOpen, bool isPaid);

    void OnBuild() override { SetActive(activeType_); }
    void OnResume() { Resumed(); }
    void OnRestart() { Restarted(); }
    void OnLeave() { AskedToLeave(); }
    void OnStay() { Stayed(); }
    void OnConfirmLeave() { Left(); }
    void OnConfirmError() { ErrorConfirmed(); }

    Delegate<void()> Resumed, Restarted, AskedToLeave, Stayed, Left, ErrorConfirmed;

    Bound<GameObject> backdrop{this, "backdrop"};
    Bound<GameObject> PopupPause{this, "PopupPause"}, EndObj{this, "EndObj"}, ErrorPopupObj{this, "ErrorPopupObj"};
    Bound<GameObject> PauseRetryLockBtnObj{this, "PauseRetryLockBtnObj"}, retryCost{this, "retryCost"};
    Bound<Button> btnResume{this, "btnResume"}, btnActive{this, "btnActive"}, btnLeave{this, "btnLeave"};

private:
    ACTIVE activeType_ = ACTIVE::DEACTIVATES;
};

}
