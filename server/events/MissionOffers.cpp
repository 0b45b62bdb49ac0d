/*
 * Works out which missions are on offer at a given moment, from the content alone and without
 * looking at any player. MissionOffer::All gathers them in three steps: those of the day and week,
 * those of open events and those of the running pass. Each step turns content rows into offers
 * through OfferOf and gives them a period. Missions stores progress under that period, so a
 * changed period makes a mission begin again at zero.
 */
#include "server/events/Missions.h"

#include "server/events/StarPass.h"
#include "world/packing/Periods.h"
#include "world/schema/EventRows.h"
#include "world/schema/MusicRows.h"

namespace serving {

using packing::Periods;

namespace {

// The code alone tells the two apart: 99 is still daily, 100 is weekly.
constexpr int firstWeeklyCode = 100;
// Taken off the clock before the day or week is looked up. At 01:30 the sum gives 23:30 of the day
// before, so yesterday's missions still run. Pass missions do not use this shift.
constexpr int64_t missionDayBegins = 2 * hour;

template <class Row>
MissionOffer OfferOf(const Content& content, const Row& row, MissionCategory category, int64_t period) {
    // A row without a detail becomes an offer of type NONE with a null condition. It is still
    // listed, but no deed counts for it.
    const auto* const detail = content.Find<MissionDetailData>(row.conditionCode);
    const bool hasScript = detail && !detail->conditionScript.empty();
    return {category,
            row.code,
            period,
            detail ? detail->type : MissionType::NONE,
            hasScript ? Json::Parse(detail->conditionScript) : Json(),
            row.value,
            row.itemIcon,
            row.rewardQuantity};
}

/// The group and the song of the day go round, among those that every player can play.
void NameSongOfTheDay(MissionOffer& offer, const Content& content) {
    std::vector<int> songs, groups;
    for (const MusicData& song : content.All<MusicData>()) {
        if (song.isHidden || song.isLocked) continue;
        songs.push_back(song.code);
        // Groups stand in the order of their first playable song, so the order of the content
        // decides which day gets which group.
        if (std::ranges::count(groups, song.group) == 0) groups.push_back(song.group);
    }
    // The number of the day picks the entry: day 20000 with 30 songs gives index 20. It comes from
    // the period and not the clock, so the song changes together with the mission. At least one
    // song must be playable, since the sizes are divisors.
    const auto number = size_t(offer.period / day);
    // Only a key that the script already holds is replaced, so its own value there does not
    // matter.
    if (offer.condition.Has("group")) offer.condition.Set("group", groups.at(number % groups.size()));
    if (offer.condition.Has("music")) offer.condition.Set("music", songs.at(number % songs.size()));
}

void AddDayAndWeek(std::vector<MissionOffer>& offers, const Context& context) {
    for (const MissionData& row : context.content.All<MissionData>()) {
        const bool isDaily = row.code < firstWeeklyCode;
        const int64_t period = *Periods::Moment(isDaily ? "today" : "week", context.now - missionDayBegins);
        offers.push_back(
            OfferOf(context.content, row, isDaily ? MissionCategory::Daily : MissionCategory::Weekly, period));
        if (isDaily) NameSongOfTheDay(offers.back(), context.content);
    }
}

void AddEvents(std::vector<MissionOffer>& offers, const Context& context) {
    for (const EventManagementData& event : context.content.All<EventManagementData>()) {
        if (event.eventType != EventManagementType::MISSION || !Content::IsOpen(event, context.now)) continue;
        for (const EventMissionData& row : context.content.All<EventMissionData>()) {
            if (row.eventCode != event.eventCode || row.value < 1) continue;  // such a row only names a tab
            // The period is the event's start, so an event that comes again with the same codes is
            // counted afresh.
            offers.push_back(OfferOf(context.content, row, MissionCategory::Event, event.timeStartAt.value_or(0)));
            offers.back().eventCode = row.eventCode;
            offers.back().groupCode = row.groupCode;
        }
    }
}

void AddPass(std::vector<MissionOffer>& offers, const Context& context) {
    const StarPassData* const pass = StarPass::Running(context);
    if (!pass) return;
    // The first seven days are week 1; nine days after the start, 9 / 7 + 1 gives 2.
    const int64_t start = pass->timeStartAt.value_or(0), weeksBegun = (context.now - start) / (7 * day) + 1;
    const int weekday = int(Periods::WallClock(context.now).DayOfWeek());
    for (const PassMissionData& row : context.content.All<PassMissionData>()) {
        const bool isDaily = row.weeklymissionType == 0;
        if (row.starPassID != pass->code) continue;
        // A daily row shows on its own weekday only. A weekly row appears once its week has begun
        // and then stays until the pass ends, which is why its period is the start of the pass and
        // not of the week.
        if (isDaily ? row.dailyMissionType != weekday : row.weeklymissionType > weeksBegun) continue;
        offers.push_back(isDaily
                             ? OfferOf(context.content, row, MissionCategory::PassDaily, Periods::Today(context.now))
                             : OfferOf(context.content, row, MissionCategory::PassWeekly, start));
        offers.back().starPassID = pass->code;
    }
}

}

std::vector<MissionOffer> MissionOffer::All(const Context& context) {
    std::vector<MissionOffer> offers;
    AddDayAndWeek(offers, context);
    AddEvents(offers, context);
    AddPass(offers, context);
    return offers;
}

}
