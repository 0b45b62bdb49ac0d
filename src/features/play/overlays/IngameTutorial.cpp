#include "features/play/overlays/IngameTutorial.h"

#include "features/play/IngameView.h"
#include "features/services/TutorialControl.h"
#include "native/SeqSequencer.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<IngameTutorial> ingameTutorial{"IngameTutorial", {{"OnEnd", &IngameTutorial::OnEnd}}};

namespace {

// The measure, counted from 1, at which each state ends. They belong to the tutorial's chart.
constexpr std::array endsAt{2.f, 5.f, 10.f, 13.f, 18.f, 21.f, 26.25f, 29.f};

bool HasHitMost(const IngameStage& stage) {
    const auto hits = std::ranges::count_if(stage.Notes(), &Note::IsHit);
    return 2 * hits > std::ranges::count_if(stage.Notes(), &Note::IsJudged);
}

}

void IngameTutorial::OnUpdate() {
    const Ref<IngameView> view = IngameView::Instance();
    if (!view || state_ == STATE::Step6_Congratulations) return;
    if (view->State() == IngameView::STATE::ReadyToStart) view->GameFireRun();

    const SEQ::SeqSequencer& sequencer = view->Stage().Sequencer();
    const auto index = size_t(state_);
    if (sequencer.IsEnd() || (index < endsAt.size() && sequencer.Measure() + 1 >= endsAt[index]))
        SetState(STATE(index + 1));
}

void IngameTutorial::SetState(STATE state) {
    state_ = state;
    for (size_t step = 0; step < steps.size(); ++step) steps.at(step)->SetActive(size_t(state) == 2 * step + 1);
    if (state == STATE::Step5_1_NicePlay) {
        const bool isPraised = HasHitMost(IngameView::Instance()->Stage());
        praise->SetActive(isPraised);
        advice->SetActive(!isPraised);
    }
    if (state == STATE::Step6_Congratulations) TutorialControl::SetInGameTutorialDone(true);
}

void IngameTutorial::OnEnd() {
    const Ref<IngameView> view = IngameView::Instance();
    if (!view || std::exchange(isEnding_, true)) return;
    view->FinishLesson(IngameView::EVENT::DeprecatedInterface_ClearTutorial);
}

}
