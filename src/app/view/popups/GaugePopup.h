#pragma once

#include "app/view/parts/TipView.h"
#include "app/view/popups/Popup.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

/// A long task with its gauge and changing tips. It can be cancelled until the gauge is full; then OK goes on.
class GaugePopup : public Popup {
public:
    /// Asked in every frame for the progress, from 0 to 1. It may rewrite the message.
    using ProgressCallback = Delegate<float(GaugePopup& popup)>;

    /// When the gauge is full, title and message are read once more: keep the record to change them by then.
    struct Params : Popup::Params {
        ProgressCallback progressCallback;
        float delayTime = 0;    // until the first tip
        float displayTerm = 0;  // of each tip
        float goOnDelay = 0;    // a full gauge says OK by itself after so long; 0: never
        TipView::OnMessageCallback delegateTipMessage;
    };

    UICache gaugeBase{this, "gaugeBase"};
    Bound<Image> gauge{this, "gauge"};
    Optional<TipView> tip{this, "tip"};

    void Complete();

protected:
    void OnBuildContents() override;
    void OnClose() override;

private:
    Task OnProgress(ProgressCallback callback);

    Ref<RunningTask> progress_;
    Timer goOn_;
};

}
