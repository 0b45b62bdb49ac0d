#pragma once

#include <algorithm>
#include <array>

namespace kestrava {

/// How often each judgement was given, as the result screen counts it up.
class ResultControl {
public:
    enum class NOTE_TYPE { SuperPerfect, Perfect, Good, Miss, MaxNum };

    struct Note {
        NOTE_TYPE Index{};
        int Count = 0;
        bool IsBest = false;  // none was given more often
    };
    using Notes = std::array<Note, size_t(NOTE_TYPE::MaxNum)>;

    /// From the counts in the order of the judgements; the commonest comes first.
    static Notes NoteList(const std::array<int, 4>& counts) {
        Notes notes;
        for (size_t type = 0; type < notes.size(); ++type)
            notes[type] = {NOTE_TYPE(type), counts[type], counts[type] == std::ranges::max(counts)};
        std::ranges::stable_sort(notes, std::greater(), &Note::Count);
        return notes;
    }
};

}
