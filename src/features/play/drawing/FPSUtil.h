#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Bound.h"
#include "widgets/glint/sprites/UINumber.h"

namespace kestrava {

/// A frame rate with two decimals, each part a number of its own: "59" and "94".
class FPSUtil : public Component {
public:
    Bound<glint::UINumber> High{this, "High"}, Low{this, "Low"};

    void Set(float framesPerSecond);
};

}
