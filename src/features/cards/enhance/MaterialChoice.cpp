#include "features/cards/enhance/MaterialChoice.h"

#include "features/cards/CardIntensifyControl.h"

namespace kestrava {

namespace {

constexpr int bandTexts[]{50703001, 50703002, 50703003, 50703004}, certainText = 50503005;
constexpr size_t lowBands = 2;

CardIntensifyControl::Item CellFor(const CardItem& target, const CardItem& material) {
    return CardIntensifyControl::Find(target.IntensifyCode, material.IntensifyCode)
        .value_or(CardIntensifyControl::Item());
}

}

size_t MaterialChoice::RoomFor(const CardItem& target) {
    return target.IsMaxLevel() ? 1 : size_t(std::max<int>(CardTuning::MaxMaterial, 0));
}

void MaterialChoice::Regist(const Ptr<CardItem>& card) {
    card->IsMaterial = true;
    cards_.push_back(card);
}

void MaterialChoice::Unregist(Ptr<CardItem> card) {
    card->IsMaterial = false;
    std::erase(cards_, card);
}

void MaterialChoice::Clear() {
    for (const Ptr<CardItem>& card : std::exchange(cards_, {})) card->IsMaterial = false;
}

void MaterialChoice::Recommend(const CardItem& target, const CardItems& offered, bool materialCardsFirst) {
    CardItems ordinary, materialCards;
    for (const Ptr<CardItem>& card : offered) (card->IsMaterialCard() ? materialCards : ordinary).push_back(card);
    InventoryControl::Sort(ordinary, InventoryControl::CompareWithLowGrade);
    InventoryControl::Sort(materialCards, InventoryControl::CompareWithHighGrade);
    Clear();
    for (const CardItems* kind :
         materialCardsFirst ? std::array{&materialCards, &ordinary} : std::array{&ordinary, &materialCards})
        for (size_t i = 0; i < kind->size() && cards_.size() < RoomFor(target); ++i) Regist((*kind)[i]);
}

int MaterialChoice::PriceOf(const CardItem& target, const CardItem& material) {
    return material.IsMaterialCard() ? CardIntensifyControl::MaterialIntensifyPrice : CellFor(target, material).Price;
}

MaterialChoice::Estimate MaterialChoice::EstimateFor(const CardItem& target, InventoryControl::EventRates rates) const {
    Estimate estimate{.captionText = target.IsRCard() ? 50503004 : target.IsMaxLevel() ? 50503003 : 50503002};
    bool onlyMaterialCards = true;
    for (const Ptr<CardItem>& card : cards_) {
        onlyMaterialCards &= card->IsMaterialCard();
        estimate.chance += card->IsMaterialCard()
                               ? card->Card->IntensifyPercentage()
                               : Enhancing::Chance(CellFor(target, *card).Rate, rates.probabilityRate);
        estimate.price += Enhancing::Discounted(PriceOf(target, *card), rates.priceRate);
    }
    const double mean = cards_.empty() ? 0 : estimate.chance / double(cards_.size());
    estimate.isCertain = (target.IsMaxLevel() && !target.IsRCard()) || (onlyMaterialCards && mean >= 100);
    if (cards_.empty() && !estimate.isCertain) return estimate;

    size_t band = 0;
    while (band + 1 < std::size(bandTexts) && mean > CardTuning::IntensifyPercent[band]) ++band;
    estimate.bandText = estimate.isCertain ? certainText : bandTexts[band];
    estimate.isLow = !estimate.isCertain && band < lowBands;
    return estimate;
}

}
