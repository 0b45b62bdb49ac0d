#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"
#include "widgets/canvas/UICache.h"

namespace kestrava {

/// A tip for the player who waits, replaced every few seconds.
class TipView : public View {
public:
    using OnMessageCallback = Delegate<std::string()>;

    UICache iconBase{this, "iconBase"};
    Optional<Image> icon{this, "icon"};
    UICache messageBase{this, "messageBase"};
    Bound<Text> message{this, "message"};

    /// Appears after `delayTime`. With a `displayTerm` of 0 the first tip stays.
    void Setup(float delayTime, float displayTerm, OnMessageCallback callback);
    void SetText(const std::string& text);  // an empty one changes nothing
    void Stop();

    void OnUpdate() override;

private:
    OnMessageCallback callback_;  // set while tips change
    double nextAt_ = 0;
    float displayTerm_ = 0;
};

}
