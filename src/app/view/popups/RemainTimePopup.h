#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/base/time/DateTime.h"

namespace kestrava {

/// Two messages above a clock that counts down to a time of the server.
class RemainTimePopup : public Popup {
public:
    struct Param : Popup::Params {
        std::string remainTimeTitle;
        std::string timeFormat;  // of hours, minutes and seconds; empty: "26:03:04"
        DateTime EndTime;        // without one that is still to come, there is no clock
    };

    Bound<GameObject> timeObj{this, "timeObj"};
    Bound<Text> remainTimeTitle{this, "remainTimeTitle"};
    Bound<Text> remainTime{this, "remainTime"};

    void OnUpdate() override;

protected:
    void OnBuildContents() override;

private:
    int64_t shownSeconds_ = -1;
    bool timeActive_ = false;
};

}
