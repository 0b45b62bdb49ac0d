// Missions and the season's pass, and what counts for them.

#include "server/Samples.h"
#include "server/calls/Call.h"
#include "server/cards/Cards.h"
#include "server/events/Missions.h"
#include "server/events/StarPass.h"
#include "server/goods/Goods.h"
#include "server/stage/Stages.h"

namespace serving {

namespace {

// The categories are fixed for each call name in the table below, so the client has no say in
// which are listed.
template <MissionCategory... categories>
Json GetMissionList(Call& call) {
    return Missions(call.Me()).List({categories...});
}

// The client names a mission by its progressId. One from a category outside this call's list is
// refused by Missions::TakeReward, even when it is completed.
template <MissionCategory... categories>
Json GetMissionReward(Call& call) {
    return Json::Object({{"reward", Missions(call.Me()).TakeReward(call.Param<int64_t>(0), {categories...})}});
}

Json GetPassStatus(Call& call) { return StarPass(call.Me()).Status(); }

Json GetPassMissionList(Call& call) {
    // Without this the answer between passes would be an empty list instead of a refusal, because
    // no pass missions are offered then.
    Require(StarPass::Running(call), Code::NOT_STARPASS_PERIOD);
    return GetMissionList<MissionCategory::PassDaily, MissionCategory::PassWeekly>(call);
}

Json BuyTier(Call& call) {
    StarPass pass(call.Me());
    // Read before buying, since BuyUpTo raises the experience from which the tier is worked out.
    const Json before = pass.Status()["tier"];
    pass.BuyUpTo(call.Param<int16_t>(0));
    return Json::Object({{"preTier", before}, {"starPassStatus", pass.Status()}});
}

Json GetTierReward(Call& call) {
    return Json::Object({{"reward", StarPass(call.Me()).TakeReward(call.Param<int>(0), call.Param<bool>(1))}});
}

Json GetTierRewardAll(Call& call) { return Json::Object({{"reward", StarPass(call.Me()).TakeAllRewards()}}); }

// The list template serves three of these calls and the reward template two. Pass missions are
// paid out only through StarPass.getMissionReward, as Mission.getMissionReward does not name their
// categories.
const Calls missionCalls{
    {"Mission.getMissionList", GetMissionList<MissionCategory::Daily, MissionCategory::Weekly>},
    {"Mission.getEventMissionList", GetMissionList<MissionCategory::Event>},
    {"Mission.getMissionReward",
     GetMissionReward<MissionCategory::Daily, MissionCategory::Weekly, MissionCategory::Event>},
    {"StarPass.getPassStatus", GetPassStatus},
    {"StarPass.getMissionList", GetPassMissionList},
    {"StarPass.getMissionReward", GetMissionReward<MissionCategory::PassDaily, MissionCategory::PassWeekly>},
    {"StarPass.buyTier", BuyTier},
    {"StarPass.getTierReward", GetTierReward},
    {"StarPass.getTierRewardAll", GetTierRewardAll},
};

void CountKinds(Player player, int amount, std::initializer_list<MissionType> kinds) {
    // Deeds done during the tutorial are dropped, not saved up for later.
    if (!player.HasFinishedTutorial()) return;
    // The lambda copies only the view of kinds; the array behind it lives in the caller's
    // expression. That is enough because Count uses the lambda before it returns, but it must not
    // be stored.
    Missions(player).Count(amount,
                           [kinds](const MissionOffer& offer) { return std::ranges::count(kinds, offer.type); });
}

// Decides whether one cleared stage moves one mission on. Missions for cards, packs and bonuses
// fall to the default here and are counted by the listeners below.
bool CountsFor(const MissionOffer& offer, const StageCleared& stage) {
    using enum MissionType;
    // A condition that is not named allows every song. For daily missions the group and music have
    // already been replaced by those of the day.
    const auto allows = [&offer](const char* name, int code) {
        return !offer.condition.Has(name) || offer.condition[name] == Json(code);
    };
    const bool isAskedFor = allows("group", stage.song.group) && allows("music", stage.song.code);
    // The first two types take any difficulty. The next five need at least the one asked for: with
    // "difficult" at 2, a stage of difficulty 1 does not count, but 2 and 3 do. The league types
    // look at the mode alone and ignore the song.
    switch (offer.type) {
    case ARTIST_CLEAR_NONE_DIFFICULT:
    case MUSIC_CLEAR_NONE_DIFFICULT: return isAskedFor;
    case ARTIST_CLEAR:
    case MUSIC_CLEAR:
    case MUSIC_PLAY:
    case EVENT_CLEAR_COUNT:
    case STARPASS_MUSIC_CLEAR:
        return isAskedFor && int(stage.difficulty) >= FromJson<int>(offer.condition["difficult"]);
    case KEST_RAVA_LEAGUE_PLAY:
    case KEST_RAVA_LEAGUE_PLAY_FOR_WEEKLY:
    case EVENT_STAR_LEAGUE: return stage.mode == StageMode::Star;
    default: return false;
    }
}

const Listener<StageCleared> missionStages{"missions", [](Player player, const StageCleared& stage) {
    Missions(player).Count(1, [&stage](const MissionOffer& offer) { return CountsFor(offer, stage); });
}};

// Counts tries, so one deed with 5 tries moves a mission on by 5.
const Listener<CardEnhanced> missionEnhancements{"missions", [](Player player, const CardEnhanced& deed) {
    using enum MissionType;
    CountKinds(player, deed.tries, {CARD_INTENSIFY, CARD_INTENSIFY_FOR_WEEKLY, EVENT_CARD_INTENSIFY_TRY});
}};

const Listener<CardsGained> missionCards{"missions", [](Player player, const CardsGained& deed) {
    CountKinds(player, deed.count, {MissionType::EVENT_GATHER_CARD, MissionType::STARPASS_CARD_GET});
}};

const Listener<CardPackBought> missionPacks{"missions", [](Player player, const CardPackBought& deed) {
    CountKinds(player, deed.count, {MissionType::CARDPACK_BUY, MissionType::CARDPACK_BUY_FOR_WEEKLY});
}};

const Listener<BonusTaken> missionBonuses{
    "missions", [](Player player, const BonusTaken&) { CountKinds(player, 1, {MissionType::AD_WATCH}); }};

// Registers itself with Goods, which then calls it for every grant of TIER_POINT. Between passes
// the points are dropped quietly; the StarPass constructor would refuse and break off the whole
// reward. The empty array is the context shown with the listed goods.
const Goods::Giver passPoints{PaymentCategory::TIER_POINT, [](Player player, int quantity, int) {
    if (StarPass::Running(player.GetContext())) StarPass(player).AddExperience(quantity);
    return Json::Array();
}};

/// Their stages have counted by themselves. One has begun the pass, the other is half-way along the premium track.
const Listener<SampleMade> passSamples{"star pass", [](Player player, const SampleMade& made) {
    // Running is asked first because the constructor refuses when there is no pass.
    if (made.sample == Sample::New || !StarPass::Running(player.GetContext())) return;
    StarPass pass(player);
    // Adds to what the sample's own stages may already have earned.
    pass.AddExperience(made.sample == Sample::Rich ? 1'160 : 240);
    if (made.sample == Sample::Rich) pass.OpenPremium();
}};

}

}
