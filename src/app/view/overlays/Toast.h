#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/Events.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Bound.h"

namespace kestrava {

/// One short line that comes and goes.
class Toast : public Component, public PressHandler {
public:
    static inline PerRun<bool> Touchable{true};  // a touch sends it away early
    static inline PerRun<float> ShowTime{3};

    /// Calls back when it has gone. One that is still there is replaced, and never calls back.
    static void Active(const std::string& text, bool isTouchable = Touchable, float timeLength = ShowTime,
                       Delegate<void()> callback = {});
    static bool IsActive() { return instance_ && instance_->Object().IsActive(); }
    static void Fade();
    static void Complete();

    Bound<Rect> background{this, "background"};
    Bound<Text> label{this, "label"};

    void OnBuild() override;
    void OnUpdate() override;
    void OnPointerUp(const Pointer&) override;

private:
    static inline Ref<Toast> instance_;
    bool isFade_ = false;
    bool isTouchable_ = false;
    double timeStart_ = 0;
    float timeLength_ = 0;
    Delegate<void()> completeCallback_;
};

}
