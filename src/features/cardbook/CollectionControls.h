#pragma once

#include "client/records/CardRecords.h"
#include "data/tables/TableControl.h"
#include "world/schema/CardRows.h"

#include <map>

namespace kestrava {

/// One rung of a ladder of the card book's rewards.
class CollectionAchievementEntry : public TableEntry<CollectionAchievementData> {
public:
    using TableEntry::TableEntry;

    int16_t CollectionPointType() const { return model->collectionPointType; }
    int Level() const { return model->level; }
    int PointValue() const { return model->pointValue; }
    std::string MissionLocale() const;  // with "{0}" for that value
    int RewardItem() const { return model->rewardItem.value_or(0); }
    int RewardQuantity() const { return model->rewardQuantity.value_or(0); }
    int ScoreQuantity() const { return model->scoreQuantity.value_or(0); }
    int16_t RewardIcon() const { return model->rewardIcon; }
};

/// The two ladders, one for cards and one for theme points, and where the player stands on them.
class CollectionAchievementDataControl : public TableControl<CollectionAchievementEntry> {
public:
    enum class TYPE { CARD, THEME };

    struct Track {
        std::vector<Ptr<Data>> AchievementList;  // from the lowest level
        size_t CurrentIndex;
        int16_t UserLevelCode;  // of the rung to claim next
        bool AllClear;
    };

    static inline PerRun<int> CardBookThemeBuffBonusScore;

    static void Open();
    static void Close();

    static const Track& TrackOf(TYPE type) { return tracks_.at(size_t(type)); }
    static Ptr<Data> CurrentLevel(TYPE type);  // the last one when all are claimed; absent on an empty ladder
    /// A code that its ladder lacks says that all is claimed.
    static void SetAchievement(int16_t cardCode, int16_t themeCode, int userBuff);
    static void SetNextLevel(TYPE type);
    static void AddThemeBuffBonusScore(int changeScore) { CardBookThemeBuffBonusScore += changeScore; }

private:
    static inline PerRun<std::array<Track, 2>> tracks_;
};

class CollectionPointEntry : public TableEntry<CollectionPointData> {
public:
    using TableEntry::TableEntry;

    int16_t CollectionPointType() const { return model->collectionPointType; }
    CardGrade Grade() const { return CardGrade(model->cardGrade.value_or(0)); }
    int PointValue() const { return model->pointValue; }
};

/// What a theme earns for each grade that all its cards have reached.
class CollectionPointDataControl : public TableControl<CollectionPointEntry> {
public:
    static inline PerRun<std::map<CardGrade, int>> BasicGradePoint;
    static inline PerRun<int> ThemeTotalPoint;

    static void Open();
    static void Close();
};

}
