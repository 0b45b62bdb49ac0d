#include "orrery/base/Color.h"

#include <stdexcept>

namespace orrery {

Color Palette::Named(std::string_view name) {
    if (const auto color = Color::Parse(name)) return *color;
    throw std::invalid_argument("there is no colour '" + std::string(name) + "'");
}

}
