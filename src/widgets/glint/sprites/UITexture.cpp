#include "widgets/glint/sprites/UITexture.h"

#include "orrery/scene/Register.h"

namespace glint {

namespace {

const Register<UITexture> uiTexture{"UITexture"};

/// It lives as long as a widget shows it.
Ptr<UIMaterial> SharedMaterial(const Ptr<Texture>& texture, Shader shader) {
    static PerProcess<std::map<std::pair<const Texture*, Shader>, std::weak_ptr<UIMaterial>>> materials;
    const std::pair<const Texture*, Shader> key{&*texture, shader};
    if (Ptr<UIMaterial> known = materials[key].lock()) return known;
    std::erase_if(materials, [](const auto& entry) { return entry.second.expired(); });
    const Ptr<UIMaterial> made = New<UIMaterial>(UIMaterial{texture, {shader}});
    materials[key] = made.Share();
    return made;
}

}

void UITexture::SetMainTexture(const Ptr<Texture>& texture) {
    source_.value.texture = texture;
    UpdateMaterial();
}

void UITexture::SetShader(Shader shader) {
    source_.value.shader = shader;
    UpdateMaterial();
}

void UITexture::SetBatchRendering(bool batched) {
    source_.value.batched = batched;
    UpdateMaterial();
}

void UITexture::UpdateMaterial() {
    if (!MainTexture() || IsBatchRendering()) {
        ownMaterial_ = nullptr;
        return SetMaterial(MainTexture() ? SharedMaterial(MainTexture(), GetShader()) : nullptr);
    }
    if (!ownMaterial_) ownMaterial_ = New<UIMaterial>();
    ownMaterial_->mainTexture = MainTexture();
    ownMaterial_->look.shader = GetShader();
    SetMaterial(ownMaterial_);
}

void UITexture::MakePixelPerfect() {
    if (MainTexture()) SetSize(UVRect().Size() * MainTexture()->Size());
    UIWidget::MakePixelPerfect();
}

void UITexture::OnPrepare() {
    if (MainTexture() && !GetMaterial()) UpdateMaterial();  // it is a copy
}

void UITexture::OnFill(UIGeometry& geometry) { AddQuad(geometry, unitQuad, UVRect(), VertexColor()); }

}
