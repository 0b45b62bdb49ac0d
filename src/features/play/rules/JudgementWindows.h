#pragma once

#include "features/play/rules/Note.h"

namespace kestrava {

/// How far from its time a note can be hit, and what the distance is worth.
struct JudgementWindows {
    /// Seconds before and after the note.
    float WindowOf(const Note& note) const {
        return note.IsLongEnd() ? SEC_JUDGEMENT_LONGEND : note.IsLongMiddle() ? SEC_JUDGEMENT_LONG : SEC_JUDGEMENT;
    }

    /// 1 on time, 0 at the edge of the window, negative beyond it.
    static float GetRate(float sec, float noteSec, float window) { return 1 - std::abs(sec - noteSec) / window; }

    Note::JUDGEMENT CheckJudgementByTiming(float rate) const {
        for (int judge = int(Note::JUDGEMENT::SuperPerfect); judge >= 0; --judge)
            if (RATE_JUDGEMENTS.at(judge) <= rate) return Note::JUDGEMENT(judge);
        return Note::JUDGEMENT::Max;
    }

    float SEC_JUDGEMENT = 0.3f, SEC_JUDGEMENT_LONG = 0.2f, SEC_JUDGEMENT_LONGEND = 0.3f;
    std::array<float, 4> RATE_JUDGEMENTS{0, 0.00001f, 0.3f, 0.7f};  // the least rate of each judgement
};

}
