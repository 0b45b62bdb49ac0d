#pragma once

#include "features/play/drawing/IngameRenderer.h"
#include "features/play/rules/DynamicTempos.h"
#include "features/play/rules/IngameCards.h"
#include "features/play/rules/IngameInput.h"
#include "features/play/rules/IngameLoadingDatas.h"
#include "features/play/rules/LaneKeys.h"

namespace kestrava {

/// The rules of one stage: it judges the notes by the touches, keeps score, combo, life and fever, and tells the
/// renderer what to show. It reads no clock but the sequencer's, and needs neither screen nor sound.
class IngameStage {
public:
    using JUDGEMENT = Note::JUDGEMENT;

    struct Rules {
        IngameSwitches switches;
        DIFFICULT_MODE difficult = DIFFICULT_MODE::Easy;
        JudgementWindows windows;
        bool isFoolHardOn = false;  // the notes come half as fast again
        bool isAutoPlay = false;
    };

    /// `datas` is complete, and outlives the stage.
    IngameStage(IngameLoadingDatas& datas, const Rules& rules);

    /// Back to before the first note.
    void Reset();
    void ResyncNotes(NoteTiming timing);
    /// Begins later: the notes before that second count as missed, at no cost.
    void SkipTo(float sec);
    /// One step, at the place where the sequencer stands. A frame takes one or more: see IngameTouchReader.
    void UpdateGame(bool playing, std::span<const TouchReport> touches);
    /// A frame in which the chart does not run: the effects run out.
    void UpdateEmpty();

    void SetFeverState(FEVER state);
    /// Adds what the fever has collected to the score, and shows it.
    void ApplyRaveBonus();
    void MissAllNotes();

    const Rules& GetRules() const { return rules_; }
    const LaneLayout& Lanes() const { return lanes_; }
    const SEQ::SeqSequencer& Sequencer() const { return sequencer_; }
    std::span<const Note> Notes() const { return datas_.LoadedNotes; }
    int PlayNoteCount() const { return datas_.LoadedPlayNoteCount; }
    int ViewDuration() const { return viewDuration_; }  // ticks from the line to the far end
    float ViewSeconds() const;
    float NoteSyncSec() const { return Notes().empty() ? 0 : Notes().back().Sec - Notes().back().Raw.sec; }
    const ScoreData& Score() const { return score_; }
    const IngameGauge& Gauge() const { return gauge_; }
    const IngameCards& Cards() const { return cards_; }
    const IngameInput::Tracks& TouchTrackInfo() const { return input_.TouchTrackInfo(); }

    struct Tally {
        Note::Counts JudgementCount{};
        std::array<Note::Counts, 2> SpecialJudgementCount{};  // by SPECIAL_TYPE
        int ComboCount = 0, ComboCountMax = 0;
        int LongExceptCount = 0;  // pieces that were closed as Good without a touch
        int RehearsalMissCount = 0;
    };
    const Tally& Counts() const { return tally_; }

    IngameRenderer Renderer;

    Delegate<void(INGAME_SFX)> Sounded;
    Delegate<void(const Note& start)> SongStartReached;  // in each step in which the note is due and not finished
    Delegate<void()> LifeLost;

private:
    /// What one walk over the notes in view knows.
    struct Pass {
        int tick = 0;
        double tickReal = 0;
        float sec = 0, elapsed = 0;
        bool playing = false, seeking = false;
        bool holding = false;
    };

    Pass ReadClock(bool playing) const;
    void UpdateTempo();
    void SetCardInfo();
    void ReleaseHeldChains();
    void CalcLifeAndFeverState(JUDGEMENT judge);
    void ShowGauge(FEVER before);

    // IngameStageNotes.cpp
    void UpdateViewNotes(Pass& pass);
    void UpdateNote(Pass& pass, Note& note);
    bool UpdatePlayNote(Pass& pass, Note& note);
    void EnterView(Note& note);
    void Place(const Pass& pass, Note& note);
    void UpdateHeldNote(Pass& pass, Note& note);
    bool UpdateOpenNote(Pass& pass, Note& note);
    void UpdateChains(const Pass& pass);
    void CloseChain(const Pass& pass, LongNoteInfo& chain);
    int ChannelHolding(const Pass& pass, const LongNoteInfo* chain) const;
    void EndNote(Note& note);

    // IngameStageJudgement.cpp
    bool UpdateNoteJudgement(const Pass& pass, Note& note);
    bool IsLaneReady(const Pass& pass, const Note& note, const TrackInfo& track) const;
    bool IsMeantForAChain(const Note& note, const IngameTouch& press) const;
    void FollowKeys(Pass& pass, LongNoteInfo& chain);
    void Record(Note& note, float rate, JUDGEMENT judge, int tick);
    void OnHit(Note& note);
    void ShowHit(Note& note, bool isFirst);
    void OnMiss(const Pass& pass, Note& note);

    IngameLoadingDatas& datas_;
    SEQ::SeqSequencer& sequencer_;
    ScoreData& score_;
    const LaneLayout& lanes_;
    Rules rules_;
    IngameInput input_;
    LaneKeys keys_{lanes_};
    IngameGauge gauge_;
    IngameCards cards_;
    DynamicTempos tempos_;
    Tally tally_;

    int viewDuration_ = 1;
    float comboDivision_ = 1;  // seconds from one hold tick to the next
    float secPrev_ = 0;
    int beforePlayStartEventId_ = 0;  // all events before it are finished
    std::vector<Note*> bottomNotes_;  // those that a new touch may aim at
    std::vector<const Note*> placedNotes_;
    std::vector<LongNoteInfo*> longNotes_;  // the chains in view
    std::array<LongNoteInfo*, 2> heldChains_{};
};

}
