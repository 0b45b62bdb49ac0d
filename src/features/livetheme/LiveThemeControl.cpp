#include "features/livetheme/LiveThemeControl.h"

#include "client/commands/Cards.h"
#include "features/cards/InventoryControl.h"
#include "features/player/UserPrefs.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"

#include <set>

namespace kestrava {

namespace {

using OwnedLiveCards = Storage<int16_t, LiveThemeCard>;

const std::string seenCountKey = "live_theme_count";
std::string SeenKey(int index) { return "live_theme_card_" + std::to_string(index); }

LiveThemeItemState StateOf(bool exists, bool isOwned) {
    return !exists ? LiveThemeItemState::NONE : isOwned ? LiveThemeItemState::ON : LiveThemeItemState::OFF;
}

void AnnounceGain() {
    LiveThemeControl::IsNew = true;
    MainBus::Notify(BusKey::LiveThemeCardGet);
}

void AddExtra(const Ptr<LiveThemeCardEntry>& card, LiveThemeItemState ThemeCardItem::* state,
              std::vector<int16_t>& owned, int code) {
    const auto seat = card ? LiveThemeControl::FindSeat(card->Code()) : nullptr;
    if (!seat) return;
    (*seat).*state = LiveThemeItemState::ON;
    if (std::ranges::count(owned, code) > 0) return;
    owned.push_back(int16_t(code));
    AnnounceGain();
}

/// The flag goes to the card, and off the others of its group that are its rivals.
OnReply<> MovingFlag(bool LiveThemeCard::* flag, Ptr<ThemeCardItem> card, bool isOn, bool isBySeat,
                     LiveThemeControl::Callback callback) {
    return [=](const NetworkHandler& handle) {
        if (!handle.isSucceed()) return callback(handle.code());
        for (const auto& [code, other] : LiveThemeControl::LiveThemeCardMap)
            if (isOn && other->LiveThemeCard->GroupCode() == card->LiveThemeCard->GroupCode() &&
                (!isBySeat || other->GetArtistIndex() == card->GetArtistIndex()))
                (*other->Raw).*flag = false;
        (*card->Raw).*flag = isOn;
        InventoryControl::SetLiveThemeData();
        callback(ResponseCode::OK);
    };
}

}

void LiveThemeControl::GetList(Callback callback) {
    LiveTheme::getList([callback](const NetworkHandler& handle, int16_t leader, std::vector<int16_t> sounds,
                                  std::vector<int16_t> livePhotos) {
        if (!handle.isSucceed()) return callback(handle.code());
        LiveThemeLeaderCode = leader;
        LiveThemeSoundList = std::move(sounds);
        LiveThemeLivePhotoList = std::move(livePhotos);
        callback(ResponseCode::OK);
    });
}

// It does not close first: that would drop what `GetList` has just brought.
void LiveThemeControl::Open() {
    IsOpened = true;
    IsNew = false;
    SelectedLiveThemeCardCode = SelectedLiveThemeIndex = -1;
    OpenThemes();
    OpenCards();
    UpdateAllLiveThemeList();
    UpdateDisplayLiveThemeList(true, -1);
    CardListCompare();
    InventoryControl::SetLiveThemeData();
}

void LiveThemeControl::OpenThemes() {
    LiveThemeMap.clear();
    for (const auto& [code, theme] : LiveThemeDataControl::Map()) {
        if (!theme->Group) Log::Warning(Format("live theme {0} is of the unknown group {1}", code, theme->GroupID()));
        else
            LiveThemeMap[code] = New<LiveThemeItem>(
                theme, theme->Group, std::vector<Ptr<ThemeCardItem>>(size_t(theme->Group->MemberCount())));
    }
    for (const auto& [code, card] : LiveThemeCardDataControl::Map()) {
        const auto theme = FindToLiveThemeItem(card->LiveThemeID());
        if (!theme || !card->ArtistData || size_t(card->ArtistData->Index()) >= theme->ThemeCardItemList.size()) {
            Log::Warning(Format("live card {0} has no seat in theme {1}", code, card->LiveThemeID()));
            continue;
        }
        const auto seat = theme->ThemeCardItemList[size_t(card->ArtistData->Index())] = New<ThemeCardItem>(card);
        seat->Raw->cardID = code;
        seat->soundState = StateOf(card->IsLiveThemeSound(), CheckLiveThemeSound(card->LiveThemeSoundID()));
        seat->videoState = StateOf(card->IsLiveThemeGif(), CheckLiveThemeLivePhoto(card->LiveThemeGifID()));
    }
}

void LiveThemeControl::OpenCards() {
    LiveThemeCardMap.clear();
    for (const auto& record : OwnedLiveCards::Values()) {
        const auto seat = FindSeat(record->cardID);
        if (!seat) {
            Log::Warning(Format("the player owns the unknown live card {0}", record->cardID));
            continue;
        }
        seat->Raw = record;
        seat->isHave = true;
        if (record->soundState) seat->soundState = StateOf(seat->LiveThemeCard->IsLiveThemeSound(), true);
        if (record->videoState) seat->videoState = StateOf(seat->LiveThemeCard->IsLiveThemeGif(), true);
        LiveThemeCardMap[record->cardID] = seat;
    }
}

void LiveThemeControl::Close() {
    IsOpened = IsNew = false;
    LiveThemeMap.clear();
    LiveThemeCardMap.clear();
    AllLiveThemeList = DisplayLiveThemeList = {};
    LiveThemeGroupList = LiveThemeSoundList = LiveThemeLivePhotoList = {};
    LiveThemeLeaderCode = SelectedLiveThemeCardCode = SelectedLiveThemeIndex = -1;
}

Ptr<LiveThemeItem> LiveThemeControl::FindToLiveThemeItemAsSoundID(int soundID) {
    const auto card = LiveThemeCardDataControl::FindAsSoundID(soundID);
    return card ? FindToLiveThemeItem(card->LiveThemeID()) : nullptr;
}

Ptr<LiveThemeItem> LiveThemeControl::FindToLiveThemeItemAsVideoID(int videoID) {
    const auto card = LiveThemeCardDataControl::FindAsVideoID(videoID);
    return card ? FindToLiveThemeItem(card->LiveThemeID()) : nullptr;
}

Ptr<ThemeCardItem> LiveThemeControl::FindSeat(int cardCode) {
    const auto card = LiveThemeCardDataControl::Find(cardCode);
    const auto theme = card && card->ArtistData ? FindToLiveThemeItem(card->LiveThemeID()) : nullptr;
    const auto seat = theme ? theme->GetLiveThemeCard(card->ArtistData->Index()) : nullptr;
    return seat && seat->CardID() == cardCode ? seat : nullptr;
}

int LiveThemeControl::GetDisplayIndex(int themeCode) {
    const auto found = std::ranges::find(DisplayLiveThemeList, themeCode, &LiveThemeItem::Code);
    return found == DisplayLiveThemeList.end() ? -1 : int(found - DisplayLiveThemeList.begin());
}

bool LiveThemeControl::CheckLiveThemeSound(int soundID) { return std::ranges::count(LiveThemeSoundList, soundID) > 0; }

bool LiveThemeControl::CheckLiveThemeLivePhoto(int videoID) {
    return std::ranges::count(LiveThemeLivePhotoList, videoID) > 0;
}

std::vector<Ptr<DownloadPath>> LiveThemeControl::GetNeedResourceList() {
    std::vector<Ptr<DownloadPath>> paths;
    for (const int16_t code : LiveThemeLivePhotoList)
        if (const auto photo = LiveThemeGifDataControl::Find(code); photo && !photo->IsExistVideoFile())
            paths.push_back(photo->VideoDownloadPath);
    for (const int16_t code : LiveThemeSoundList)
        if (const auto sound = LiveThemeSoundDataControl::Find(code); sound && !sound->IsExistSoundFile())
            paths.push_back(sound->SoundPreviewDownloadPath);
    return paths;
}

void LiveThemeControl::UpdateAllLiveThemeList() {
    AllLiveThemeList.clear();
    LiveThemeGroupList.clear();
    for (const auto& [code, theme] : LiveThemeMap) AllLiveThemeList.push_back(theme);
    std::ranges::stable_sort(AllLiveThemeList, {}, [](const auto& theme) { return theme->LiveTheme->OrderIndex(); });
    for (const auto& theme : AllLiveThemeList)
        if (std::ranges::count(LiveThemeGroupList, theme->Group->Code()) == 0)
            LiveThemeGroupList.push_back(theme->Group->Code());
}

void LiveThemeControl::UpdateDisplayLiveThemeList(bool isAll, int groupID) {
    DisplayLiveThemeList = AllLiveThemeList;
    if (!isAll) std::erase_if(DisplayLiveThemeList, [=](const auto& theme) { return theme->Group->Code() != groupID; });
}

void LiveThemeControl::AddLiveThemeCard(const Ptr<ThemeCardItem>& seat, int64_t objectID) {
    if (!seat || FindToThemeCardItem(seat->CardID())) return;
    seat->Raw->objectID = objectID;
    seat->isHave = seat->isNew = true;
    if (seat->soundState == LiveThemeItemState::ON) seat->Raw->soundState = seat->LiveThemeCard->LiveThemeSoundID();
    if (seat->videoState == LiveThemeItemState::ON) seat->Raw->videoState = seat->LiveThemeCard->LiveThemeGifID();
    LiveThemeCardMap[seat->CardID()] = seat;
    if (OwnedLiveCards::IsOpened()) OwnedLiveCards::Add(seat->CardID(), seat->Raw);
    CardListCompare();
    AnnounceGain();
}

void LiveThemeControl::AddLiveThemeSound(int soundID) {
    AddExtra(LiveThemeCardDataControl::FindAsSoundID(soundID), &ThemeCardItem::soundState, LiveThemeSoundList, soundID);
}

void LiveThemeControl::AddLiveThemeVideo(int videoID) {
    AddExtra(LiveThemeCardDataControl::FindAsVideoID(videoID), &ThemeCardItem::videoState, LiveThemeLivePhotoList,
             videoID);
}

void LiveThemeControl::CardListCompare() {
    const int count = UserPrefs::GetInt(seenCountKey);
    if (count < 1) {
        LiveThemeCardListSaveForClient();
        for (const auto& [code, card] : LiveThemeCardMap) card->isNew = true;
        return;
    }
    std::set<std::optional<int64_t>> seen;
    for (int index = 0; index < count; ++index)
        seen.insert(TryParseNumber<int64_t>(UserPrefs::GetString(SeenKey(index))));
    const auto first =
        std::ranges::find_if(LiveThemeCardMap, [&](const auto& card) { return !seen.contains(card.first); });
    if (first != LiveThemeCardMap.end()) first->second->isNew = true;
}

void LiveThemeControl::LiveThemeCardListSaveForClient() {
    int count = 0;
    for (const auto& [code, card] : LiveThemeCardMap) UserPrefs::SetString(SeenKey(count++), std::to_string(code));
    for (int index = count; index < UserPrefs::GetInt(seenCountKey); ++index) UserPrefs::DeleteKey(SeenKey(index));
    UserPrefs::SetInt(seenCountKey, count);
}

void LiveThemeControl::HideNewMark() {
    LiveThemeCardListSaveForClient();
    for (const auto& [code, card] : LiveThemeCardMap) card->isNew = false;
    IsNew = false;
}

void LiveThemeControl::SetLeader(Callback callback, int16_t themeCode, bool isSet) {
    LiveTheme::setLeader([=](const NetworkHandler& handle) {
        if (handle.isSucceed()) LiveThemeLeaderCode = isSet ? themeCode : -1;
        callback(handle.code());
    }, themeCode, isSet);
}

void LiveThemeControl::Equip(Callback callback, int16_t cardCode, bool isEquip) {
    const auto card = FindToThemeCardItem(cardCode);
    if (!card) return callback(ResponseCode::EXCEPT);
    LiveTheme::equip(MovingFlag(&LiveThemeCard::isEquip, card, isEquip, true, callback), card->ObjectID(), isEquip);
}

void LiveThemeControl::ApplyBackground(Callback callback, int16_t cardCode, bool isApply) {
    const auto card = FindToThemeCardItem(cardCode);
    if (!card) return callback(ResponseCode::EXCEPT);
    LiveTheme::applyBackground(MovingFlag(&LiveThemeCard::isBackground, card, isApply, false, callback),
                               card->ObjectID(), isApply);
}

}
