#include "widgets/canvas/SpritesComponent.h"

#include "orrery/scene/Register.h"

namespace Ext {

static const Register<SpritesComponent> spritesComponent{"SpritesComponent"};

Skin SpritesComponent::GetSprite(int index) const {
    return index >= 0 && index < SpriteCount() ? sprites.value[size_t(index)] : Skin();
}

Skin SpritesComponent::GetSprite(std::string_view name) const {
    const auto found = std::ranges::find_if(sprites.value, [&](const Skin& skin) { return skin.Name() == name; });
    return found == sprites.value.end() ? Skin() : *found;
}

}
