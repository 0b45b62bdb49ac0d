#pragma once

#include "app/view/popups/PopupAssist.h"

namespace kestrava {

/// Keeps the player company while the server has no room: with a countdown, unless the wait is too short to notice.
class SequentialLoginAssist : public PopupAssist<SequentialLoginAssist, bool> {
public:
    static void Open(Callback callback) { Start(std::move(callback), &SequentialLoginAssist::Begin); }
    static void Close();

private:
    void Begin();
    void OpenCountdown(double milliseconds);
    void Admit() { Complete(true); }
};

/// The time until it is the player's turn. It closes by itself.
class SequentialLoginPopup : public Popup {
public:
    struct Params : Popup::Params {
        DateTime endTime;
        Delegate<void()> onWaitEndEventListener;
    };

    Bound<Text> remainingTime{this, "remainingTime"};
    Bound<Image> gauge{this, "gauge"};

    void OnUpdate() override;

protected:
    void OnBuildContents() override;

private:
    double totalSeconds_ = 0;
};

}
