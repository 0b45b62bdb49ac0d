#include "orrery/draw/FilmPicture.h"

#include "orrery/draw/Device.h"

#include <GLES3/gl3.h>

namespace orrery {

FilmPicture::FilmPicture(int width, int height) : width_(width), height_(height) {
    for (int plane = 0; plane < planes; ++plane)
        bytes_[size_t(plane)].resize(size_t(PlaneWidth(plane)) * PlaneHeight(plane));
}

// The same as on the device: see Device::Colour.
Picture FilmPicture::ToPicture() const {
    Picture picture(width_, height_);
    uint8_t* pixel = picture.Bytes();
    for (int y = 0; y < height_; ++y)
        for (int x = 0; x < width_; ++x, pixel += 4) {
            const size_t half = size_t(y / 2) * PlaneWidth(1) + x / 2;
            const float bright = 1.164f * float(bytes_[0][size_t(y) * width_ + x] - 16);
            const float blue = float(bytes_[1][half] - 128), red = float(bytes_[2][half] - 128);
            const float colours[] = {bright + 1.596f * red, bright - 0.392f * blue - 0.813f * red,
                                     bright + 2.017f * blue};
            for (int part = 0; part < 3; ++part)
                pixel[part] = uint8_t(std::lround(std::clamp(colours[part], 0.f, 255.f)));
            pixel[3] = 255;
        }
    return picture;
}

FilmScreen::~FilmScreen() {
    if (names_[0]) glDeleteTextures(FilmPicture::planes, names_.data());
}

void FilmScreen::Show(const FilmPicture& picture) {
    const bool fits = texture_ && texture_->Width() == picture.Width() && texture_->Height() == picture.Height();
    if (!Device::IsStarted()) {
        if (fits) texture_->Write(picture.ToPicture());
        else texture_ = New<Texture>(picture.ToPicture(), "film");
        return;
    }
    if (!target_ || !fits) {
        target_ = std::make_unique<RenderTarget>(picture.Width(), picture.Height());
        texture_ = target_->GetTexture();
        texture_->name = "film";
        MakePlanes(picture);
    }
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    for (int plane = 0; plane < FilmPicture::planes; ++plane) {
        glBindTexture(GL_TEXTURE_2D, names_[size_t(plane)]);
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, picture.PlaneWidth(plane), picture.PlaneHeight(plane), GL_RED,
                        GL_UNSIGNED_BYTE, picture.Plane(plane));
    }
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    Device::Colour(names_, target_->GetSurface());
    texture_->SetMipmapped(false);  // those of the last picture; whoever draws it small asks for new ones
}

void FilmScreen::MakePlanes(const FilmPicture& picture) {
    if (!names_[0]) glGenTextures(FilmPicture::planes, names_.data());
    for (int plane = 0; plane < FilmPicture::planes; ++plane) {
        glBindTexture(GL_TEXTURE_2D, names_[size_t(plane)]);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, picture.PlaneWidth(plane), picture.PlaneHeight(plane), 0, GL_RED,
                     GL_UNSIGNED_BYTE, nullptr);
        for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
            glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
        for (const GLenum edge : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
            glTexParameteri(GL_TEXTURE_2D, edge, GL_CLAMP_TO_EDGE);
    }
}

}
