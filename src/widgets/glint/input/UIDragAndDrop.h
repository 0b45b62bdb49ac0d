#pragma once

#include "orrery/scene/Transform.h"
#include "widgets/glint/Link.h"
#include "widgets/glint/UIGeometry.h"
#include "widgets/glint/input/UIEventReceiver.h"

namespace glint {

/// Not used by this game. Lets the player drag an object within a rectangle. Places are in the world, and a size is an
/// object's scale there.
class UIDragAndDrop : public Component, public UIEventReceiver {
public:
    using Needs = Transform;

    Link<Transform> Target{this, "Target"};                        // else its own object
    Field<Pivot> TargetPivot{this, "TargetPivot", Pivot::Center};  // a widget on its own object overrules this
    Link<Transform> Bounds{this, "Bounds"};                        // else the whole screen
    Field<Pivot> BoundsPivot{this, "BoundsPivot", Pivot::Center};  // and one on that object this
    Field<bool> UseX{this, "UseX", true}, UseY{this, "UseY", true};
    Field<float> DragHoldDistance{this, "DragHoldDistance"};  // the dead zone, in units
    Delegate<void(UIDragAndDrop&)> OnEventDragStart, OnEventDragging, OnEventDrop;

    bool IsPressed() const { return pressed_; }
    bool IsDragHold() const { return holdFrom_.has_value(); }  // still within the dead zone
    bool Uses(int axis) const { return axis ? UseY : UseX; }
    void SetInteractable(bool interactable);  // itself, and the target's colliders

    Vec2 NormalizedPos() const;  // 0 to 1 along each axis that it uses
    void SetNormalizedPos(Vec2 shares);
    void SetWorldPosition(Vec2 position);  // pushed back into the bounds
    void SetPosition(Vec2 gamePosition);

    Box BoundsRect() const;
    Box TargetRect() const { return CalcTargetRect(Moved().Position().XY()); }
    Box CalcTargetRect(Vec2 position) const { return MakeCenterRect(position, Moved().LossyScale().XY(), TargetPivot); }

    static Box MakeCenterRect(Vec2 position, Vec2 size, Pivot pivot);
    static Vec2 PivotPosToCenterPos(Vec2 position, Vec2 size, Pivot pivot);
    static Vec2 CenterPosToPivotPos(Vec2 center, Vec2 size, Pivot pivot) {
        return PivotPosToCenterPos(center, -size, pivot);
    }
    static Vec2 VectorRotation2D(Vec2 vector, float radians);             // with the clock
    static Vec2 VectorRotation2D(Vec2 vector, float cosine, float sine);  // against it

    void OnPress(bool pressed) override;
    void OnDrag(Vec2 pixels) override;
    void OnStart() override;

private:
    Transform& Moved() const { return Target ? *Target : Object().GetTransform(); }
    void MoveCorner(Vec2 corner);

    std::optional<Vec2> holdFrom_;  // the pixel that was pressed
    bool pressed_ = false;
};

/// Hands the touches of its object to the nearest UIDragAndDrop above.
class UIDragAndDropContents : public Component, public UIEventReceiver {
public:
    Link<UIDragAndDrop> DragAndDropObject{this, "DragAndDropObject"};

    void OnPress(bool pressed) override;
    void OnDrag(Vec2 pixels) override;
    void OnStart() override;
};

}
