#include "features/signin/SequentialLoginAssist.h"

#include "app/view/overlays/Wait.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/signin/LoginControl.h"
#include "features/signin/SequentialLogin.h"
#include "features/signin/SignInTuning.h"
#include "native/SystemControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SequentialLoginPopup> sequentialLoginPopup{"SequentialLoginPopup"};

void SequentialLoginAssist::Close() {
    if (Instance()) Instance()->Complete(false);
}

void SequentialLoginAssist::Begin() {
    const Ptr<SequentialLogin> ticket = LoginControl::SequentialLoginData;
    if (!ticket) return Admit();
    if (ticket->WaitSeconds() >= SignInTuning::sequentialLoginPopupSkipTime)
        return OpenCountdown(ticket->WaitMilliseconds());
    ShowLoading();
    Wait::Active(float(ticket->WaitSeconds()), true, Answer(&SequentialLoginAssist::Admit));
}

void SequentialLoginAssist::OpenCountdown(double milliseconds) {
    constexpr int waitingPopup = 1000;
    SequentialLoginPopup::Params params;
    static_cast<Popup::Params&>(params) = ViewControl::MakeSimplePopupParam(waitingPopup).value_or(Popup::Params());
    params.backBtnLock = true;
    params.useBtnX = false;
    params.endTime = TimeControl::CurrentTime().AddMilliseconds(milliseconds);
    params.onWaitEndEventListener = [] { SystemControl::ForcedRestart = false; };
    // Who puts the game away meanwhile gives up the place.
    OpenPopup("Custom/Popup_Sequential_Login", params, &SequentialLoginAssist::Admit,
              [](const Ref<Popup>&) { SystemControl::ForcedRestart = true; });
}

void SequentialLoginPopup::OnBuildContents() {
    Popup::OnBuildContents();
    totalSeconds_ = (GetParam<Params>().endTime - TimeControl::CurrentTime()).TotalSeconds();
}

void SequentialLoginPopup::OnUpdate() {
    if (!IsOpened()) return;
    const Params& params = GetParam<Params>();
    const double left = (params.endTime - TimeControl::CurrentTime()).TotalSeconds();
    if (left > 0) {
        const int seconds = int(left);
        remainingTime->text = seconds >= 60 ? FormatOrLog(LocaleControl::GetString(114004502), seconds / 60)
                                            : FormatOrLog(LocaleControl::GetString(114004503), seconds);
        gauge->fillAmount = float(1 - left / std::max(totalSeconds_, left));
    } else if (!SystemControl::IsPaused()) {
        params.onWaitEndEventListener();
        Close();
    }
}

}
