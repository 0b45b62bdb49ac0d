#pragma once

#include "orrery/draw/Picture.h"
#include "world/packing/Sheet.h"

namespace packing {

/// Turns an SVG into the picture that a recipe asks for: `width`, `height`, `crop` ("x y width height" of the
/// drawing) and `mask` ("round").
class Drawing {
public:
    /// For a JPEG. What fills a whole screen shows less of its faults.
    static int QualityOf(const orrery::Picture& picture);

    /// Without a recipe it is the whole drawing in its own size. Its pictures are files of `art` or below it.
    static orrery::Picture Render(const Path& source, const Line* recipe, const Path& art);
    /// The files that a drawing shows, as it names them.
    static std::vector<std::string> PicturesIn(std::string_view drawing);
    /// Large and opaque: as a JPEG it takes a fraction of the bytes, and of the time to decode.
    static bool IsPhoto(const orrery::Picture& picture);
    /// Gives the pixels between its shapes their full colour.
    static void CloseSeams(orrery::Picture& picture);
};

}
