#include "widgets/glint/IgnoreTimeScale.h"

#include "orrery/base/time/Time.h"

namespace glint {

void IgnoreTimeScale::OnEnable() { counted_ = Time::Real(); }

float IgnoreTimeScale::UpdateRealTimeDelta() {
    const double delta = std::max(std::nearbyint((Time::Real() - counted_) * 1000), 0.0) / 1000;
    counted_ += delta;
    return float(delta);
}

}
