#pragma once

#include "orrery/canvas/Rect.h"

namespace orrery {

class Painter;
struct Clipping;

/// A component that the canvas lays out, draws or lets the pointer hit.
class Element : public Component {
public:
    using Needs = Rect;

    Rect& GetRect() const { return static_cast<Rect&>(*Object().FindTransform()); }

    /// How much room its contents need, if it has any. Heights are asked when the widths are settled.
    virtual std::optional<float> Measure(Axis) const { return {}; }
    /// Once a frame for each axis, from the top of the tree downwards.
    virtual void Arrange(Axis) {}
    virtual bool PlacesChildren() const { return false; }  // their sizes too, also those that "fit"
    virtual void Draw(Painter&) {}
    /// For a rectangle that clips: how its edges do so. `scale`: pixels in one of its own.
    virtual void Shape(Clipping&, float /*scale*/) const {}
    virtual bool CatchesPointer() const { return false; }
};

}
