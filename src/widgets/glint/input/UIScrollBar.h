#pragma once

#include "widgets/glint/sprites/UISprite.h"

namespace glint {

/// Not used by this game. A thumb on a track, both with their pivot at the track's beginning. Each can be grabbed when
/// it has a collider.
class UIScrollBar : public Component {
public:
    using Needs = Transform;

    Link<UISprite> background{this, "background"};
    Link<UISprite> foreground{this, "foreground"};  // it is moved, never resized
    Field<bool> vertical{this, "vertical"};
    Field<bool> inverted{this, "inverted"};
    Listeners<void(UIScrollBar&)> onChange;
    Listeners<void(UIScrollBar&)> onEnd;  // it has been let go

    float ScrollValue() const { return scroll_; }
    void SetScrollValue(float value) { Set(scroll_, value); }
    float BarSize() const { return size_; }  // the thumb's share of the track
    void SetBarSize(float size) { Set(size_, size); }
    float Alpha() const { return foreground ? foreground->Alpha() : background ? background->Alpha() : 0; }
    void SetAlpha(float alpha);

    void ForceUpdate();  // puts the thumb in its place now
    void CenterOnPos(Vec2 local);
    void Reposition(Vec2 pixel);

    void OnStart() override;
    void OnUpdate() override;

private:
    void Set(Field<float>& field, float value);
    Box BoundsOf(const UISprite& part) const;
    void OnPressBackground(GameObject&, bool pressed);
    void OnDragBackground(GameObject&, Vec2);
    void OnPressForeground(GameObject&, bool pressed);
    void OnDragForeground(GameObject&, Vec2 pixels);

    Field<float> scroll_{this, "scrollValue"};
    Field<float> size_{this, "barSize", 1};
    Vec2 grabbed_;  // the pixel to which the thumb's centre is drawn
    bool dirty_ = true;
};

}
