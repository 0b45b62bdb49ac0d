#include "widgets/glint/UIDrawCall.h"

namespace glint {

void UIDrawCall::Check() {
    const size_t count = vertices_.size();
    if (count % 4 == 0 && count <= mostVertices) return;
    Log::Error((count > mostVertices ? "Too many vertices on one panel: "
                                     : "UIWidgets must fill the buffer with 4 vertices per quad. Found ") +
               std::to_string(count));
    Clear();
}

void UIDrawCall::Draw(Batch& batch, const Projection& projection, const UIMaterial& material, float alpha) const {
    batch.SetMaterial(material.look);
    const std::span<Vertex> drawn = batch.AddQuads(material.mainTexture, vertices_.size() / 4);
    for (size_t i = 0; i < drawn.size(); ++i) {
        const UIVertex& vertex = vertices_[i];
        const Vec2 uv{vertex.uv.x, 1 - vertex.uv.y};
        drawn[i] = projection({vertex.position.x, vertex.position.y, vertex.z}, uv, vertex.color);
        drawn[i].w *= vertex.w;
    }
    if (alpha < 1)
        for (Vertex& vertex : drawn) vertex.color = (Color::Of(vertex.color) * alpha).ToBytes();
}

void FromText(std::string_view text, UIDrawCall::Clipping& value) {
    value = UIDrawCall::Clipping(OneOf(text, {"none", "hard", "alpha", "soft"}));
}

}
