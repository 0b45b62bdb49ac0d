#include "orrery/draw/Picture.h"

#include <cairo.h>
#include <cstring>

namespace orrery {

namespace {

using CairoSurface = std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)>;
using CairoContext = std::unique_ptr<cairo_t, decltype(&cairo_destroy)>;

// Cairo takes red for blue, which neither blending nor scaling notices. It writes only to what it is told to draw on.
CairoSurface Lend(const Picture& picture) {
    return {cairo_image_surface_create_for_data(const_cast<uint8_t*>(picture.Bytes()), CAIRO_FORMAT_ARGB32,
                                                picture.Width(), picture.Height(), picture.Width() * 4),
            cairo_surface_destroy};
}

std::string Describe(int width, int height) { return std::to_string(width) + " x " + std::to_string(height); }

}

Picture::Picture(int width, int height) : width_(width), height_(height) {
    if (width < 0 || height < 0 || width > largestSide || height > largestSide)
        throw PictureError("wanted a picture of at most " + Describe(largestSide, largestSide) + " pixels, found " +
                           Describe(width, height));
    bytes_.resize(size_t(width) * height * 4);
}

Picture::Picture(int width, int height, Color32 fill) : Picture(width, height) {
    for (uint8_t *pixel = Bytes(), *end = pixel + bytes_.size(); pixel != end; pixel += 4) std::memcpy(pixel, &fill, 4);
}

size_t Picture::Offset(int x, int y) const {
    if (x < 0 || y < 0 || x >= width_ || y >= height_)
        throw std::out_of_range("there is no pixel " + std::to_string(x) + ", " + std::to_string(y) +
                                " in a picture of " + Describe(width_, height_));
    return (size_t(y) * width_ + x) * 4;
}

Color32 Picture::At(int x, int y) const {
    const uint8_t* pixel = Bytes() + Offset(x, y);
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

void Picture::Set(int x, int y, Color32 color) { std::memcpy(Bytes() + Offset(x, y), &color, 4); }

void Picture::Copy(const Picture& source, int x, int y) {
    const int left = std::max(x, 0), right = std::min(x + source.width_, width_);
    if (left >= right) return;
    for (int row = std::max(y, 0); row < std::min(y + source.height_, height_); ++row)
        std::memmove(Bytes() + Offset(left, row), source.Bytes() + source.Offset(left - x, row - y),
                     (right - left) * 4);
}

void Picture::Blend(const Picture& source, int x, int y) {
    const CairoSurface from = Lend(source), to = Lend(*this);
    const CairoContext cairo(cairo_create(to.get()), cairo_destroy);
    cairo_set_source_surface(cairo.get(), from.get(), x, y);
    cairo_paint(cairo.get());
}

Picture Picture::Part(int x, int y, int width, int height) const {
    Picture part(width, height);
    part.Copy(*this, -x, -y);
    return part;
}

Picture Picture::Resized(int width, int height) const {
    Picture resized(width, height);
    if (IsEmpty() || resized.IsEmpty()) return resized;
    const CairoSurface from = Lend(*this), to = Lend(resized);
    const CairoContext cairo(cairo_create(to.get()), cairo_destroy);
    cairo_scale(cairo.get(), double(width) / width_, double(height) / height_);
    cairo_set_source_surface(cairo.get(), from.get(), 0, 0);
    cairo_pattern_set_extend(cairo_get_source(cairo.get()), CAIRO_EXTEND_PAD);  // no transparent rim
    cairo_paint(cairo.get());
    return resized;
}

Picture Picture::Halved() const {
    Picture halved((width_ + 1) / 2, (height_ + 1) / 2);
    uint8_t* to = halved.Bytes();
    for (int y = 0; y < height_; y += 2)
        for (int x = 0; x < width_; x += 2, to += 4) {
            const size_t right = x + 1 < width_ ? 4 : 0, below = y + 1 < height_ ? size_t(width_) * 4 : 0;
            const uint8_t* const from = Bytes() + (size_t(y) * width_ + x) * 4;
            for (int part = 0; part < 4; ++part)
                to[part] = (from[part] + from[part + right] + from[part + below] + from[part + right + below] + 2) / 4;
        }
    return halved;
}

void Picture::SwapRedAndBlue() {
    for (uint8_t *pixel = Bytes(), *end = pixel + bytes_.size(); pixel != end; pixel += 4) {
        const uint8_t red = pixel[2];
        pixel[2] = pixel[0];
        pixel[0] = red;
    }
}

}
