#pragma once

#include "app/view/popups/PopupAssist.h"
#include "client/records/Reward.h"
#include "features/cards/GroupItem.h"
#include "features/cards/tickets/Ticket.h"

// The steps of a ticket after the choice of its group. Each tells whether the player leaves the whole choice (exit),
// and whether cards were taken (success).

namespace kestrava {

/// Which card of the group?
class SelectCardAssist : public PopupAssist<SelectCardAssist, bool, bool> {
public:
    static void Open(const Ticket& ticket, int groupCode, Callback callback) {
        Start(std::move(callback), &SelectCardAssist::Begin, ticket, groupCode);
    }

private:
    void Begin(const Ticket& ticket, int groupCode);
    void OpenList();
    void OnListClosed(const Popup::Result& result) { Complete(result.isX, false); }
    void CallbackClickedItem(int index);
    void OnDetailEnded(bool exit, bool success);

    Ticket ticket_;
    CardControl::CardList cardDataList_;
    Ref<Popup> popup_;
};

/// Shows that card, takes it for the ticket, and reveals it.
class SelectCardDetailAssist : public PopupAssist<SelectCardDetailAssist, bool, bool> {
public:
    static void Open(const Ticket& ticket, const Ptr<CardEntry>& card, Callback callback) {
        Start(std::move(callback), &SelectCardDetailAssist::Begin, ticket, card);
    }

private:
    void Begin(const Ticket& ticket, const Ptr<CardEntry>& card);
    void OpenDetail();
    void RequestSelectedCard(bool isOk);
    void OnRedeemed(int code, const Rewards& grants);
    void OnRevealed(const CardGetPopup::Result& result);

    Ticket ticket_;
    Ptr<CardEntry> cardData_;
    Rewards grants_;
    std::string cardKind_;
};

/// Spends several tickets on what the server draws for the group: one card, or one of each member.
class SelectCardTicketAssist : public PopupAssist<SelectCardTicketAssist, bool, bool> {
public:
    static void Open(const Ticket& ticket, const Ptr<GroupItem>& group, Callback callback) {
        Start(std::move(callback), &SelectCardTicketAssist::Begin, ticket, group);
    }

private:
    void Begin(const Ticket& ticket, const Ptr<GroupItem>& group);
    void OnTicketClosed(const Popup::Result& result);
    void OnGranted(const NetworkHandler& handle, const Rewards& grants);
    void OnRegistered();
    void OpenCardGetPopup();
    void OnRevealed(const CardGetPopup::Result& result);
    void GiveUp() { Complete(false, false); }

    Ticket ticket_;
    int16_t groupCode_ = 0;
    Rewards grants_;
    CardControl::CardList cardDataList_;
    std::string cardKind_;
};

}
