#include "foundation/SpriteResizer.h"

#include "foundation/OrreryExtension.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<SpriteResizer> spriteResizer{"SpriteResizer"};

void SpriteResizer::UpdateResize() {
    const Vec2 size = rectTransform->Size();
    OrreryExtension::SetSize(*sprite, expands ? OrreryExtension::CalcExpandAspectSize(size) : size);
}

}
