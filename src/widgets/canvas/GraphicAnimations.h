#pragma once

#include "orrery/canvas/Animation.h"
#include "orrery/canvas/Events.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/scene/Bound.h"
#include "widgets/canvas/SpritesComponent.h"

namespace Ext {

/// Lets other graphics take the colour of one that a clip moves.
class ColorAnimation : public ManagedComponent {
public:
    Optional<Graphic> graphic{this, "graphic"};
    List<Bound<Graphic>> colorFollowers{this, "colorFollowers"};
    Field<bool> alphaOnly{this, "alphaOnly"};
    Field<bool> isAutoUpdate{this, "isAutoUpdate", true};
    Optional<Animation> dependAnimation{this, "dependAnimation"};  // the frame after its end is left out

    Color GetColor() const { return graphic ? graphic->color.value : Color{0, 0, 0, 1}; }
    void ForceSetColor(Color color);
    void UpdateColor();

    void OnEnable() override { UpdateColor(); }
    void OnLateUpdate() override;

private:
    void SetColor(Graphic& target, Color color) const;

    Color prevColor_;
    bool isDependAnimLastFrame_ = true;
};

/// Shows one picture of a list on some graphics, by a number that a clip can move.
class SpriteAnimation : public ManagedComponent {
public:
    Optional<Graphic> target{this, "target"};
    List<Bound<Graphic>> followers{this, "followers"};
    Optional<SpritesComponent> sprites{this, "sprites"};
    Field<float> currentIndex{this, "currentIndex"};  // its fraction does not count
    Field<bool> isCircular{this, "isCircular"};       // beyond the list it begins again
    Field<bool> isAutoNativeSize{this, "isAutoNativeSize"};

    int CurrentIndex() const { return int(currentIndex); }
    void SetCurrentIndex(int index);  // at once
    int CurrentSpriteIndex() const;   // -1 without a list

    void OnLateUpdate() override;

private:
    int Clamped(int index) const { return std::clamp(index, 0, sprites->SpriteLast()); }
    void SetSprite(Graphic& graphic, const Skin& sprite) const;

    int prevIndex_ = -1;
};

/// Flashes an image when its object is clicked.
class ButtonClickEffect : public ManagedComponent, public PressHandler {
public:
    Bound<Graphic> effectImage{this, "effectImage"};
    Field<float> alphaValue{this, "alphaValue", 1};
    Field<float> fadeInTime{this, "fadeInTime"};
    Field<float> fadeOutTime{this, "fadeOutTime"};  // how long the flash is held

    void OnEnable() override { EndFlash(); }
    void OnUpdate() override;
    void OnPointerClick(const Pointer&) override;

private:
    void EndFlash();

    std::optional<double> endsAt_;
};

/// Only marks an object that a clip scrolls.
class ScrollAnimation : public Component {};

/// A picture that melts into the next as `power` goes from 0 to 1.
class DissolveComponent : public RawImage {
public:
    Field<float> power{this, "power"};

    void SetTextures(Ptr<Texture> previous, Ptr<Texture> next);

    void Draw(Painter& painter) override;

private:
    Ptr<Texture> next_;
};

}
