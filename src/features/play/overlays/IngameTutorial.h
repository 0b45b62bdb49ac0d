#pragma once

#include "app/view/View.h"

namespace kestrava {

/// Short lines that teach tapping, holding and sliding while a first song plays.
class IngameTutorial : public NView {
public:
    enum class STATE {
        Step1_Wait,
        Step2_1_TouchNote,
        Step2_2_TouchNoteEnd,
        Step3_1_TouchLongNote,
        Step3_2_TouchLongNoteEnd,
        Step4_1_TouchLongNote2,
        Step4_2_TouchLongNote2End,
        Step5_1_NicePlay,
        Step5_2_NicePlayEnd,
        Step6_Congratulations
    };

    STATE State() const { return state_; }

    void OnBuild() override { SetState(STATE::Step1_Wait); }
    void OnUpdate() override;
    void OnEnd();

    List<Bound<GameObject>> steps{this, "steps"};                      // one for every second state
    Bound<GameObject> praise{this, "praise"}, advice{this, "advice"};  // after the last note: one of the two

private:
    void SetState(STATE state);

    STATE state_ = STATE::Step1_Wait;
    bool isEnding_ = false;
};

}
