#include "app/view/popups/GaugePopup.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<GaugePopup> gaugePopup{"GaugePopup"};

void GaugePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    btnCancel.SetActive(true);
    btnOk.SetActive(false);
    gaugeBase.SetActive(bool(params.progressCallback));
    gauge->fillAmount = 0;
    if (params.progressCallback) progress_ = AddTask(this, OnProgress(params.progressCallback));
    if (!tip) return;
    tip->Object().SetActive(bool(params.delegateTipMessage));
    tip->Setup(params.delayTime, params.displayTerm, params.delegateTipMessage);
}

void GaugePopup::OnClose() {
    if (progress_) progress_->Cancel();
    goOn_.Stop();
    if (tip) tip->Stop();
}

Task GaugePopup::OnProgress(ProgressCallback callback) {
    do {
        co_yield EndOfFrame();
        const float progress = callback(*this);
        if (!progress_) co_return;                                 // the callback has closed it
        gauge->fillAmount = progress > 0 ? Clamp01(progress) : 0;  // 0 of 0 files is no number
    } while (gauge->fillAmount < 1);
    Complete();
}

void GaugePopup::Complete() {
    SetTitleString(GetParam().title);
    SetMessageString(GetParam().message);
    btnCancel.SetActive(false);
    btnOk.SetActive(true);
    if (const float delay = GetParam<Params>().goOnDelay; delay > 0) goOn_.Once(this, delay, [this] { OnOk(); });
}

}
