#include "tools/packer/Drawing.h"

#include "orrery/base/Files.h"
#include "orrery/base/Strings.h"
#include "orrery/draw/Svg.h"

namespace packing {

using namespace orrery;

static std::string Framed(const std::string& attributes, const std::string& inside) {
    return "<svg xmlns='http://www.w3.org/2000/svg' " + attributes + ">" + inside + "</svg>";
}

Picture Drawing::Render(const Path& source, const Line* recipe) {
    std::string svg = Files::ReadText(source);
    if (!recipe) return Svg::Render(svg);

    const Line& line = *recipe;
    svg.erase(0, svg.find("<svg"));                      // a drawing inside another has no XML declaration
    const std::string size = "width='" + line["width"] + "' height='" + line["height"] + "'";
    if (line.Has("crop")) {
        if (Strings::Split(line["crop"], ' ').size() != 4) line.Refuse("crop", "x y width height");
        svg = Framed(size + " viewBox='" + line["crop"] + "' preserveAspectRatio='none'", svg);
    }
    if (line.Has("mask")) {
        if (line["mask"] != "round" || !line.Has("crop")) line.Refuse("mask", "'round', with a crop");
        svg = Framed(size, "<clipPath id='round-mask'><ellipse cx='50%' cy='50%' rx='50%' ry='50%'/></clipPath>"
                           "<g clip-path='url(#round-mask)'>" + svg + "</g>");
    }
    return Svg::Render(svg, int(line.Integer("width")), int(line.Integer("height")));
}

bool Drawing::IsPhoto(const Picture& picture) {
    static constexpr int leastPixels = 200 * 200, opaque = 250;           // seams between shapes lack a little
    const int pixels = picture.Width() * picture.Height();
    const uint8_t* const bytes = picture.Bytes();
    for (int i = 0; i < pixels; ++i)
        if (bytes[4 * i + 3] < opaque) return false;
    return pixels >= leastPixels;
}

}
