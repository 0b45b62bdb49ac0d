#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cards/tickets/Ticket.h"

namespace kestrava {

class GroupItem;

/// The first step in using a ticket: which group is it for? The caller gets true when one card was chosen and taken,
/// and then counts that ticket off. The tickets for an artist's or a group's cards are counted off here: for those
/// it always gets false.
class SelectGroupAssist : public PopupAssist<SelectGroupAssist, bool> {
public:
    static void Open_Store(int64_t storeCode, int selectCardCode, int64_t ticketCount, PaymentCategory paymentType,
                           const Ref<Popup>& storePopup, Callback callback);
    static void Open_Message(int64_t messageID, bool isLimited, int selectCardCode, PaymentCategory paymentType,
                             Callback callback);

    /// Whether a ticket can take any of the group's cards.
    static bool IsSelectCard(int groupCode);

private:
    /// The groups and labels, or the groups of one label.
    struct Level {
        std::vector<Ptr<GroupItem>> entries;
        Ref<Popup> popup;
    };

    void Begin(const Ticket& ticket, const Ref<Popup>& storePopup);
    void OfferTicket();
    void OpenSelectGroup(const std::vector<Ptr<GroupItem>>& groups, const std::string& title);
    void OpenLevel(const std::string& title);
    void OnLevelClosed(const Popup::Result& result);
    void OnGroup(const Ptr<GroupItem>& group);
    void OnCardChosen(bool exit, bool success);
    void ReportNoRoom();

    Ticket ticket_;
    Ref<Popup> storePopup_;
    std::vector<Level> levels_;
};

}
