#include "features/play/overlays/IngamePaused.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<IngamePaused> ingamePaused{
    "IngamePaused",
    {
        {"OnResume", &IngamePaused::OnResume},
        {"OnRestart", &IngamePaused::OnRestart},
        {"OnLeave", &IngamePaused::OnLeave},
        {"OnStay", &IngamePaused::OnStay},
        {"OnConfirmLeave", &IngamePaused::OnConfirmLeave},
        {"OnConfirmError", &IngamePaused::OnConfirmError},
    },
};

void IngamePaused::SetActive(ACTIVE type, int headphoneCount, bool retryLock) {
    activeType_ = type;
    backdrop->SetActive(type != ACTIVE::DEACTIVATES);
    PopupPause->SetActive(type == ACTIVE::ACTIVATES);
    EndObj->SetActive(type == ACTIVE::LOBBYPOPUP);
    ErrorPopupObj->SetActive(type == ACTIVE::ERRORPOPUP);
    allowRetry_ = !retryLock;
    RefreshHeadphoneCount(headphoneCount);
}

void IngamePaused::RefreshHeadphoneCount(int count) {
    if (activeType_ != ACTIVE::ACTIVATES) return;
    btnActive->interactable = allowRetry_ && count > 0;
    PauseRetryLockBtnObj->SetActive(!btnActive->interactable);
}

}
