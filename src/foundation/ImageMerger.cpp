#include "foundation/ImageMerger.h"

namespace Ext {

namespace {

template <class Pixel>
Pixel& At(const ImageMerger::Place<Pixel>& place, int column, int row) {
    const int64_t index = int64_t(place.y + row) * place.width + place.x + column;
    if (index < 0 || index >= std::ssize(place.pixels)) throw std::out_of_range("the block leaves its picture");
    return place.pixels[size_t(index)];
}

void Merge(ImageMerger::Place<Color32> target, ImageMerger::Place<const Color32> source, int width, int height,
           Color32 (*merge)(Color32 below, Color32 above)) {
    for (int row = 0; row < height; ++row)
        for (int column = 0; column < width; ++column)
            At(target, column, row) = merge(At(target, column, row), At(source, column, row));
}

}

void ImageMerger::SetPixels32_src32(Place<Color32> target, Place<const Color32> source, int width, int height) {
    Merge(target, source, width, height, [](Color32, Color32 above) { return above; });
}

void ImageMerger::SetPixels32_AlphaBlending_src32_NoDestAlpha(Place<Color32> target, Place<const Color32> source,
                                                              int width, int height) {
    Merge(target, source, width, height, [](Color32 below, Color32 above) {
        const float share = above.a * 0.003921569f;
        const auto mix = [share](uint8_t from, uint8_t to) { return uint8_t(share * to + (1 - share) * from); };
        return Color32{mix(below.r, above.r), mix(below.g, above.g), mix(below.b, above.b), 255};
    });
}

}
