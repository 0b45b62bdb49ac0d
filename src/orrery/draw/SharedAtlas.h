#pragma once

#include "orrery/draw/Atlas.h"

namespace orrery {

/// The one atlas of skins, texts and small pictures, so that a screen of them is drawn in few calls.
class SharedAtlas {
public:
    static Atlas& Get();

    /// That part of a texture, to be drawn at `scale` times its size: from the atlas, unless it is large or changes.
    static Sprite Gather(const Sprite& sprite, float scale);

    /// Changes when the atlas has begun anew: what was in it must be added again.
    static unsigned Edition() { return edition_; }

    /// Before a frame is drawn. It begins anew when the scale is another, or it is full of what nobody shows any more.
    static void Tidy(float scale);

private:
    static inline unsigned edition_ = 1;
};

}
