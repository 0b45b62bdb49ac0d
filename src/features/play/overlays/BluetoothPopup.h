#pragma once

#include "app/view/popups/Popup.h"

namespace kestrava {

/// Notes run past a line, and each ticks at a mark. The farther right the mark is, the earlier the tick is sent.
class BluetoothSyncView : public View {
public:
    void Init();
    void SetDelay(float seconds);
    void OnBuild() override;
    void OnUpdate() override;

    bool IsBluetoothSettingSound = false;  // it runs and ticks

    Bound<GameObject> note{this, "note"};
    Bound<Rect> contents{this, "contents"}, mark{this, "mark"};

private:
    int NotesPastMark() const;

    float markOrigin_ = 0;
    float move_ = 0;
};

/// The player sets by ear how late the wireless earphones play.
class BluetoothPopup : public Popup {
public:
    struct Params : Popup::Params {
        float bluetoothTime = 0;
    };

    float BluetoothTime() const { return bluetoothTime_; }
    void OnMinus() { Step(-1); }
    void OnPlus() { Step(1); }

    Bound<Text> timeLabel{this, "timeLabel"};
    Bound<BluetoothSyncView> syncNoteView{this, "syncNoteView"};

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject& clicked) override;

private:
    void Step(int direction);
    void SetTime(float seconds);
    void OnExitAnswered(bool leaves);

    float bluetoothTime_ = 0;
};

}
