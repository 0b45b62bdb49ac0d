#include "features/play/rules/IngameStage.h"

#include "features/play/rules/LongNoteInfo.h"
#include "native/SeqSequencer.h"

namespace kestrava {

IngameStage::IngameStage(IngameLoadingDatas& datas, const Rules& rules)
    : Renderer(rules.switches), datas_(datas), sequencer_(*datas.LoadedSequencer), score_(datas.LoadedScore.value()),
      lanes_(LaneLayout::Of(datas.LoadedContext->Info()->type)), rules_(rules), input_(lanes_, rules.windows),
      gauge_(datas.LoadedFeverTable.value(), rules.difficult),
      cards_(datas.LoadedCardList, datas.LoadedCardRandomList, rules.switches.CardRotation),
      tempos_(*datas.LoadedContext) {
    if (!rules.switches.IsLogin || !rules.switches.EnableCardData) cards_.TakeCardsAway();
    bottomNotes_.reserve(Chart::viewCapacity);
    placedNotes_.reserve(Chart::viewCapacity);
    longNotes_.reserve(Chart::viewCapacity);
    tempos_.MappingBPMToNotes(datas.LoadedNotes);
    Reset();
}

void IngameStage::Reset() {
    for (Note& note : datas_.LoadedNotes) note.Clear();
    sequencer_.SetTick(0);
    secPrev_ = 0;
    beforePlayStartEventId_ = 0;
    bottomNotes_.clear();
    longNotes_.clear();
    heldChains_ = {};
    tally_ = {};
    input_.Clear();
    keys_.Clear();
    gauge_.Reset();
    score_.Reset();
    cards_.Reset();
    Renderer.Clear();
    UpdateTempo();
    SetCardInfo();
}

void IngameStage::ResyncNotes(NoteTiming timing) {
    for (Note& note : datas_.LoadedNotes) note.Resync(*datas_.LoadedContext, timing);
    tempos_.MappingBPMToNotes(datas_.LoadedNotes);
}

void IngameStage::SkipTo(float sec) {
    sequencer_.SetSec(sec);
    secPrev_ = sequencer_.Sec();
    Pass pass = ReadClock(false);
    pass.seeking = true;
    // One walk sees only so many events.
    for (int before = -1; std::exchange(before, beforePlayStartEventId_) != beforePlayStartEventId_;)
        UpdateViewNotes(pass);
}

void IngameStage::UpdateGame(bool playing, std::span<const TouchReport> touches) {
    Pass pass = ReadClock(playing);
    Renderer.BeginRender();
    input_.UpdateInput(playing, pass.sec, touches, bottomNotes_);
    if (playing) keys_.Follow(touches, pass.sec);
    ReleaseHeldChains();
    for (LongNoteInfo* chain : longNotes_) FollowKeys(pass, *chain);
    UpdateViewNotes(pass);

    const IngameSwitches& switches = rules_.switches;
    if (playing && switches.EnableCardAction && switches.EnableCardChange && cards_.UpdateCard(sequencer_.Measure())) {
        SetCardInfo();
        Renderer.PlayCardChange();
    }
    Renderer.EndRender(input_.TouchTrackInfo());
    secPrev_ = pass.sec;
}

void IngameStage::UpdateEmpty() {
    Renderer.BeginRender();
    input_.Clear();
    Renderer.EndRender(input_.TouchTrackInfo());
}

IngameStage::Pass IngameStage::ReadClock(bool playing) const {
    const float sec = sequencer_.Sec();
    return {sequencer_.Tick(), sequencer_.TickReal(), sec, std::max(0.f, sec - secPrev_), playing};
}

float IngameStage::ViewSeconds() const {
    const float window = std::array{5.f, 4.25f, 3.5f}.at(size_t(rules_.difficult));
    return (rules_.isFoolHardOn ? window / 1.5f : window) / datas_.LoadedSpeed;
}

void IngameStage::UpdateTempo() {
    const SEQ::SEQTempo& tempo = *sequencer_.GetTempo();
    viewDuration_ = std::max(1, int(tempo.tickPerSec * ViewSeconds()));
    comboDivision_ = float(tempo.secPerBeat / 6);
    tempos_.SetTempoInForce(tempo.tempoId);
}

void IngameStage::SetCardInfo() {
    const IngameCard& front = cards_.At(0);
    score_.NextCard(cards_.MemberAt(0), front.Score);
    gauge_.SetCardPoint(front.Energy);
    if (rules_.switches.EnableCardAction) Renderer.SetCardTierColor(front.Grade);
    Renderer.RenderTopView(score_.CurrentScore());
}

void IngameStage::ReleaseHeldChains() {
    for (LongNoteInfo* chain : heldChains_) {
        if (!chain || !chain->Touch || !chain->Touch->IsOver() || !chain->Current) continue;
        chain->Release();
        chain->Current = chain->Current->LongNext;
    }
}

void IngameStage::CalcLifeAndFeverState(JUDGEMENT judge) {
    const FEVER before = gauge_.CurrentFeverState();
    if (!rules_.switches.EnableRaveAndGauge || !gauge_.CalcLifeAndFeverState(judge)) return;
    if (judge == JUDGEMENT::Miss && before >= FEVER::Fever) Sounded(INGAME_SFX::RAVEFAIL);
    if (judge == JUDGEMENT::Miss && score_.CurrentRaveBonus() > 0) ApplyRaveBonus();  // also after the fever has sunk
    ShowGauge(before);
    if (gauge_.CurrentLifeGauge() <= 0 && rules_.switches.IsLogin && rules_.switches.IsGameOverReachability())
        LifeLost();
}

void IngameStage::SetFeverState(FEVER state) {
    const FEVER before = gauge_.CurrentFeverState();
    gauge_.SetFeverState(state);
    ShowGauge(before);
}

void IngameStage::ShowGauge(FEVER before) {
    const FEVER state = gauge_.CurrentFeverState();
    if (state > before && state >= FEVER::Fever)
        Sounded(INGAME_SFX(int(INGAME_SFX::RAVE1) + int(state) - int(FEVER::Fever)));
    if (rules_.switches.EnableRaveAndGauge)
        Renderer.RenderFeverAndLifeGauge(state, float(gauge_.CurrentGaugeNormalized()));
}

void IngameStage::ApplyRaveBonus() {
    Renderer.PlayRaveComplete(score_.ApplyRaveBonus());
    Renderer.RenderTopView(score_.CurrentScore());
}

void IngameStage::MissAllNotes() {
    for (Note& note : datas_.LoadedNotes)
        if (!note.IsJudged()) note.SetJudgement(tally_.JudgementCount, 0, JUDGEMENT::Miss, sequencer_.Tick());
}

}
