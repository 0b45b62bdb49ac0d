#pragma once

#include "orrery/draw/Texture.h"

namespace orrery {

struct Edges {
    float left = 0, top = 0, right = 0, bottom = 0;

    bool operator==(const Edges&) const = default;
};

/// A rectangle of a texture. Without a texture it is plain white.
struct Sprite {
    Ptr<Texture> texture;
    Box uv{0, 0, 1, 1};  // shares of the texture, from its top left corner, y down
    Vec2 size;           // in the texture's pixels
    Edges border;        // pixels that keep their size when it is drawn sliced

    static Sprite Of(const Ptr<Texture>& texture) { return {texture, {0, 0, 1, 1}, texture->Size()}; }
    /// `pixels` count from the top left corner of this sprite.
    Sprite Part(const Box& pixels) const {
        const Vec2 pixel{uv.width / size.x, uv.height / size.y};
        return {texture, Box::Between(uv.Min() + pixels.Min() * pixel, uv.Min() + pixels.Max() * pixel), pixels.Size()};
    }

    explicit operator bool() const { return bool(texture); }
    bool operator==(const Sprite&) const = default;
};

}
