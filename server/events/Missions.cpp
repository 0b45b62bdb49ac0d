/*
 * Keeps a player's progress in the missions on offer and pays out their rewards. The offers are
 * worked out once, in the constructor, and every method works on that list. StateOf finds or makes
 * the stored row of an offer, Count moves running rows on, and TakeReward hands a completed one
 * over to Goods. A row goes from Running to Completed to Rewarded, and a new period replaces it
 * with a fresh one.
 */
#include "server/events/Missions.h"

#include "server/goods/Goods.h"

namespace serving {

namespace {

// The unique key leaves out the period, so there is at most one row for each mission and a new
// period pushes out the old. AUTOINCREMENT never gives a progressId twice, so an old id cannot
// come to mean a later period.
const Database::Step missionTables{"missions", R"(
    CREATE TABLE missions (
        progressId INTEGER PRIMARY KEY AUTOINCREMENT,                     -- a new one for each period
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        category INTEGER NOT NULL,
        code INTEGER NOT NULL,
        period INTEGER NOT NULL,
        progress INTEGER NOT NULL DEFAULT 0,
        status INTEGER NOT NULL DEFAULT 0,
        createdAt INTEGER NOT NULL,
        UNIQUE (owner, category, code));
)"};

// Stored as numbers, and the column's default of 0 means Running, so keep the order.
enum class MissionStatus { Running, Completed, Rewarded };

// Completing one of these does not count in turn for others, so that missions about missions do
// not feed themselves.
bool AsksForMissions(MissionType type) {
    return type == MissionType::DAILY_MISSION_CLEAR || type == MissionType::WEEKLY_MISSION_CLEAR ||
           type == MissionType::EVENT_MISSION_CLEAR;
}

}

// The offers are built from context_, so context_ must stay declared before offers_ in the class.
Missions::Missions(Player player)
    : player_(player), context_(player.GetContext()), offers_(MissionOffer::All(context_)) {}

/// As the wire wants it.
Json Missions::StateOf(const MissionOffer& offer) {
    const Database::Values key{player_.Id(), offer.category, offer.code, offer.period};
    const std::string select = "SELECT code, category, status, progress, progressId, createdAt FROM missions "
                               "WHERE owner = ? AND category = ? AND code = ? AND period = ?";
    // The period is part of the search, so a row left from an earlier period is not found and gets
    // replaced below.
    Json state = context_.database.Row(select, key);
    if (state.IsNull()) {
        context_.database.Run(
            "INSERT OR REPLACE INTO missions (owner, category, code, period, createdAt) VALUES (?, ?, ?, ?, ?)",
            {player_.Id(), offer.category, offer.code, offer.period, context_.now});
        // Read again to get the new progressId and the defaults of the table.
        state = context_.database.Row(select, key);
    }
    // These come from the offer and are not stored.
    state.Set("conditionScript", offer.condition).Set("starPassID", offer.starPassID);
    return state.Set("eventCode", offer.eventCode).Set("groupCode", offer.groupCode);
}

// Listing also creates missing rows, because the client needs a progressId to ask for the reward.
Json Missions::List(std::initializer_list<MissionCategory> categories) {
    Json list = Json::Array();
    for (const MissionOffer& offer : offers_)
        if (std::ranges::count(categories, offer.category)) list.Add(StateOf(offer));
    return list;
}

void Missions::Count(int amount, const std::function<bool(const MissionOffer&)>& counts) {
    for (const MissionOffer& offer : offers_) {
        // An amount below 1 is ignored, so progress cannot go backwards.
        if (amount < 1 || !counts(offer)) continue;
        const Json state = StateOf(offer);
        if (state["status"] != Json(MissionStatus::Running)) continue;
        // Progress stops at the target: 8 of 10 with an amount of 5 becomes 10, and the mission is
        // completed.
        const int64_t progress = std::min(state["progress"].AsLong() + amount, offer.target);
        const bool isCompleted = progress == offer.target;
        context_.database.Run(
            "UPDATE missions SET progress = ?, status = ? WHERE progressId = ?",
            {progress, isCompleted ? MissionStatus::Completed : MissionStatus::Running, state["progressId"]});
        // Must follow the update, since Push reads the row again. It also comes before
        // CountCompleted, so the client hears of this mission before those that it moves on.
        Push(offer);
        if (isCompleted && !AsksForMissions(offer.type)) CountCompleted(offer);
    }
}

// Goes back into Count with one step for the missions that ask for missions. An event mission
// counts only within its own event.
void Missions::CountCompleted(const MissionOffer& completed) {
    Count(1, [&completed](const MissionOffer& offer) {
        switch (offer.type) {
        case MissionType::DAILY_MISSION_CLEAR:
        case MissionType::DAILY_MISSION_CLEAR_FOR_WEEKLY: return completed.category == MissionCategory::Daily;
        case MissionType::WEEKLY_MISSION_CLEAR: return completed.category == MissionCategory::Weekly;
        case MissionType::EVENT_MISSION_CLEAR:
            return completed.category == MissionCategory::Event && completed.eventCode == offer.eventCode;
        default: return false;
        }
    });
}

Json Missions::TakeReward(int64_t progressId, std::initializer_list<MissionCategory> categories) {
    // An id that belongs to another player, is still running or has been rewarded finds no row,
    // and then no offer matches. A completed mission whose period is over finds its row but no
    // offer, so its reward can no longer be taken.
    const Json row = context_.database.Row("SELECT * FROM missions WHERE progressId = ? AND owner = ? AND status = ?",
                                           {progressId, player_.Id(), MissionStatus::Completed});
    const auto offer = std::ranges::find_if(offers_, [&row](const MissionOffer& one) {
        return Json(one.category) == row["category"] && Json(one.code) == row["code"] &&
               Json(one.period) == row["period"];
    });
    Require(offer != offers_.end() && std::ranges::count(categories, offer->category), Code::NOT_EXISTS_MISSION);
    // Marked before the goods are given, so that a second request finds no completed row.
    context_.database.Run("UPDATE missions SET status = ? WHERE progressId = ?", {MissionStatus::Rewarded, progressId});
    Push(*offer);
    return Goods(player_, "missionReward").GrantIcon(offer->rewardIcon, offer->rewardQuantity).Granted();
}

void Missions::Push(const MissionOffer& offer) {
    context_.Push("updateMissionProgress", Json::Array({StateOf(offer)}));
}

}
