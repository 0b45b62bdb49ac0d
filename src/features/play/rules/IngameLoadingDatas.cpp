#include "features/play/rules/IngameLoadingDatas.h"

#include "features/play/rules/LaneLayout.h"
#include "features/play/rules/LongNoteInfo.h"
#include "native/MiniAudioCS.h"
#include "native/SeqSequencer.h"

namespace kestrava {

namespace {

// Without a start before it, a piece could never be hit: it is neither played nor counted.
void DropLoosePieces(std::vector<Note>& notes) {
    for (Note& note : notes) {
        if (!note.IsLongNote || note.LongInfo) continue;
        Log::Warning("the long note at tick " + std::to_string(note.Raw.tick) + " has no start: it is left out");
        note.IsPlayNote = note.IsLongNote = false;
        note.NoteType = Note::NOTE_TYPE::None;
    }
}

}

void IngameLoadingDatas::LoadChart(const std::string& uri, NoteTiming timing, bool mirrored) {
    const auto context = New<SEQ::SeqContext>();
    context->OpenFromUri(uri);
    LoadChart(context, timing, mirrored);
}

void IngameLoadingDatas::LoadChart(const Ptr<SEQ::SeqContext>& context, NoteTiming timing, bool mirrored) {
    LoadedContext = context;
    LoadedSequencer = New<SEQ::SeqSequencer>();
    LoadedSequencer->Open(context, 0, Chart::viewCapacity);

    const LaneLayout& lanes = LaneLayout::Of(context->Info()->type);
    LoadedNotes.clear();
    for (int id = 0; const SEQ::SEQEvent* event = context->GetEvent(id); ++id) {
        Note& note = LoadedNotes.emplace_back(*context, *event, lanes.IsUsed(event->channelId), timing);
        if (mirrored) note.Mirror();
    }
    for (Note& note : LoadedNotes)
        if (note.IsLongStart()) LongNoteInfo::Create(note, LoadedNotes);
    DropLoosePieces(LoadedNotes);

    LoadedPlayNoteCount = int(std::ranges::count(LoadedNotes, true, &Note::IsPlayNote));
    LoadedSingleNotes.clear();
    for (Note& note : LoadedNotes)
        if (note.NoteType == Note::NOTE_TYPE::Default) LoadedSingleNotes.push_back(&note);
}

void IngameLoadingDatas::LoadScore(const ScoreData& score) {
    LoadedScore = score;
    LoadedFeverTable.emplace(LoadedPlayNoteCount);
}

void IngameLoadingDatas::Clear() {
    if (LoadedAudio) LoadedAudio->Close();
    for (const auto& effect : LoadedIngameSfxs)
        if (effect) effect->Close();
    if (LoadedSequencer) LoadedSequencer->Close();
    if (LoadedContext) LoadedContext->Close();
    *this = {};
}

}
