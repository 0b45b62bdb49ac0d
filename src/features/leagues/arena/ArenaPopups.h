#pragma once

#include "app/view/parts/Clones.h"
#include "features/leagues/ArenaControl.h"
#include "features/leagues/weekly/SettlementPopups.h"
#include "features/shared/ranks/LeaguePopups.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// Last week's result beside the terms of entry.
class ArenaJoinPopup : public Popup {
public:
    struct Params : Popup::Params {
        int myClass = 0, lastClass = 0, myRankNum = 0;
        int64_t myScore = 0;
        Delegate<void()> onHelp;
    };

    /// Up to two things, with a plus between them.
    struct Goods : Members {
        Bound<GameObject> group{this, "group"};
        Bound<RewardIcon> first{this, "first"};
        Bound<GameObject> plus{this, "plus"};
        Bound<RewardIcon> second{this, "second"};

        void Show(const std::array<int16_t, 2>& icons, const std::array<int, 2>& values) const;
    };

    Bound<LeagueClassView> lastClass{this, "lastClass"};
    Bound<Text> rank{this, "rank"};
    Bound<Text> score{this, "score"};
    Bound<Text> arenaName{this, "arenaName"};
    Bound<Text> infoTitle{this, "infoTitle"};
    Bound<Text> condition{this, "condition"};
    List<Goods> goods{this, "goods"};  // the fee, then the gift
    Bound<Text> explanation{this, "explanation"};

    void OnHelp() { GetParam<Params>().onHelp(); }

protected:
    void OnBuildContents() override;

private:
    void SetMyResult(const Params& params);
    void SetJoinCondition(int myClass);
};

/// A band of places, and what it earns.
class ArenaRewardInfoItem : public Component {
public:
    Bound<PlaceBadge> place{this, "place"};
    Bound<RewardIcon> reward{this, "reward"};

    void Refresh(const ArenaRewardEntry& band);
};

/// The arena explained in five tabs. The first sums it up, with the rewards.
class ArenaHelpPopup : public Popup {
public:
    enum class TabType { Union, Basic, Entry, Play, Reward };

    struct Params : Popup::Params {
        Ptr<ArenaInfoEntry> arena;  // absent: its texts stay empty
    };

    /// A title over a text.
    class Section : public Component {
    public:
        Bound<Text> title{this, "title"};
        Bound<Text> content{this, "content"};
    };

    Bound<ScrollRect> page{this, "page"};
    Clones<Section> sections{this, "sections"};
    Clones<ArenaRewardInfoItem> rewards{this, "rewards"};

    void OnTab(Toggle& tab);

protected:
    void OnBuildContents() override;

private:
    void ShowTab(TabType tab);
    void ShowUnion();
    void AddSection(std::string title, std::string content);
    std::string HelpText(int number) const;
};

/// The final ranking of a week: the first three, then those around the player.
class ArenaRankingPopup : public FinalRankingPopup {
public:
    struct Params : Popup::Params {
        int myRank = -1;
        std::vector<RankingItem::Params> itemParams;
    };

    Bound<Text> className{this, "className"};
    Bound<RowList> standings{this, "standings"};

protected:
    void OnBuildContents() override;
};

/// The player's row climbs over a rival's; an arrow comes when it has arrived.
class ArenaRankingReversalPopup : public LeagueRankingReversalPopup {
public:
    struct Params : LeagueRankingReversalPopup::Params {
        std::string detail;
    };

    Bound<Text> detail{this, "detail"};
    Bound<GameObject> upArrow{this, "upArrow"};

protected:
    void OnBuildContents() override;
    void OnOvertaken() override { upArrow->SetActive(true); }
};

/// Asks whether the next song is for the arena. Only OK keeps the choice.
class ArenaSelectMusicPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::array<std::string, 2> buttonNames;  // the arena's, then the usual league's
    };

    List<Bound<Toggle>> choices{this, "choices"};

    void OnSelect();

protected:
    void OnBuildContents() override;
    void OnClose() override;
};

}
