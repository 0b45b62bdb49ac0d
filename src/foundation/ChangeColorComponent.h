#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/scene/Bound.h"

namespace Ext {

/// Not used by this game. Recolours groups of parts in one call: `keys="accent accent" … bind="items[0]" …
/// bind="items[1]"`. A part is whatever has a member "color", such as an image, a text or a sprite, or the one that
/// `properties` names.
class ChangeColorComponent : public ManagedComponent {
public:
    Field<std::vector<std::string>> keys{this, "keys"};              // one for each item
    Field<std::vector<std::string>> properties{this, "properties"};  // likewise; those that are left out are "color"
    List<Optional<GameObject>> items{this, "items"};

    void SetColor(std::string_view key, Color32 color);
};

}
