#include "widgets/canvas/ScrollRectExt.h"

#include "orrery/scene/Register.h"

namespace Ext {

static const Register<ScrollRectExt> scrollRectExt{"ScrollRectExt"};
static const Register<ScrollRectListener> scrollRectListener{"ScrollRectListener"};

static constexpr float restingSpeed = 1.5f;

void ScrollRectExt::OnBeginDrag(const Pointer& pointer) {
    ScrollRect::OnBeginDrag(pointer);
    isEndDrag_ = false;
    OnBeginDragHandler();
}

void ScrollRectExt::OnEndDrag(const Pointer& pointer) {
    ScrollRect::OnEndDrag(pointer);
    isEndDrag_ = true;
}

// Asked in every frame, since content that was let go at rest never moves again.
void ScrollRectExt::OnLateUpdate() {
    ScrollRect::OnLateUpdate();
    if (!isEndDrag_ || std::abs(velocity[MainAxis()]) >= restingSpeed) return;
    isEndDrag_ = false;
    OnEndVelocityHandler(NormalizedPosition(MainAxis()));
}

void ScrollRectExt::SetContentAnchoredPosition(Vec2 position) {
    const Vec2 min = minClampedPosition, max = maxClampedPosition;
    for (const Axis axis : {Across, Upright}) position[axis] = std::max(std::min(position[axis], max[axis]), min[axis]);
    ScrollRect::SetContentAnchoredPosition(position);
}

}
