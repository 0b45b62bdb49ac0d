#pragma once

#include "orrery/base/Ptr.h"
#include "orrery/draw/Picture.h"

#include <functional>

namespace orrery {

/// A picture that can be drawn: `New<Texture>(picture)`. It lives as long as anything shows it.
/// It goes to the graphics device when it is first drawn; until then it belongs to no thread and needs no device.
class Texture {
public:
    explicit Texture(Picture picture, std::string name = "");
    Texture(int width, int height);  // transparent
    /// Its pixels are fetched when somebody needs them: another thread may still be at work on them.
    Texture(int width, int height, std::function<Picture()> fetch, std::string name = "");
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    static const Ptr<Texture>& White();

    int Width() const { return width_; }
    int Height() const { return height_; }
    Vec2 Size() const { return {float(width_), float(height_)}; }

    /// Replaces the pixels from x, y (from the top left) on. The picture must fit.
    void Write(const Picture& picture, int x = 0, int y = 0);
    Picture Read() const;
    /// What it was made of, as long as it is neither on the device nor changed.
    const Picture* Untouched() const { return written_ || Waiting().IsEmpty() ? nullptr : &waiting_; }

    /// Gives its memory back at once: those who still have it show a transparent pixel.
    void Discard();

    /// For a picture that is drawn at less than half its size: it stays smooth, for a third more memory.
    void SetMipmapped(bool mipmapped);

    /// Makes it the device's current texture, and tells its name there.
    unsigned Bind() const;

    std::string name;
    struct Copies;
    std::shared_ptr<Copies> copies;  // in the shared atlas, which keeps them up to date

private:
    const Picture& Waiting() const;

    int width_;
    int height_;
    bool mipmapped_ = false;
    bool written_ = false;
    mutable bool samplingStale_ = true;
    mutable Picture waiting_;  // the pixels, until the device has them
    mutable std::function<Picture()> fetch_;
    mutable unsigned id_ = 0;
};

}
