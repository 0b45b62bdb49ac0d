#include "features/services/analytics/AdjustControl.h"

#include "data/VersionControl.h"
#include "features/services/TrackingControl.h"
#include "features/services/analytics/TrackingService.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Strings.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<AdjustControl> adjustControl{"AdjustControl"};

void AdjustControl::TrackEvent(const std::string& token) { TrackingService::Current().SendAttribution(token); }

void AdjustControl::OnStart() {
    using enum VersionControl::TRACKING_TYPE;
    constexpr size_t secretParts = 5;
    const auto type = VersionControl::TrackingTypeValue();
    if (type == None) return;
    if (type == Real) environment = "production";
    if (type == Dev) environment = "sandbox";

    // The app's token and secret stay out of a record that anybody may read.
    const bool hasSecret = Strings::Split(Settings::Text("attribution.secret"), ' ').size() == secretParts;
    TrackingService::Current().StartAttribution(Json::Object({{"environment", environment.value},
                                                              {"logLevel", logLevel.value},
                                                              {"allowSuppressLogLevel", logLevel.value == "suppress"},
                                                              {"sendInBackground", sendInBackground.value},
                                                              {"eventBuffering", eventBuffering.value},
                                                              {"launchDeferredDeeplink", launchDeferredDeeplink.value},
                                                              {"hasSecret", hasSecret}}));
    TrackingControl::TrackEvent(ADJUST_TOKEN::APP_LUNCH);
}

}
