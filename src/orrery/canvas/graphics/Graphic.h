#pragma once

#include "orrery/canvas/Element.h"

namespace orrery {

/// How a graphic meets what lies behind it.
enum class Blend { Normal, Add, Grey };
void FromText(std::string_view text, Blend& blend);

/// Something of a colour that is drawn in its rectangle: an image, a picture, a text. A disabled one is not drawn.
class Graphic : public Element {
public:
    Field<Color> color{this, "color"};
    Field<Blend> blend{this, "blend"};

    float Alpha() const { return color.value.a; }
    void SetAlpha(float alpha) { color.value.a = alpha; }

    /// A tint on top of `color`, which it leaves alone. It glides there in real time.
    void CrossFadeColor(Color tint, float seconds);
    void CrossFadeAlpha(float alpha, float seconds) { CrossFadeColor(tintTo_.WithAlpha(alpha), seconds); }
    Color Tint() const;

    /// Then nothing behind it need be drawn.
    virtual bool HidesScreen() const { return false; }

    /// Gives the rectangle the size of what is shown.
    void SetNativeSize();

    void SetColorWhen(const std::string& colors);  // "on:plum disabled:faint", by the control above

protected:
    Color ColorIn(const Mood& mood) const;
    bool FillsScreen() const;  // and nothing above fades it

private:
    Kept<std::vector<std::pair<State, Color>>> colorsWhen_{this};
    Property<&Graphic::SetColorWhen> colorWhen_{this, "colorWhen"};
    Color tintFrom_, tintTo_;
    double tintStart_ = 0;
    float tintSeconds_ = 0;
};

}
