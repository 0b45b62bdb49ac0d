#pragma once

#include "app/view/parts/RewardIcon.h"
#include "features/cardbook/CollectionControls.h"
#include "features/cardbook/scene/CardCollectionView.h"
#include "widgets/canvas/ButtonCache.h"

namespace kestrava {

class CardBookPage;

/// One of the player's favourite groups.
class CardBookMainFavoriteGroupCellView : public View {
public:
    Bound<RawImage> scenery{this, "scenery"};
    Bound<RawImage> emblem{this, "emblem"};
    Bound<Text> artistName{this, "artistName"};
    Bound<GameObject> newMark{this, "newMark"};

    void SetFavoriteGroupCell(const CardBookPage& page);
    int16_t GroupCode() const { return groupCode_; }

private:
    int16_t groupCode_ = -1;
};

/// The next step of a track, with its reward.
class CardBookCollectionPointCellView : public View {
public:
    enum class MISSION_TYPE { progress, Reward, Completed, NONE };  // the last: the track has no steps

    Bound<Text> pointText{this, "pointText"};
    Bound<RewardIcon> rewardView{this, "rewardView"};
    Bound<GameObject> completedObj{this, "completedObj"};
    ButtonCache btnReceive{this, "btnReceive"};
    List<Bound<GameObject>> receiveEffect{this, "receiveEffect"};

    void SetMission(const Ptr<CollectionAchievementEntry>& achievement, MISSION_TYPE type);
};

/// How far the player has come in cards, or in theme points.
class CardBookCollectionPointView : public View {
public:
    struct Params {
        CollectionAchievementDataControl::TYPE track{};
        int progressPoint = 0, totalPoint = 0;
        int buffScore = 0;
    };

    Bound<Text> totalPoint{this, "totalPoint"};
    Optional<GameObject> bonus{this, "bonus"};
    Optional<Text> totalBuffScore{this, "totalBuffScore"};
    Bound<CardBookCollectionPointCellView> achievement{this, "achievement"};
    List<Bound<CardCollectionView>> fan{this, "fan"};  // for the eye only

    void SetCollection(const Params& params);
    /// With rising grades, from `lowest` on.
    void SetFan(const std::vector<Ptr<CardEntry>>& cards, CardGrade lowest);
};

/// The overview of the card book, below its best group: the favourites and the two tracks.
class CardBookMainView : public View {
public:
    enum class EVENT { SelectFavoriteGroup, FreePlace, CardReward, ThemeReward };

    List<Bound<CardBookMainFavoriteGroupCellView>> favoriteGroups_Five{this, "favorites"};
    List<Bound<GameObject>> favoriteGroups_Five_BG_Obj{this, "places"};
    Bound<CardBookCollectionPointView> cardCollectionPoint{this, "cardCollectionPoint"};
    Bound<CardBookCollectionPointView> themeCollectionPoint{this, "themeCollectionPoint"};

    void SetFavoriteGroup(const std::vector<Ptr<CardBookPage>>& pages);

    void OnFreePlace() { DoEvent(EVENT::FreePlace); }
    void OnSelectFavoriteGroup(int slot);  // its event carries the group's code
    void OnCardReward() { DoEvent(EVENT::CardReward); }
    void OnThemeReward() { DoEvent(EVENT::ThemeReward); }

    void OnBuild() override;
};

}
