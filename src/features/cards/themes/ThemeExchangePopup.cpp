#include "features/cards/themes/ThemeExchangePopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ThemeExchangePopup> themeExchangePopup{"ThemeExchangePopup",
                                                             {{"OnExhange", &ThemeExchangePopup::OnExhange}}};

void ThemeExchangePopup::OnBuildContents() {
    Popup::OnBuildContents();
    beforeCard->Refresh(GetParam<Params>().cardParam);
    btnExchange.SetText(GetParam<Params>().btnExchangeText);
    btnOk.SetActive(false);
}

void ThemeExchangePopup::RefreshCard(const CardLargeView::Params& card) {
    afterCard->Refresh(card);
    btnExchange.SetActive(false);
    btnCancel.SetActive(false);
    btnOk.SetActive(true);
    btnOk.SetInteractable(false);
    resultAnim->Play("turn");
    isTurning_ = true;
}

void ThemeExchangePopup::OnLateUpdate() {
    if (!isTurning_) return;
    isTurning_ = resultAnim->IsPlaying();
    if (!isTurning_) resultCardBase->SetRotationY(0);
    const float angle = resultCardBase->LocalEulerAngles().y;
    const bool showsRear = angle >= 90 && angle < 270;
    resultCardRear->SetActive(showsRear);
    resultCardFront->SetActive(!showsRear);
    if (isTurning_) return;
    afterCard->ShowReflection();
    btnOk.SetInteractable(true);
}

}
