#pragma once

#include "data/tables/TableControl.h"
#include "world/schema/MusicRows.h"
#include "world/schema/Term.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A bonus stage, and what a stage must have come to for it to follow.
class HiddenGameEntry : public TableEntry<HiddenGameData> {
public:
    /// One line of the row's script, such as "ScoreMinMax=800000,999999".
    struct Condition {
        std::string Line;
        Delegate<bool()> Test;  // of the stage that has just been played
    };

    explicit HiddenGameEntry(Ptr<HiddenGameData> row);

    int16_t MusicCode() const { return model->musicCode; }
    std::optional<Difficult> ForceDifficult() const { return model->forceDifficult; }
    float Rate() const { return model->rate; }

    const Ptr<DownloadPath> LoadingImagePath;
    const Term ValidDate;
    const std::vector<Condition> Conditions;  // without the lines that could not be read
};

/// The bonus stages that may follow a result.
class HiddenGameControl : public TableControl<HiddenGameEntry> {
public:
    static inline PerRun<bool> IsEnabled;

    /// Their songs come with the game's media, since they begin without a question.
    static void Open();
    /// Draws lots for each, and gives the first that wins and whose conditions hold. Only on the result screen.
    static Ptr<HiddenGameEntry> GetHiddenGame();
};

}
