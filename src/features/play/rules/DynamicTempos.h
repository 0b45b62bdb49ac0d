#pragma once

#include "features/play/rules/Note.h"

#include <span>
#include <vector>

namespace kestrava {

/// Lets the notes of a song with several tempos come at one pace: it measures all of them in the tempo in force.
class DynamicTempos {
public:
    explicit DynamicTempos(const SEQ::SeqContext& context);

    void MappingBPMToNotes(std::span<Note> notes) const;
    void SetTempoInForce(int tempoId);
    /// Where the note's draw tick would lie if the whole song had the tempo in force.
    double TickOf(const Note& note) const;

private:
    struct TempoInfo {
        double Tick, TickEnd, BeatPerMinute;
        double Stretch = 1;
        double CalculatedStartTick = 0;
    };

    std::vector<TempoInfo> tempos_;
    int nowTempoId_ = -1;
};

}
