#include "features/play/rules/IngameStage.h"

#include "features/play/rules/LongNoteInfo.h"
#include "native/SeqContext.h"

// What a touch on a lane makes of a note, and what follows from it.

namespace kestrava {

using enum TrackInfo::TRACK_STATE;

namespace {

constexpr float brokenChainRate = 0.1f;  // of every piece after the chain was let go

}

bool IngameStage::IsLaneReady(const Pass& pass, const Note& note, const TrackInfo& track) const {
    if (note.IsLongStart()) return track.State == UseBegan || track.State == UseMoved;
    if (!note.IsLongMiddle()) return track.State == UseBegan;

    const LongNoteInfo& chain = *note.LongInfo;
    if (chain.IsMiss || chain.IsKeyed) return false;
    if (track.IsHeld()) return true;
    if (!chain.IsReleased) return track.State == Lost;  // a finger has slid across
    const bool isNearlyOver = rules_.windows.SEC_JUDGEMENT_LONGEND * 0.75f >= note.SecCali - pass.sec;
    return track.State == End && note.IsLongEnd() && isNearlyOver;
}

bool IngameStage::UpdateNoteJudgement(const Pass& pass, Note& note) {
    TrackInfo& track = input_.Track(note.ChannelId);
    // In a pause all lanes are Lost, which would pass for a finger that slides across them.
    if (!pass.playing || track.HasJudged || !IsLaneReady(pass, note, track)) return false;

    // A press counts when it happened, not when a step came to see it.
    const bool isPress = track.State == UseBegan;
    const float sec = isPress ? track.Touch->Sec : pass.sec;
    float rate = JudgementWindows::GetRate(sec, note.SecCali, rules_.windows.WindowOf(note));
    if (rate <= 0 || (isPress && IsMeantForAChain(note, *track.Touch))) return false;

    bool isBroken = false;
    if (track.State == End) {
        rate = brokenChainRate;  // let go on its end, it is as good as it was
    } else if (note.IsLongMiddle() || note.IsLongSlide) {
        LongNoteInfo& chain = *note.LongInfo;
        isBroken = chain.IsMissEvenOnce || chain.IsReleasedEvenOnce;
        chain.IsReleased = false;
        if (isBroken) rate = brokenChainRate;
        else if (note.LongPrev) rate = note.LongPrev->JudgeRate;
    }
    JUDGEMENT judge = isBroken ? JUDGEMENT::Good : rules_.windows.CheckJudgementByTiming(rate);
    if (judge == JUDGEMENT::Miss || judge == JUDGEMENT::Max) return false;  // as if nobody had pressed

    // The later pieces of a chain are as good as the one before them.
    if (note.LongPrev && !isBroken) {
        if (!note.LongPrev->IsJudged() && judge != JUDGEMENT::Good) rate = brokenChainRate;
        judge = note.LongPrev->IsJudged() ? note.LongPrev->Judge : JUDGEMENT::Good;
    }
    if (note.IsLongStart() && track.Touch->IsKey()) {
        note.LongInfo->IsKeyed = true;
        note.LongInfo->CarriedUntil = sec;
    } else if (note.IsLongNote && (note.IsLongStart() || !note.LongInfo->IsTouchedAt(note.ChannelId))) {
        note.LongInfo->Touch = track.Touch;
    }
    track.HasJudged = true;
    Record(note, rate, judge, isPress ? datas_.LoadedContext->SecToTick(sec) : pass.tick);
    return true;
}

// A finger slides into a lane without pressing it; a key that follows a bend must not spoil the next note there.
bool IngameStage::IsMeantForAChain(const Note& note, const IngameTouch& press) const {
    const float off = std::abs(press.Sec - note.SecCali);
    const float best = rules_.windows.WindowOf(note) * (1 - rules_.windows.RATE_JUDGEMENTS.back());
    if (!press.IsKey() || off <= best) return false;
    return std::ranges::any_of(longNotes_, [&](const LongNoteInfo* chain) {
        return chain->IsKeyed && !chain->IsMiss && keys_.SecondsFromArrival(*chain, note.ChannelId, press.Sec) < off;
    });
}

void IngameStage::FollowKeys(Pass& pass, LongNoteInfo& chain) {
    if (!pass.playing || !chain.IsKeyed || chain.IsMiss) return;
    const bool isLetGo = !keys_.Carries(chain, rules_.windows.SEC_JUDGEMENT_LONG);
    Note* piece = chain.Start;
    while (piece && piece->IsJudged()) piece = piece->LongNext;

    for (; piece; piece = piece->LongNext) {
        const std::optional<float> reachedAt = keys_.Reaches(*piece, rules_.windows.WindowOf(*piece));
        if (isLetGo && (!reachedAt || *reachedAt > chain.CarriedUntil + LaneKeys::graceSec)) chain.Release();
        if (!reachedAt) return;
        if (std::exchange(chain.IsReleased, false)) chain.CarriedUntil = pass.sec;
        if (chain.IsReleasedEvenOnce) Record(*piece, brokenChainRate, JUDGEMENT::Good, pass.tick);
        else Record(*piece, piece->LongPrev->JudgeRate, piece->LongPrev->Judge, pass.tick);
        OnHit(*piece);
    }
}

void IngameStage::Record(Note& note, float rate, JUDGEMENT judge, int tick) {
    note.SetJudgement(tally_.JudgementCount, rate, judge, tick);
    if (!note.IsLongMiddle()) Renderer.HideNoteGuide(note);
}

void IngameStage::OnHit(Note& note) {
    if (note.IsSpecial()) ++tally_.SpecialJudgementCount.at(size_t(note.SpecialType))[note.Judge];
    if (note.SpecialType == Note::SPECIAL_TYPE::CollectEvent) Renderer.SetCollectCount(++score_.CollectNoteCount);
    score_.AddScore(note.Judge, gauge_.CurrentRaveBonusRate());
    tally_.ComboCountMax = std::max(tally_.ComboCountMax, ++tally_.ComboCount);

    ShowHit(note, true);
    Renderer.RenderTopView(score_.CurrentScore());
    Renderer.RenderCardBonus(score_.CurrentCardBonus());
    CalcLifeAndFeverState(note.Judge);
    if (gauge_.CurrentFeverState() >= FEVER::Fever) Renderer.SetTopRaveBonus(std::max(1, score_.CurrentRaveBonus()));
}

void IngameStage::ShowHit(Note& note, bool isFirst) {
    const bool wasBroken = note.IsLongNote && (note.LongInfo->IsReleasedEvenOnce || note.LongInfo->IsMissEvenOnce);
    if (isFirst || !wasBroken) Renderer.RenderJudgement(note, tally_.ComboCount, isFirst);
    if (isFirst) Renderer.RenderCoolbomb(note);
}

void IngameStage::OnMiss(const Pass& pass, Note& note) {
    const bool isFirstMiss = !note.IsLongNote || !note.LongInfo->IsMiss;
    Record(note, 0, JUDGEMENT::Miss, pass.tick);
    if (note.IsLongNote && !note.LongInfo->Start->IsHit()) Renderer.HideNoteGuide(*note.LongInfo->Start);
    tally_.ComboCount = 0;
    ++tally_.RehearsalMissCount;
    if (pass.seeking || !isFirstMiss) return;

    CalcLifeAndFeverState(JUDGEMENT::Miss);
    Sounded(INGAME_SFX::APRILFOOLSFAIL);
    if (!rules_.switches.EnableMiss) return;
    Renderer.RenderJudgement(note, 0, true);
    Renderer.PlayMissShake();
}

}
