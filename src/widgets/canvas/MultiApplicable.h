#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/scene/Bound.h"

namespace Ext {

/// Not used by this game. Has several prepared states, of which code picks one by number.
class MultiApplicable : public ManagedComponent {
public:
    /// False, with nothing changed, when there is no such state.
    virtual bool Apply(int index) = 0;
};

/// Sizes that the canvases can be designed for: `resolutions="1136 640 640 1136"`.
class MultiResolutionCanvasScaler : public MultiApplicable {
public:
    Field<std::vector<float>> resolutions{this, "resolutions"};

    std::optional<Vec2> TryGetResolution(int index) const;
    bool Apply(int index) override;
};

/// Places for its own object. In a layout each is an object beside or below it: `bind="transforms[0]"`.
class MultiTransform : public MultiApplicable {
public:
    /// All that says where an object is.
    struct TransformData {
        Vec3 position;  // of a rectangle: from its anchors
        Vec3 scale{1, 1, 1};
        Quaternion rotation;
        Vec2 sizeDelta, pivot{0.5f, 0.5f}, anchorMin, anchorMax;  // only for rectangles

        static TransformData Of(const Transform& transform);
        void Apply(Transform& transform) const;
    };

    List<Bound<Transform>> transforms{this, "transforms"};

    std::optional<TransformData> GetTransform(int index) const;
    bool Apply(int index) override;
};

}
