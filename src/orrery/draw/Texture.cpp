#include "orrery/draw/Texture.h"

#include "orrery/draw/Device.h"

#include <GLES3/gl3.h>

namespace orrery {

/// On the device, which is quicker than to send it zeros. This may happen in the middle of a draw call's set-up.
static void MakeTransparent(GLuint texture) {
    GLint current = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &current);
    const bool clips = glIsEnabled(GL_SCISSOR_TEST);
    GLuint framebuffer = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glDisable(GL_SCISSOR_TEST);
    constexpr GLfloat nothing[4]{};
    glClearBufferfv(GL_COLOR, 0, nothing);
    if (clips) glEnable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_FRAMEBUFFER, current);
    glDeleteFramebuffers(1, &framebuffer);
}

Texture::Texture(Picture picture, std::string name) : Texture(picture.Width(), picture.Height()) {
    this->name = std::move(name);
    waiting_ = std::move(picture);
}

Texture::Texture(int width, int height) : width_(width), height_(height) {
    if (width < 1 || height < 1 || width > Picture::largestSide || height > Picture::largestSide)
        throw PictureError("there can be no texture of " + std::to_string(width) + " x " + std::to_string(height));
}

Texture::Texture(int width, int height, std::function<Picture()> fetch, std::string name) : Texture(width, height) {
    this->name = std::move(name);
    fetch_ = std::move(fetch);
}

Texture::~Texture() {
    if (id_) glDeleteTextures(1, &id_);
}

const Ptr<Texture>& Texture::White() {
    static const Ptr<Texture> white = New<Texture>(Picture(1, 1, {}), "white");
    return white;
}

const Picture& Texture::Waiting() const {
    if (const auto fetch = std::exchange(fetch_, nullptr)) {
        Picture fetched = fetch();
        if (!fetched.IsEmpty() && fetched.Size() != Size())
            throw PictureError("the pixels of '" + name + "' have another size than they should");
        waiting_ = std::move(fetched);
    }
    return waiting_;
}

void Texture::Write(const Picture& picture, int x, int y) {
    if (x < 0 || y < 0 || x + picture.Width() > width_ || y + picture.Height() > height_)
        throw std::out_of_range("a picture sticks out of the texture '" + name + "'");
    written_ = true;
    if (!id_) {
        if (Waiting().IsEmpty()) waiting_ = Picture(width_, height_);
        return waiting_.Copy(picture, x, y);
    }
    glBindTexture(GL_TEXTURE_2D, id_);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, picture.Width(), picture.Height(), GL_RGBA, GL_UNSIGNED_BYTE,
                    picture.Bytes());
    samplingStale_ |= mipmapped_;
}

Picture Texture::Read() const {
    if (!Waiting().IsEmpty()) return waiting_;
    Picture picture(width_, height_);
    if (!id_) return picture;
    const unsigned framebuffer = Device::NewFramebuffer(*this);
    glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, picture.Bytes());
    glDeleteFramebuffers(1, &framebuffer);
    return picture;
}

void Texture::Discard() {
    if (id_) glDeleteTextures(1, &id_);
    id_ = 0;
    waiting_ = {};
    fetch_ = nullptr;
    width_ = height_ = 1;
    samplingStale_ = true;
}

void Texture::SetMipmapped(bool mipmapped) {
    if (std::exchange(mipmapped_, mipmapped) != mipmapped) samplingStale_ = true;
}

unsigned Texture::Bind() const {
    if (id_) {
        glBindTexture(GL_TEXTURE_2D, id_);
    } else {
        Device::Start();
        glGenTextures(1, &id_);
        glBindTexture(GL_TEXTURE_2D, id_);
        const uint8_t* const pixels = Waiting().IsEmpty() ? nullptr : waiting_.Bytes();
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width_, height_, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
        if (!pixels) MakeTransparent(id_);
        waiting_ = {};
    }
    if (std::exchange(samplingStale_, false)) {
        if (mipmapped_) glGenerateMipmap(GL_TEXTURE_2D);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mipmapped_ ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
    return id_;
}

}
