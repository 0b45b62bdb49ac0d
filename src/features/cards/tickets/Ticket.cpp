#include "features/cards/tickets/Ticket.h"

#include "app/view/ViewControl.h"
#include "data/ExtraResourceControl.h"
#include "data/tables/ConfigControl.h"
#include "features/services/TrackingControl.h"
#include "features/shared/ViewData.h"

namespace kestrava {

int Ticket::UsedCount() const {
    if (paymentType == PaymentCategory::SELECT_CARD) return 1;
    constexpr int codeOfGradeC = 4;
    const auto keyOfGradeR = paymentType == PaymentCategory::SELECT_GROUP ? GameConfig::SPECIAL_STORE_GROUP_SELECT_R
                                                                          : GameConfig::SPECIAL_STORE_ARTIST_SELECT_R;
    const int step = selectCardCode >= 0 && selectCardCode <= codeOfGradeC ? selectCardCode : 0;
    return ConfigControl::GetSafe(0, GameConfig(int(keyOfGradeR) + step));
}

CardLargeViewParams Ticket::FaceOf(const CardEntry& card) const {
    return ViewData::SetCardLarge(card, Row()->Grade(), Row()->Level());
}

CardGetPopup::Params Ticket::RevealOf(const CardControl::CardList& cards) const {
    constexpr int groupPackIcon = 310;
    const bool isOneCard = paymentType == PaymentCategory::SELECT_CARD;
    const int newCards = cards.size() == 1 ? 21704025 : 21704024;
    auto params = PopupTexts{.icon = icon, .title = isOneCard ? title : newCards, .ok = 120104001}
                      .ToParams<CardGetPopup::Params>();
    for (const Ptr<CardEntry>& card : cards) params.itemParams.push_back(FaceOf(*card));
    params.state = OpenCardOneView::STATE::Select;
    params.cardKind = isOneCard ? "SelectCardx1" : "SELECT_ARTIST_CARD_PACK";
    if (paymentType != PaymentCategory::SELECT_GROUP) return params;
    params.itemType = CardGetPopup::TYPE::Premium;
    params.iconPath = ExtraResourceControl::FindPath(groupPackIcon);
    params.cardKind = params.iconPath ? "SELECT_GROUP_CARD_PACK" : "";
    return params;
}

void Ticket::TrackReveal(const std::string& cardKind) {
    TrackingControl::TrackEvent("08_connecting", "CardPackOpen", {cardKind}, {{"total_value", 1}, {cardKind, 1}});
}

}
