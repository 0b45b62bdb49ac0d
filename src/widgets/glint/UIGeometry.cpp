#include "widgets/glint/UIGeometry.h"

#include "orrery/scene/Members.h"

namespace glint {

void FromText(std::string_view text, Pivot& value) {
    value = Pivot(OneOf(
        text, {"top left", "top", "top right", "left", "center", "right", "bottom left", "bottom", "bottom right"}));
}

}
