#pragma once

#include "orrery/draw/Camera.h"
#include "widgets/glint/UIGeometry.h"

namespace glint {

/// The quads of one material on one panel, as they go to the screen.
class UIDrawCall {
public:
    enum class Clipping { None, HardClip, AlphaClip, SoftClip };
    static constexpr size_t mostVertices = 64999;

    void Reserve(size_t vertices) { vertices_.reserve(vertices); }
    void Clear() { vertices_.clear(); }
    void Append(const UIGeometry& geometry) { vertices_.insert(vertices_.end(), geometry.begin(), geometry.end()); }
    /// After the last Append. Broken quads, or too many, are logged, and nothing is drawn.
    void Check();
    const UIGeometry& Vertices() const { return vertices_; }

    /// `projection` takes points of the panel.
    void Draw(Batch& batch, const Projection& projection, const UIMaterial& material, float alpha = 1) const;

private:
    UIGeometry vertices_;
};

void FromText(std::string_view text, UIDrawCall::Clipping& value);  // none, hard, alpha, soft

}
