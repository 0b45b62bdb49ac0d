#include "features/cards/InventoryControl.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/commands/Cards.h"
#include "data/TimeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/CardIntensifyControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingBusinessControl.h"
#include "features/services/TrackingControl.h"
#include "foundation/BusKeys.h"
#include "native/SystemControl.h"

namespace kestrava {

namespace {

constexpr PopupTexts ratesChanged{.icon = 120501001, .title = 114004103, .message = 100102030, .ok = 114004102};

/// When the server reckons with other rates, the caller hears nothing: a notice restarts the game.
OnReply<Ptr<CardIntensify>> UnlessRatesChanged(OnReply<Ptr<CardIntensify>> callback) {
    return [callback](const NetworkHandler& handle, const Ptr<CardIntensify>& reply) {
        const int code = handle.code();
        if (code == ResponseCode::NOT_MATCH_EVENT_VALUE || code == ResponseCode::MISS_MATCH_INTENSIFY_PRICE)
            ViewControl::OpenNoticePopup(ratesChanged.ToParams(), [](bool) { SystemControl::Reset(); });
        else callback(handle, reply);
    };
}

std::vector<int64_t> IdsOf(const CardItems& cards) {
    std::vector<int64_t> ids;
    for (const Ptr<CardItem>& card : cards) ids.push_back(card ? card->ObjectID() : 0);
    return ids;
}

/// Mirrors what the server has agreed to, and then passes its code on.
OnReply<> Mirroring(Delegate<void()> mirror, InventoryControl::Callback callback) {
    return [=](const NetworkHandler& handle) {
        if (handle.isSucceed()) mirror();
        callback(handle.code());
    };
}

InventoryControl::Callback WithoutReason(InventoryControl::Callback callback) {
    return [=](int code) { callback(code == ResponseCode::OK ? code : ResponseCode::EXCEPT); };
}

Ptr<GroupItem> DeckOf(const CardItem& card) { return InventoryControl::FindToGroupItem(card.Card->GroupCode()); }

void SeatAll(const CardItems& cards) {
    for (const Ptr<CardItem>& card : cards)
        if (const Ptr<GroupItem> deck = DeckOf(*card)) deck->EquipCard(card, false);
    if (!cards.empty()) MainBus::Notify(BusKey::InventoryCardEquip);
}

void BookSale(const CardItems& cards) {
    int price = 0;
    for (const Ptr<CardItem>& card : cards) price += card->SellPrice;
    UserControl::SetFreeRhythmPoint(UserControl::FreeRhythmPoint() + price);
    for (const Ptr<CardItem>& card : cards) {
        TrackingBusinessControl::SendCardSell(*card);
        InventoryControl::RemoveCard(card);
    }
    MainBus::Notify(BusKey::InventoryCardSell);
    MainBus::Notify(BusKey::InventoryCardCount);
}

/// Takes away the first `used` materials and their price, which it returns.
int Consume(const CardItems& materials, const std::vector<int>& price, size_t used, double priceRate) {
    int paid = 0;
    for (size_t i = 0; i < std::min(used, price.size()); ++i) paid += Enhancing::Discounted(price[i], priceRate);
    for (size_t i = 0; i < std::min(used, materials.size()); ++i) InventoryControl::RemoveCard(materials[i]);
    UserControl::DecreaseRhythmPoint(paid);
    MainBus::Notify(BusKey::InventoryCardCount);
    return paid;
}

}

void InventoryControl::GetCardList(Callback callback) {
    CardInventory::getCardList([=](const NetworkHandler& handle) {
        if (!handle.isSucceed()) Close();
        callback(handle.code());
    });
}

void InventoryControl::Equip(const Ptr<CardItem>& cardItem, Callback callback) {
    if (cardItem) CardInventory::equip(Mirroring([=] { SeatAll({cardItem}); }, callback), cardItem->ObjectID());
}

void InventoryControl::MulitEquip(const CardItems& cardItems, Callback callback) {
    if (!cardItems.empty()) EquipAll(cardItems, callback);
}

void InventoryControl::EquipAll(const CardItems& cardItems, Callback callback) {
    CardInventory::multiEquip(Mirroring([=] { SeatAll(cardItems); }, callback), IdsOf(cardItems));
}

void InventoryControl::Unequip(const Ptr<CardItem>& cardItem, Callback callback) {
    if (!cardItem) return;
    const auto mirror = [=] {
        if (const Ptr<GroupItem> deck = DeckOf(*cardItem)) deck->UnequipCard(cardItem, true);
    };
    CardInventory::unequip(Mirroring(mirror, callback), cardItem->ObjectID());
}

void InventoryControl::MulitUnequip(const CardItems& cardItems, Callback callback) {
    if (cardItems.empty()) return;
    const auto mirror = [=] {
        for (const Ptr<CardItem>& card : cardItems) {
            const Ptr<GroupItem> deck = DeckOf(*card);
            if (!deck) continue;
            deck->UnequipCard(card, false);
            TrackingControl::TrackEvent("04_flow", "cardDequip", {}, {{"quantity", 1}});
        }
        MainBus::Notify(BusKey::InventoryCardUnequip);
    };
    CardInventory::multiUnequip(Mirroring(mirror, callback), IdsOf(cardItems));
}

void InventoryControl::AllUnequipCard(const CardItems& cardItems, Callback callback) {
    if (cardItems.empty()) return callback(ResponseCode::OK);
    MulitUnequip(cardItems, callback);
}

void InventoryControl::AutoEquipCard(const CardItems& cardItems, Delegate<void()> callback) {
    const CardItems best = BetterCards(cardItems);
    if (best.empty()) return callback();
    LoadingIndicator::ActiveWithSmooth();
    MulitEquip(best, [=](int) {
        LoadingIndicator::Complete();
        callback();
    });
}

InventoryControl::EventRates InventoryControl::CheckIntensifyEvent() {
    for (const auto& [code, event] : IntensifyEventControl::Map())
        if (event->IsDisplayed(TimeControl::CurrentTime())) return {event->ProbabilityRate(), event->PriceRate()};
    return {};
}

void InventoryControl::Intensify(const Ptr<CardItem>& cardItem, const CardItems& materials,
                                 const std::vector<int>& price, EventRates rates, IntensifyCallback callback) {
    if (!cardItem || materials.empty()) return callback(ResponseCode::EXCEPT, {});
    const bool isUpgrade = cardItem->IsMaxLevel();
    const auto onReply = [=](const NetworkHandler& handle, const Ptr<CardIntensify>& reply) {
        if (!handle.isSucceed() || !reply)
            return callback(handle.isSucceed() ? ResponseCode::EXCEPT : handle.code(), {});
        const std::vector<CardIntensifyResult>& results = reply->intensifyResult;
        const int paid = Consume(materials, price, results.size(), rates.priceRate);

        const Ptr<CardItem> card = reply->card ? FindToCardItem(reply->card->objectID) : nullptr;
        if (!card) return callback(ResponseCode::EXCEPT, results);
        card->SetAccount(reply->card);
        TrackingControl::TrackEvent("01_economy", "useRP", {rates.priceRate == 1 ? "normal" : "event"},
                                    {{"quantity", paid}, {"intensifyCard", paid}});
        TrackingBusinessControl::SendCard("IntensifyTry", *card);

        const Ptr<GroupItem> deck = DeckOf(*card);
        if (!deck) return callback(ResponseCode::EXCEPT, results);
        deck->BonusCheck(card->Card->ThemeCode());
        if (!isUpgrade) return callback(ResponseCode::OK, results);
        CardBookControl::RegistCard(card, [=](int) { callback(ResponseCode::OK, results); });
    };
    const std::vector<int64_t> ids = IdsOf(materials);
    const auto answer = UnlessRatesChanged(onReply);
    if (isUpgrade) CardInventory::upgrade(answer, cardItem->ObjectID(), ids.front(), rates.priceRate);
    else CardInventory::intensify(answer, cardItem->ObjectID(), ids, rates.probabilityRate, rates.priceRate);
}

void InventoryControl::ThemeExchange(const Ptr<CardItem>& target, Delegate<void(int, Ptr<CardItem>)> callback) {
    CardInventory::changeTheme([=](const NetworkHandler& handle, const Ptr<Card>& record) {
        if (!handle.isSucceed()) return callback(handle.code(), nullptr);
        const Ptr<CardItem> card = CardItem::From(record);
        if (!card) return callback(ResponseCode::EXCEPT, nullptr);
        UserControl::SetThemeChanger(UserControl::ThemeChanger() - 1);
        RemoveCard(target);  // first: the new one may have its id
        AddCard(card);
        if (const Ptr<GroupItem> deck = DeckOf(*card); deck && card->IsEquip()) deck->EquipCard(card, false);
        MainBus::Notify(BusKey::InventoryCardGet);
        MainBus::Notify(BusKey::InventoryCardCount);
        CardBookControl::RegistCard(card, [=](int) { callback(ResponseCode::OK, card); });
    }, target->ObjectID());
}

void InventoryControl::Sell(const Ptr<CardItem>& cardItem, Callback callback) {
    if (cardItem) CardInventory::sell(Mirroring([=] { BookSale({cardItem}); }, callback), cardItem->ObjectID());
}

void InventoryControl::SellBundle(const CardItems& sellList, Callback callback) {
    if (!sellList.empty()) CardInventory::sellBundle(Mirroring([=] { BookSale(sellList); }, callback), IdsOf(sellList));
}

void InventoryControl::LockCard(const Ptr<CardItem>& cardItem, bool isLock, Callback callback) {
    LoadingIndicator::Active();
    const auto answer = [=](int code) {
        LoadingIndicator::Complete();
        callback(code);
    };
    CardInventory::lockCard(Mirroring([=] { cardItem->Raw->isLock = isLock; }, WithoutReason(answer)),
                            cardItem->ObjectID(), isLock);
}

void InventoryControl::MultiLock(const CardItems& cardItems, bool isLock, Callback callback) {
    const auto mirror = [=] {
        for (const Ptr<CardItem>& card : cardItems) card->Raw->isLock = isLock;
        MainBus::Notify(BusKey::InventoryCardAllLock);
    };
    CardInventory::multiLock(Mirroring(mirror, WithoutReason(callback)), IdsOf(cardItems), isLock);
}

}
