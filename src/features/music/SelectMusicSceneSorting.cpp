// The three stored choices that order the list: songs or folders, the order of each, and favourites only.

#include "features/music/SelectMusicScene.h"

#include "app/view/ViewControl.h"
#include "app/view/overlays/Toast.h"
#include "data/AssetSounds.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/InventoryControl.h"
#include "features/music/SelectMusicControl.h"
#include "features/music/select/FavoriteMusicPopup.h"
#include "features/music/select/SelectMusicView.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "foundation/Setting.h"
#include "native/SoundFx.h"

namespace kestrava {

namespace {

constexpr int defaultSongOrder = int(MusicSortType::NEW_SONG), defaultGroupOrder = 200;
constexpr int worldLovedOrder = int(MusicSortType::FILTER_WORLD_FAVORITE_PLAY);
constexpr int worldPlayedOrder = int(MusicSortType::FILTER_WORLD_OFTEN_PLAY);

// In the order in which they are offered.
constexpr std::pair<int, int> orderNames[]{{201, 40104103}, {202, 40104104}, {200, 40104105}, {1, 40104107},
                                           {2, 40104108},   {0, 40104106},   {4, 40104109},   {5, 40104110},
                                           {151, 40104112}, {150, 40104111}, {102, 40104113}};

bool ListsGroups() { return LoginControl::SortType() != int(SelectMusicControl::OPTION::Music); }

int DefaultOrder() { return ListsGroups() ? defaultGroupOrder : defaultSongOrder; }

bool IsFilter(int code) { return FavoriteMusicPopup::GetOrderType(code) == FavoriteMusicPopup::ORDER_TYPE::FILTER; }

/// These choose their songs by themselves.
bool IsNotUseFavoriteToggle(int code) {
    constexpr int oftenPlayedGroups = 302;
    return (code >= int(MusicSortType::FILTER_MY_OFTEN_PLAY) &&
            code <= int(MusicSortType::FILTER_WITHOUT_ACHIEVEMENT)) ||
           code == worldLovedOrder || code == worldPlayedOrder || code == oftenPlayedGroups;
}

int SortTitleText(int code) {
    if (code == worldLovedOrder) return 120805507;
    if (code == worldPlayedOrder) return 120805508;
    return IsFilter(code) ? 120805506 : 120805505;
}

}

int SelectMusicScene::GetActiveSortIndex() {
    return ListsGroups() ? LoginControl::GroupSorting() : LoginControl::MusicSorting();
}

OrderedMap<int, std::string> SelectMusicScene::SortTexts() {
    OrderedMap<int, std::string> texts;
    for (const auto& [code, text] : orderNames) texts[code] = LocaleControl::GetString(text);
    return texts;
}

void SelectMusicScene::OnApplySort(int code, bool isShow) {
    if (code >= 0)
        FavoriteMusicPopup::IsMusicType(code) ? LoginControl::SetMusicSorting(code)
                                              : LoginControl::SetGroupSorting(code);
    if (IsNotUseFavoriteToggle(GetActiveSortIndex())) LoginControl::SetIsFavoriteSort(false);
    MusicControl::UpdateDisplayList();
    UpdateSortControls();
    OnSort(isShow);
}

void SelectMusicScene::OnSort(bool isShow) {
    UpdateSlots();
    const bool isEmpty =
        ListsGroups() ? SelectMusicControl::ListedGroups().empty() : SelectMusicControl::ListedSongs().empty();
    const bool isDefault = !LoginControl::IsFavoriteSort() && GetActiveSortIndex() == DefaultOrder();
    if (isEmpty && !isDefault) return SortEmptyListToDefault();
    if (!isShow) return;
    const int16_t chosen = GameControl::SelectedMusicCode();
    if (chosen >= 0 && SelectMusicControl::FindMusicIndex(chosen) < 0) SelectFirstMusic();
    ShowSelection();
    if (!Setting::IsLowQuality()) sceneView->DoSortAnimation();
}

void SelectMusicScene::SortToDefault() {
    const bool wasFiltered = IsFilter(GetActiveSortIndex());
    LoginControl::SetIsFavoriteSort(false);
    OnApplySort(wasFiltered ? DefaultOrder() : -1, false);
    if (wasFiltered) ShowToastMessage(TOAST_MESSAGE_TYPE::INVALID_SELECT);
}

void SelectMusicScene::SortEmptyListToDefault() {
    using enum TOAST_MESSAGE_TYPE;
    const bool wasFavorites = LoginControl::IsFavoriteSort();
    ShowToastMessage(wasFavorites ? INVALIED_FAVORITE_DATA : NOT_AVAILABLE_DATA);
    LoginControl::SetIsFavoriteSort(false);
    OnApplySort(wasFavorites ? -1 : DefaultOrder(), true);
}

bool SelectMusicScene::OnFavoriteToggle(bool playFxOff, bool doAnimation) {
    const bool turnsOn = !LoginControl::IsFavoriteSort();
    if (turnsOn && (ListsGroups() ? InventoryControl::FavoriteCount : MusicControl::FavoriteCount) == 0) {
        ShowToastMessage(TOAST_MESSAGE_TYPE::INVALIED_FAVORITE_DATA);
        UpdateSortControls();
        return false;
    }
    LoginControl::SetIsFavoriteSort(turnsOn);
    if (!playFxOff) SoundFx::Play(turnsOn ? AssetSounds::SOUND_HEART_ON : AssetSounds::SOUND_CANCEL);
    OnApplySort(turnsOn && IsNotUseFavoriteToggle(GetActiveSortIndex()) ? DefaultOrder() : -1, doAnimation);
    return true;
}

void SelectMusicScene::OnSortType(int type) {
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    LoginControl::SetSortType(type);
    OnApplySort(-1, true);
}

// The entries of the sort panel: orders, filters, and the two lists of all players.
void SelectMusicScene::OnFavoriteSelect(int index) {
    const bool isWorldOrder = index >= 2;
    if (isWorldOrder && (ListsGroups() || LoginControl::IsFavoriteSort()))
        return SoundFx::Play(AssetSounds::SOUND_CANCEL);
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    if (!isWorldOrder) return OpenSortPopup(index);
    OnApplySort(index == 2 ? worldLovedOrder : worldPlayedOrder, true);
    sceneView->SetOpenFavoriteArrow(false);
}

void SelectMusicScene::OpenSortPopup(int index) {
    auto params = PopupTexts{.icon = 21700034, .title = 120805401}.ToParams<FavoriteMusicPopup::Params>();
    params.sortInfo = SortTexts();
    params.sortType = GetActiveSortIndex();
    params.isSameType = IsFilter(params.sortType) == (index == 1);
    params.isClose = {this, [this] { sceneView->SetOpenFavoriteArrow(false); }};
    const auto onClosed = [this](const Ref<Popup>& popup, const Popup::Result& result) {
        const auto* const choice = popup ? &popup->GetResult<FavoriteMusicPopup::Result>() : nullptr;
        if (!result.isOk || !choice || !choice->isChanged) return;
        SoundFx::Play(AssetSounds::SOUND_SELECT);
        LoginControl::SetSortType(!FavoriteMusicPopup::IsMusicType(choice->sortType));
        OnApplySort(choice->sortType, true);
    };
    ViewControl::OpenPopup("Custom/Popup_FavoriteMusic", params, {this, onClosed});
}

void SelectMusicScene::UpdateSortControls() {
    constexpr int firstOrderName = 120807000;
    const int code = GetActiveSortIndex();
    const std::string name = LocaleControl::GetString(firstOrderName + code);
    sceneView->currentSortText->text = SortTexts().value_or(code, name);
    sceneView->sortTitle->text = LocaleControl::GetString(SortTitleText(code));
    sceneView->sortName->text = name;
    sceneView->RefreshSortControls(!IsNotUseFavoriteToggle(code));
}

void SelectMusicScene::ShowToastMessage(TOAST_MESSAGE_TYPE type) {
    const int code = GetActiveSortIndex();
    const bool dependsOnTheDay =
        code >= int(MusicSortType::FILTER_BONUS) && code <= int(MusicSortType::FILTER_WITHOUT_ACHIEVEMENT);
    const std::array texts{120805510, dependsOnTheDay ? 120805509 : 120805504, 120805511};
    Toast::Active(LocaleControl::GetString(texts.at(size_t(type))));
}

}
