#pragma once

#include "features/cards/SelectCardControl.h"
#include "features/shared/cards/CardGetPopup.h"

namespace kestrava {

/// The ticket that the player is about to use: one of the store's, or the gift of a message.
struct Ticket {
    static constexpr int icon = 60405001, title = 60405002;  // of the popups on its way

    bool IsFromMessage() const { return messageID >= 0; }
    Ptr<SelectCardEntry> Row() const { return SelectCardControl::Find(paymentType, selectCardCode); }
    /// How many one choice takes.
    int UsedCount() const;
    CardLargeViewParams FaceOf(const CardEntry& card) const;

    /// The reveal of what it has brought, and what analytics are told when that is over.
    CardGetPopup::Params RevealOf(const CardControl::CardList& cards) const;
    static void TrackReveal(const std::string& cardKind);

    PaymentCategory paymentType = PaymentCategory::SELECT_CARD;
    int selectCardCode = 0;
    int64_t storeCode = -1, ticketCount = -1;
    int64_t messageID = -1;
    bool isLimited = true;
};

}
