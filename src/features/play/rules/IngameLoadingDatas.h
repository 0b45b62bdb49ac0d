#pragma once

#include "features/play/rules/IngameCard.h"
#include "features/play/rules/IngameGauge.h"
#include "features/play/rules/ScoreData.h"

namespace SEQ {
class SeqSequencer;
}

namespace kestrava {

class MiniAudioCS;

/// All that a stage is played with. Whoever loads the stage fills it; the play view keeps it until it is unloaded.
struct IngameLoadingDatas {
    struct Plate {
        std::string Title, Group;
        Ptr<Texture> Jacket;
    };

    // Its notes point at each other: it can be handed on, but not copied.
    IngameLoadingDatas() = default;
    IngameLoadingDatas(IngameLoadingDatas&&) = default;
    IngameLoadingDatas& operator=(IngameLoadingDatas&&) = default;

    /// Opens the chart and makes its notes. Throws a ChartError when it is missing or damaged.
    void LoadChart(const std::string& uri, NoteTiming timing, bool mirrored = false);
    /// The same from a chart that is open.
    void LoadChart(const Ptr<SEQ::SeqContext>& context, NoteTiming timing, bool mirrored = false);
    /// The last step: with it the record is complete.
    void LoadScore(const ScoreData& score);

    bool IsSucceed() const { return LoadedFeverTable.has_value(); }
    void Clear();

    Ptr<Texture> LoadedBG, LoadedCollectIcon;
    Plate LoadedPlate;
    Ptr<MiniAudioCS> LoadedAudio;
    std::vector<Ptr<MiniAudioCS>> LoadedIngameSfxs;  // in the order of INGAME_SFX

    std::vector<IngameCard> LoadedCardList;  // one for each member
    std::vector<int> LoadedCardRandomList;   // the members in the order in which they step forward

    Ptr<SEQ::SeqContext> LoadedContext;
    Ptr<SEQ::SeqSequencer> LoadedSequencer;
    std::vector<Note> LoadedNotes;         // by event id
    std::vector<Note*> LoadedSingleNotes;  // the taps
    int LoadedPlayNoteCount = 0;
    float LoadedSpeed = 1;

    std::optional<ScoreData> LoadedScore;
    std::optional<FeverTableData> LoadedFeverTable;
    float NoteScale = 1;
    int LoadedMissionValue = -1;  // the score to reach
    int LoadedRaveBonus = -1;     // the deck's theme level
};

}
