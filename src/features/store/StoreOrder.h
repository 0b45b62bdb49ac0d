#pragma once

#include "features/shared/goods/StoreBuyPopup.h"

namespace kestrava {

struct StoreGift;

/// What differs between the purchases of the store: the question, the call, and how the goods are shown.
struct StoreOrder {
    static StoreOrder Of(const Ptr<RecommendStoreEntry>& row);
    static StoreOrder Of(const Ptr<RhythmPointStoreEntry>& row);
    static StoreOrder Of(const Ptr<HeadphoneStoreEntry>& row);
    static StoreOrder Of(const Ptr<CardStoreEntry>& row);
    static StoreOrder Of(const Ptr<SpecialStoreEntry>& row);
    static StoreOrder Of(const Ptr<CardInvenExpandStoreEntry>& row);

    StoreBuyParams question;
    Delegate<void(Delegate<void()> closed)> openDetail;
    Ptr<StoreGift> gift;                  // where it could also be sent to a friend
    std::vector<std::string> duplicates;  // what the player owns of it already
    int cardCount = 0;                    // for which there must be room

    Delegate<void(StoreControl::BuyCallback)> buy;  // none for what could only be paid with money
    Delegate<void(const Rewards&)> bought;          // counts and analytics

    bool isCard = false, isStore = false, gradeUp = true;
    Ptr<SpecialStoreEntry> ticket;  // which can be used at once
    int product = 0;                // of a membership
    int pointRewardCode = -1;
};

}
