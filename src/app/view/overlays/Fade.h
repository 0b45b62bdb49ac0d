#pragma once

#include "app/view/overlays/Overlay.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/graphics/Graphic.h"

namespace kestrava {

/// The colour through which one screen becomes the next. Nothing can be touched while it is there.
class Fade : public Overlay {
public:
    static constexpr int SCREEN_LOCK = 7772;
    static constexpr Color black{0, 0, 0, 1}, white{1, 1, 1, 1};

    enum class STATE { None, FadeIn, FadeOut };
    using OnDoneCallback = Delegate<void()>;

    // A `depth` of 0 covers the scene and the top bar, one below 0 also popups and the loading indicator.
    /// From the colour to the screen; then it calls back and closes.
    static void In(Color color, float timeLength, OnDoneCallback callback = {}, float depth = 0);
    /// From the screen to the colour; then it calls back, and stays until Close.
    static void Out(Color color, float timeLength, OnDoneCallback callback = {}, float depth = 0);
    static void Close();  // at once, without calling back

    static bool IsActive() { return instance_ && instance_->isActive_; }
    static STATE State() { return instance_ ? instance_->state_ : STATE::None; }
    static bool IsRunning() { return State() != STATE::None; }
    static void Purge() { instance_ = nullptr; }

    Bound<Canvas> canvas{this, "canvas"};
    Bound<Graphic> fill{this, "fill"};
    Field<float> sceneDepth{this, "sceneDepth"};
    Field<float> frontDepth{this, "frontDepth"};

    void OnBuild() override;
    void OnUpdate() override;

private:
    void Begin(STATE state, Color color, float timeLength, OnDoneCallback callback, float depth);

    static inline Ref<Fade> instance_;
    STATE state_ = STATE::None;
    bool isActive_ = false;
    double timeStart_ = 0;
    float timeLength_ = 0;
    unsigned round_ = 0;  // counts the fades
    OnDoneCallback callback_;
};

}
