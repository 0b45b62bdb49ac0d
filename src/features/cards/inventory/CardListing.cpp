#include "features/cards/inventory/CardListing.h"

#include "features/cards/InventoryControl.h"
#include "features/player/UserPrefs.h"

namespace kestrava {

static constexpr const char* sortTypeKey = "vweivoxchvawewga";

bool CardListing::Switch::IsOn() const { return UserPrefs::GetInt(key) == 1; }
void CardListing::Switch::Set(bool isOn) const { UserPrefs::SetInt(key, isOn); }
CardListing::SORT_TYPE CardListing::SortType() { return SORT_TYPE(UserPrefs::GetInt(sortTypeKey)); }
void CardListing::SetSortType(SORT_TYPE type) { UserPrefs::SetInt(sortTypeKey, int(type)); }

CardItems CardListing::List() const {
    const bool locksFirst = IsSortLock.IsOn();
    const int16_t group = InventoryControl::SelectedGroupCode();
    CardItems materials, locked, others;
    for (const auto& [id, card] : InventoryControl::CardMap) {
        if (!Wants(*card)) continue;
        if (card->IsMaterialCard()) materials.push_back(card);
        else if (!isGroup || card->Card->GroupCode() == group)
            (locksFirst && card->IsLock() ? locked : others).push_back(card);
    }

    constexpr std::array orders{InventoryControl::CompareWithLowGrade, InventoryControl::CompareWithHighGrade,
                                InventoryControl::CompareWithNewest};
    CardItems listed;
    for (CardItems* part :
         IsSortMaterial.IsOn() ? std::array{&materials, &locked, &others} : std::array{&locked, &others, &materials}) {
        if (const auto order = size_t(SortType()); order < orders.size()) InventoryControl::Sort(*part, orders[order]);
        listed.insert(listed.end(), part->begin(), part->end());
    }
    return listed;
}

bool CardListing::Wants(const CardItem& card) const {
    if (type == EXTRACT_TYPE::All) return true;
    if (selected && card.ObjectID() == selected->ObjectID()) return false;
    if (type == EXTRACT_TYPE::Artist) return artist && card.Card->ArtistCode() == artist->Code();
    return selected && ServesAsMaterial(card);
}

bool CardListing::ServesAsMaterial(const CardItem& card) const {
    if (card.IsEquip() || card.IsLock()) return false;
    if (!selected->IsMaxLevel()) return true;
    return !selected->IsRCard() && card.Card->ArtistCode() == selected->Card->ArtistCode() &&
           card.CardGradeBonusValue == selected->CardGradeBonusValue && card.Level() == selected->Level();
}

bool BundleRule::Fits(const CardItem& card) const {
    if (card.IsEquip() || card.IsLock() || card.IsMaterial || card.IsUnAvailableCard() || card.IsMaterialCard())
        return false;
    const bool isPlain = card.Card->Theme && !card.Card->Theme->IsLimitedTheme();
    return card.Grade() <= maxGrade && card.Level() <= maxLevel && (isPlain || limitedTheme);
}

CardItems BundleRule::Select(const CardItems& listed) const {
    CardItems sold;
    for (const Ptr<CardItem>& card : listed)
        if (sold.size() < mostCards && Fits(*card)) sold.push_back(card);
    return sold;
}

}
