#pragma once

#include "widgets/glint/IgnoreTimeScale.h"
#include "widgets/glint/Link.h"

namespace glint {

/// Not used by this game. Runs a factor from 0 to 1 while it is enabled; a derived class makes something of it.
class UITweener : public IgnoreTimeScale {
public:
    enum class Method { Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut };
    enum class Style { Once, Loop, PingPong };

    Field<Method> method{this, "method"};
    Field<Style> style{this, "style"};
    Field<bool> ignoreTimeScale{this, "ignoreTimeScale", true};
    Field<float> delay{this, "delay"};
    Field<float> duration{this, "duration", 1};  // a new one also turns it forward
    Field<bool> steeperCurves{this, "steeperCurves"};
    Link<GameObject> eventReceiver{this, "eventReceiver"};
    Field<std::string> callWhenFinished{this, "callWhenFinished"};  // its method, which takes the tween
    Delegate<void(UITweener&)> onFinished;

    float TweenFactor() const { return factor_; }
    bool IsForward() const { return amountPerDelta_ >= 0; }

    void Play(bool forward);  // from where it is
    void Toggle() { Play(factor_ <= 0); }
    void Reset();  // to the beginning of its direction
    void Sample(float factor, bool isFinished);

    void OnEnable() override;
    void OnStart() override;
    void OnUpdate() override;

protected:
    /// Once from 0 to 1, with nobody listening. Without a duration it ends at once.
    void Restart(float seconds);
    virtual void OnSample(float factor, bool isFinished) = 0;

private:
    float AmountPerDelta();
    void Finish();

    double startTime_ = 0;
    float lastDuration_ = 0;
    float amountPerDelta_ = 1;
    float factor_ = 0;
};

void FromText(std::string_view text, UITweener::Method& value);  // linear, in, out, "in out", "bounce in" …
void FromText(std::string_view text, UITweener::Style& value);   // once, loop, "ping pong"

}
