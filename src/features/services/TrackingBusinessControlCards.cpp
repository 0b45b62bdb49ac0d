#include "features/services/TrackingBusinessControl.h"

#include "features/cardbook/ArtistControl.h"
#include "features/cardbook/CardBookPages.h"
#include "features/cardbook/GroupControl.h"
#include "features/cards/CardItem.h"
#include "features/cards/InventoryControl.h"
#include "features/services/TrackingControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

template <class Entry>
std::string AnalyticsLabelOf(const Ptr<Entry>& entry) {
    return entry ? entry->model->analyticsData : "";
}

int CardsOf(CardGrade grade) {
    int count = 0;
    for (const auto& [id, card] : InventoryControl::CardMap) count += card->Grade() == grade;
    return count;
}

void SendCardEvent(std::string_view name, const CardItem& card, bool asMaterial) {
    const CardEntry& entry = *card.Card;
    const std::string group = asMaterial ? "MaterialCard" : AnalyticsLabelOf(entry.Group);
    const std::string label =
        asMaterial ? "MaterialCard_MaterialCard"
                   : Format("{0}_{1}_{2}", group, AnalyticsLabelOf(entry.Artist), AnalyticsLabelOf(entry.Theme));
    const int level = card.IsRCard() ? InventoryControl::LevelRCardTier(card.Level()) : card.Level();
    TrackingControl::TrackEvent("03_card", name, {label, group},
                                {{Format("{0}.{1}", LetterOf(card.Grade()), level), 1}});
}

}

void TrackingBusinessControl::SendCard(std::string_view name, const CardItem& card) {
    SendCardEvent(name, card, card.Card->IsMaterial());
}

void TrackingBusinessControl::SendCardSell(const CardItem& card) {
    const int price = card.SellPrice;
    TrackingControl::TrackEvent("01_economy", "earnRP", {"normal"},
                                {{"quantity", price}, {"FREE_cardSell", price}, {"FREE_quantity", price}});
    SendCardEvent("sellCard", card, false);
}

void TrackingBusinessControl::SendHaveCard_R() { SendHaveCard("haveRcard", CardsOf(CardGrade::R)); }
void TrackingBusinessControl::SendHaveCard_S() { SendHaveCard("haveScard", CardsOf(CardGrade::S)); }

void TrackingBusinessControl::SendCardBook(const CardBookContents& book) {
    for (const Ptr<CardBookPage>& page : book.GroupList) {
        const CardGrade grade = page->GetGrade(true);
        if (grade == CardGrade::NON) continue;
        std::string rating = grade == CardGrade::EMPTY ? "EMPTY" : LetterOf(grade);
        if (grade == CardGrade::R) rating += std::to_string(page->Level);
        TrackingControl::TrackEvent("06_cardbook", "currentRating" + AnalyticsLabelOf(page->Group), {}, {{rating, 1}});
    }
}

}
