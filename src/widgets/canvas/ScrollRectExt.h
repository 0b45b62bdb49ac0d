#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/controls/ScrollRect.h"

namespace Ext {

/// Not used by this game. A scroll area with limits of its own, that tells when the content has come to rest after a
/// drag.
class ScrollRectExt : public ScrollRect {
public:
    static constexpr float unlimited = 1e9f;

    // Of the content's anchored position.
    Field<Vec2> minClampedPosition{this, "minClampedPosition", {-unlimited, -unlimited}};
    Field<Vec2> maxClampedPosition{this, "maxClampedPosition", {unlimited, unlimited}};

    Delegate<void()> OnBeginDragHandler;
    Delegate<void(float normalizedPosition)> OnEndVelocityHandler;

    void OnBeginDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;
    void OnLateUpdate() override;

protected:
    void SetContentAnchoredPosition(Vec2 position) override;

private:
    bool isEndDrag_ = false;
};

/// Tells a screen that the player has begun to drag the list on this object.
class ScrollRectListener : public Component, public DragHandler {
public:
    Delegate<void(const Pointer&)> scrollDelegate;

    void OnBeginDrag(const Pointer& pointer) override { scrollDelegate(pointer); }
};

}
