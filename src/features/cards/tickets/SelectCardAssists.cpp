#include "features/cards/tickets/SelectCardAssists.h"

#include "client/commands/Store.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/tickets/SelectCardPopups.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/store/StoreControl.h"
#include "features/lobby/MessageControl.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int noThemeNotice = 1;

/// Makes the granted cards the player's.
void TakeOver(const Rewards& grants) {
    ProvideControl::Clear();
    ProvideControl::AddRewards(grants, "");
}

CardItems OwnedAmong(const Rewards& grants) {
    CardItems owned;
    for (const ProvideData grant : grants)
        for (const Ptr<Card>& record : grant.ToCard())
            if (const Ptr<CardItem> card = InventoryControl::FindToCardItem(record->objectID)) owned.push_back(card);
    return owned;
}

}

void SelectCardAssist::Begin(const Ticket& ticket, int groupCode) {
    ticket_ = ticket;
    std::ranges::copy_if(ticket.Row()->CardList, std::back_inserter(cardDataList_), [=](const Ptr<CardEntry>& card) {
        return card->GroupCode() == groupCode && card->IsSelectCard() && card->WithinPeriod();
    });
    std::ranges::stable_sort(cardDataList_,
                             [](const auto& left, const auto& right) { return left->CompareTo(right) < 0; });
    CardItem::PathList paths;
    for (const Ptr<CardEntry>& card : cardDataList_)
        ViewData::ExtractSmallImagePath(paths, *card, ticket.Row()->Grade());
    LoadPictures(paths, &SelectCardAssist::OpenList);
}

void SelectCardAssist::OpenList() {
    auto params = PopupTexts{.icon = Ticket::icon, .title = Ticket::title}.ToParams<SelectCardPopup::Params>();
    params.btnCancelIsImage = true;
    params.cards = cardDataList_;
    params.grade = ticket_.Row()->Grade();
    params.level = ticket_.Row()->Level();
    if (ticket_.ticketCount != -1)
        params.ticketCountText =
            Format(LocaleControl::GetString(21704003), LetterOf(params.grade), ticket_.ticketCount);
    params.profileClickedCallback = Answer(&SelectCardAssist::CallbackClickedItem);
    popup_ = OpenPopup("Custom/Popup_SelectCard_Artist", params, &SelectCardAssist::OnListClosed);
}

void SelectCardAssist::CallbackClickedItem(int index) {
    const Ptr<CardEntry>& card = cardDataList_.at(size_t(index));
    if (!card->WithinPeriod()) return;
    Hide(popup_);
    SelectCardDetailAssist::Open(ticket_, card, Answer(&SelectCardAssist::OnDetailEnded));
}

void SelectCardAssist::OnDetailEnded(bool exit, bool success) {
    if (exit) Complete(true, success);
}

void SelectCardDetailAssist::Begin(const Ticket& ticket, const Ptr<CardEntry>& card) {
    ticket_ = ticket;
    cardData_ = card;
    CardItem::PathList paths;
    ViewData::ExtractLargeImagePath(paths, *card, ticket.Row()->Grade());
    LoadPictures(paths, &SelectCardDetailAssist::OpenDetail);
}

void SelectCardDetailAssist::OpenDetail() {
    constexpr PopupTexts texts{
        .icon = Ticket::icon, .title = Ticket::title, .message = 630700042, .ok = 60405003, .cancel = 60405004};
    auto params = texts.ToParams<SelectCardDetailPopup::Params>();
    params.okLook = Popup::OkLook::Pays;
    params.cardParam = ticket_.FaceOf(*cardData_);
    OpenPopup("Custom/Popup_SelectCard_Detail", params, &SelectCardDetailAssist::RequestSelectedCard);
}

void SelectCardDetailAssist::RequestSelectedCard(bool isOk) {
    if (!isOk) return Complete(false, false);
    ShowLoading();
    const auto redeemed = Answer(&SelectCardDetailAssist::OnRedeemed);
    if (ticket_.IsFromMessage())
        MessageControl::TakeAttachedCard(ticket_.messageID, cardData_->Code(), ticket_.isLimited, redeemed);
    else StoreControl::getSelectCardItem(redeemed, ticket_.storeCode, cardData_->Code());
}

