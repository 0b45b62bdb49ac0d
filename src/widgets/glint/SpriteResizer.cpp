#include "widgets/glint/SpriteResizer.h"

#include "foundation/OrreryExtension.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/UIWidget.h"

namespace glint {

static const Register<SpriteResizer> spriteResizer{"SpriteResizer"};

void SpriteResizer::UpdateResize() {
    const Ref<UIWidget> widget = Object().Get<UIWidget>();
    const Ref<Rect> rect = rectTransform ? rectTransform.Get() : Object().GetAbove<Rect>();
    if (!widget || !rect) return;
    widget->SetSize(type == TYPE::Expand ? OrreryExtension::CalcExpandAspectSize(rect->Size()) : rect->Size());
}

void FromText(std::string_view text, SpriteResizer::TYPE& type) {
    type = SpriteResizer::TYPE(OneOf(text, {"fixed", "expand"}));
}

}
