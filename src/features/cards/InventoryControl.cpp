#include "features/cards/InventoryControl.h"

#include "features/player/UserPrefs.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"

#include <cmath>
#include <unordered_set>

namespace kestrava {

namespace {

using OwnedRecords = Storage<int64_t, Card>;

// The ids of the cards that the player has seen.
constexpr const char* seenCountKey = "card_count";
std::string SeenKey(int index) { return Format("card_{0}", index); }

int CompareIds(const CardItem& left, const CardItem& right) {
    return (left.ObjectID() > right.ObjectID()) - (left.ObjectID() < right.ObjectID());
}

/// Upward is 1, downward -1. Material cards go the other way, by their codes.
int CompareByGrade(const CardItem& left, const CardItem& right, int direction) {
    if (left.IsMaterialCard() || right.IsMaterialCard())
        return left.CardID() != right.CardID() ? (right.CardID() - left.CardID()) * direction : CompareIds(left, right);
    const int difference = (int(left.Grade()) - int(right.Grade())) * 100 + left.Level() - right.Level();
    return difference != 0 ? difference * direction : left.SortCardIndex - right.SortCardIndex;
}

}

void InventoryControl::Open() {
    Close();
    isOpened_ = true;
    OpenCard();
    OpenGroup();
}

void InventoryControl::Close() {
    isOpened_ = false;
    CardMap.clear();
    GroupMap.clear();
    DisplayGroupList.clear();
}

void InventoryControl::OpenCard() {
    for (const Ptr<Card>& record : OwnedRecords::Values())
        if (const Ptr<CardItem> card = CardItem::From(record)) CardMap.try_emplace(card->ObjectID(), card);
    CardListCompare();
}

CardItems InventoryControl::FindAll(const Delegate<bool(const CardItem&)>& isWanted) {
    CardItems found;
    for (const auto& [id, card] : CardMap)
        if (isWanted(*card)) found.push_back(card);
    return found;
}

int InventoryControl::GetMaterialCardCount(int cardCode) {
    return int(std::ranges::count(CardMap, cardCode, [](const auto& entry) { return entry.second->CardID(); }));
}

Ptr<CardItem> InventoryControl::GetEquippedCard(int artistCode) {
    const Ptr<ArtistEntry> artist = ArtistControl::Find(artistCode);
    const Ptr<GroupItem> group = artist ? FindToGroupItem(artist->GroupCode()) : nullptr;
    if (!group) return nullptr;
    for (const Ptr<CardItem>& card : group->CardItemList)
        if (card && card->Card->ArtistCode() == artistCode) return card;
    return nullptr;
}

bool InventoryControl::IsBetterCard(const CardItem& card) {
    const Ptr<CardItem> equipped = GetEquippedCard(card.Card->ArtistCode());
    return !equipped || equipped->StatSummary() < card.StatSummary();
}

CardItems InventoryControl::BetterCards(const CardItems& cardItems) {
    CardItems best;
    for (const Ptr<CardItem>& card : cardItems) {
        if (!card || !card->Card->Artist || card->IsUnAvailableCard() || !IsBetterCard(*card)) continue;
        const auto rival =
            std::ranges::find(best, card->Card->Artist, [](const auto& one) { return one->Card->Artist; });
        if (rival != best.end() && (*rival)->StatSummary() >= card->StatSummary()) continue;
        if (rival != best.end()) best.erase(rival);
        best.push_back(card);
    }
    return best;
}

bool InventoryControl::Keep(const Ptr<CardItem>& card) {
    if (!card) return false;
    if (!CardMap.try_emplace(card->ObjectID(), card).second) {
        Log::Warning("the player has this card already: " + card->ToString());
        return false;
    }
    if (OwnedRecords::IsOpened() && !OwnedRecords::Contains(card->ObjectID()))
        OwnedRecords::Add(card->ObjectID(), card->Raw);
    return true;
}

CardItems InventoryControl::AddCardList(const CardItems& cards) {
    CardItems added;
    std::ranges::copy_if(cards, std::back_inserter(added), Keep);
    if (added.empty()) return {};
    MainBus::Notify(BusKey::InventoryCardGet);
    MainBus::Notify(BusKey::InventoryCardCount);
    CardListCompare();
    return added;
}

void InventoryControl::AddCard(const Ptr<CardItem>& card) {
    if (!card) return Log::Warning("wanted to add a card, but there is none");
    if (Keep(card)) CardListCompare();
}

void InventoryControl::RemoveCard(const Ptr<CardItem>& card) {
    if (!card) return Log::Warning("wanted to remove a card, but there is none");
    const int64_t id = card->ObjectID();
    if (OwnedRecords::IsOpened()) OwnedRecords::Remove(id);
    CardMap.erase(id);
}

// Of the cards that came while the player was away, the mark shows where they begin.
void InventoryControl::CardListCompare() {
    const int seenCount = UserPrefs::GetInt(seenCountKey);
    if (seenCount < 1) {
        CardListSaveForClient();
        for (const auto& [id, card] : CardMap) card->IsNew = true;
        return;
    }
    std::unordered_set<std::string> seen;
    for (int i = 0; i < seenCount && UserPrefs::HasKey(SeenKey(i)); ++i) seen.insert(UserPrefs::GetString(SeenKey(i)));
    const auto isUnseen = [&](const auto& entry) { return !seen.contains(std::to_string(entry.first)); };
    if (const auto first = std::ranges::find_if(CardMap, isUnseen); first != CardMap.end()) first->second->IsNew = true;
}

void InventoryControl::CardListSaveForClient() {
    int count = 0;
    for (const auto& [id, card] : CardMap) UserPrefs::SetString(SeenKey(count++), std::to_string(id));
    for (int i = count; UserPrefs::HasKey(SeenKey(i)); ++i) UserPrefs::DeleteKey(SeenKey(i));
    UserPrefs::SetInt(seenCountKey, count);
}

void InventoryControl::HideNewMark() {
    CardListSaveForClient();
    for (const auto& [id, card] : CardMap) card->IsNew = false;
}

int InventoryControl::CompareWithLowGrade(const CardItem& left, const CardItem& right) {
    return CompareByGrade(left, right, 1);
}

int InventoryControl::CompareWithHighGrade(const CardItem& left, const CardItem& right) {
    return CompareByGrade(left, right, -1);
}

int InventoryControl::CompareWithNewest(const CardItem& left, const CardItem& right) {
    if (left.ObjectID() != right.ObjectID()) return CompareIds(right, left);
    if (left.IsMaterialCard() || right.IsMaterialCard()) return left.CardID() - right.CardID();
    return left.SortCardIndex - right.SortCardIndex;
}

void InventoryControl::Sort(CardItems& cards, int (*compare)(const CardItem&, const CardItem&)) {
    std::ranges::stable_sort(cards, [=](const auto& left, const auto& right) { return compare(*left, *right) < 0; });
}

float InventoryControl::ScoreRCard(float score) {
    const auto least = float(CardTuning::MinRCardScore);
    return score > least ? score - least : -1;
}

float InventoryControl::ModRCardTierValue(float value) { return std::fmod(value - 1, float(TierRange())) + 1; }

}
