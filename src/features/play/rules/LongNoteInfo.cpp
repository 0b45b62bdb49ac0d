#include "features/play/rules/LongNoteInfo.h"

#include "features/play/rules/IngameTouch.h"
#include "orrery/base/text/Format.h"
#include "world/schema/Chart.h"

namespace kestrava {

namespace {

// There are two families, one for each hand, so that two chains can run side by side.
bool IsFreePieceFor(const Note& start, const Note& note) {
    if (!note.IsLongMiddle() || note.LongInfo) return false;
    const int property = note.Raw.property;
    return start.Raw.property == Chart::longStartA ? property < Chart::longStartB : property >= Chart::longStartB - 1;
}

bool StartsNextChain(const Note& start, const Note& note) {
    return note.IsLongStart() && note.Raw.property == start.Raw.property;
}

void LinkInSlideOrder(const Ptr<LongNoteInfo>& chain, std::vector<Note*> pieces) {
    std::ranges::stable_sort(pieces, {}, [](const Note* piece) { return piece->Raw.property; });
    for (Note* piece : pieces) {
        chain->Last->LongNext = piece;
        piece->LongPrev = std::exchange(chain->Last, piece);
        piece->LongInfo = chain;
        if (piece->Tick == piece->LongPrev->Tick) piece->IsLongSlide = piece->LongPrev->IsLongSlide = true;
    }
}

std::vector<Note*> PiecesListedBefore(const Note& start, std::span<Note> notes) {
    std::vector<Note*> pieces;
    for (int id = start.Id - 1; id >= 0 && notes[id].Tick == start.Tick; --id)
        if (IsFreePieceFor(start, notes[id])) pieces.push_back(&notes[id]);
    return pieces;
}

// The pieces on the tick of `first`; none when the next chain starts there, for then they are its slide.
std::vector<Note*> PiecesOnTickOf(Note& first, const Note& start, std::span<Note> notes) {
    std::vector<Note*> pieces;
    for (size_t id = first.Id + 1; id < notes.size() && notes[id].Tick == first.Tick; ++id) {
        if (StartsNextChain(start, notes[id])) return {};
        if (IsFreePieceFor(start, notes[id])) pieces.push_back(&notes[id]);
    }
    pieces.push_back(&first);
    return pieces;
}

}

void LongNoteInfo::Create(Note& start, std::span<Note> notes) {
    if (start.LongInfo) return;
    const auto chain = start.LongInfo = New<LongNoteInfo>();
    chain->Start = chain->Last = &start;
    LinkInSlideOrder(chain, PiecesListedBefore(start, notes));

    for (Note& note : notes.subspan(start.Id + 1)) {
        if (StartsNextChain(start, note)) return;
        if (!IsFreePieceFor(start, note)) continue;
        const auto pieces = PiecesOnTickOf(note, start, notes);
        if (pieces.empty()) return;
        LinkInSlideOrder(chain, pieces);
    }
}

void LongNoteInfo::Clear() { *this = {.Start = Start, .Last = Last}; }

bool LongNoteInfo::IsWithinReach(const Note& piece) const {
    return &piece == Start || &piece == Current || (Current && &piece == Current->LongNext);
}

bool LongNoteInfo::IsTouchedAt(int channel) const { return Touch && !Touch->IsOver() && Touch->ChannelId() == channel; }

std::string LongNoteInfo::ToString() const {
    const auto idOf = [](const Note* note) { return note ? note->Id : -1; };
    return Format("{{s:{0}, l:{1}, c:{2}, comboDur:{3}, miss:{4}, missEvenOnce:{5}, released:{6}, relEvenOnce:{7}}}",
                  idOf(Start), idOf(Last), idOf(Current), ComboDuration, IsMiss, IsMissEvenOnce, IsReleased,
                  IsReleasedEvenOnce);
}

}
