#pragma once

#include "widgets/glint/UIPanel.h"

namespace glint {

/// Beside a panel: switches whole groups of widgets off while they lie outside what the panel shows.
class UIRectCulling : public Component {
public:
    using Needs = UIPanel;

    Field<Vec2> Padding{this, "Padding"};                  // added to the clip's width and height
    Field<bool> IsDynamicLayout{this, "IsDynamicLayout"};  // the groups move: measure them in each frame

    /// `object` is switched by the bounds of the widgets below it, or of those above it.
    void Add(GameObject& object, bool includeInactive);
    void AddParents(GameObject& object, bool includeInactive);
    void Clear() { groups_.clear(); }

    void OnLateUpdate() override;

private:
    struct CullingInfo {
        Ref<GameObject> parent;
        std::vector<Ref<UIWidget>> widgets;
        Box rect;
    };

    void AddGroup(GameObject& object, std::vector<Ref<UIWidget>> widgets, bool includeInactive);
    Box VisibleArea() const;

    std::vector<CullingInfo> groups_;
};

}
