#include "features/goods/ProvideControl.h"

#include "data/ExtraResourceControl.h"
#include "features/cards/CardItem.h"
#include "features/cards/CardPackYearControl.h"
#include "features/cards/InventoryControl.h"
#include "features/goods/PaymentCategoryControl.h"

namespace kestrava {

namespace {

using PackIcon = ProvideControl::CARDPACK_ICON;

/// Puts the cards of a record into the inventory.
CardRaw TakeCards(const ProvideData& data, std::string label, Ptr<DownloadPath> icon = {}) {
    return {InventoryControl::AddCardList(ProvideControl::CollectCards(data)), data.PaymentCat(), std::move(icon),
            std::move(label)};
}

/// For packs that come as 1, 5, 10 or 30 cards, each with its picture; any other number looks like one.
CardRaw TakeSizedPack(const ProvideData& data, const std::string& label, std::array<PackIcon, 4> icons) {
    constexpr std::array sizes{1, 5, 10, 30};
    const auto size = std::ranges::find(sizes, data.Quantity());
    if (size == sizes.end()) return TakeCards(data, label, ExtraResourceControl::FindPath(int(icons.front())));
    return TakeCards(data, label + std::to_string(*size),
                     ExtraResourceControl::FindPath(int(icons[size_t(size - sizes.begin())])));
}

/// A pack without a picture cannot be torn open.
void FilePack(Provide& totals, std::vector<CardRaw>& sheet, CardRaw pack) {
    if (pack.iconPath && !pack.CardItems.empty()) totals.CardPack.push_back(std::move(pack));
    else ProvideControl::ExtractCardSheet(sheet, std::move(pack));
}

int YearOf(PaymentCategory category) {
    using enum PaymentCategory;
    if (category <= CARD_PACK_YEAR_2018) return 2015 + int(category) - int(CARD_PACK_YEAR_2015);
    return category == CARD_PACK_YEAR_2019 ? 2019 : 2020;
}

}

CardItems ProvideControl::CollectCards(const Data& data) {
    CardItems cards;
    // The details of a choice that is still to be made are no cards.
    if (!PaymentCard::IsPaymentTypeCardPack(data.PaymentCat()) ||
        data.PaymentCat() == PaymentCategory::LIMITED_CARD_SELECT)
        return cards;
    for (const Ptr<Card>& record : data.ToCard())
        if (const Ptr<CardItem> card = CardItem::From(record)) {
            card->IsNew = true;
            cards.push_back(card);
        }
    return cards;
}

void ProvideControl::ExtractCardSheet(std::vector<CardRaw>& sheet, CardRaw raw) {
    if (raw.CardItems.empty()) return;
    if (sheet.empty()) sheet.push_back(std::move(raw));
    else std::ranges::copy(raw.CardItems, std::back_inserter(sheet.front().CardItems));
}

void ProvideControl::AddCardPack_Normal(const Data& data, const std::string& tag) {
    using enum CARDPACK_ICON;
    Provide& totals = TotalsOf(data, tag);
    FilePack(totals, totals.NormalCardSheet, TakeSizedPack(data, "Normal", {Normal1, Normal5, Normal10, Normal30}));
}

void ProvideControl::AddCardPack_Premium(const Data& data, const std::string& tag) {
    using enum CARDPACK_ICON;
    Provide& totals = TotalsOf(data, tag);
    FilePack(totals, totals.PremiumCardSheet,
             TakeSizedPack(data, "Premium", {Premium1, Premium5, Premium10, Premium30}));
}

void ProvideControl::AddCardPack_Year(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    const Ptr<DownloadPath> icon = CardPackYearControl::FindCategoryIconPath(data.PaymentCat(), data.Quantity());
    FilePack(totals, totals.PremiumCardSheet,
             TakeCards(data, "Year" + std::to_string(YearOf(data.PaymentCat())), icon));
}

void ProvideControl::AddCardPack_Special(const Data& data, const std::string& tag) {
    CardRaw cards = TakeCards(data, "Card_1", ExtraResourceControl::FindPath(int(CARDPACK_ICON::VIP30)));
    if (!cards.CardItems.empty()) cards.CardRawProductName += "_" + LetterOf(cards.CardItems.front()->Grade());
    ExtractCardSheet(TotalsOf(data, tag).SpecialCardSheet, std::move(cards));
}

void ProvideControl::AddCardPack_Beginner(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    if (CardRaw pack = TakeCards(data, "Beginner"); !pack.CardItems.empty()) totals.CardPack.push_back(std::move(pack));
}

void ProvideControl::AddCardPack_Super(const Data& data, const std::string& tag) {
    ExtractCardSheet(TotalsOf(data, tag).SuperCardSheet, TakeCards(data, "Super"));
}

void ProvideControl::AddCardPack_Event(const Data& data, const std::string& tag) {
    ExtractCardSheet(TotalsOf(data, tag).EventCardSheet, TakeCards(data, "Event"));
}

void ProvideControl::AddCardPack_Material(const Data& data, const std::string& tag) {
    Provide& totals = TotalsOf(data, tag);
    totals.MaterialCard = data.Quantity();
    const CardItems cards = InventoryControl::AddCardList(CollectCards(data));
    if (cards.empty()) return;
    const CardEntry& kind = *cards.front()->Card;
    const auto [info, isNew] =
        totals.MaterialCardInfoSheet.try_emplace(kind.Code(), MaterialCardInfo{0, kind.LargeImagePath});
    info->second.count += data.Quantity();
    if (isNew)
        totals.MaterialCardSheet.push_back(
            {cards, kind.Code(), "material_" + std::to_string(kind.IntensifyPercentage())});
}

}
