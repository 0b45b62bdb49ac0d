// The calendar of daily rewards, and the seven gifts for a player who has been away.

#include "server/Samples.h"
#include "server/accounts/Logins.h"
#include "server/attendance/Comebacks.h"
#include "server/base/Deeds.h"
#include "server/calls/Call.h"
#include "server/events/StarPass.h"
#include "server/goods/Goods.h"
#include "world/schema/EventRows.h"
#include "world/schema/TimeExtension.h"

namespace serving {

namespace {

// A day is its number since the year 1.
const Database::Step attendanceTables{"attendance", R"(
    CREATE TABLE attendance (
        player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
        day INTEGER NOT NULL,
        PRIMARY KEY (player, day)
    );
    CREATE TABLE comebacks (
        player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
        code INTEGER NOT NULL,
        endAt INTEGER NOT NULL,
        taken INTEGER NOT NULL DEFAULT 0,
        lastDay INTEGER NOT NULL DEFAULT 0
    );
)"};

constexpr int64_t longAbsence = 14 * day, comebackTerm = 14 * day;
constexpr int comebackGifts = 7;
constexpr int daysForPremium = 3;  // of the pass, within a month

DateTime TodayOf(const Context& context) { return TimeExtension::MsToDateTime(context.now).Date(); }

/// By the day of the month; the first place is unused.
std::array<bool, 32> DaysTaken(const Player& player) {
    const DateTime today = TodayOf(player.GetContext());
    // This is the number of the last day of the previous month, so subtracting it turns a day
    // number into the day of the month. If today is the 15th and has number 1000, this is 985, and
    // 986 becomes 1.
    const int before = today.DayNumber() - today.Day();
    const Json days =
        player.GetContext().database.Column("SELECT day FROM attendance WHERE player = ? AND day > ? AND day <= ?",
                                            {player.Id(), before, today.DayNumber()});
    std::array<bool, 32> isTaken{};
    // The query's bounds keep the index between 1 and 31.
    for (const Json& number : days.Items()) isTaken.at(size_t(number.AsInt() - before)) = true;
    return isTaken;
}

/// A streak lives until a whole day has been missed, and begins anew each month.
int StreakOf(const std::array<bool, 32>& isTaken, int today) {
    int streak = 0;
    // A day not yet claimed does not break the streak, so counting then starts from yesterday.
    // With the 3rd to 5th taken, the 6th gives 3 before its claim and 4 after it. The unused place
    // 0 is false and ends the loop at the start of the month.
    for (int number = isTaken[size_t(today)] ? today : today - 1; isTaken[size_t(number)]; --number) ++streak;
    return streak;
}

Json GetAttendanceInfo(Call& call) {
    const auto isTaken = DaysTaken(call.Me());
    Json info = Json::Object({{"consecutiveCount", StreakOf(isTaken, TodayOf(call).Day())}, {"replenishmentCount", 0}});
    // All 31 days are sent, even in a shorter month; those that do not exist or are still to come
    // are false.
    for (size_t number = 1; number < isTaken.size(); ++number)
        info.Set("day" + std::to_string(number), isTaken[number]);
    return info;
}

Json CheckAttendance(Call& call) {
    const DateTime today = TodayOf(call);
    // The insert is both the check and the claim: the primary key lets a second one on the same
    // day change no row, and the call is refused before anything is granted.
    Require(call.database.Run("INSERT OR IGNORE INTO attendance VALUES (?, ?)", {call.Me().Id(), today.DayNumber()}) ==
                1,
            Code::ATTENDANCE_HAD_REWARD);
    Goods daily(call.Me(), "attendanceReward"), bonus(call.Me(), "attendanceConsecutiveReward");
    for (const AttendanceData& row : call.content.All<AttendanceData>()) {
        if (row.years != today.Year() || row.months != today.Month() || row.days != today.Day()) continue;
        for (size_t slot = 0; slot < row.icon.size(); ++slot)
            if (row.icon[slot] && row.quantity[slot]) daily.GrantIcon(*row.icon[slot], *row.quantity[slot]);
        break;
    }
    // This is read only after the insert, so that today counts: four days in a row before this
    // call make a streak of 5 and earn the bonus for 5.
    const auto isTaken = DaysTaken(call.Me());
    for (const AttendanceConsecutiveData& step : call.content.All<AttendanceConsecutiveData>())
        if (step.year == today.Year() && step.months == today.Month() &&
            step.consecutive == StreakOf(isTaken, today.Day()))
            bonus.GrantIcon(step.icon, step.quantity);
    // The days of the month count here, in a row or not. The condition holds again at each later
    // claim in the month, so a pass that begins after the third day is opened too, and OpenPremium
    // is called repeatedly.
    if (std::ranges::count(isTaken, true) >= daysForPremium && StarPass::Running(call))
        StarPass(call.Me()).OpenPremium();

    Json granted = daily.Granted();
    for (const Json& reward : bonus.Granted().Items()) granted.Add(reward);
    return granted;
}

Json RunningComeback(const Player& player) {
    Context& context = player.GetContext();
    // The upper bound leaves out a comeback that ends more than a full term from now, which can
    // only be if the clock has gone back since it was written.
    return context.database.Row("SELECT * FROM comebacks WHERE player = ? AND endAt BETWEEN ? AND ?",
                                {player.Id(), context.now, context.now + comebackTerm});
}

bool IsGiftDue(const Json& comeback, const Context& context) {
    // One gift is due per calendar day. A missed day only delays the next gift, as long as the
    // term lasts. The default lastDay of 0 makes the first one due at once.
    return !comeback.IsNull() && comeback["taken"].AsInt() < comebackGifts &&
           comeback["lastDay"].AsInt() < TodayOf(context).DayNumber();
}

void WelcomeBack(Player player, const SignedIn& deed) {
    Context& context = player.GetContext();
    const auto& rows = context.content.All<ComebackAttendanceData>();
    // The deed carries the time of the sign-in before this one, as it is announced before
    // lastLogin is overwritten. Replacing the row sets taken and lastDay back to 0, so a new
    // absence starts the gifts over.
    if (context.now - deed.lastTime >= longAbsence && player.HasFinishedTutorial() && !rows.empty())
        context.database.Run("INSERT OR REPLACE INTO comebacks (player, code, endAt) VALUES (?, ?, ?)",
                             {player.Id(), rows.back().code, context.now + comebackTerm});
    // This also runs at sign-ins that begin no comeback, so the client is reminded while a gift of
    // an earlier one is due.
    if (IsGiftDue(RunningComeback(player), context)) context.Push("comebackAttendanceAvailable");
}

Json ComebackAttendanceGetAndTake(Call& call) {
    const Json comeback = RunningComeback(call.Me());
    const auto* const row =
        comeback.IsNull() ? nullptr : call.content.Find<ComebackAttendanceData>(comeback["code"].AsInt());
    // A comeback whose row is no longer in the content is answered as if there were none.
    if (!row) return Json::Object({{"status", {}}, {"take", Json::Array()}});

    int taken = comeback["taken"].AsInt();
    // Gifts are named from 1 but indexed from 0: with two taken, the next is "comeback-3" and lies
    // at index 2.
    Goods gift(call.Me(), "comeback-" + std::to_string(taken + 1));
    if (IsGiftDue(comeback, call)) {
        gift.GrantIcon(row->icon.at(size_t(taken)), row->quantity.at(size_t(taken)));
        // The count is raised within the arguments, so the new value is stored and the status
        // below already shows this gift as taken.
        call.database.Run("UPDATE comebacks SET taken = ?, lastDay = ? WHERE player = ?",
                          {++taken, TodayOf(call).DayNumber(), call.Me().Id()});
    }
    Json status = Json::Object({{"comebackAttendanceID", row->code}, {"endAt", comeback["endAt"]}});
    for (int number = 1; number <= comebackGifts; ++number)
        status.Set("isTakeReward" + std::to_string(number), number <= taken);
    return Json::Object({{"status", status}, {"take", gift.Granted()}});
}

/// They have come each day until yesterday.
void AttendAsSample(Player player, const SampleMade& deed) {
    if (deed.sample == Sample::New) return;
    Context& context = player.GetContext();
    player.Set("lastLogin", context.now - 6 * hour);
    // A week's sample gets the six days before today, so that checking in makes the seventh. The
    // plain insert expects a player without attendance on these days.
    for (int ago = deed.sample == Sample::Week ? 6 : 31; ago > 0; --ago)
        context.database.Run("INSERT INTO attendance VALUES (?, ?)", {player.Id(), TodayOf(context).DayNumber() - ago});
}

const Listener<SignedIn> welcomesBack{"comeback", WelcomeBack};
const Listener<SampleMade> attendingSamples{"attendance", AttendAsSample};

const Calls attendanceCalls{
    {"Attendance.getAttendanceInfo", GetAttendanceInfo},
    {"Attendance.checkAttendance", CheckAttendance},
    {"Attendance.comebackAttendanceGetAndTake", ComebackAttendanceGetAndTake},
};

}

// This stays true after the seventh gift, until the term ends.
bool HasComeBack(const Player& player) { return !RunningComeback(player).IsNull(); }

}
