#pragma once

#include "orrery/draw/Sprite.h"

namespace orrery {

/// A drawing by name, which is made at the screen's own resolution when it is needed: a skin of assets/skins/*.xml
/// ("button-primary"), an icon of assets/skins/icons.svg ("ic-gift"), or a file of assets/pictures ("title/stage.jpg").
/// Light to copy. The empty one stands for plain colour.
class Skin {
public:
    struct Drawing;

    Skin() = default;
    static Skin Named(std::string_view name);  // or it throws
    static Skin Find(std::string_view name);   // or the empty one
    static std::vector<Skin> All();            // but for the files

    const std::string& Name() const;
    Vec2 Size() const;  // in design pixels; 0 for one that takes any size
    /// "button-primary:pressed" for "pressed"; the empty one when there is none.
    Skin Variant(std::string_view state) const;

    /// All of it, unsliced, `scale` pixels to the design pixel, and `pad` around for shadow and glow. For any thread.
    /// Throws a PictureError when the drawing is broken.
    Picture Render(Vec2 size, float scale, Edges* pad = nullptr) const;

    explicit operator bool() const { return drawing_ != nullptr; }
    bool operator==(const Skin&) const = default;

private:
    friend class SkinPrint;
    explicit Skin(const Drawing* drawing) : drawing_(drawing) {}

    const Drawing* drawing_ = nullptr;
};

void FromText(std::string_view text, Skin& skin);

/// A skin in the atlas, ready for one size. It is drawn at its real height and stretched only across, so that
/// gradients and hairlines are exact and all widths share one strip. What was drawn once is kept on disk.
class SkinPrint {
public:
    /// Costs nothing while nothing changes.
    void Update(Skin skin, Vec2 size, float scale);

    Sprite sprite;    // a border of 0 on both sides: that way it is not sliced
    Edges pad;        // design pixels that it reaches beyond its rectangle
    float texel = 1;  // in design pixels

private:
    Skin skin_;
    Vec2 size_;
    float scale_ = 0;
    unsigned edition_ = 0;
};

}
