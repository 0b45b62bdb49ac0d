#pragma once

#include "app/view/parts/RewardIcon.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/shared/players/Emblem.h"
#include "features/shared/players/NickName.h"
#include "features/shared/players/Profile.h"
#include "features/shared/ranks/PlaceBadge.h"
#include "features/shared/ranks/RankingItemParams.h"
#include "orrery/canvas/controls/Button.h"

namespace kestrava {

/// A row of any ranking: place, face, name and score, then the leader card or what the place earns.
/// Its layout is "Widgets/RankingItem", 56 high and as wide as it is given.
class RankingItem : public View {
public:
    using Params = RankingItemParams;
    using PLACE = Params::PLACE;
    using TYPE = Params::TYPE;

    Bound<Button> button{this, "button"};
    Bound<Image> plate{this, "plate"};
    Field<std::vector<Skin>> typePlates{this, "typePlates"};      // by TYPE
    Field<std::vector<Skin>> podiumPlates{this, "podiumPlates"};  // for plain rows of the first three
    Bound<PlaceBadge> place{this, "place"};
    Bound<GameObject> firstEffect{this, "firstEffect"};
    Bound<Profile> profile{this, "profile"};
    Bound<Emblem> emblem{this, "emblem"};
    Bound<NickName> nickname{this, "nickname"};
    Bound<Text> score{this, "score"};
    Bound<Text> noRecord{this, "noRecord"};
    Bound<CardSmallView> card{this, "card"};
    Bound<RewardIcon> reward{this, "reward"};

    using View::Refresh;
    void Refresh(const Params& params);
    /// Without one, the row cannot be pressed.
    void SetClicked(Delegate<void()> clicked);
    void OnClick() { clicked_(); }

    static std::string ShareText(double rate);  // "Top 99.9%"
    /// "1,204", or the share of a place that is far down in the star league.
    static std::string PlaceText(int rank, double rate);

private:
    void ShowPlace(const Params& params);
    void ShowCardOrReward(const Params& params);

    Delegate<void()> clicked_;
};

/// Beside a row: whether its place goes up a class, stays, or goes down. Its layout is Kit/Leagues/Zone.xml.
class ZoneMark : public Component {
public:
    enum class Result { Promo, Degrade, Keep };

    static Result Of(int place, int places, int promote, int degrade);

    List<Bound<GameObject>> marks{this, "marks"};

    void Show(Result zone);
};

/// "X 12,000" beside the currency's icon; no number for less than one.
void ShowLeagueReward(RewardIcon& view, Currency currency, int quantity);

}
