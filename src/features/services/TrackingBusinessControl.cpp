/*
 * Turns raw game values into analytics events and hands them to TrackingControl. Rewards are
 * summed by currency or become labels of card packs, holdings are reduced to ranges by Buckets,
 * and league classes become names and tokens. The methods share constant tables and no changing
 * state, so they need no order among themselves.
 */
#include "features/services/TrackingBusinessControl.h"

#include "features/cards/CardControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"
#include "orrery/base/text/Format.h"
#include "world/schema/StoreRows.h"

namespace kestrava {

namespace {

constexpr std::string_view economy = "01_economy", information = "02_information";

/// Ranges that follow each other, by their upper ends. Above the last there is one without an end.
struct Buckets {
    // Must ascend, since LabelOf takes the first end that the value does not pass.
    std::vector<int64_t> ends;
    int64_t first = 0;
    // With a gap of 1 whole numbers leave no hole between ranges. A wider gap leaves values that
    // belong to none.
    int64_t gap = 1;  // from the end of one to the start of the next

    /// Empty for a value that lies in none.
    std::string LabelOf(int64_t value) const {
        int64_t start = first;
        for (const int64_t end : ends) {
            // With the ends 100 and 300, the value 100 gives "0~100" and 250 gives "101~300". The
            // check against start catches values below the first range and those inside a gap.
            if (value <= end) return value < start ? "" : Format("{0}~{1}", start, end);
            start = end + gap;
        }
        // Past the last end the range stays open: 60000 diamonds give "50001~".
        return value < start ? "" : Format("{0}~", start);
    }
};

// In capacityBuckets the first range is 220~300 and the next 320~400, as the two numbers after the
// ends are first and gap. A capacity of 310 has no label, and above the last end the open range
// starts at 1420.
const Buckets diamondBuckets{{100, 300, 500, 1000, 2500, 5000, 10'000, 25'000, 50'000}},
    rhythmPointBuckets{
        {5000, 10'000, 25'000, 50'000, 75'000, 100'000, 250'000, 500'000, 1'000'000, 2'500'000, 5'000'000}},
    headphoneBuckets{{10, 30, 50, 100, 250, 500, 1000}},
    coinBuckets{{1000, 3000, 5000, 10'000, 25'000, 50'000, 100'000}},
    inventoryBuckets{{50, 100, 200, 400, 600, 800, 1000, 1250, 1500}},
    cardBuckets{{40, 80, 120, 160, 200, 300, 400, 500, 600, 700}},
    capacityBuckets{{300, 400, 500, 600, 700, 800, 900, 1000, 1100, 1200, 1300, 1400}, 220, 20};

void SendBucket(std::string_view category, std::string_view name, const Buckets& buckets, int64_t value,
                std::string_view parameter1 = {}) {
    // The range itself is the name of the metric and counts 1, so the exact value is not sent. A
    // value without a range sends no event at all.
    if (const std::string label = buckets.LabelOf(value); !label.empty())
        TrackingControl::TrackEvent(category, name, {parameter1}, {{label, 1}});
}

int64_t SumOf(const Rewards& goods, PaymentCategory category) {
    int64_t sum = 0;
    for (const auto& one : goods)
        if (one && one->item == category) sum += one->quantity;
    return sum;
}

std::string GradeSuffixOf(const Json& card) {
    constexpr std::string_view letters = "CBASR";
    // The grade is the index into the letters: 0 gives "_C", 3 gives "_S" and 4 gives "_R". A
    // missing grade becomes -1 and, like one above 4, gives no suffix.
    const int64_t grade = card["grade"].IsNumber() ? int64_t(card["grade"].AsDouble()) : -1;
    return grade >= 0 && grade < std::ssize(letters) ? std::string{'_', letters[size_t(grade)]} : "";
}

std::string MaterialSuffixOf(const Json& card) {
    const auto entry = card["cardID"].IsNumber() ? CardControl::Find(int64_t(card["cardID"].AsDouble())) : nullptr;
    // A card without a percentage gives "_0", while a card that is not in the table gives no
    // suffix.
    return entry ? Format("_{0}", entry->model->intensifyPercentage.value_or(0)) : "";
}

struct AdPack {
    PaymentCategory category;
    const char* label;
    std::string (*suffixOf)(const Json& firstCard);
};

constexpr AdPack adPacks[]{
    {PaymentCategory::CARD_PACK_SPECIAL, "Card_1", GradeSuffixOf},
    {PaymentCategory::CARD_PACK_MATERIAL, "materialCard", MaterialSuffixOf},
    {PaymentCategory::AD_CARD_PACK_NORMAL, "normal_cardPack", GradeSuffixOf},
    {PaymentCategory::AD_CARD_PACK_PREMIUM, "premium_cardPack", GradeSuffixOf},
};

}

void TrackingBusinessControl::SendProvideList(const Rewards& goods, std::string_view parameter1,
                                              std::string_view place) {
    using enum PaymentCategory;
    constexpr std::tuple<const char*, PaymentCategory, PaymentCategory> currencies[]{
        {"earnDia", DIAMOND, FREE_DIAMOND},
        {"earnRP", RHYTHM_POINT, FREE_RHYTHM_POINT},
        {"earnHP", HEADPHONE, FREE_HEADPHONE},
        {"earnTolvanCoin", TOLVANCOIN, FREE_TOLVANCOIN},
    };
    for (const auto& [name, paidKind, freeKind] : currencies) {
        // The paid and free kinds of a currency go out in one event. With 100 paid and 20 free the
        // quantity is 120, and PAID_ and FREE_ plus the place carry 100 and 20. A kind that is
        // absent is passed with an empty name and 0.
        const int64_t paid = SumOf(goods, paidKind), free = SumOf(goods, freeKind);
        if (paid + free <= 0) continue;
        TrackingControl::TrackEvent(economy, name, {parameter1},
                                    {{"quantity", paid + free},
                                     {paid > 0 ? Format("PAID_{0}", place) : "", paid},
                                     {free > 0 ? Format("FREE_{0}", place) : "", free}});
    }
}

void TrackingBusinessControl::SendProvideList_EarnAds(const Rewards& goods, std::string_view place) {
    const auto send = [place](const std::string& label, int64_t amount) {
        if (amount > 0 && !label.empty())
            TrackingControl::TrackEvent(economy, "Ads-earn", {label, place},
                                        {{Format("{0}_{1}", place, label), amount}});
    };
    // Only the free kinds are summed here; send drops a sum of 0.
    send("Dia", SumOf(goods, PaymentCategory::FREE_DIAMOND));
    send("Rp", SumOf(goods, PaymentCategory::FREE_RHYTHM_POINT));
    for (const AdPack& pack : adPacks) {
        // Stays empty when the list has no such pack, and send then drops it. With several packs
        // of one category the last sets the label, so each category sends at most one event with
        // the amount 1.
        std::string label;
        for (const auto& one : goods)
            if (one && one->item == pack.category) label = pack.label + pack.suffixOf(one->context[0]);
        send(label, 1);
    }
}

void TrackingBusinessControl::SendBuyInvenExpand(const CardInvenExpandStoreData& offer) {
    // The price is sent twice, as the total quantity and under the offer's own analytics name.
    TrackingControl::TrackEvent(economy, "useDia", {offer.eventCode == "1" ? "event" : "normal"},
                                {{"quantity", offer.price}, {offer.analyticsData, offer.price}});
    // The capacity comes from UserControl at the time of the call, not from the offer, so when
    // this is called decides whether the old or the new one is reported.
    SendBucket(economy, "expansionInventory", capacityBuckets, UserControl::CardInvenMaxCount(), "expansionInventory");
}

void TrackingBusinessControl::SendLeagueResult(int previousClass, int newClass) {
    constexpr std::array metals{"bronze", "silver", "gold", "platinum"};
    constexpr int firstPlatinum = 9, firstMaster = 12;
    // Guards the lookup in metals, which would throw for a class of 12 or more. Such classes and
    // negative ones send an empty label.
    const bool hasName = newClass >= 0 && newClass < firstMaster;
    // Three classes share a metal: class 4 is 4 / 3 = 1 and 4 % 3 + 1 = 2, thus "silver 02", and
    // class 11 is "platinum 03".
    const std::string label = hasName ? Format("{0} {1:D2}", metals.at(size_t(newClass / 3)), newClass % 3 + 1) : "";
    TrackingControl::TrackEvent("05_league", "result",
                                {newClass > previousClass ? label : "", newClass < previousClass ? label : ""},
                                {{label, 1}});

    // At most one token is sent: one for all classes from 12 up, one shared by 9 to 11, and one
    // for each class from 0 to 8. The last is found by adding the class to LEAGUE_BRONZE1, so
    // those nine tokens must follow each other in the enum.
    if (newClass >= firstMaster) TrackingControl::TrackEvent(ADJUST_TOKEN::LEAGUE_MASTER);
    else if (newClass >= firstPlatinum) TrackingControl::TrackEvent(ADJUST_TOKEN::LEAGUE_PLATINUM);
    else if (newClass >= 0) TrackingControl::TrackEvent(ADJUST_TOKEN(int(ADJUST_TOKEN::LEAGUE_BRONZE1) + newClass));
}

void TrackingBusinessControl::SendDiamond(std::string_view name, int64_t amount) {
    SendBucket(economy, name, diamondBuckets, amount);
}

void TrackingBusinessControl::SendRhythmPoint(std::string_view name, int64_t amount) {
    SendBucket(economy, name, rhythmPointBuckets, amount);
}

void TrackingBusinessControl::SendHeadphone(std::string_view name, int64_t amount) {
    SendBucket(economy, name, headphoneBuckets, amount);
}

void TrackingBusinessControl::SendTolvanCoin(std::string_view name, int64_t amount) {
    SendBucket(economy, name, coinBuckets, amount);
}

void TrackingBusinessControl::SendExpasionInventory(int64_t amount) {
    SendBucket(information, "propertyInventory", inventoryBuckets, amount);
}

void TrackingBusinessControl::SendHaveCard(std::string_view name, int64_t count) {
    // Counts of cards use the same ranges here and in the two methods for artists and groups: 45
    // gives "41~80". Only the category differs.
    SendBucket(information, name, cardBuckets, count);
}

void TrackingBusinessControl::SendHaveSelectArtist(std::string_view name, int64_t count) {
    SendBucket("09_artist_ticket", name, cardBuckets, count);
}

void TrackingBusinessControl::SendHaveSelectGroup(std::string_view name, int64_t count) {
    SendBucket("10_group_ticket", name, cardBuckets, count);
}

}
