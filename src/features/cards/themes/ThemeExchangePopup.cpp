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
    ShowSide(false);
}

void ThemeExchangePopup::RefreshCard(const CardLargeView::Params& card, const std::string& theme) {
    afterCard->Refresh(card);
    btnExchange.SetActive(false);
    btnCancel.SetActive(false);
    btnX.SetActive(false);
    btnOk.SetActive(true);
    GetParam().backBtnIsOk = true;
    resultAnim->Play("turn");
    LockWhilePlaying(resultAnim, {this, [this, theme] {
        afterCard->ShowReflection();
        SetMessageString(theme);
    }});
}

void ThemeExchangePopup::OnLateUpdate() {
    if (!IsLocked()) return;
    const float angle = resultCardBase->LocalEulerAngles().y;
    ShowSide(angle < 90 || angle >= 270);
}

void ThemeExchangePopup::ShowSide(bool isFront) {
    resultCardFront->SetActive(isFront);
    resultCardRear->SetActive(!isFront);
}

}
