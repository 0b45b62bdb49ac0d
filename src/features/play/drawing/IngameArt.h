#pragma once

#include "features/play/drawing/IngameBrush.h"
#include "widgets/glint/sprites/UIAtlas.h"

#include <array>

namespace kestrava {

/// The pictures of assets/skins/play.xml with the words and digits, drawn for one screen size and one note width.
/// They fill the atlas of the play screen. These here are painted by hand; the widgets of the layout name theirs.
struct IngameArt {
    enum class Head { Tap, Start, Joint, End, Slide, Star, Event, Count };

    /// Drawn three times, the far ones with a heavier rim, so that a white line is left when it is small.
    struct Sizes {
        const Cutout& At(float nearness) const { return nearness > 0.72f ? near : nearness > 0.44f ? middle : far; }

        Cutout near, middle, far;
    };

    static constexpr float noteUnits = 100;  // the width of a note in its own pictures
    static constexpr int feathers = 12;      // of a wing
    static constexpr float featherWidth = 13.4f;

    IngameArt(glint::UIAtlas& atlas, float screenScale, float noteWidth);

    Cutout white, hair, soft, beam, lane;  // profiles of bands and lines
    Cutout glow, spark, streak, dot;
    Cutout wall, truss, lamp, pill, stick, crowd;
    Cutout core, kite, guide, gemGuide, ring, splinters;
    std::array<Sizes, size_t(Head::Count)> heads;
    std::array<Cutout, size_t(Head::Count)> halos;
    Sizes dash, chevron;
    Cutout wingUnfilled, badge, badgeRim, heart, mark;
    std::array<Cutout, 4> judgementWords, feverWords;
};

}
