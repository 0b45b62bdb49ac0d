#include "client/records/PlayerRecords.h"
#include "client/records/StoreRecords.h"
#include "features/goods/store/CardInvenExpandStoreControl.h"
#include "features/player/UserControl.h"
#include "foundation/BusKeys.h"

namespace kestrava {

namespace {

// A number of the player's record, and where its changes are announced.
struct Counter {
    int Player::* field;
    std::string_view key;
    std::string_view secondKey = {};

    int Get() const { return UserControl::Me ? (*UserControl::Me).*field : 0; }

    void Set(int count) const {
        if (!UserControl::Me) return;
        (*UserControl::Me).*field = count;
        MainBus::Notify(key);
        if (!secondKey.empty()) MainBus::Notify(secondKey);
    }
};

struct Currency {
    constexpr Currency(int Player::* paidField, int Player::* freeField, std::string_view key,
                       std::string_view second = {})
        : paid{paidField, key, second}, free{freeField, key, second} {}

    bool Decrease(int amount) const {
        int freeLeft = free.Get(), paidLeft = paid.Get();
        const bool isEnough = UserControl::CalcDecrease(amount, freeLeft, paidLeft);
        free.Set(freeLeft);
        paid.Set(paidLeft);
        return isEnough;
    }

    Counter paid, free;
};

constexpr Currency diamonds{&Player::diamond, &Player::freeDiamond, BusKey::UserDiamond},
    rhythmPoints{&Player::rhythmPoint, &Player::freeRhythmPoint, BusKey::UserRhythmPoint},
    headphones{&Player::headphone, &Player::freeHeadphone, BusKey::UserHeadphone, BusKey::StoreUserHeadphone},
    coins{&Player::tolvanCoin, &Player::freeTolvanCoin, BusKey::UserTolvanCoin};

constexpr Counter nicknameChangers{&Player::nicknameChanger, BusKey::UserNicknameChanger},
    themeChangers{&Player::themeChanger, BusKey::ThemeExchangeRefresh},
    expansions{&Player::cardInvenExpandCount, BusKey::UserCardInvenExpand},
    cardRoom{&Player::maxCardInvenCount, BusKey::InventoryCardCount};

}

bool UserControl::CalcDecrease(int& amount, int& free, int& paid) {
    for (int* part : {&paid, &free}) {
        const int taken = *part > 0 ? std::min(*part, amount) : 0;
        *part -= taken;
        amount -= taken;
    }
    return amount == 0;
}

int UserControl::PaidDiamond() { return diamonds.paid.Get(); }
int UserControl::FreeDiamond() { return diamonds.free.Get(); }
void UserControl::SetPaidDiamond(int count) { diamonds.paid.Set(count); }
void UserControl::SetFreeDiamond(int count) { diamonds.free.Set(count); }
bool UserControl::DecreaseDiamond(int amount) { return diamonds.Decrease(amount); }

int UserControl::PaidRhythmPoint() { return rhythmPoints.paid.Get(); }
int UserControl::FreeRhythmPoint() { return rhythmPoints.free.Get(); }
void UserControl::SetPaidRhythmPoint(int count) { rhythmPoints.paid.Set(count); }
void UserControl::SetFreeRhythmPoint(int count) { rhythmPoints.free.Set(count); }
bool UserControl::DecreaseRhythmPoint(int amount) { return rhythmPoints.Decrease(amount); }

int UserControl::PaidHeadphone() { return headphones.paid.Get(); }
int UserControl::FreeHeadphone() { return headphones.free.Get(); }
void UserControl::SetPaidHeadphone(int count) { headphones.paid.Set(count); }
void UserControl::SetFreeHeadphone(int count) { headphones.free.Set(count); }
bool UserControl::DecreaseHeadphone(int amount) { return headphones.Decrease(amount); }

int UserControl::PaidTolvanCoin() { return coins.paid.Get(); }
int UserControl::FreeTolvanCoin() { return coins.free.Get(); }
void UserControl::SetPaidTolvanCoin(int count) { coins.paid.Set(count); }
void UserControl::SetFreeTolvanCoin(int count) { coins.free.Set(count); }
bool UserControl::DecreaseTolvanCoin(int amount) { return coins.Decrease(amount); }

int UserControl::NicknameChanger() { return nicknameChangers.Get(); }
void UserControl::SetNicknameChanger(int count) { nicknameChangers.Set(count); }
int UserControl::ThemeChanger() { return themeChangers.Get(); }
void UserControl::SetThemeChanger(int count) { themeChangers.Set(count); }
int UserControl::CardInvenExpandCount() { return expansions.Get(); }
void UserControl::SetCardInvenExpandCount(int count) { expansions.Set(count); }
int UserControl::CardInvenMaxCount() { return cardRoom.Get(); }
void UserControl::SetCardInvenMaxCount(int count) { cardRoom.Set(count); }

int UserControl::GetMaxExtendedInvenCount() {
    return CardInvenMaxCount() + CardInvenExpandStoreControl::MaxExpandCount() - CardInvenExpandCount();
}

PlayerItem::Counts* UserControl::GetItemDic(PaymentCategory category) {
    switch (category) {
    case PaymentCategory::SELECT_CARD: return &Item.selectCard;
    case PaymentCategory::SELECT_ARTIST: return &Item.selectArtistCard;
    case PaymentCategory::SELECT_GROUP: return &Item.selectGroupCard;
    default: return nullptr;
    }
}

int64_t UserControl::FindSelectCardCount(PaymentCategory category, int code) {
    const PlayerItem::Counts* counts = GetItemDic(category);
    return Me && counts && counts->contains(code) ? counts->at(code)->count : 0;
}

void UserControl::AddSelectCardCount(PaymentCategory category, int code, int64_t count) {
    PlayerItem::Counts* counts = GetItemDic(category);
    if (!Me || !counts) return;
    if (Ptr<ConsumableItemCount>& item = (*counts)[code]) item->count = std::max<int64_t>(0, item->count + count);
    else item = New<ConsumableItemCount>(ConsumableItemCount{category, code, count});
}

int64_t UserControl::FindJumpUpTicketCount() { return Me ? Item.jumpUpTicket->count : 0; }

void UserControl::AddJumpUpTicketCount(int code, int64_t count) {
    if (code == Item.jumpUpTicket->code) AddJumpUpTicketCount(count);
}

void UserControl::AddJumpUpTicketCount(int64_t count) {
    if (Me) Item.jumpUpTicket->count += count;
}

}
