#pragma once

#include "orrery/draw/Picture.h"
#include "world/packing/Sheet.h"

namespace packing {

/// Turns an SVG into the picture that a recipe asks for: `width`, `height`, `crop` ("x y width height" of the
/// drawing) and `mask` ("round").
class Drawing {
public:
    static constexpr int quality = 92;

    /// Without a recipe it is the whole drawing in its own size. Its pictures are files of `art` or below it.
    static orrery::Picture Render(const Path& source, const Line* recipe, const Path& art);
    /// The files that a drawing shows, as it names them.
    static std::vector<std::string> PicturesIn(std::string_view drawing);
    /// Large and opaque: as a JPEG it takes a fraction of the bytes, and of the time to decode.
    static bool IsPhoto(const orrery::Picture& picture);
};

}
