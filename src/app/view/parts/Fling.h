#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/controls/ScrollRect.h"

namespace kestrava {

/// Lets a list that is thrown run freely at first, and then brakes it ever harder: `<list with="Fling">`.
class Fling : public Component {
public:
    Field<float> speed{this, "speed", 1.6f};       // how much of the deceleration rate goes in a second
    Field<float> minRate{this, "minRate", 0.02f};  // where it ends,
    Field<float> maxTime{this, "maxTime", 1};      // at the latest so long after the drag began

    /// Brakes at once.
    void InitScroll();

    void OnBuild() override;
    void OnUpdate() override;

private:
    Ref<ScrollRect> scrollRect_;
    std::optional<float> seconds_;  // since the drag began, while the rate falls
};

}
