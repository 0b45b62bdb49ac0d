#pragma once

#include "foundation/BroadcastTunnel.h"

namespace kestrava {

using MainBus = BroadcastTunnel<std::string>;  // a soft restart empties this one, and no other
using CardBookBus = BroadcastTunnel<std::string, bool>;
using RankBus = BroadcastTunnel<std::string, int>;
using RequestBus = BroadcastTunnel<std::string, Delegate<void()>>;  // the receiver calls it when it is done
using ScreenLockBus = BroadcastTunnel<int, bool>;  // true while locked; the key is the sender's SCREEN_LOCK

}

/// What is announced, by bus.
namespace kestrava::BusKey {

// MainBus
inline constexpr std::string_view UserDiamond = "com.tolvaneth.account.user.diamond";
inline constexpr std::string_view UserRhythmPoint = "com.tolvaneth.account.user.rhythmpoint";
inline constexpr std::string_view UserTolvanCoin = "com.tolvaneth.account.user.tolvancoin";
inline constexpr std::string_view UserHeadphone = "com.tolvaneth.account.user.headphone";
inline constexpr std::string_view UserRemainingTime = "com.tolvaneth.account.user.remainingtime";
inline constexpr std::string_view UserProfile = "com.tolvaneth.account.user.profile";
inline constexpr std::string_view UserNickname = "com.tolvaneth.account.user.nickname";
inline constexpr std::string_view UserNicknameChanger = "com.tolvaneth.account.user.nickname.changer";
inline constexpr std::string_view UserLeague = "com.tolvaneth.account.user.league";
inline constexpr std::string_view UserEmblem = "com.tolvaneth.account.user.emblem";
inline constexpr std::string_view UserLanguage = "com.tolvaneth.account.user.language";
inline constexpr std::string_view UserMessage = "com.tolvaneth.account.user.message";
inline constexpr std::string_view UserMembership = "com.tolvaneth.account.user.membership";
inline constexpr std::string_view UserTolvanIdReward = "com.tolvaneth.account.user.tolvanidreward";
inline constexpr std::string_view UserCardInvenExpand = "com.tolvaneth.account.user.cardinven.expand";
inline constexpr std::string_view StoreUserHeadphone = "com.tolvaneth.store.user.headphone";
inline constexpr std::string_view TopViewText = "com.tolvaneth.topview.text";
inline constexpr std::string_view InventoryCardCount = "com.tolvaneth.inventory.card.count";
inline constexpr std::string_view InventoryCardGet = "com.tolvaneth.inventory.card.get";
inline constexpr std::string_view InventoryCardEquip = "com.tolvaneth.inventory.card.equip";
inline constexpr std::string_view InventoryCardUnequip = "com.tolvaneth.inventory.card.unequip";
inline constexpr std::string_view InventoryCardSell = "com.tolvaneth.inventory.card.sell";
inline constexpr std::string_view InventoryCardAllLock = "com.tolvaneth.inventory.card.all.lock";
inline constexpr std::string_view ThemeExchangeRefresh = "com.tolvaneth.inventory.themeexchange.refresh";
inline constexpr std::string_view AutographLobbyRefresh = "com.tolvaneth.autograph.lobby.refresh";
inline constexpr std::string_view AutographSelectMusicRefresh = "com.tolvaneth.autograph.selectmusic.refresh";
inline constexpr std::string_view AutographResultRefresh = "com.tolvaneth.autograph.result.refresh";
inline constexpr std::string_view EventRefresh = "com.tolvaneth.event.refresh";
inline constexpr std::string_view EventNewMarkRefresh = "com.tolvaneth.eventnewmark.refresh";
inline constexpr std::string_view StoreNewMarkRefresh = "com.tolvaneth.storenewmark.refresh";
inline constexpr std::string_view NewsUpdate = "com.tolvaneth.news.update";
inline constexpr std::string_view ShowLobby = "com.tolvaneth.lobby.showlobby";
inline constexpr std::string_view LiveThemeCardRefresh = "com.tolvaneth.livethemecard.refresh";
inline constexpr std::string_view LiveThemeCardGet = "com.tolvaneth.livethemebook.livethemecard.get";
inline constexpr std::string_view SelectMusicTouched = "com.tolvaneth.selectmusic.touched";
inline constexpr std::string_view UpdateBluetooth = "com.tolvaneth.update.bluetooth";

// CardBookBus
inline constexpr std::string_view CardBookCardNew = "com.tolvaneth.cardbook.card.new";
inline constexpr std::string_view CardBookCollection = "com.tolvaneth.cardbook.collection";
inline constexpr std::string_view CardBookBestCard = "com.tolvaneth.cardbook.bestCard";
inline constexpr std::string_view CardBookFavoriteGroup = "com.tolvaneth.cardbook.user.favoritegroup.refresh";

// RankBus
inline constexpr std::string_view LeagueRankRefresh = "com.tolvaneth.leaguerank.refresh";

// RequestBus
inline constexpr std::string_view MyLobby = "com.tolvaneth.lobby.mylobby";
inline constexpr std::string_view StoreRefreshMenuItems = "com.tolvaneth.store.refreshmenuItems";

}
