#pragma once

#include "orrery/canvas/Element.h"

namespace orrery {

/// Draws the rectangles below it, in the order of the tree, and lets the pointer hit them. `<canvas depth="20">`.
/// The outermost one covers the screen, measured in design pixels. One within another keeps its place there,
/// but is drawn at its own depth.
class Canvas : public Element {
public:
    static constexpr Vec2 design{1136, 640};

    Canvas();
    ~Canvas() override;

    Field<float> depth{this, "depth"};              // among canvases and cameras: higher ones lie in front
    Field<float> perspective{this, "perspective"};  // the eye's distance for what turns about y; 0: flat

    /// How many pixels of the screen a design pixel takes, and the screen's size in design pixels.
    static float Scale();
    static Vec2 ScreenSize();
    /// How much larger something that takes so many design pixels can stand on the screen as it is now.
    static float ScaleToFill(Vec2 size);
    /// Between the screen's pixels (from the lower left corner) and the canvases' world (from the middle).
    static Vec2 ToWorld(Vec2 screen);
    static Vec2 ToScreen(Vec2 world);
    /// Another size that must fit the screen: the gallery's sheets are larger than a screen of the game.
    static void UseDesign(Vec2 size);

    /// The foremost object of all canvases that catches a pointer at this place of the world.
    static Ref<GameObject> HitTest(Vec2 world);

    /// Whether the canvas above draws that child: it is awake, not hidden and no canvas of its own.
    static bool Includes(const GameObject& object);

    void OnEnable() override;
    void OnDisable() override;

private:
    struct Layer;

    static void ArrangeAll();

    std::unique_ptr<Layer> layer_;
};

}
