#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Transform.h"

namespace glint {

/// Scales what is below it, so that `ActiveHeight` of its units fill a camera of the orthographic size 1.
class UIRoot : public Component {
public:
    using Needs = Transform;
    static constexpr int updateOrder = -100;  // before anything measures the world

    Field<bool> automatic{this, "automatic", true};  // a unit is a pixel
    Field<int> manualHeight{this, "manualHeight", 800};
    Field<int> minimumHeight{this, "minimumHeight", 320};  // screens outside these two count as them
    Field<int> maximumHeight{this, "maximumHeight", 1080};

    int ActiveHeight() const;
    float PixelSizeAdjustment() const;  // units for one pixel

    void OnEnable() override { OnUpdate(); }
    void OnUpdate() override;
};

}
