#include "orrery/canvas/graphics/Mood.h"

#include "orrery/scene/Members.h"

namespace orrery {

State StateNamed(std::string_view name) { return State(OneOf(name, {"hover", "pressed", "focus", "disabled", "on"})); }

}
