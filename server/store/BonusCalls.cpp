// The free bonuses of world/lists/bonuses.csv, each of which can be had again after some hours.

#include "server/Call.h"
#include "server/Deeds.h"
#include "server/Goods.h"

namespace serving {

namespace {

const Database::Step bonusTables{"bonuses", R"(
    CREATE TABLE bonuses (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        type INTEGER NOT NULL,
        takenAt INTEGER NOT NULL,
        PRIMARY KEY (owner, type));
)"};

int64_t BonusTakenAt(Call& call, const Json& bonus) {
    return FromJson<int64_t>(call.database.Value("SELECT takenAt FROM bonuses WHERE owner = ? AND type = ?",
                                                 {call.Me().Id(), bonus["type"]}));
}

Json GetAdminInfo(Call& call) {
    Json states = Json::Array();
    for (const Json& bonus : call.content.List("bonuses").Items())
        states.Add(Json::Object({{"code", bonus["type"]},
                                 {"isEnable", true},
                                 {"dateTime", BonusTakenAt(call, bonus)},
                                 {"coolTimeHour", bonus["hours"]}}));
    return states;
}

Json ProvideAdminReward(Call& call) {
    static constexpr int64_t lead = 5'000;  // the client offers a bonus a few seconds early
    const auto& bonuses = call.content.List("bonuses").Items();
    const auto bonus =
        std::ranges::find(bonuses, call.Param<int>(0), [](const Json& row) { return row["type"].AsInt(); });
    Require(bonus != bonuses.end(), Code::NotAvailable);
    Require(call.now + lead >= BonusTakenAt(call, *bonus) + (*bonus)["hours"].AsInt() * hour, Code::NotAvailable);
    call.database.Run("REPLACE INTO bonuses VALUES (?, ?, ?)", {call.Me().Id(), (*bonus)["type"], call.now});
    Announce(call.Me(), BonusTaken{});
    return Goods(call.Me(), "adminReward").Draw((*bonus)["draw"].AsText()).Granted();
}

const Calls bonusCalls{
    {"Promotion.getAdminInfo", GetAdminInfo},
    {"Promotion.provideAdminReward", ProvideAdminReward},
};

}

}
