#pragma once

#include "orrery/draw/Picture.h"

namespace orrery {

/// Turns drawings into pixels, on any thread. The drawing fills the size as its `preserveAspectRatio` says;
/// a side of 0 follows from the other, and both from the drawing itself. A broken one throws a PictureError.
class Svg {
public:
    static Picture Render(std::string_view text, int width = 0, int height = 0);
    /// Such a drawing may use files of its own folder, or of `folder`. With a `part`, in its own units, only that fills
    /// the size.
    static Picture RenderFile(const std::filesystem::path& file, int width = 0, int height = 0, const Box& part = {},
                              const std::filesystem::path& folder = {});
};

}
