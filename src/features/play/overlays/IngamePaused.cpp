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

void IngamePaused::SetActive(ACTIVE type) {
    activeType_ = type;
    backdrop->SetActive(type != ACTIVE::DEACTIVATES);
    PopupPause->SetActive(type == ACTIVE::ACTIVATES);
    EndObj->SetActive(type == ACTIVE::LOBBYPOPUP);
    ErrorPopupObj->SetActive(type == ACTIVE::ERRORPOPUP);
}

void IngamePaused::ShowRestart(bool isOpen, bool isPaid) {
    btnActive->interactable = isOpen;
    PauseRetryLockBtnObj->SetActive(!isOpen);
    retryCost->SetActive(isPaid);
}

}
