#pragma once

#include "app/view/overlays/Overlay.h"
#include "orrery/base/Ptr.h"
#include "orrery/canvas/Rect.h"
#include "orrery/scene/Task.h"
#include "widgets/canvas/UICache.h"

namespace kestrava {

class EmblemInfo;

/// Tells the player that the game is busy, and holds touches back. Two requesters can ask for it, each by a flag:
/// one Complete ends any number of Active.
class LoadingIndicator : public Overlay {
public:
    static constexpr int SCREEN_LOCK = 7773;

    static void Active() { Request(isOne_, false); }
    /// It locks at once, but appears only when the wait is getting long.
    static void ActiveWithSmooth() { Request(isOne_, true); }
    static void Complete() { Release(isOne_); }
    static void ActiveTwo() { Request(isTwo_, true); }
    static void CompleteTwo() { Release(isTwo_); }

    /// Holds touches back until that clip has ended.
    static void LockWhilePlaying(const Ref<Animation>& animation);

    static bool IsActive() { return instance_ && instance_->Object().IsActive(); }
    static bool IsOne() { return isOne_; }
    static bool IsTwo() { return isTwo_; }
    static void Purge() { instance_ = nullptr; }

    /// Fetches the pictures of the emblems that it shows in turn.
    static Task OnLoadEmblems(std::vector<Ptr<EmblemInfo>> orderList);

    Bound<Rect> loading{this, "loading"};  // it turns
    Bound<Rect> circleCanvasGroup{this, "circleCanvasGroup"};
    Bound<Rect> shadowCanvasGroup{this, "shadowCanvasGroup"};
    Bound<GameObject> cacheBase{this, "cacheBase"};     // the template of an emblem
    Field<float> rotateSpeed{this, "rotateSpeed", 10};  // degrees a frame
    Field<float> waitTime{this, "waitTime", 0.5f};
    Field<float> fadeInTime{this, "fadeInTime", 0.5f};
    Field<float> fadeStartAplha{this, "fadeStartAplha"};

    void OnBuild() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    static void Request(bool& flag, bool isSmooth);
    static void Release(bool& flag);
    void FireShowIndicator(bool isSmooth);
    void Sleep() override;
    void UpdateAlpha();
    GameObject& OpenEmblem(size_t index);
    void SetupEmblems();
    void PlayEmblem();
    void StopEmblem();

    static inline Ref<LoadingIndicator> instance_;
    static inline PerRun<bool> isOne_;
    static inline PerRun<bool> isTwo_;
    std::deque<UICache> emblems_;
    size_t emblemIndex_ = 0;
    float rotate_ = 0;
    double startTime_ = 0;
    bool isSmooth_ = false;
};

}
