#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/draw/Skin.h"

namespace Ext {

/// Pictures that code picks by number or name: `<SpritesComponent sprites="cur-diamond cur-rp"/>`.
class SpritesComponent : public SequentialComponent {
public:
    Field<std::vector<Skin>> sprites{this, "sprites"};

    int SpriteCount() const { return int(sprites.value.size()); }
    int SpriteLast() const { return std::max(SpriteCount() - 1, 0); }
    // Empty when there is no such picture.
    Skin GetSprite(int index) const;
    Skin GetSprite(std::string_view name) const;
};

}
