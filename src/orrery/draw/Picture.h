#pragma once

#include "orrery/base/Color.h"

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace orrery {

/// "jacket.png: wanted a PNG or JPEG picture, found 12 bytes of something else"
struct PictureError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// Pixels in memory, for any thread: red, green, blue and alpha, multiplied by alpha, the top row first.
class Picture {
public:
    static constexpr int largestSide = 8192;

    Picture() = default;
    Picture(int width, int height);  // transparent
    Picture(int width, int height, Color32 fill);

    // PNG or JPEG, told apart by content. What is broken, cut off or too large throws a PictureError.
    static Picture Decode(std::string_view bytes, int64_t mostPixels = int64_t(largestSide) * largestSide);
    static Picture Load(const std::filesystem::path& file);
    std::string EncodePng() const;
    std::string EncodeJpeg(int quality = 90) const;      // as if it lay on black
    void Save(const std::filesystem::path& file) const;  // JPEG for ".jpg" and ".jpeg", else PNG

    int Width() const { return width_; }
    int Height() const { return height_; }
    Vec2 Size() const { return {float(width_), float(height_)}; }
    bool IsEmpty() const { return bytes_.empty(); }

    Color32 At(int x, int y) const;  // outside, both throw
    void Set(int x, int y, Color32 color);
    uint8_t* Bytes() { return bytes_.data(); }  // rows without gaps
    const uint8_t* Bytes() const { return bytes_.data(); }

    // `source` goes to where its top left corner is at x, y; what sticks out is left out.
    void Copy(const Picture& source, int x, int y);   // replaces
    void Blend(const Picture& source, int x, int y);  // lies over

    Picture Part(int x, int y, int width, int height) const;  // transparent where it sticks out
    Picture Resized(int width, int height) const;             // smoothly, also to a small fraction
    Picture Halved() const;                                   // as a mipmap is; an odd side is rounded up
    void SwapRedAndBlue();                                    // after Cairo has drawn into Bytes()

    bool operator==(const Picture&) const = default;

private:
    size_t Offset(int x, int y) const;

    int width_ = 0;
    int height_ = 0;
    std::vector<uint8_t> bytes_;
};

}
