#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Math.h"

namespace glint {

/// Converts between the places of a touch and of the design. In units of the design there are "local" (from its
/// middle, y up), "game" (from its lower left corner) and "pixel" (from its upper left one, y down).
class GlintPosition {
public:
    static void Setup(float manualWidth, float manualHeight) { manual_ = {manualWidth, manualHeight}; }
    static Vec2 Manual() { return manual_; }
    static Vec2 ManualHalf() { return manual_ / 2; }
    static float AspectRatio() { return manual_.x / manual_.y; }

    // These follow the screen as it is now.
    static float CurrentRate();        // units for one pixel
    static Vec2 CurrentBezelOffset();  // pixels that the design leaves free, both sides together
    static Vec2 TouchPosToGlintLocalPos(Vec2 touch);
    static Vec2 GlintLocalPosToTouchPos(Vec2 local);

    static Vec2 PixelPosToGlintLocalPos(Vec2 pixel) { return (pixel - ManualHalf()) * Vec2{1, -1}; }
    static Vec2 GlintLocalPosToPixelPos(Vec2 local) { return ManualHalf() + local * Vec2{1, -1}; }
    static Vec2 GamePosToGlintLocalPos(Vec2 game) { return game - ManualHalf(); }
    static Vec2 GlintLocalPosToGamePos(Vec2 local) { return local + ManualHalf(); }

    // In the world, the design is 2 high.
    static Vec2 ConvertGlintWorldPosToLocalPos(Vec2 world) { return world * ManualHalf().y; }
    static Vec2 ConvertGlintLocalPosToWorldPos(Vec2 local) { return local / ManualHalf().y; }
    static Vec2 GlintWorldPosToPixelPos(Vec2 world) {
        return GlintLocalPosToPixelPos(ConvertGlintWorldPosToLocalPos(world));
    }
    static Vec2 GlintWorldPosToGamePos(Vec2 world) {
        return GlintLocalPosToGamePos(ConvertGlintWorldPosToLocalPos(world));
    }

private:
    static inline PerProcess<Vec2> manual_{640, 480};
};

}
