#pragma once

#include "orrery/draw/Texture.h"

namespace orrery {

enum class Shader {
    Normal,
    Additive,  // adds light; shares a call with Normal
    Grey,
    Opaque,    // replaces what is behind it: the cheapest for a whole ground
    Dissolve,  // from the texture to a second one
};

/// How a texture is put on the screen. A plain value: `batch.SetMaterial({Shader::Grey})`.
struct Material {
    Shader shader = Shader::Normal;
    Ptr<Texture> second;  // for Dissolve,
    float blend = 0;      // and how much of it shows, 0 to 1

    bool operator==(const Material&) const = default;
};

void FromText(std::string_view text, Shader& value);    // normal, additive, grey, opaque, dissolve
void FromText(std::string_view text, Material& value);  // the same words

/// Where drawing is allowed, in pixels.
struct Clipping {
    Box box;
    Vec2 softness;      // it fades out over this distance inside the edges
    float radius = 0;   // of the corners
    Box fading = box;   // whose edges those are: a side that lies further out stays whole
    Box rounded = box;  // whose corners: it may have been cut since

    bool operator==(const Clipping&) const = default;
};

}
