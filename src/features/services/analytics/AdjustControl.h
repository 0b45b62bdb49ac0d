#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Component.h"

namespace kestrava {

/// Starts attribution with the game, and reports the milestones that tell which players stay.
class AdjustControl : public Component {
public:
    Field<bool> eventBuffering{this, "eventBuffering"};
    Field<bool> sendInBackground{this, "sendInBackground"};
    Field<bool> launchDeferredDeeplink{this, "launchDeferredDeeplink", true};
    Field<std::string> logLevel{this, "logLevel", "info"};
    Field<std::string> environment{this, "environment", "sandbox"};  // the build's kind of tracking holds over it

    static void TrackEvent(const std::string& token);
    static void LogDeviceIDS() {}  // a desktop has no advertising id

    void OnStart() override;
};

}
