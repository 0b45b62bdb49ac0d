#pragma once

#include "features/play/drawing/IngameBrush.h"

#include <array>

namespace kestrava {

/// The pictures of assets/skins/play.xml, drawn for one screen size and one note width.
struct IngameArt {
    enum class Head { Tap, Start, Joint, End, Slide, Star, Event, Count };

    /// Drawn three times, the far ones with a heavier rim, so that a white line is left when it is small.
    struct Sizes {
        const Cutout& At(float nearness) const { return nearness > 0.72f ? near : nearness > 0.44f ? middle : far; }

        Cutout near, middle, far;
    };
    struct Digits {
        std::array<Cutout, 10> digits;
        float advance = 0;
    };

    static constexpr float noteUnits = 100;  // the width of a note in its own pictures

    IngameArt(float screenScale, float noteWidth);

    Cutout white, hair, soft, beam, lane;  // profiles of bands and lines
    Cutout glow, spark, streak, dot;
    Cutout wall, truss, lamp, pill, stick, crowd;
    Cutout core, kite, guide, gemGuide, ring, splinters;
    std::array<Sizes, size_t(Head::Count)> heads;
    std::array<Cutout, size_t(Head::Count)> halos;
    Sizes dash, chevron;
    Cutout feather, featherOff, badge, badgeRim, heart, mark;
    std::array<Cutout, 4> judgementWords, feverWords;
    Digits combo, score;
    Cutout comma;
};

}
