#include "features/play/rules/Note.h"

#include "features/play/rules/LongNoteInfo.h"
#include "native/SeqContext.h"

namespace kestrava {

namespace {

Note::NOTE_TYPE TypeOf(int property) {
    if (property == Chart::tap) return Note::NOTE_TYPE::Default;
    const bool starts = property == Chart::longStartA || property == Chart::longStartB;
    return starts ? Note::NOTE_TYPE::LongStart : Note::NOTE_TYPE::Long;
}

}

Note::Note(const SEQ::SeqContext& context, const SEQ::SEQEvent& raw, bool isPlayNote, NoteTiming timing)
    : Raw(raw), Id(raw.eventId), ChannelId(raw.channelId), IsPlayNote(isPlayNote), SecOrigin(raw.sec) {
    if (isPlayNote) NoteType = TypeOf(raw.property);
    IsLongNote = IsLongStart() || IsLongMiddle();
    Resync(context, timing);
}

void Note::Mirror() {
    if (IsPlayNote) ChannelId = NOTES_CHANNEL_MAX_COUNT - ChannelId;
}

void Note::Resync(const SEQ::SeqContext& context, NoteTiming timing) {
    Sec = Raw.sec + timing.noteSyncSec;
    SecEnd = Raw.secEnd + timing.noteSyncSec;
    SecCali = Raw.sec + timing.calibrationSec;
    Tick = context.SecToTick(Sec);
    TickEnd = context.SecToTick(SecEnd);
    TickCali = context.SecToTick(SecCali);
}

void Note::Clear() {
    IsView = IsEnd = false;
    IsFirst = true;
    Judge = JUDGEMENT::Max;
    JudgeRate = 0;
    JudgeTick = 0;
    Pos01 = PosAccel01 = PosCali01 = PosCaliAccel01 = 0;
    if (IsLongStart() && LongInfo) LongInfo->Clear();
}

void Note::SetJudgement(Counts& counts, float rate, JUDGEMENT judge, int tick) {
    if (IsPlayNote && !IsJudged()) ++counts[judge];
    JudgeRate = rate;
    JudgeTick = tick;
    Judge = judge;
    IsFirst = false;
    if (!IsLongNote) return;

    LongNoteInfo& chain = *LongInfo;
    if (judge == JUDGEMENT::Miss) {
        if (chain.IsMiss) return;
        chain.IsMiss = chain.IsMissEvenOnce = true;
        chain.Touch = nullptr;
        for (Note* piece = chain.Start; piece; piece = piece->LongNext)
            if (!piece->IsJudged()) piece->SetJudgement(counts, 0, JUDGEMENT::Miss, tick);
    }
    chain.Current = this;
}

void Note::End() {
    IsFirst = false;
    IsEnd = true;
}

bool Note::IsLongCurrent() const { return IsLongNote && LongInfo->Current == this; }

}
