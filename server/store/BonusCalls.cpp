// The free bonuses of world/lists/bonuses.csv, each of which can be had again after some hours.

#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"
#include "server/store/Bonuses.h"

namespace serving {

namespace {

const Database::Step bonusTables{"bonuses", R"(
    CREATE TABLE bonuses (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        type INTEGER NOT NULL,
        takenAt INTEGER NOT NULL,
        PRIMARY KEY (owner, type));
)"};

/// What was taken while the clock ran ahead does not count.
int64_t BonusTakenAt(const Player& player, const Json& bonus) {
    const Context& context = player.GetContext();
    return FromJson<int64_t>(
        context.database.Value("SELECT takenAt FROM bonuses WHERE owner = ? AND type = ? AND takenAt <= ?",
                               {player.Id(), bonus["type"], context.now}));
}

bool IsBonusDue(const Player& player, const Json& bonus) {
    static constexpr int64_t lead = 5'000;  // the client offers a bonus a few seconds early
    return player.GetContext().now + lead >= BonusTakenAt(player, bonus) + bonus["hours"].AsInt() * hour;
}

/// The client counts no pause for the bonus of a stage, which is therefore off while it lasts.
Json GetAdminInfo(Call& call) {
    Json states = Json::Array();
    for (const Json& bonus : call.content.List("bonuses").Items())
        states.Add(Json::Object({{"code", bonus["type"]},
                                 {"isEnable", bonus["type"].AsInt() != stageBonus || IsBonusDue(call.Me(), bonus)},
                                 {"dateTime", BonusTakenAt(call.Me(), bonus)},
                                 {"coolTimeHour", bonus["hours"]}}));
    return states;
}

Json ProvideAdminReward(Call& call) {
    const int type = call.Param<int>(0);
    Require(type != stageBonus, Code::NOT_AVAILABLE_PRODUCT);
    return Goods(call.Me(), "adminReward").Draw(TakeBonus(call.Me(), type)["draw"].AsText()).Granted();
}

const Calls bonusCalls{
    {"Promotion.getAdminInfo", GetAdminInfo},
    {"Promotion.provideAdminReward", ProvideAdminReward},
};

}

const Json& TakeBonus(Player player, int type) {
    Context& context = player.GetContext();
    const auto& bonuses = context.content.List("bonuses").Items();
    const auto bonus = std::ranges::find(bonuses, type, [](const Json& row) { return row["type"].AsInt(); });
    Require(bonus != bonuses.end() && IsBonusDue(player, *bonus), Code::NOT_AVAILABLE_PRODUCT);
    context.database.Run("REPLACE INTO bonuses VALUES (?, ?, ?)", {player.Id(), type, context.now});
    Announce(player, BonusTaken{});
    return *bonus;
}

}
