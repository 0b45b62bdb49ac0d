#pragma once

#include "orrery/base/Math.h"
#include "orrery/scene/GameObject.h"

namespace orrery {

/// The mouse or the first finger, in the canvases' world: design pixels from the middle of the screen, y upwards.
struct Pointer {
    Vec2 position;
    Vec2 delta;  // since the last frame
    Vec2 pressPosition;
};

// A component takes part by deriving from one of these too. An event goes to the object that was hit or to the
// nearest above it that has such components, and there to all of them.

class PressHandler {
public:
    virtual void OnPointerEnter() {}
    virtual void OnPointerExit() {}
    virtual void OnPointerDown(const Pointer&) {}
    virtual void OnPointerUp(const Pointer&) {}  // also when the press has turned into a drag
    virtual void OnPointerClick(const Pointer&) {}
};

class DragHandler {
public:
    virtual void OnBeginDrag(const Pointer&) {}
    virtual void OnDrag(const Pointer&) {}
    virtual void OnEndDrag(const Pointer&) {}
    virtual void OnWheel(float) {}  // notches, upwards
};

class SelectHandler {
public:
    virtual void OnSelect() {}
    virtual void OnDeselect() {}
};

/// Turns the pointer and the keys into events for the canvases. For the keys, see Navigation.
class Events {
public:
    enum class By { Other, Key };

    static inline bool enabled = true;
    static inline float dragThreshold = 20;         // design pixels that a press may move and stay a click
    static inline float doubleClickSeconds = 0.5f;  // as desktops allow at most

    /// Whether a press there is the second half of a double click whose first half has hit something else. It is then
    /// not meant for what has come in its place, and does nothing.
    static bool IsSecondHalf(Vec2 world);
    /// That control is gone. When it comes back, it may stand for something else.
    static void Forget(const GameObject& control);

    /// The control that the keys go to.
    static const Ref<GameObject>& Selected();
    static void Select(const Ref<GameObject>& object, By means = By::Other);
    static bool IsSelectedByKey();  // only then does it show its ring
    static bool IsTyping();         // the keys belong to an input field
    static bool IsFocusSeen();      // by its ring, or by the field's cursor

    static void HidePointer();  // in the next frame alone, so that it always comes back

    static void Update();  // on Frame::Input, as soon as there is a canvas
};

}
