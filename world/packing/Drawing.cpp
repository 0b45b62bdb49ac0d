/*
 * Renders an SVG by a recipe's size, crop and mask, and helps to decide how the picture is stored.
 * The pixel work assumes four bytes a pixel with the colours already multiplied by the cover in
 * the fourth. CutRound therefore scales all four bytes alike, and CloseSeams divides by the cover
 * to get the full colour back.
 */
#include "world/packing/Drawing.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/draw/Svg.h"

namespace packing {

using namespace orrery;

static Box CropOf(const Line& recipe) {
    // An empty box stands for no crop.
    if (!recipe.Has("crop")) return {};
    std::vector<float> numbers;
    for (const std::string& word : Strings::Split(recipe["crop"], ' '))
        numbers.push_back(TryParseNumber<float>(word).value_or(-1));
    if (numbers.size() != 4 || std::ranges::min(numbers) < 0) recipe.Refuse("crop", "x y width height");
    return {numbers[0], numbers[1], numbers[2], numbers[3]};
}

static void CutRound(Picture& picture) {
    const Vec2 middle = picture.Size() * 0.5f;
    const float radius = std::min(middle.x, middle.y);
    uint8_t* byte = picture.Bytes();
    for (int y = 0; y < picture.Height(); ++y) {
        for (int x = 0; x < picture.Width(); ++x) {
            // Distance from the pixel's centre to the circle's edge, positive inside. Half a pixel
            // inside gives full cover, on the edge half, and half a pixel outside none, which
            // makes a soft rim one pixel wide.
            const float inside = radius - std::hypot(x + 0.5f - middle.x, y + 0.5f - middle.y);
            const float cover = std::clamp(inside + 0.5f, 0.f, 1.f);
            for (int channel = 0; channel < 4; ++channel, ++byte) *byte = uint8_t(*byte * cover + 0.5f);
        }
    }
}

Picture Drawing::Render(const Path& source, const Line* recipe, const Path& art) {
    if (!recipe) return Svg::RenderFile(source, 0, 0, {}, art);
    const Line& line = *recipe;
    // Refused before the rendering, so that a wrong recipe costs no work.
    if (line.Has("mask") && line["mask"] != "round") line.Refuse("mask", "'round' or nothing");
    Picture picture =
        Svg::RenderFile(source, int(line.Integer("width")), int(line.Integer("height")), CropOf(line), art);
    if (line.Has("mask")) CutRound(picture);
    return picture;
}

std::vector<std::string> Drawing::PicturesIn(std::string_view drawing) {
    static constexpr std::string_view mark = "href=\"";
    std::vector<std::string> names;
    for (size_t at; (at = drawing.find(mark)) != drawing.npos;) {
        // Cutting off what was searched moves the loop on, also past the skipped ones: '#' points
        // into the drawing itself, and "data:" holds its picture inline. A file shown twice is
        // listed twice.
        drawing.remove_prefix(at + mark.size());
        if (drawing.starts_with('#') || drawing.starts_with("data:")) continue;
        names.emplace_back(drawing.substr(0, drawing.find('"')));
    }
    return names;
}

void Drawing::CloseSeams(Picture& picture) {
    uint8_t* byte = picture.Bytes();
    for (int i = picture.Width() * picture.Height(); i > 0; --i, byte += 4) {
        const int cover = byte[3];
        // A cover of 0 has no colour to restore and would divide by zero.
        if (cover == 0 || cover == 255) continue;
        // The fourth byte is included and becomes 255, so the pixel ends up opaque. With a cover
        // of 200, a colour of 100 becomes 127.
        for (int channel = 0; channel < 4; ++channel)
            byte[channel] = uint8_t(std::min(255, byte[channel] * 255 / cover));
    }
}

int Drawing::QualityOf(const Picture& picture) { return picture.Width() * picture.Height() > 1'000'000 ? 86 : 92; }

// Where its shapes meet, a picture lacks a little. What is cut out has clear corners.
bool Drawing::IsPhoto(const Picture& picture) {
    static constexpr int leastPixels = 200 * 200, opaque = 250, clear = 16, manyForOneSeam = 20;
    const int pixels = picture.Width() * picture.Height();
    const uint8_t* const bytes = picture.Bytes();
    int seams = 0;
    for (int i = 0; i < pixels; ++i) {
        const uint8_t cover = bytes[4 * i + 3];
        // A single nearly clear pixel rules out a JPEG, which has no transparency.
        if (cover < clear) return false;
        seams += cover < opaque;
    }
    // A picture of 200 by 200 is just large enough, and may have up to 2000 pixels with a cover
    // from 16 to 249.
    return pixels >= leastPixels && seams <= pixels / manyForOneSeam;
}

}
