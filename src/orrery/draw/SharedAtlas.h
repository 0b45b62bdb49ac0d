#pragma once

#include "orrery/draw/Atlas.h"

#include <functional>

namespace orrery {

class Batch;

/// The one atlas of skins, texts and small pictures, so that a screen of them is drawn in few calls.
class SharedAtlas {
public:
    static Atlas& Get();

    /// That part of a texture, to be drawn at `scale` times its size: from the atlas, unless it is large or changes.
    static Sprite Gather(const Sprite& sprite, float scale);

    /// For a picture that takes long to make: it has its place now, and is there before the place is drawn. An empty
    /// one leaves it transparent. Those that a frame needs for the first time are made side by side, on several
    /// threads. `keep` is called later, by yet another one: the frame does not wait for the disk.
    static Sprite Order(int width, int height, std::function<Picture()> make,
                        std::function<void(const Picture&)> keep = {});
    static void Deliver();

    /// Changes when the atlas has begun anew: what was in it must be added again.
    static unsigned Edition() { return edition_; }

    /// Before a canvas is drawn. It begins anew when the scale is another, or it is full of what nobody shows any more;
    /// `batch` has already drawn with it.
    static void Tidy(Batch& batch, float scale);

private:
    static inline unsigned edition_ = 1;
};

}
