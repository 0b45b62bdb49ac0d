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
    static inline float dragThreshold = 20;  // design pixels that a press may move and stay a click

    /// The control that the keys go to.
    static const Ref<GameObject>& Selected();
    static void Select(const Ref<GameObject>& object, By means = By::Other);
    static bool IsSelectedByKey();  // only then does it show its ring
    static bool IsTyping();         // the keys belong to an input field

    static void Update();  // on Frame::Input, as soon as there is a canvas
};

}
