#include "orrery/canvas/Curve.h"

#include "orrery/scene/Members.h"

namespace orrery {

void FromText(std::string_view text, Curve& curve) {
    curve = Curve(OneOf(text, {"linear", "in", "out", "inout", "back", "step"}));
}

float Ease(Curve curve, float share) {
    const float done = Clamp01(share), left = 1 - done;
    switch (curve) {
    case Curve::In: return done * done * done;
    case Curve::Out: return 1 - left * left * left;
    case Curve::InOut: return done * done * (3 - 2 * done);
    case Curve::Back: return 1 - left * left * (2.7f * left - 1.7f);
    case Curve::Step: return std::floor(done);
    default: return done;
    }
}

}
