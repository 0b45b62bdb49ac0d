#include "features/cards/tickets/SelectGroupAssist.h"

#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/tickets/SelectCardAssists.h"
#include "features/player/UserControl.h"
#include "features/shared/cards/ChangeGroupPopup.h"
#include "features/shared/players/Profile.h"
#include "features/store/StoreAssist.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int tooFewTickets = 56;  // in the table of popups

bool IsListed(const Ptr<GroupItem>& entry) {
    return entry->IsSubGroup() ? std::ranges::any_of(entry->SubGroupList, IsListed)
                               : SelectGroupAssist::IsSelectCard(entry->Group->Code());
}

bool IsOfferedBy(const SelectCardEntry& ticket, const GroupItem& entry) {
    return std::ranges::any_of(ticket.CardList,
                               [&](const Ptr<CardEntry>& card) { return entry.Covers(card->GroupCode()); });
}

}

void SelectGroupAssist::Open_Store(int64_t storeCode, int selectCardCode, int64_t ticketCount,
                                   PaymentCategory paymentType, const Ref<Popup>& storePopup, Callback callback) {
    Start(std::move(callback), &SelectGroupAssist::Begin, Ticket{paymentType, selectCardCode, storeCode, ticketCount},
          storePopup);
}

void SelectGroupAssist::Open_Message(int64_t messageID, bool isLimited, int selectCardCode, PaymentCategory paymentType,
                                     Callback callback) {
    const Ticket ticket{
        .paymentType = paymentType, .selectCardCode = selectCardCode, .messageID = messageID, .isLimited = isLimited};
    Start(std::move(callback), &SelectGroupAssist::Begin, ticket, Ref<Popup>());
}

bool SelectGroupAssist::IsSelectCard(int groupCode) {
    return std::ranges::any_of(CardControl::FindToCardList(groupCode),
                               [](const auto& card) { return card->IsSelectCard(); });
}

void SelectGroupAssist::Begin(const Ticket& ticket, const Ref<Popup>& storePopup) {
    ticket_ = ticket;
    storePopup_ = storePopup;
    if (!ticket.Row()) return Complete(false);
    if (!ticket.IsFromMessage() && ticket.ticketCount < ticket.UsedCount()) return OfferTicket();
    InventoryControl::OpenGroup();
    OpenSelectGroup(InventoryControl::DisplayGroupList, LocaleControl::GetString(Ticket::title));
}

void SelectGroupAssist::OfferTicket() {
    const std::string message =
        Format(LocaleControl::GetString(tooFewTickets, LocaleType::Message), ticket_.UsedCount(), ticket_.ticketCount);
    Own(ViewControl::OpenLocalePopup(tooFewTickets, message, Answer([this](bool isBuying) {
        const int code = int(ticket_.storeCode);
        Complete(false);  // the store is shown again before it asks
        if (isBuying) StoreAssist::BuyTicket(code);
    })));
}

void SelectGroupAssist::OpenSelectGroup(const std::vector<Ptr<GroupItem>>& groups, const std::string& title) {
    Level level;
    std::ranges::copy_if(groups, std::back_inserter(level.entries), IsListed);
    std::ranges::stable_sort(level.entries, {}, [](const Ptr<GroupItem>& entry) { return entry->Group->Index(); });
    CardItem::PathList emblems;
    for (const Ptr<GroupItem>& entry : level.entries) emblems.push_back(entry->GroupEmblemPath());
    levels_.push_back(std::move(level));
    ShowLoading();
    AssetControl::PreloadTexture(emblems, Answer([this, title] { OpenLevel(title); }));
}

void SelectGroupAssist::OpenLevel(const std::string& title) {
    const bool isFirst = levels_.size() == 1;
    const std::vector<Ptr<GroupItem>> entries = levels_.back().entries;
    ChangeGroupPopup::Params params;
    if (isFirst) params.icon = LocaleControl::GetString(Ticket::icon);
    else HideUntilShown(levels_.front().popup);
    params.title = title;
    params.useBlind = !isFirst;
    params.itemCount = int(entries.size());
    params.createItemCallback = [entries, row = ticket_.Row()](ChangeGroupPopup&, int index, GameObject& item) {
        const GroupItem& entry = *entries.at(size_t(index));
        ChangeGroupPopup::ShowGroup(item, entry, false);
        ChangeGroupPopup::FaceOf(item).SetEnalbe(IsOfferedBy(*row, entry));
        item.GetBelow<Button>()->interactable = IsOfferedBy(*row, entry);
    };
    params.groupClickedCallback =
        Answer([this, entries](ChangeGroupPopup&, int index, PaymentCategory) { OnGroup(entries.at(size_t(index))); });
    const Ref<Popup> popup = OpenPopup(isFirst ? "Custom/Popup_ChangeGroup" : "Custom/Popup_SelectSubGroup", params,
                                       &SelectGroupAssist::OnLevelClosed);
    if (popup) levels_.back().popup = popup;
}

void SelectGroupAssist::OnLevelClosed(const Popup::Result& result) {
    if (levels_.size() == 1 || !result.isX) return Complete(false);
    levels_.pop_back();
    Show(levels_.back().popup);
}

void SelectGroupAssist::OnGroup(const Ptr<GroupItem>& group) {
    if (group->IsSubGroup()) return OpenSelectGroup(group->SubGroupList, group->ProfileGroupName());
    HideUntilShown(levels_.back().popup);
    if (ticket_.paymentType == PaymentCategory::SELECT_CARD)
        return SelectCardAssist::Open(ticket_, group->Group->Code(), Answer(&SelectGroupAssist::OnCardChosen));
    if (ticket_.paymentType == PaymentCategory::SELECT_GROUP &&
        UserControl::CardInvenMaxCount() < group->Group->MemberCount() + InventoryControl::CardMapCount())
        return ReportNoRoom();
    SelectCardTicketAssist::Open(ticket_, group, Answer([this](bool, bool) { Complete(false); }));
}

void SelectGroupAssist::OnCardChosen(bool exit, bool success) {
    if (exit) Complete(success);
    else Show(levels_.back().popup);
}

void SelectGroupAssist::ReportNoRoom() {
    Own(ViewControl::OpenBuyFailedByInvenFullPopup(Answer([this] {
        const Ref<Popup> store = storePopup_;
        Complete(false);
        StoreAssist::Return(store, StoreAssist::TYPE::InvenExpand);
    })));
}

}
