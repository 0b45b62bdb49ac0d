#include "orrery/draw/Material.h"

#include "orrery/scene/Members.h"

namespace orrery {

void FromText(std::string_view text, Shader& value) {
    value = Shader(OneOf(text, {"normal", "additive", "grey", "opaque", "dissolve"}));
}

void FromText(std::string_view text, Material& value) { FromText(text, value.shader); }

}
