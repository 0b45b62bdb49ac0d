#include "features/cardbook/CardBookControl.h"

#include "app/view/ViewControl.h"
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

bool HasUnsavedFavorites() {
    return UserControl::CardFavoriteGroupList() && !UserControl::IsCardBookGroupFavoriteServerSave();
}

}

std::vector<int16_t> CardBookControl::FavoriteGroups() {
    return UserControl::CardFavoriteGroupList().value_or(std::vector<int16_t>());
}

// The player may have pinned others on another device.
void CardBookControl::LoadFavoriteList() { HasUnsavedFavorites() ? SaveFavoriteList() : FetchFavorites({}); }

void CardBookControl::FetchFavorites(Callback callback) {
    CardBook::getFavoriteGroup([callback](const NetworkHandler& handle, const std::vector<int16_t>& groups) {
        // After a failure the list stays unknown: an empty one would overwrite the server's.
        if (handle.isSucceed() && !HasUnsavedFavorites()) {
            UserControl::SetCardFavoriteGroupList(groups);
            UserControl::SetIsCardBookGroupFavoriteServerSave(true);
            SeverLoad_Last_MyFavoriteGroupList = UserControl::GetSerializedString(groups);
            VerifyFavoriteGroupCode();
            CardBookBus::Notify(BusKey::CardBookFavoriteGroup, true);
        }
        callback(handle.code());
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
    if (InventoryControl::DisplayGroupList.empty()) return false;  // the player is signing out, or not yet signed in
    return DropFavoritesUnless([](int16_t code) { return bool(InventoryControl::GetMajorGroupItem(code)); });
}

void CardBookControl::SetFavorite(int16_t code, Delegate<void()> changed) {
    const auto toggle = [=] {
        if (ToggleFavorite(code)) changed();
    };
    if (UserControl::CardFavoriteGroupList()) return toggle();
    // A first favourite would take the place of all that the server has.
    LoadingIndicator::Active();
    FetchFavorites([toggle](int failure) {
        LoadingIndicator::Complete();
        if (failure == ResponseCode::OK) toggle();
        else ViewControl::OpenGetDataFailedPopup(failure);
    });
}

bool CardBookControl::ToggleFavorite(int16_t code) {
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
