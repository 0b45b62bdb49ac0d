#pragma once

#include "foundation/ManagedComponent.h"

namespace orrery {
class Camera;
}

namespace Ext {

/// Keeps the camera on its object at the width of the design. Without one of these, the statics do nothing.
class _2DSystem : public ManagedComponent {
public:
    Field<bool> autoResize{this, "autoResize"};
    Field<int> manualWidth{this, "manualWidth", 1136};
    Field<int> manualHeight{this, "manualHeight", 640};

    /// A 0 keeps that side as it is.
    static void Resize(int width, int height) {
        if (instance_) instance_->DoResize(width, height);
    }
    static Ref<orrery::Camera> Camera();
    static int ManialWidth() { return instance_ ? instance_->manualWidth.value : 0; }
    static int ManialHeight() { return instance_ ? instance_->manualHeight.value : 0; }
    static bool AutoResize() { return instance_ && instance_->autoResize; }
    static void SetAutoResize(bool on) {
        if (instance_) instance_->autoResize = on;
    }
    static bool IsActive() { return instance_ && instance_->IsActivate(); }
    static void SetActive(bool active) {
        if (instance_) instance_->Object().SetActive(active);
    }

    void DoResize(int width, int height);

    void OnBuild() override;
    void OnUpdate() override;

private:
    static inline Ref<_2DSystem> instance_;
};

/// How the design fits into the screen as that was at the first `Init`.
class ScreenEx {
public:
    static void Init();
    static Vec2 Real() { return real_; }
    static Vec2 Manual() { return {float(_2DSystem::ManialWidth()), float(_2DSystem::ManialHeight())}; }
    static bool IsAddHorizontal() { return Ratios().x > Ratios().y; }
    static float Ratio() { return std::min(Ratios().x, Ratios().y); }
    static Vec2 Unreal() { return real_ / Ratio(); }  // the screen in design units
    static std::string ToString();

private:
    static Vec2 Ratios() { return {real_.x / Manual().x, real_.y / Manual().y}; }

    static inline PerRun<Vec2> real_;
};

}
