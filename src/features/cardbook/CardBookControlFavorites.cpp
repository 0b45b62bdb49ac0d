#include "features/cardbook/CardBookControl.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/Toast.h"
#include "client/commands/Cards.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/player/UserControl.h"
#include "foundation/BusKeys.h"

namespace kestrava {

namespace {

bool DropFavoritesUnless(bool (*isKept)(int16_t code)) {
    std::vector<int16_t> favorites = CardBookControl::FavoriteGroups();
    if (std::erase_if(favorites, [isKept](int16_t code) { return !isKept(code); }) == 0) return false;
    UserControl::SetCardFavoriteGroupList(favorites);
    return true;
}

}

std::vector<int16_t> CardBookControl::FavoriteGroups() {
    return UserControl::CardFavoriteGroupList().value_or(std::vector<int16_t>());
}

void CardBookControl::LoadFavoriteList() {
    if (UserControl::CardFavoriteGroupList()) return SaveFavoriteList();
    CardBook::getFavoriteGroup([](const NetworkHandler& handle, const std::vector<int16_t>& groups) {
        if (!handle.isSucceed()) return;  // an empty list would overwrite the server's: the book asks again
        UserControl::SetCardFavoriteGroupList(groups);
        SeverLoad_Last_MyFavoriteGroupList = UserControl::GetSerializedString(groups);
        if (!VerifyFavoriteGroupCode()) UserControl::SetIsCardBookGroupFavoriteServerSave(true);
        CardBookBus::Notify(BusKey::CardBookFavoriteGroup, true);
    });
}

void CardBookControl::SaveFavoriteList() {
    if (!UserControl::CardFavoriteGroupList()) return;
    VerifyFavoriteGroupCode();
    const std::string text = UserControl::GetSerializedString(FavoriteGroups());
    if (text == SeverLoad_Last_MyFavoriteGroupList) return UserControl::SetIsCardBookGroupFavoriteServerSave(true);
    if (UserControl::IsCardBookGroupFavoriteServerSave()) return;

    // Nobody waits for this, so it leaves the first requester to the scene or the sign-in that goes on meanwhile.
    LoadingIndicator::ActiveTwo();
    CardBook::setFavoriteGroup([text](const NetworkHandler& handle) {
        LoadingIndicator::CompleteTwo();
        if (!handle.isSucceed()) return;
        SeverLoad_Last_MyFavoriteGroupList = text;
        UserControl::SetIsCardBookGroupFavoriteServerSave(true);
    }, FavoriteGroups());
}

bool CardBookControl::VerifyFavoriteGroupCode() {
    if (!InventoryControl::IsOpened()) return false;  // the player is signing out
    return DropFavoritesUnless([](int16_t code) { return bool(InventoryControl::GetMajorGroupItem(code)); });
}

bool CardBookControl::SetFavorite(int16_t code) {
    const std::vector<int16_t> favorites = FavoriteGroups();
    const bool wasFavorite = std::ranges::count(favorites, code) > 0;
    if (!wasFavorite && favorites.size() >= MY_FAVORITE_GROUP_MAX) {
        Toast::Active(LocaleControl::GetString(181414015));
        return false;
    }
    UserControl::CardFavoriteGroupList_ChangeCode(code);
    Toast::Active(LocaleControl::GetString(wasFavorite ? 181414024 : 181414023));
    CardBookBus::Notify(BusKey::CardBookFavoriteGroup, true);
    return true;
}

void CardBookControl::DisplayCheckFavoriteList() {
    DropFavoritesUnless([](int16_t code) {
        const auto group = GroupControl::Find(code);
        return group && group->IsDisplayed(TimeControl::CurrentTime());
    });
    CardBookBus::Notify(BusKey::CardBookFavoriteGroup, true);
}

}
