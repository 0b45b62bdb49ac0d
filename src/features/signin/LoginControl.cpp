#include "features/signin/LoginControl.h"

#include "orrery/base/Preferences.h"

namespace kestrava {

static const char* ConnectingStepKey(SNSPlatformType platform) {
    return std::array{"rnfmrfrhdmsl", "vpdltmqnrtmxpq", "dovmftmxpq", "wuvokrnlqep"}.at(size_t(platform));
}

LoginControl::ConnectingStep LoginControl::ConnectingStepOf(SNSPlatformType platform) {
    return ConnectingStep(Preferences::GetInt(ConnectingStepKey(platform)));
}

void LoginControl::SetConnectingStep(SNSPlatformType platform, ConnectingStep step) {
    Preferences::SetInt(ConnectingStepKey(platform), int(step));
    Preferences::Save();
}

}
