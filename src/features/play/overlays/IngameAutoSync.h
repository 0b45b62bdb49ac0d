#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Text.h"

#include <optional>

namespace kestrava {

class IngameView;
struct Note;

/// One tap of the calibration: its marker comes down with the note, and stays where the tap met it.
class SyncNote : public Component {
public:
    enum class Look { Note, Stop, Check, Missed, None };

    void Clear(float y);
    void Show(Look look, float y);
    void ShowTiming(float seconds);
    void HideTiming();

    Look CurrentLook() const { return look_; }
    float Y() const { return y_; }

    std::optional<float> DeltaSec;  // positive: late. None: missed, or too far off

    Bound<Rect> Base{this, "Base"};
    List<Bound<GameObject>> looks{this, "looks"};
    Bound<Text> timing{this, "timing"};
    Bound<Animation> timingAnimation{this, "timingAnimation"};

private:
    Look look_ = Look::None;
    float y_ = 0;
    bool isTimingAppear_ = false;
};

/// The player taps eight notes by ear, sees how early or late each was, and keeps the offset that follows. Whoever
/// leaves before that keeps the old one.
class IngameAutoSync : public NView {
public:
    enum class STATE {
        Step0_Initial,
        Step1_CheckYourRhythm,
        Step1_CheckYourRhythmReady,
        Step2_DefaultPlay,
        Step3_Wait,
        Step3_WaitFinally,
        Step4_1_Nice,
        Step4_2_Bad,
        Step6_SyncPlay,
        Step7_SyncWait,
        Step8_Great
    };

    static constexpr size_t noteCount = 8;

    /// The middle of the offsets, without their outliers. None when they are too few or too far apart.
    static std::optional<float> CalculateTotalSyncSec(std::vector<float> offsets);

    STATE State() const { return state_; }

    void OnBuild() override;
    void OnUpdate() override;
    void OnTouchToStart();
    void OnReplayAndSyncApply();
    void OnReset();
    void OnNext();

    Field<float> SyncStart{this, "SyncStart"}, SyncCenter{this, "SyncCenter"};  // heights of a marker
    Bound<SyncNote> marker{this, "marker"};
    Bound<GameObject> Step1{this, "Step1"}, Step1Touch{this, "Step1Touch"}, Step3{this, "Step3"};
    Bound<GameObject> Step4_1{this, "Step4_1"}, Step4_2{this, "Step4_2"}, Step8{this, "Step8"};
    Bound<Text> TotalSync{this, "TotalSync"}, verdict{this, "verdict"};

private:
    void SetState(STATE state);
    void ShowStep();
    void TryOut(float seconds);
    void OnBack();
    void UpdatePlay(IngameView& view);
    void Follow(SyncNote& syncNote, const Note& note, const IngameView& view);
    bool SettleMarkers();
    std::optional<float> MeasuredOffset() const;
    void ShowResult();
    void ShowVerdict();

    STATE state_ = STATE::Step0_Initial;
    double stateSince_ = 0;
    float calibrationBefore_ = 0;
    std::vector<Ref<SyncNote>> syncNotes_;
    float totalSyncSec_ = 0;
    bool hasToldTutorial_ = false;
    bool isLeaving_ = false;
};

}
