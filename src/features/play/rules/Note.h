#pragma once

#include "foundation/Prelude.h"
#include "native/SeqRecords.h"
#include "orrery/base/Math.h"

#include <array>

namespace SEQ {
class SeqContext;
}

namespace kestrava {

struct LongNoteInfo;

/// Seconds after its event at which a note reaches the line, and at which a press is exactly on time.
struct NoteTiming {
    static constexpr float DefaultNoteSyncSec = 0.08f, DefaultCalibrationSec = 0.1f;

    float noteSyncSec = DefaultNoteSyncSec;
    float calibrationSec = DefaultCalibrationSec;
};

/// One event of a chart on its way down a lane: cleared, in view, judged, ended.
struct Note {
    enum class NOTE_TYPE { None = -1, Default, LongStart, Long };
    enum class JUDGEMENT { Miss, Good, Perfect, SuperPerfect, Max };  // Max: not judged yet
    enum class SPECIAL_TYPE { CollectEvent, Kestrava, Max };          // Max: an ordinary note

    /// How many notes got each judgement.
    struct Counts : std::array<int, 4> {
        int& operator[](JUDGEMENT judge) { return at(size_t(judge)); }
        int operator[](JUDGEMENT judge) const { return at(size_t(judge)); }
    };

    static constexpr int NOTES_CHANNEL_MAX_COUNT = 12;  // the last lane

    Note(const SEQ::SeqContext& context, const SEQ::SEQEvent& raw, bool isPlayNote, NoteTiming timing);

    void Mirror();
    void SetSpecial(SPECIAL_TYPE specialType) { SpecialType = specialType; }
    void Resync(const SEQ::SeqContext& context, NoteTiming timing);
    void Clear();
    /// A piece of a long note that is missed takes all unjudged pieces of its chain with it.
    void SetJudgement(Counts& counts, float rate, JUDGEMENT judge, int tick);
    void End();

    bool IsJudged() const { return Judge != JUDGEMENT::Max; }
    bool IsHit() const { return IsJudged() && Judge != JUDGEMENT::Miss; }
    bool IsLongStart() const { return NoteType == NOTE_TYPE::LongStart; }
    bool IsLongMiddle() const { return NoteType == NOTE_TYPE::Long; }  // the end is one of them
    bool IsLongEnd() const { return IsLongNote && !LongNext; }
    bool IsLongCurrent() const;
    bool IsSpecial() const { return SpecialType != SPECIAL_TYPE::Max; }

    SEQ::SEQEvent Raw;
    int Id;
    int ChannelId;
    bool IsPlayNote;
    NOTE_TYPE NoteType = NOTE_TYPE::None;
    SPECIAL_TYPE SpecialType = SPECIAL_TYPE::Max;
    int tempoId = 0;

    // Three times that must stay apart: the event's own, when it is drawn on the line, and when it is judged.
    float SecOrigin;
    float Sec = 0, SecEnd = 0, SecCali = 0;
    int Tick = 0, TickEnd = 0, TickCali = 0;

    bool IsLongNote = false;
    bool IsLongSlide = false;  // it shares its tick with a neighbour in the chain
    Ptr<LongNoteInfo> LongInfo;
    Note* LongPrev = nullptr;
    Note* LongNext = nullptr;

    bool IsView = false;
    bool IsFirst = true;  // neither judged nor ended so far
    bool IsEnd = false;
    JUDGEMENT Judge = JUDGEMENT::Max;
    float JudgeRate = 0;
    int JudgeTick = 0;

    // 0 at the far end of the view, 1 on the line; "Accel" is the same in perspective.
    float Pos01 = 0, PosAccel01 = 0, PosCali01 = 0, PosCaliAccel01 = 0;
    Vec2 Pos2d, PosCali2d, RenderSize2d;
    Box TouchRect2d;
};

}
