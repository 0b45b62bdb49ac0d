// What store, missions, events, leagues and news need of the world.

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Utf.h"
#include "tools/packer/Check.h"
#include "world/packing/Periods.h"
#include "world/schema/CardPacks.h"

namespace packing {

using namespace orrery;
using kestrava::PaymentCategory;

namespace {

/// The daily shop has no menu: it sells the packages whose sku one of its offers has.
bool IsInDailyShop(const Check& check, const Line& package) {
    static constexpr int dailyShop = 10'000;
    // The test for a sku comes first, so that an offer without one does not match a package
    // without one.
    const auto sellsIt = [&](const Line& offer) { return offer.Has("sku") && offer["sku"] == package["sku"]; };
    return package.Integer("storeMenuID") == dailyShop && std::ranges::any_of(check["PopupStoreData"], sellsIt);
}

// Checks the store from both sides: goods must stand in an unlocked menu of their own type, and an
// unlocked menu must have goods. The place of a catalogue in the array is its menu type,
// RecommendStoreData 1 up to ArtistStoreData 10, so a new one goes at the end and the order must
// not change.
void StoreMenus(Check& check) {
    static const std::string catalogues[] = {
        // by the type of their menus, from 1
        "RecommendStoreData",       "DiamondStoreData", "CardStoreData",   "RhythmPointStoreData", "HeadphoneStoreData",
        "CardInvenExpandStoreData", "SpecialStoreData", "MyStoreInfoData", "LobbyBgStoreData",     "ArtistStoreData"};
    // Type 0 has no catalogue, so nothing below looks at it; here it is only required to exist.
    check.Expect(!check.Where("StoreMenuData", "storeType", 0).empty(), "StoreMenuData", "no menu of type 0");

    for (int type = 1; const std::string& table : catalogues) {
        const std::string column = table == "LobbyBgStoreData" ? "StoreMenuID" : "storeMenuID";
        for (const Line& goods : check[table]) {
            if (table == "RecommendStoreData" && IsInDailyShop(check, goods)) continue;
            // A menu that does not exist makes At throw, which ends this whole rule and not just
            // this row.
            const Line& menu = check.At("StoreMenuData", goods.Integer(column));
            check.Expect(menu.Integer("storeType") == type && menu.Flag("unLock"), goods, "its menu shows other goods");
        }
        for (const Line* menu : check.Where("StoreMenuData", "storeType", type)) {
            std::vector<const Line*> shelf = check.Where(table, column, menu->Key());
            check.Expect(!shelf.empty() || !menu->Flag("unLock"), *menu, "it is empty");
            // Sorts by `index` as a shelf is laid out; rows with the same index keep the order of
            // the sheet. Then the rows of sizeType 2 must all come last: sizes 1, 1, 2 hold, while
            // 1, 2, 1 do not. Menus of type 1 are exempt, and an empty shelf holds.
            std::ranges::stable_sort(shelf, {}, [](const Line* goods) { return goods->Integer("index"); });
            const auto isLarge = [](const Line* goods) { return goods->Integer("sizeType") != 2; };
            check.Expect(type == 1 || std::ranges::is_partitioned(shelf, isLarge), *menu,
                         "small cells before large ones");
        }
        ++type;
    }
}

void BonusGauges(Check& check) {
    for (const Line& menu : check["StoreMenuData"]) {
        // The pointReward of the recommended goods in this menu. Each id in the menu's own
        // pointRewardID has to be among them; a menu with an empty list has nothing to prove.
        const std::vector<int64_t> filled =
            Check::Column(check.Where("RecommendStoreData", "storeMenuID", menu.Key()), "pointReward");
        const Json gauges = menu.List("pointRewardID");
        for (const Json& gauge : gauges.Items())
            check.Expect(std::ranges::count(filled, gauge.AsInt()) > 0, menu,
                         "shows a gauge that none of its goods fill");
    }
}

// First asks for a ticket of each kind in each grade, 3 kinds by grades 0 to 4, so 15
// combinations. Then it asks that the tickets on sale name one of those grades.
void Tickets(Check& check) {
    static constexpr int topGrade = 4;
    for (const std::string kind : {"selectTicket", "artistTicket", "groupTicket"}) {
        for (int grade = 0; grade <= topGrade; ++grade) {
            const auto isOfKind = [&](const Line* ticket) { return (*ticket)["cardData"] == kind; };
            check.Expect(std::ranges::any_of(check.Where("SelectCardData", "grade", grade), isOfKind), "SelectCardData",
                         "no " + kind + " of grade " + std::to_string(grade));
        }
    }
    // The cast to unsigned turns a negative code into a huge number, so one comparison keeps the
    // range 0 to 4. The cell must also be filled, because an empty one would read as grade 0.
    for (const auto category :
         {PaymentCategory::SELECT_CARD, PaymentCategory::SELECT_ARTIST, PaymentCategory::SELECT_GROUP})
        for (const Line* goods : check.Where("SpecialStoreData", "paymentCategory", int(category)))
            check.Expect(goods->Has("itemDetailCode") && uint64_t(goods->Integer("itemDetailCode")) <= topGrade, *goods,
                         "a ticket of no grade");
}

void Packages(Check& check) {
    for (const Line& package : check["RecommendStoreData"]) {
        // Uses Find and not At, because for goods other than memberships it is right that no such
        // row exists.
        const Line* const product = check.Find("CardPackYearData", package.Integer("product"));
        const bool namesMembership = product && product->Integer("category") == int(PaymentCategory::MEMBERSHIP);
        // Compares two truths, so it fails both for a membership without its row and for other
        // goods that name a membership's row.
        check.Expect(namesMembership == (package.Integer("paymentCategory") == int(PaymentCategory::MEMBERSHIP)),
                     package, "a membership names its row of CardPackYearData, other goods none");
        check.Expect(package.Has("targetDevice"), package, "not shown without a device");
    }
    for (const Line& pack : check["CardPackYearData"]) check.ExpectRow(pack, "LocaleData", pack.Integer("name"));
    for (const Line& gift : check["draws"])
        check.Expect(gift["draw"] != "membership day" || gift.Integer("category") != int(PaymentCategory::FREE_DIAMOND),
                     gift, "a membership would pay for the next");
}

/// The client goes by the kind of pack, the server by the payment.
void CardPacks(Check& check) {
    constexpr int diamonds = 1, rhythmPoints = 3;
    for (const Line& pack : check["CardStoreData"]) {
        const int payment =
            kestrava::CostsDiamonds(PaymentCategory(pack.Integer("paymentCategory"))) ? diamonds : rhythmPoints;
        check.Expect(pack.Integer("paymentType") == payment, pack,
                     Format("such a pack has the paymentType {0}", payment));
    }
}

// Follows the expansions as a player would buy them. From room 0, the step whose
// currentExpandCount equals the present room is taken out and its quantity added. With steps at 0
// giving 10 and at 10 giving 20, room goes 0, 10, 30 and the walk ends; a step at 15 would stay in
// the map and be reported. Taking steps out also means that the walk ends, even if a quantity is
// 0.
void CardSpace(Check& check) {
    std::map<int64_t, const Line*> steps;
    for (const Line& step : check["CardInvenExpandStoreData"]) steps[step.Integer("currentExpandCount")] = &step;
    int64_t room = 0;
    while (const auto step = steps.extract(room)) room += step.mapped()->Integer("quantity");
    for (const auto& [count, step] : steps) check.Expect(false, *step, "never reached");
}

/// A backdrop leaves the lobby only through its row in the store, and one of an event has to be handed out.
void Backdrops(Check& check) {
    // Exactly one row: none would leave the backdrop without its way through the store, and two
    // would be ambiguous.
    for (const Line& backdrop : check["LobbyBgData"])
        check.Expect(check.Where("LobbyBgStoreData", "lobbyBgID", backdrop.Key()).size() == 1, backdrop,
                     "not exactly one row in LobbyBgStoreData");
    std::set<int64_t> gifts;
    for (const char* list : {"goods", "draws"})
        for (const Line* gift : check.Where(list, "category", int(PaymentCategory::MYLOBBY_BG)))
            gifts.insert(gift->Key());
    // Holds only if both sides agree, so it reports an offer of sellType 2 that nothing hands out
    // as well as a gift that has another sellType.
    for (const Line& offer : check["LobbyBgStoreData"])
        check.Expect((offer.Integer("sellType") == 2) == gifts.contains(offer.Integer("lobbyBgID")), offer,
                     "goods and draws hand out the backdrops of events, and no others");
}

/// Where only an icon names a reward, the list of goods says what it is.
void Rewards(Check& check) {
    // Takes names such as "itemIcon", "icon" and "icon1". The limit of five characters keeps out
    // longer ones that begin alike, such as "iconCode1".
    const auto isIcon = [](const std::string& column) {
        return column.ends_with("itemIcon") || (column.starts_with("icon") && column.size() <= 5);
    };
    for (const char* table :
         {"AttendanceData", "AttendanceConsecutiveData", "ComebackAttendanceData", "MissionData", "EventMissionData",
          "PassMissionData", "FreePassRewardData", "PremiumPassRewardData", "MyRecordData", "WorldRecordData"})
        for (const Line& row : check[table])
            for (const std::string& column : row.Columns())
                if (isIcon(column) && row.Has(column) && check.Where("goods", "icon", row.Integer(column)).empty())
                    row.Refuse(column, "an icon of world/lists/goods.csv");
}

/// What the player is shown is what the server gives.
void ShownRewards(Check& check) {
    for (const char* table : {"MissionData", "EventMissionData", "PassMissionData"})
        for (const Line& mission : check[table]) {
            if (!mission.Has("itemIcon")) continue;
            // Goods may share an icon, and then each of them must carry the mission's name. An
            // icon that no goods have gives no comparison here; Rewards reports it for these three
            // tables.
            for (const Line* goods : check.Where("goods", "icon", mission.Integer("itemIcon")))
                check.Expect((*goods)["name"] == mission["itemName"], mission, "its reward has another name");
        }
    for (const Line& band : check["TolvanStageRewardData"]) {
        const Json given = Json::Parse(band["rewardItem"]);
        // Raised before use, so the first reward in rewardItem is compared with iconCode1 and
        // itemValue1, the second with iconCode2 and itemValue2. Both the category and the quantity
        // must agree.
        int slot = 0;
        for (const Json& reward : given.Items()) {
            const std::string number = std::to_string(++slot);
            for (const Line* goods : check.Where("goods", "icon", band.Integer("iconCode" + number)))
                check.Expect(reward["id"].AsLong() == goods->Integer("category") &&
                                 reward["quantity"].AsLong() == band.Integer("itemValue" + number),
                             band, "it gives something else than it shows");
        }
    }
}

void Attendance(Check& check) {
    // The year of the check's own clock, so the outcome depends on the `now` given to the
    // constructor: once the year turns, the tables need rows for the new one.
    const int year = Periods::WallClock(check.Now()).Year();
    const auto rowsOf = [&](const std::string& table, const std::string& yearColumn, int month) {
        std::vector<const Line*> rows = check.Where(table, "months", month);
        std::erase_if(rows, [&](const Line* row) {
            // The year may be written as a moment that Periods can read or as a plain number. Rows
            // of other years are dropped, so they may stay in the table.
            const std::optional<int64_t> moment = Periods::Moment((*row)[yearColumn], check.Now());
            return (moment ? Periods::WallClock(*moment).Year() : row->Integer(yearColumn)) != year;
        });
        return rows;
    };
    for (int month = 1; month <= 12; ++month) {
        const int length = DateTime::DaysInMonth(year, month);
        const std::string name = std::to_string(year) + "-" + std::to_string(month);
        const auto days = Check::Column(rowsOf("AttendanceData", "years", month), "days");
        // Both halves are needed: days 1 to 10 are gapless but too few for a month, and 30 numbers
        // with a repeat have the right count but a gap.
        check.Expect(Check::IsGapless(days, 1) && std::ssize(days) == length, "AttendanceData",
                     name + " has not its days");
        const auto streaks = Check::Column(rowsOf("AttendanceConsecutiveData", "year", month), "consecutive");
        // The test for an empty list must come first, because std::ranges::max may not be called
        // on one. Only the longest streak matters: 31 days in a month of 30 could not be finished.
        check.Expect(!streaks.empty() && std::ranges::max(streaks) <= length, "AttendanceConsecutiveData",
                     name + " has no streak that can be finished");
    }
}

void Missions(Check& check) {
    for (const Line& detail : check["MissionDetailData"]) {
        // An empty cell stands for a script without conditions, so the loop below has nothing to
        // do.
        const auto script = Json::TryParse(detail.Has("conditionScript") ? detail["conditionScript"] : "{}");
        if (!script || !script->IsObject()) detail.Refuse("conditionScript", "a JSON object");
        for (const auto& [name, value] : script->Members()) {
            // ExpectRow wants a real row, so the keys that CheckReference accepts as none, such as
            // 0, do not pass here. Apart from "group" and "music" only "difficult" is known, with
            // 0 to 2.
            if (name == "group") check.ExpectRow(detail, "GroupData", value.AsLong());
            else if (name == "music") check.ExpectRow(detail, "MusicData", value.AsLong());
            else
                check.Expect(name == "difficult" && value.AsUnsigned() <= 2, detail,
                             "no " + name + " " + value.ToString());
        }
    }
}

void Links(Check& check) {
    static const std::set<std::string> hosts{"selectmusic", "inventory", "store",     "kestrava", "event",
                                             "starpass",    "cardbook",  "leaguetip", "postbox"};
    static const std::string scheme = "kv://";
    for (const char* sheet : {"MissionData", "EventMissionData", "PassMissionData", "news"}) {
        for (const Line& row : check[sheet]) {
            const std::string host = row["uri"].substr(0, row["uri"].find('?'));
            check.Expect(host.empty() || (host.starts_with(scheme) && hosts.contains(host.substr(scheme.size()))), row,
                         row["uri"] + " leads nowhere");
        }
    }
}

void Events(Check& check) {
    // For each eventType, the sheet that holds the event's contents and the column there that
    // carries its code. The type is tested before homes.at is called, which would otherwise throw
    // a message that names no line.
    static const std::map<int64_t, std::pair<std::string, std::string>> homes{
        {1, {"CollectEventData", "code64"}}, {2, {"EventMissionData", "eventCode"}}, {3, {"StarPassData", "code"}}};
    for (const Line& event : check["EventManagementData"]) {
        if (!homes.contains(event.Integer("eventType"))) event.Refuse("eventType", "1..3");
        const auto& [table, column] = homes.at(event.Integer("eventType"));
        check.Expect(!check.Where(table, column, event.Integer("eventCode")).empty(), event, table + " lacks it");
        check.Expect(check.Time(event, "timeStartAt") < check.Time(event, "timeEndAt"), event, "it never runs");
    }

    struct Tab {
        const Line* first = nullptr;
        bool hasMission = false;
    };
    // Groups the rows by event and then by tab. The maps are ordered, so the tabs come out by
    // number and the last one is the highest, whatever the order of the rows.
    std::map<int64_t, std::map<int64_t, Tab>> tours;
    for (const Line& row : check["EventMissionData"]) {
        Tab& tab = tours[row.Integer("eventCode")][row.Integer("groupCode")];
        if (!tab.first) tab.first = &row;
        // One row with a value above 0 is enough to make it a tab with missions.
        tab.hasMission |= row.Integer("value") > 0;
    }
    for (const auto& [event, tabs] : tours)
        for (int64_t next = 1; const auto& [number, tab] : tabs) {
            // Must be worked out before the next statement, which raises `next`. With tabs 1, 2, 3
            // the third is last; with tabs 1 and 3, the second one met has number 3 where 2 is
            // expected and is reported. A single tab is the last, so it may have no missions.
            const bool isLast = next == int64_t(tabs.size());
            check.Expect(number == next++ && tab.first->Has("tabTitleLocale"), *tab.first,
                         "tabs count from 1 and have titles");
            check.Expect(tab.hasMission != isLast, *tab.first,
                         "the last tab only informs, and each other has missions");
        }
}

void StarPass(Check& check) {
    static constexpr size_t weekdays = 7;
    for (const Line& pass : check["StarPassData"]) {
        int64_t tier = 0, points = 0;
        // Walks the free rewards in the order of the sheet. Tiers count from 1, and
        // passCumulativeExperience is the sum of passExperience of the tiers before: with 100 and
        // 150 for the first two, the first three rows need 0, 100 and 250. Afterwards `tier` is
        // the number of rows, which is compared with passMaxTier and with the premium rewards.
        for (const Line* reward : check.Where("FreePassRewardData", "starPassID", pass.Key())) {
            check.Expect(reward->Integer("passTier") == ++tier && reward->Integer("passCumulativeExperience") == points,
                         *reward, "does not follow the tier before it");
            points += reward->Integer("passExperience");
        }
        const int64_t premium = std::ssize(check.Where("PremiumPassRewardData", "starPassID", pass.Key()));
        check.Expect(tier == pass.Integer("passMaxTier") && premium == tier, pass, "not both rewards for each tier");

        // Sets, because many missions share a week or a day and IsGapless refuses repeats.
        // Missions of weeklymissionType 0 are the daily ones, and their days must be exactly 0 to
        // 6.
        std::set<int64_t> weeks, days;
        for (const Line* mission : check.Where("PassMissionData", "starPassID", pass.Key())) {
            weeks.insert(mission->Integer("weeklymissionType"));
            if (mission->Integer("weeklymissionType") == 0) days.insert(mission->Integer("dailyMissionType"));
        }
        check.Expect(Check::IsGapless({weeks.begin(), weeks.end()}), pass, "its weeks have gaps");
        check.Expect(days.size() == weekdays && Check::IsGapless({days.begin(), days.end()}), pass,
                     "a weekday has no missions");
    }
}

void WeeklyLeague(Check& check) {
    static constexpr int topClass = int(kestrava::LeagueWeeklyClass::CLASS_M3), places = 20, firstPlaceCode = 1000;
    check.ExpectKeys("LeagueWeeklyInfoData", 0, topClass);
    check.ExpectKeys("LeagueWeeklyRewardData", 0, topClass);
    // At least keys 0 to 19, one for each place; a table of 25 rows must fill 0 to 24.
    check.ExpectKeys("NpcData", 0, std::max<int64_t>(places, std::ssize(check["NpcData"])) - 1);
    for (int leagueClass = 0; leagueClass <= topClass; ++leagueClass) {
        const std::vector<const Line*> rewards = check.Where("LeagueWeeklyRewardData", "leagueClass", leagueClass);
        int place = 0;
        // Counts the rows that are in order: key from 1000 on and a grade equal to the place, 0 to
        // 19. The class's own row has a key below 1000 and stops the count at 20. A row out of
        // order stops it sooner, and a 21st place carries it too far, so both are reported.
        while (place < std::ssize(rewards) && rewards[place]->Key() >= firstPlaceCode &&
               rewards[place]->Integer("grade") == place)
            ++place;
        check.Expect(place == places, "LeagueWeeklyRewardData",
                     "class " + std::to_string(leagueClass) + " needs 20 places in order, and then its own row");
    }
}

void StarLeague(Check& check) {
    using enum kestrava::CommonCodes;
    check.ExpectKeys("CommonData", 0, int(ROZAVORARU_HEADPHONE_USE));
    // As many keys as rows, counted from 0, so a gap shows up as a missing row.
    check.ExpectKeys("TolvanStageRewardData", 0, std::ssize(check["TolvanStageRewardData"]) - 1);
    for (const auto& [pricesCode, countCode] :
         {std::pair{ROZAVORARU_MUSIC_CHANGE_COST, ROZAVORARU_MUSIC_CHANGE_COST_NUMBER},
          std::pair{ROZAVORARU_PLAY_FEE_COST, ROZAVORARU_PLAY_FEE_COST_NUMBER}}) {
        const Line& prices = check.At("CommonData", int(pricesCode));
        const int64_t wanted = check.At("CommonData", int(countCode)).Integer("value1");
        // Counts value1, value2 and so on up to the first 0. With 10, 20, 30, 0 there are 3
        // prices, so a wanted count of 1 to 3 holds and 4 does not.
        int64_t found = 0;
        while (prices.Integer("value" + std::to_string(found + 1)) != 0) ++found;
        check.Expect(wanted >= 1 && wanted <= found, prices, "wanted " + std::to_string(wanted) + " prices");
    }
}

void Records(Check& check) {
    const auto start = [&](const Line& place) { return check.Time(place, "timeStartAt"); };
    // Only the start is compared, and equal starts are in order, so the places of one season may
    // follow each other freely.
    check.Expect(std::ranges::is_sorted(check["WorldRecordData"], {}, start), "WorldRecordData",
                 "the seasons must follow each other, with the places of each together");
    // The end still belongs to the run, with 999 added: an end at 5000 runs at 5999 but not at
    // 6000. The check below needs one running row in each table.
    const auto runs = [&](const Line& row) {
        return check.Time(row, "timeStartAt") <= check.Now() && check.Now() <= check.Time(row, "timeEndAt") + 999;
    };
    for (const char* table : {"WorldRecordData", "MyRecordData"})
        check.Expect(std::ranges::any_of(check[table], runs), table, "nothing runs today");
}

void Messages(Check& check) {
    // Any cell may carry a text this way: for "Locale@63202001" the mark is cut off and row
    // 63202001 must exist in LocaleData.
    static const std::string mark = "Locale@";
    for (const Line& message : check["messages"])
        for (const std::string& cell : message.Cells())
            if (cell.starts_with(mark))
                check.ExpectRow(message, "LocaleData", ParseNumber<int>(cell.substr(mark.size())));
}

/// Japanese has kana, Chinese only han characters.
std::string WrittenIn(const std::string& text) {
    // Turned into whole characters first, because the ranges below compare code points and not
    // bytes.
    const std::u32string characters = Utf::To32(text);
    const auto has = [&](char32_t first, char32_t last) {
        return std::ranges::any_of(characters,
                                   [&](char32_t character) { return first <= character && character <= last; });
    };
    // Kana is tested first, since Japanese text has han characters as well and would otherwise
    // count as Chinese. Text with neither, such as digits alone, counts as English.
    return has(U'ぁ', U'ヺ') ? "ja" : has(U'一', U'鿿') ? "zh" : "en";
}

std::string ReaderOf(const Line& news) {
    static const std::map<std::string, std::string> readers{{"0", "zh"}, {"1", "en"}, {"9", "ja"}};
    const auto found = readers.find(news["targetLanguage"]);
    // Refuse must not return here, because the next line reads through `found`.
    if (found == readers.end()) news.Refuse("targetLanguage", "0, 1 or 9");
    return found->second;
}

/// Everybody gets the same news, once, in their own words.
void NewsReaders(Check& check) {
    for (const auto& [list, key] : {std::pair{"news", "ObjectID"}, std::pair{"update-notices", "code"}}) {
        std::set<std::string> keys;
        std::map<std::string, std::pair<const Line*, std::multiset<std::string>>> stories;
        for (const Line& news : check[list]) {
            check.Expect(keys.insert(news[key]).second, news, "key " + news[key] + " stands twice");
            // The ending of a picture's name tells its language and is cut off, so "banner-en" and
            // "banner-ja" both become "banner". A picture without such an ending keeps its name
            // and suits any reader.
            std::string picture = news["image"], pictureLanguage;
            for (const std::string language : {"en", "ja", "zh"})
                if (picture.ends_with("-" + language)) pictureLanguage = language;
            if (!pictureLanguage.empty()) picture.resize(picture.rfind('-'));

            // What the versions of one story have in common. A version with another start time or
            // index forms a story of its own, and then both are reported as incomplete.
            const std::string story = picture + news["uri"] + news["index"] + news["timeStartAt"] + news["timeEndAt"];
            auto& [first, readers] = stories[story];
            if (!first) first = &news;
            // Title and description are judged together, so one kana in either is enough for
            // Japanese. News without words is not judged by language.
            const std::string words = news["title"] + news["description"];
            const std::string reader = ReaderOf(news);
            readers.insert(reader);
            check.Expect((pictureLanguage.empty() || pictureLanguage == reader) &&
                             (words.empty() || WrittenIn(words) == reader),
                         news, "not in the language of " + reader);
        }
        // A multiset, so that a second version for the same reader counts: en, en, ja, zh is
        // refused just as en, ja is. The problem is placed at the story's first row.
        for (const auto& [name, story] : stories)
            check.Expect(story.second == std::multiset<std::string>{"en", "ja", "zh"}, *story.first,
                         "not sent once each to the readers of en, ja and zh");
    }
}

}

// A rule runs only if it is named here, and the order is the order in which problems are listed.
// The array is static because the returned span only points at it.
std::span<const Check::Rule> Check::EconomyRules() {
    static constexpr Rule rules[] = {StoreMenus,   BonusGauges,  Tickets,    Packages, CardPacks,  CardSpace, Backdrops,
                                     Rewards,      ShownRewards, Attendance, Missions, Links,      Events,    StarPass,
                                     WeeklyLeague, StarLeague,   Records,    Messages, NewsReaders};
    return rules;
}

}
