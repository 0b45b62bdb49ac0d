#include "features/music/FavoriteControl.h"

#include "client/commands/Game.h"
#include "features/cardbook/GroupControl.h"
#include "features/music/MusicControl.h"
#include "features/signin/LoginControl.h"

namespace kestrava {

namespace {

using FavoriteCodes = std::vector<int16_t>;
using PendingFavorites = LoginControl::Favorites;

FavoriteCodes CodesThatAre(bool isFavorite, const PendingFavorites& pending) {
    FavoriteCodes codes;
    for (const auto& [code, value] : pending)
        if (value == isFavorite) codes.push_back(code);
    return codes;
}

FavoriteCodes WithPending(FavoriteCodes known, const PendingFavorites& pending) {
    std::erase_if(known, [&](int16_t code) { return pending.contains(code); });
    std::ranges::copy(CodesThatAre(true, pending), std::back_inserter(known));
    return known;
}

/// What the player has changed while the call was under way waits for the next one.
PendingFavorites WithoutSent(PendingFavorites pending, const PendingFavorites& sent) {
    for (const auto& [code, isFavorite] : sent)
        if (pending.value_or(code, !isFavorite) == isFavorite) pending.erase(code);
    return pending;
}

void ApplyFavorites(const FavoriteInfo& info) {
    MusicControl::SetFavoriteList(WithPending(info.favoriteMusics, LoginControl::MusicFavoriteList()));
    GroupControl::SetFavoriteList(WithPending(info.favoriteGroups, LoginControl::GroupFavoriteList()));
    MusicControl::SetMusicPlayCount(info.playCount);
    MusicControl::SetOftenPlayList(info.oftenPlayMusics);
    MusicControl::SetWorldOftenPlayCountList(info.worldOftenPlayCount);
    MusicControl::SetWorldFavoriteCountList(info.worldFavoriteCount);
    GroupControl::SetWorldOftenPlayCountList(info.oftenPlayGroups);
}

}

void FavoriteControl::GetFavoriteDatas(Delegate<void(int code)> callback) {
    Game::getFavorites([callback](const NetworkHandler& handle, const Ptr<FavoriteInfo>& info) {
        if (handle.isSucceed()) {
            MusicControl::InitFavoriteLocalData();
            GroupControl::InitFavoriteLocalData();
            ApplyFavorites(info ? *info : FavoriteInfo());
        }
        callback(handle.code());
    });
}

void FavoriteControl::CheckToSendFavoriteDatas() {
    const PendingFavorites songs = LoginControl::MusicFavoriteList(), groups = LoginControl::GroupFavoriteList();
    if (songs.empty() && groups.empty()) return;
    const auto onSent = [songs, groups](const NetworkHandler& handle) {
        if (!handle.isSucceed()) return;
        LoginControl::SetMusicFavoriteList(WithoutSent(LoginControl::MusicFavoriteList(), songs));
        LoginControl::SetGroupFavoriteList(WithoutSent(LoginControl::GroupFavoriteList(), groups));
    };
    Game::setFavorites(onSent, CodesThatAre(true, songs), CodesThatAre(true, groups), CodesThatAre(false, songs),
                       CodesThatAre(false, groups));
}

}
