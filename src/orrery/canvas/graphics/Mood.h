#pragma once

#include <array>
#include <string_view>

namespace orrery {

/// What a control can be in the middle of. The parts below it change their look by these.
enum class State { Hover, Pressed, Focus, Disabled, On };

State StateNamed(std::string_view name);  // "hover", "pressed", "focus", "disabled", "on"; or it throws

/// How far each state has come in, from 0 to 1.
struct Mood {
    float& operator[](State state) { return levels[size_t(state)]; }
    float operator[](State state) const { return levels[size_t(state)]; }

    std::array<float, 5> levels{};
};

}
