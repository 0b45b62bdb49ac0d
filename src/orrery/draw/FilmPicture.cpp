#include "orrery/draw/FilmPicture.h"

#include "orrery/draw/Device.h"

#include <GLES3/gl3.h>

namespace orrery {

FilmPicture::FilmPicture(int width, int height) : width_(width), height_(height) {
    for (int plane = 0; plane < planes; ++plane)
        bytes_[size_t(plane)].resize(size_t(PlaneWidth(plane)) * PlaneHeight(plane));
}

FilmScreen::~FilmScreen() {
    if (names_[0]) glDeleteTextures(FilmPicture::planes, names_.data());
}

const Ptr<Texture>& FilmScreen::GetTexture() const {
    static const Ptr<Texture> none;
    return target_ ? target_->GetTexture() : none;
}

void FilmScreen::Show(const FilmPicture& picture) {
    const Vec2 size{float(picture.Width()), float(picture.Height())};
    if (!target_ || GetTexture()->Size() != size) {
        target_ = std::make_unique<RenderTarget>(picture.Width(), picture.Height());
        GetTexture()->name = "film";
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
    GetTexture()->SetMipmapped(false);  // those of the last picture; whoever draws it small asks for new ones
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
