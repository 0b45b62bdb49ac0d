#include "widgets/canvas/MultiApplicable.h"

#include "orrery/canvas/Canvas.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<MultiResolutionCanvasScaler> multiResolutionCanvasScaler{"MultiResolutionCanvasScaler"};
static const Register<MultiTransform> multiTransform{"MultiTransform"};

std::optional<Vec2> MultiResolutionCanvasScaler::TryGetResolution(int index) const {
    const std::vector<float>& sides = resolutions;
    if (index < 0 || size_t(index) >= sides.size() / 2) return {};
    return Vec2{sides[2 * size_t(index)], sides[2 * size_t(index) + 1]};
}

bool MultiResolutionCanvasScaler::Apply(int index) {
    const std::optional<Vec2> resolution = TryGetResolution(index);
    if (resolution) Canvas::UseDesign(*resolution);
    return resolution.has_value();
}

MultiTransform::TransformData MultiTransform::TransformData::Of(const Transform& transform) {
    TransformData data{transform.LocalPosition(), transform.LocalScale(), transform.LocalRotation()};
    if (const auto* rect = dynamic_cast<const Rect*>(&transform)) {
        data.position = {rect->AnchoredPosition().x, rect->AnchoredPosition().y, data.position.z};
        data.sizeDelta = rect->SizeDelta();
        data.pivot = rect->Pivot();
        data.anchorMin = rect->AnchorMin();
        data.anchorMax = rect->AnchorMax();
    }
    return data;
}

void MultiTransform::TransformData::Apply(Transform& transform) const {
    transform.SetLocalPosition(position);
    transform.SetLocalScale(scale);
    transform.SetLocalRotation(rotation);
    if (auto* rect = dynamic_cast<Rect*>(&transform)) {
        rect->SetAnchors(anchorMin, anchorMax);
        rect->SetPivot(pivot);
        rect->SetSizeDelta(sizeDelta);
        rect->SetAnchoredPosition(position.XY());
    }
}

std::optional<MultiTransform::TransformData> MultiTransform::GetTransform(int index) const {
    if (index < 0 || size_t(index) >= transforms.size()) return {};
    return TransformData::Of(*transforms.at(size_t(index)));
}

bool MultiTransform::Apply(int index) {
    const std::optional<TransformData> data = GetTransform(index);
    if (data) data->Apply(CachedTransform());
    return data.has_value();
}

}
