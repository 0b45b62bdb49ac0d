#pragma once

#include "app/view/overlays/Overlay.h"

namespace kestrava {

/// Delays that call back, and may hold the player's touches back meanwhile. The back key rests while one is pending.
class Wait : public Overlay {
public:
    static constexpr int SCREEN_LOCK = 7774;

    struct Data;
    using Handle = Ptr<Data>;
    using OnProgressCallback = Delegate<void(const Handle& wait)>;

    struct Data {
        double timeStart = 0;
        float timeLength = 0;
        bool isUsingLock = false;
        bool isUsingProgress = false;
        OnProgressCallback callback;
        float progress = 0;  // from 0 to 1
    };

    /// Calls back once, when the time is over; never before it returns. Absent while there is no overlay.
    static Handle Active(float timeLength, bool isUsingLock, OnProgressCallback callback = {});
    /// The same, and calls back in every frame until then.
    static Handle ActiveWithProgress(float timeLength, bool isUsingLock, OnProgressCallback callback);

    // False when the wait is not pending.
    static bool Stop(const Handle& wait);      // without its callback
    static bool Complete(const Handle& wait);  // with it
    static void StopAll();
    static void CompleteAll();

    static bool IsActive() { return instance_ && !instance_->waitList_.empty(); }
    static void Purge() { instance_ = nullptr; }

    Bound<GameObject> lockObject{this, "lockObject"};

    void OnBuild() override;
    void OnUpdate() override;

private:
    static Handle Begin(Data data);
    void UpdateLock();

    static inline Ref<Wait> instance_;
    std::vector<Handle> waitList_;
    std::vector<Handle> stepped_;
};

}
