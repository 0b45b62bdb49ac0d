#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

namespace glint {

/// Base of what moves by the real clock.
class IgnoreTimeScale : public Component {
public:
    using Needs = Transform;

    void OnEnable() override;

protected:
    /// The time since the last call, in whole milliseconds; what is left over counts the next time.
    float UpdateRealTimeDelta();

private:
    double counted_ = 0;  // up to when
};

}
