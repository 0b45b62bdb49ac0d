#pragma once

#include "client/records/Reward.h"

namespace kestrava {

struct CardBookContents;
class CardItem;
struct CardInvenExpandStoreData;

/// The events for analytics that must be worked out first: what a list of goods is worth, how much a player holds,
/// which card it was.
class TrackingBusinessControl {
public:
    /// One event for each currency in the list. `place` says where it was earned; `parameter1` may be empty.
    static void SendProvideList(const Rewards& goods, std::string_view parameter1, std::string_view place);
    static void SendProvideList_EarnAds(const Rewards& goods, std::string_view place);
    static void SendBuyInvenExpand(const CardInvenExpandStoreData& offer);
    static void SendLeagueResult(int previousClass, int newClass);

    // What a player holds is told only as a range: "101~300".
    static void SendDiamond(std::string_view name, int64_t amount);
    static void SendRhythmPoint(std::string_view name, int64_t amount);
    static void SendHeadphone(std::string_view name, int64_t amount);
    static void SendMic(std::string_view name, int64_t amount) { SendHeadphone(name, amount); }
    static void SendTolvanCoin(std::string_view name, int64_t amount);
    static void SendArenacoin(std::string_view name, int64_t amount) { SendDiamond(name, amount); }
    static void SendExpasionInventory(int64_t amount);
    static void SendHaveCard(std::string_view name, int64_t count);
    static void SendHaveSelectArtist(std::string_view name, int64_t count);
    static void SendSelectedArtistCard(std::string_view name, int64_t count) { SendHaveSelectArtist(name, count); }
    static void SendHaveSelectGroup(std::string_view name, int64_t count);
    static void SendSelectedGroupCard(std::string_view name, int64_t count) { SendHaveSelectGroup(name, count); }

    // Cards (TrackingBusinessControlCards.cpp).
    static void SendCard(std::string_view name, const CardItem& card);
    static void SendCardSell(const CardItem& card);
    static void SendHaveCard_R();
    static void SendHaveCard_S();
    static void SendCardBook(const CardBookContents& book);
};

}
