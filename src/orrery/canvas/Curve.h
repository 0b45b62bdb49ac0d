#pragma once

#include <string_view>

namespace orrery {

/// How a move begins and ends. `Out` slows down, `Back` goes a little too far first, `Step` jumps at the end.
enum class Curve { Linear, In, Out, InOut, Back, Step };

void FromText(std::string_view text, Curve& curve);  // linear, in, out, inout, back, step
float Ease(Curve curve, float share);

}
