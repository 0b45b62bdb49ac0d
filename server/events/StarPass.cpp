/*
 * Keeps a player's experience and premium mark for the running pass and pays out the rewards of
 * its tiers. The constructor picks the pass and makes sure that the player has a row, on which all
 * the other methods rely. The tier is not stored: Tier works it out from the experience each time
 * it is asked. Single and collective taking both go through Take, which records a reward in
 * passRewards before it grants the goods.
 */
#include "server/events/StarPass.h"

#include "server/goods/Goods.h"
#include "world/schema/EventRows.h"

namespace serving {

namespace {

// Both tables know a pass by its start time alone, so two passes must not begin at the same
// moment.
const Database::Step starPassTables{"star pass", R"(
    CREATE TABLE passes (
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        start INTEGER NOT NULL,                                           -- the codes come again
        experience INTEGER NOT NULL DEFAULT 0,
        premium BOOL NOT NULL DEFAULT FALSE,
        createdAt INTEGER NOT NULL,
        PRIMARY KEY (owner, start));

    CREATE TABLE passRewards (                                            -- those that have been taken
        owner INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        start INTEGER NOT NULL,
        tier INTEGER NOT NULL,
        premium BOOL NOT NULL,
        PRIMARY KEY (owner, start, tier, premium));
)"};

// Serves the free and the premium rows alike. Null when the content has no such tier.
template <class Row>
const Row* RowOfTier(const Content& content, int pass, int tier) {
    for (const Row& row : content.All<Row>())
        if (row.starPassID == pass && row.passTier == tier) return &row;
    return nullptr;
}

}

const StarPassData* StarPass::Running(const Context& context) {
    for (const StarPassData& pass : context.content.All<StarPassData>())
        if (Content::IsOpen(pass, context.now)) return &pass;
    return nullptr;
}

// The members are set up in the order of their declaration, so context_ must stay before pass_.
// The check comes before the first use of pass_.
StarPass::StarPass(Player player) : player_(player), context_(player.GetContext()), pass_(Running(context_)) {
    Require(pass_, Code::NOT_STARPASS_PERIOD);
    start_ = pass_->timeStartAt.value_or(0);
    context_.database.Run("INSERT OR IGNORE INTO passes (owner, start, createdAt) VALUES (?, ?, ?)",
                          {player_.Id(), start_, context_.now});
}

Json StarPass::State() const {
    return context_.database.Row("SELECT experience, premium, createdAt FROM passes WHERE owner = ? AND start = ?",
                                 {player_.Id(), start_});
}

// Null above passMaxTier even if the content has rows there. This is what stops Tier and BuyUpTo
// at the top.
const FreePassRewardData* StarPass::TierRow(int tier) const {
    return tier > pass_->passMaxTier ? nullptr : RowOfTier<FreePassRewardData>(context_.content, pass_->code, tier);
}

int StarPass::Tier() const {
    const int experience = State()["experience"].AsInt();
    // Everyone starts at tier 1, even without points. If tier 2 begins at 100 and tier 3 at 250,
    // an experience of 180 gives tier 2. A missing row ends the climb there.
    int tier = 1;
    while (TierRow(tier + 1) && experience >= TierRow(tier + 1)->passCumulativeExperience) ++tier;
    return tier;
}

Json StarPass::Status() const {
    Json tiers = Json::Array();
    for (int tier = 1; tier <= pass_->passMaxTier; ++tier)
        tiers.Add(Json::Object({{"tier", tier}, {"freePassReward", false}, {"premiumPassReward", false}}));
    // The bound on the tier keeps the index below within the list, where tier 1 stands at place 0.
    const Json taken =
        context_.database.Rows("SELECT tier, premium FROM passRewards WHERE owner = ? AND start = ? AND tier <= ?",
                               {player_.Id(), start_, pass_->passMaxTier});
    for (const Json& reward : taken.Items())
        tiers.Items()
            .at(size_t(reward["tier"].AsInt() - 1))
            .Set(reward["premium"].AsBool() ? "premiumPassReward" : "freePassReward", true);
    return State().Set("starPassID", pass_->code).Set("tier", Tier()).Set("tierRewards", tiers);
}

void StarPass::AddExperience(int points) {
    context_.database.Run("UPDATE passes SET experience = min(experience + ?, ?) WHERE owner = ? AND start = ?",
                          {points, INT16_MAX, player_.Id(), start_});  // the wire has sixteen bits for it
}

// Premium goods of tiers reached earlier can be taken from now on too, since Take looks at this
// mark only when asked.
void StarPass::OpenPremium() {
    context_.database.Run("UPDATE passes SET premium = TRUE WHERE owner = ? AND start = ?", {player_.Id(), start_});
}

void StarPass::BuyUpTo(int tier) {
    const int reached = Tier();
    const FreePassRewardData *const from = TierRow(reached), *const to = TierRow(tier);
    // Checked before paying. A tier already reached, or one past the top, is refused.
    Require(from && to && tier > reached, Code::TARGET_TIER_IS_WRONG);
    player_.Pay(Currency::Diamond, (tier - reached) * pass_->tierPrice);
    const int experience = State()["experience"].AsInt();
    // Points beyond the start of the present tier are carried over, but too few to fill the new
    // one. Say the present tier begins at 100 and the target at 250: 180 points carry 80 and end
    // at 330. If the target's passExperience is 50, only 49 are carried, which makes 299.
    const int within = std::min(experience - from->passCumulativeExperience, to->passExperience - 1);
    // AddExperience takes a difference, so the present experience is taken off: 330 - 180 adds
    // 150.
    AddExperience(to->passCumulativeExperience + within - experience);
}

/// False when there is nothing to take there.
bool StarPass::Take(int tier, bool premium, Goods& goods) {
    // Both rows must exist, whichever of the two rewards is asked for.
    const auto* const free = TierRow(tier);
    const auto* const paid = RowOfTier<PremiumPassRewardData>(context_.content, pass_->code, tier);
    if (!free || !paid || (premium && !State()["premium"].AsBool())) return false;
    const std::optional<int16_t> icon = premium ? paid->premiumPassitemIcon : free->freePassitemIcon;
    const std::optional<int> quantity = premium ? paid->premiumPassQuantity : free->freePassRewardQuantity;
    // A tier may have nothing on one of its tracks; then no row is written either.
    if (!icon || !quantity) return false;
    // The values follow the column order of the table. Run gives 0 when the row was already there,
    // which means that this reward has been taken.
    if (!context_.database.Run("INSERT OR IGNORE INTO passRewards VALUES (?, ?, ?, ?)",
                               {player_.Id(), start_, tier, premium}))
        return false;
    goods.GrantIcon(*icon, *quantity);
    return true;
}

Json StarPass::TakeReward(int tier, bool premium) {
    Require(tier >= 1 && tier <= Tier(), Code::TARGET_TIER_IS_WRONG);
    Goods goods(player_, "starPassReward");
    // One refusal covers every reason: no goods there, already taken, or premium not opened.
    Require(Take(tier, premium, goods), Code::EMPTY_TIER_REWARD);
    return goods.Granted();
}

Json StarPass::TakeAllRewards() {
    Goods goods(player_, "starPassReward");
    // The tier is read once, before the loop. Should a reward itself bring pass points, the tiers
    // reached by them wait for the next request. Take's answer is ignored, so empty or taken
    // rewards are passed over.
    for (int tier = 1, reached = Tier(); tier <= reached; ++tier)
        for (const bool premium : {false, true}) Take(tier, premium, goods);
    return goods.Granted();
}

}