void SelectCardDetailAssist::OnRedeemed(int code, const Rewards& grants) {
    if (code != ResponseCode::OK) return Complete(false, false);
    TakeOver(grants_ = grants);
    CardGetPopup::Params params = ticket_.RevealOf({cardData_});
    params.isForDeck = !InventoryControl::BetterCards(OwnedAmong(grants_)).empty();
    cardKind_ = params.cardKind;
    OpenPopup("Custom/Popup_Card_Get", params, &SelectCardDetailAssist::OnRevealed);
}

void SelectCardDetailAssist::OnRevealed(const CardGetPopup::Result& result) {
    Ticket::TrackReveal(cardKind_);
    if (result.isEquip) InventoryControl::AutoEquipCard(OwnedAmong(grants_), {});
    Complete(true, true);
}

void SelectCardTicketAssist::Begin(const Ticket& ticket, const Ptr<GroupItem>& group) {
    ticket_ = ticket;
    groupCode_ = group->Group->Code();
    const int message = ticket.paymentType == PaymentCategory::SELECT_GROUP ? 21704018 : 21704017;
    auto params =
        PopupTexts{.icon = 21700300, .title = 31052001, .message = message, .ok = 40404106, .cancel = 40404105}
            .ToParams<SpecialCardTicketPopup::Params>();
    params.message = Format(params.message, ticket.UsedCount());
    params.okLook = Popup::OkLook::Pays;
    params.emblemImagePath = group->GroupEmblemPath();
    params.groupName = group->ProfileGroupName();
    params.ticketCount = ticket.ticketCount;
    OpenPopup("Custom/Popup_Ticket", params, &SelectCardTicketAssist::OnTicketClosed);
}

void SelectCardTicketAssist::OnTicketClosed(const Popup::Result& result) {
    if (!result.isOk) return Complete(result.isX, false);
    ShowLoading();
    Store::getSelectArtistCardItem(Answer(&SelectCardTicketAssist::OnGranted), ticket_.storeCode, groupCode_);
}

void SelectCardTicketAssist::OnGranted(const NetworkHandler& handle, const Rewards& grants) {
    if (handle.code() == ResponseCode::UNABLE_CONFIRMED_THEME)
        return void(Own(ViewControl::OpenLocalePopup(noThemeNotice, Answer(&SelectCardTicketAssist::GiveUp))));
    if (!handle.isSucceed()) return GiveUp();
    grants_ = ProvideControl::CreateList(grants);
    ShowLoading();
    CardBookControl::RegistWithProvideList(grants_, Answer(&SelectCardTicketAssist::OnRegistered));
}

void SelectCardTicketAssist::OnRegistered() {
    UserControl::AddSelectCardCount(ticket_.paymentType, ticket_.selectCardCode, -ticket_.UsedCount());
    TakeOver(grants_);
    CardItem::PathList paths;
    for (const Ptr<CardItem>& card : OwnedAmong(grants_)) {
        cardDataList_.push_back(card->Card);
        card->ExtractLargeImagePath(paths);
    }
    LoadPictures(paths, &SelectCardTicketAssist::OpenCardGetPopup);
}

void SelectCardTicketAssist::OpenCardGetPopup() {
    CardGetPopup::Params params = ticket_.RevealOf(cardDataList_);
    params.isForDeck = !InventoryControl::BetterCards(OwnedAmong(grants_)).empty();
    cardKind_ = params.cardKind;
    OpenPopup("Custom/Popup_Card_Get", params, &SelectCardTicketAssist::OnRevealed);
}

void SelectCardTicketAssist::OnRevealed(const CardGetPopup::Result& result) {
    Ticket::TrackReveal(cardKind_);
    ViewControl::OpenCardBookGradeupPopup(Answer([this, isEquip = result.isEquip] {
        if (isEquip) InventoryControl::AutoEquipCard(OwnedAmong(grants_), {});
        Complete(true, true);
    }),
                                          true);
}

}
