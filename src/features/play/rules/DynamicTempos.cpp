#include "features/play/rules/DynamicTempos.h"

#include "native/SeqContext.h"

namespace kestrava {

DynamicTempos::DynamicTempos(const SEQ::SeqContext& context) {
    for (int id = 0; const SEQ::SEQTempo* tempo = context.GetTempo(id); ++id)
        tempos_.push_back({double(tempo->tick), double(tempo->tickEnd), tempo->beatPerMinute});
}

void DynamicTempos::MappingBPMToNotes(std::span<Note> notes) const {
    size_t id = 0;
    for (Note& note : notes) {
        while (id + 1 < tempos_.size() && tempos_[id].TickEnd < note.Tick) ++id;
        note.tempoId = int(id);
    }
}

void DynamicTempos::SetTempoInForce(int tempoId) {
    if (std::exchange(nowTempoId_, tempoId) == tempoId) return;
    const TempoInfo& now = tempos_.at(tempoId);
    double start = 0;
    for (TempoInfo& tempo : tempos_) {
        tempo.Stretch = now.BeatPerMinute / tempo.BeatPerMinute;
        tempo.CalculatedStartTick = start;
        start += tempo.Stretch * (tempo.TickEnd - tempo.Tick);
    }
    const double shift = now.Tick - now.CalculatedStartTick;  // its own ticks stay what they are
    for (TempoInfo& tempo : tempos_) tempo.CalculatedStartTick += shift;
}

double DynamicTempos::TickOf(const Note& note) const {
    const TempoInfo& tempo = tempos_.at(note.tempoId);
    return tempo.CalculatedStartTick + tempo.Stretch * (note.Tick - tempo.Tick);
}

}
