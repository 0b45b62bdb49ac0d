#include "features/play/rules/IngameStage.h"

#include "features/play/rules/LongNoteInfo.h"
#include "native/SeqSequencer.h"

// The walk over the notes in view that each step takes.

namespace kestrava {

namespace {

// Places in the view, where the line is 1.
constexpr float judgeableFrom = 0.7f;
constexpr float chainLeavesAt = 1.025f;
constexpr float chainIsLostAt = 1.5f;

}

void IngameStage::UpdateViewNotes(Pass& pass) {
    UpdateTempo();
    bottomNotes_.clear();
    placedNotes_.clear();
    heldChains_ = {};

    sequencer_.ViewEvent(0, pass.tick + viewDuration_, false, beforePlayStartEventId_);
    for (const int id : sequencer_.ViewEventList()) UpdateNote(pass, datas_.LoadedNotes.at(id));
    UpdateChains(pass);
    if (pass.seeking) return;

    for (auto note = placedNotes_.rbegin(); note != placedNotes_.rend(); ++note) Renderer.RenderNote(**note);
    Renderer.RenderLongCoolbomb(pass.holding, ChannelHolding(pass, heldChains_[0]),
                                ChannelHolding(pass, heldChains_[1]));
}

int IngameStage::ChannelHolding(const Pass& pass, const LongNoteInfo* chain) const {
    if (chain && chain->IsKeyed) return keys_.ChannelAt(*chain, pass.sec);
    return chain && chain->Touch ? chain->Touch->ChannelId() : -1;
}

void IngameStage::UpdateNote(Pass& pass, Note& note) {
    if (note.IsEnd) return EndNote(note);
    bool done = note.IsPlayNote ? UpdatePlayNote(pass, note) : note.TickEnd < pass.tick;

    if (note.Raw.objectId == Chart::songObject) {
        if (pass.sec >= note.SecOrigin) SongStartReached(note);
        else done = false;  // with notes drawn early, it would leave before its time
    }
    if (note.IsLongEnd()) {
        if (!note.IsJudged() && note.Pos01 > chainIsLostAt) OnMiss(pass, note);
        if (note.IsJudged() && note.Pos01 > chainLeavesAt) note.End();
    } else if (done && !note.IsLongNote) {
        EndNote(note);
    }
}

bool IngameStage::UpdatePlayNote(Pass& pass, Note& note) {
    if (!note.IsView) EnterView(note);
    Place(pass, note);
    const bool isWithinReach = !note.IsLongNote || note.LongInfo->IsWithinReach(note);
    if (rules_.isAutoPlay && pass.playing && !note.IsJudged() && note.Tick <= pass.tick && isWithinReach)
        input_.UpdateAutoPlay(note);

    if (!note.IsJudged() && note.SecCali + rules_.windows.WindowOf(note) < pass.sec) {
        // A press in its last moment is here only now.
        if (!isWithinReach || !UpdateOpenNote(pass, note)) OnMiss(pass, note);
        if (!note.IsLongNote) return true;
    }
    if (pass.seeking) return false;

    placedNotes_.push_back(&note);
    if (note.Judge == JUDGEMENT::Miss) return false;
    if (!note.IsJudged() && !note.IsLongMiddle()) Renderer.RenderNoteGuide(note);
    if (!isWithinReach || note.PosCali01 <= judgeableFrom) return false;
    if (!note.IsJudged()) return UpdateOpenNote(pass, note);
    UpdateHeldNote(pass, note);
    return false;
}

void IngameStage::EnterView(Note& note) {
    note.IsView = true;
    if (!note.IsLongNote) return;
    LongNoteInfo& chain = *note.LongInfo;
    if (&note != chain.Start && chain.Start->IsView) return;
    chain.Start->IsView = true;
    longNotes_.push_back(&chain);
}

void IngameStage::Place(const Pass& pass, Note& note) {
    const double viewTop = pass.tickReal + viewDuration_;
    lanes_.UpdateNotePosition(note, float((viewTop - tempos_.TickOf(note)) / viewDuration_),
                              float((viewTop - note.TickCali) / viewDuration_), datas_.NoteScale);
}

bool IngameStage::UpdateOpenNote(Pass& pass, Note& note) {
    if (!UpdateNoteJudgement(pass, note)) {
        if (LaneLayout::TouchTrackArea.Contains(note.Pos2d)) bottomNotes_.push_back(&note);
        return false;
    }
    if (note.IsLongNote) pass.holding = true;
    OnHit(note);
    return true;
}

// While a piece is held, its word and its effect come again six times a beat. They score nothing.
void IngameStage::UpdateHeldNote(Pass& pass, Note& note) {
    if (!note.IsLongCurrent()) return;
    LongNoteInfo& chain = *note.LongInfo;
    if (chain.IsKeyed && chain.IsReleased) return;
    if (chain.IsKeyed || input_.IsAnyLaneHeld()) {
        pass.holding = true;
        chain.ComboDuration += pass.elapsed / comboDivision_;
    }
    if (const auto free = std::ranges::find(heldChains_, nullptr); pass.holding && free != heldChains_.end())
        *free = &chain;
    if (chain.ComboDuration <= 1) return;
    chain.ComboDuration -= std::floor(chain.ComboDuration);
    ShowHit(note, false);
}

void IngameStage::UpdateChains(const Pass& pass) {
    std::erase_if(longNotes_, [&](LongNoteInfo* chain) {
        if (chain->Last->IsEnd) CloseChain(pass, *chain);
        return chain->Last->IsEnd;
    });
    if (pass.seeking) return;
    for (LongNoteInfo* chain : longNotes_) {
        const bool isWhole = chain->Current && !chain->IsReleased && !chain->IsMiss;
        const bool isHeld = chain->Last->IsHit() || (isWhole && (pass.holding || rules_.isAutoPlay));
        if (isHeld) chain->HeldUntil = pass.sec;
        for (const Note* piece = chain->Start; piece->IsView && piece->LongNext; piece = piece->LongNext)
            Renderer.RenderLongLine(*piece, isHeld);
    }
}

void IngameStage::CloseChain(const Pass& pass, LongNoteInfo& chain) {
    for (Note* piece = chain.Start; piece; piece = piece->LongNext) {
        if (!piece->IsJudged()) {
            ++(chain.IsMiss ? tally_.RehearsalMissCount : tally_.LongExceptCount);
            Record(*piece, chain.IsMiss ? 0 : 0.1f, chain.IsMiss ? JUDGEMENT::Miss : JUDGEMENT::Good, pass.tick);
        }
        EndNote(*piece);
    }
}

void IngameStage::EndNote(Note& note) {
    note.End();
    if (note.Id == beforePlayStartEventId_) ++beforePlayStartEventId_;
}

}
