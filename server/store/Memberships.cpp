/*
 * Runs memberships as rows with a start, a length in days and the number of days already paid.
 * SendGifts compares the day reached with the days paid and posts the difference, so a player who
 * stayed away gets the missed days at once. Begin settles the old row before replacing it. The
 * giver at the end lets a bought package start a membership, and the call posts what is due before
 * it lists what runs.
 */
#include "server/store/Memberships.h"

#include "server/Samples.h"
#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"
#include "server/post/PostBox.h"
#include "world/packing/Periods.h"

namespace serving {

Json Memberships::All() const {
    return context_.database.Rows("SELECT * FROM memberships WHERE owner = ?", {member_.Id()});
}

// Both times are cut to the start of their day before they are subtracted, so a membership begun
// late in the evening reaches day 2 when the date changes, not 24 hours later.
int Memberships::DayReached(const Json& membership) const {
    return int((packing::Periods::Today(context_.now) - packing::Periods::Today(membership["startedAt"].AsLong())) /
               day) +
           1;
}

void Memberships::Begin(int product, int days) {
    SendGifts();  // what is left of the last one
    // The new row does not name daysSent, which therefore falls back to its default of 0 and lets
    // the gifts count from the first day.
    context_.database.Run("REPLACE INTO memberships (owner, product, days, startedAt) VALUES (?, ?, ?, ?)",
                          {member_.Id(), product, days, context_.now});
    SendGifts();
}

// The client wants its numbers as texts.
Json Memberships::Running() const {
    const Json all = All();
    Json list = Json::Array();
    // The last day is included: a membership of 30 days is still listed on day 30 and drops out on
    // day 31.
    for (const Json& membership : all.Items())
        if (DayReached(membership) <= membership["days"].AsInt())
            list.Add(Json::Object({{"code", std::to_string(DayReached(membership))},
                                   {"product", membership["product"].ToString()},
                                   {"totalCount", membership["days"].ToString()},
                                   {"lastUpdate", packing::Periods::Today(context_.now)}}));
    return list;
}

bool Memberships::IsRunning(int product) const {
    const Json running = Running();
    return std::ranges::any_of(running.Items(),
                               [&](const Json& one) { return one["product"].AsText() == std::to_string(product); });
}

void Memberships::SendGifts() {
    // One that was bought while the clock ran ahead begins now.
    context_.database.Run("UPDATE memberships SET startedAt = ?1 WHERE owner = ?2 AND startedAt > ?1",
                          {context_.now, member_.Id()});
    const Json all = All();
    for (const Json& membership : all.Items()) {
        // On day 12 with 9 days sent, 3 gifts are due and go out as one with three times the
        // quantity. After the end, due stays at the full length.
        const int due = std::min(DayReached(membership), membership["days"].AsInt()),
                  sent = membership["daysSent"].AsInt();
        if (due <= sent) continue;
        const Json& gift = Goods::DrawRow(context_, "membership day");
        PostBox(member_).SendMembershipGift(PaymentCategory(gift["category"].AsInt()),
                                            gift["quantity"].AsInt() * (due - sent));
        // Stores the day reached, so that another call on the same day finds nothing due.
        context_.database.Run("UPDATE memberships SET daysSent = ? WHERE owner = ? AND product = ?",
                              {due, member_.Id(), membership["product"]});
    }
}

namespace {

const Database::Step membershipGifts{"membership gifts",
                                     "ALTER TABLE memberships ADD daysSent INTEGER NOT NULL DEFAULT 0"};

// The quantity granted is the length in days. The gifts go by post, which leaves the answer empty.
const Goods::Giver membershipGiver{PaymentCategory::MEMBERSHIP, [](Player player, int days, int product) {
    Memberships(player).Begin(product, days);
    return Json::Array();
}};

const Listener<SampleMade> membershipSample{"memberships", [](Player player, const SampleMade& made) {
    static constexpr int monthPass = 102;
    if (made.sample != Sample::Rich) return;
    const Context& context = player.GetContext();
    // Begun nine days ago with nine days sent, it stands on day 10, so SendGifts posts exactly one
    // gift.
    context.database.Run("INSERT INTO memberships VALUES (?, ?, 30, ?, 9)",
                         {player.Id(), monthPass, context.now - 9 * day});
    Memberships(player).SendGifts();
}};

Json GetMembership(Call& call) {
    Memberships memberships(call.Me());
    memberships.SendGifts();
    return memberships.Running();
}

const Calls membershipCalls{{"Store.getMembership", GetMembership}};

}

}
