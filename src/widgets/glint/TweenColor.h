#pragma once

#include "widgets/glint/UITweener.h"

namespace glint {

class UIWidget;

/// Not used by this game. Fades the first widget on or below its object, and a mesh on it, from one colour to another.
class TweenColor : public UITweener {
public:
    Field<Color> from{this, "from"};
    Field<Color> to{this, "to"};

    /// From the colour that it has now.
    static TweenColor& Begin(GameObject& object, float seconds, Color color);

    Color GetColor();
    void SetColor(Color color);
    void AddWidget(const Ref<UIWidget>& widget);  // one more that follows

protected:
    void OnSample(float factor, bool) override { SetColor(Lerp(from.value, to.value, factor)); }

private:
    const Ref<UIWidget>& Widget();

    Ref<UIWidget> widget_;
    std::vector<Ref<UIWidget>> others_;
};

}
