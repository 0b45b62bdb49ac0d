#pragma once

#include "orrery/draw/RenderTarget.h"

#include <array>

namespace orrery {

/// A picture as films store it: its brightness, and at half the size how blue and how red it is. That is less than half
/// of the bytes that a Picture takes.
class FilmPicture {
public:
    static constexpr int planes = 3;

    FilmPicture() = default;
    FilmPicture(int width, int height);

    int Width() const { return width_; }
    int Height() const { return height_; }
    int PlaneWidth(int plane) const { return plane ? (width_ + 1) / 2 : width_; }
    int PlaneHeight(int plane) const { return plane ? (height_ + 1) / 2 : height_; }
    uint8_t* Plane(int plane) { return bytes_.at(size_t(plane)).data(); }  // rows without gaps
    const uint8_t* Plane(int plane) const { return bytes_.at(size_t(plane)).data(); }

private:
    int width_ = 0;
    int height_ = 0;
    std::array<std::vector<uint8_t>, planes> bytes_;
};

/// Shows one after the other. The graphics device gives them their colours.
class FilmScreen {
public:
    FilmScreen() = default;
    ~FilmScreen();
    FilmScreen(const FilmScreen&) = delete;

    void Show(const FilmPicture& picture);
    const Ptr<Texture>& GetTexture() const;  // absent before the first one

private:
    void MakePlanes(const FilmPicture& picture);

    std::unique_ptr<RenderTarget> target_;
    std::array<unsigned, FilmPicture::planes> names_{};  // of the planes, on the device
};

}
