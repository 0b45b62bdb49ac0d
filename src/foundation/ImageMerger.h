#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Color.h"

#include <span>

namespace Ext {

/// Not used by this game. Puts a block of one picture's pixels onto another's. Only the ends of the two arrays are
/// checked; any thread.
class ImageMerger {
public:
    /// The pixels of a picture, in rows of `width`, and where in it the block begins.
    template <class Pixel>
    struct Place {
        std::span<Pixel> pixels;
        int width, x, y;
    };

    static void SetPixels32_src32(Place<Color32> target, Place<const Color32> source, int width, int height);
    /// By the source's alpha, which its colours are not multiplied by. The result is opaque.
    static void SetPixels32_AlphaBlending_src32_NoDestAlpha(Place<Color32> target, Place<const Color32> source,
                                                            int width, int height);
};

}
