#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// A title in one line. When it is too long, two copies of it run through one behind the other.
class FlowTitle : public View {
public:
    Bound<Text> firstText{this, "firstText"};
    Bound<Text> secondText{this, "secondText"};
    Field<float> limitWidth{this, "limitWidth"};                  // 0: its own width
    Field<float> textDistance{this, "textDistance", 48};          // between the copies
    Field<float> textManualDistance{this, "textManualDistance"};  // from start to start, instead of that
    Field<float> waitTime{this, "waitTime", 1.5f};
    Field<float> movespeed{this, "movespeed", 40};
    Field<bool> isCenterText{this, "isCenterText"};  // one that fits
    Field<Vec2> userDirection{this, "userDirection", {-1, 0}};

    void SetText(const std::string& text);
    void SetColor(Color color);
    void SetAlpha(float alpha) { SetColor(firstText->color.value.WithAlpha(alpha)); }
    bool IsFlowing() const { return secStart_ > 0; }
    bool IsResting() const { return time_ < waitTime; }

    void OnUpdate() override;

private:
    void Arrange();
    float Room() const { return limitWidth > 0 ? limitWidth : GetRectTransform().Width(); }

    float room_ = 0;  // that it was arranged for
    float secStart_ = 0;
    float time_ = 0;
};

}
