#include "app/view/popups/RemainTimePopup.h"

#include "data/TimeControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RemainTimePopup> remainTimePopup{"RemainTimePopup"};

void RemainTimePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Param& params = GetParam<Param>();
    timeActive_ = TimeControl::CurrentTime() < params.EndTime;
    timeObj->SetActive(timeActive_);
    remainTimeTitle->text = params.remainTimeTitle;
    shownSeconds_ = -1;
    OnUpdate();
}

void RemainTimePopup::OnUpdate() {
    if (!timeActive_ || !IsOpened()) return;
    const Param& params = GetParam<Param>();
    const TimeSpan left = params.EndTime - TimeControl::CurrentTime();
    const auto seconds = int64_t(left.TotalSeconds());
    timeActive_ = left >= TimeSpan();
    if (!timeActive_ || std::exchange(shownSeconds_, seconds) == seconds) return;
    const std::string format = params.timeFormat.empty() ? "{0:00}:{1:00}:{2:00}" : params.timeFormat;
    remainTime->text = FormatOrLog(format, int(left.TotalHours()), left.Minutes(), left.Seconds());
}

}
