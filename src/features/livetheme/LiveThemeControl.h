#pragma once

#include "features/livetheme/LiveThemeCard.h"

namespace kestrava {

/// The player's live themes: which cards, sounds and live photos are owned, and which are in use.
/// Whether the game has them at all is `LiveThemeTuning::IsLiveThemeOpen`.
class LiveThemeControl {
public:
    using ThemeCardItem = kestrava::ThemeCardItem;
    using LiveThemeItem = kestrava::LiveThemeItem;
    using Callback = Delegate<void(int code)>;  // 1000, or the server's refusal
    using Themes = std::vector<Ptr<LiveThemeItem>>;

    static inline PerRun<bool> IsOpened;
    static inline PerRun<bool> IsNew;  // something was gained since the player has left the book

    static inline PerRun<OrderedMap<int16_t, Ptr<LiveThemeItem>>> LiveThemeMap;
    static inline PerRun<OrderedMap<int16_t, Ptr<ThemeCardItem>>> LiveThemeCardMap;         // those that are owned
    static inline PerRun<Themes> AllLiveThemeList;                                          // in their order
    static inline PerRun<Themes> DisplayLiveThemeList;                                      // those that the book shows
    static inline PerRun<std::vector<int16_t>> LiveThemeGroupList;                          // the groups that have any
    static inline PerRun<std::vector<int16_t>> LiveThemeSoundList, LiveThemeLivePhotoList;  // those that are owned

    // -1 is none.
    static inline PerRun<int16_t> LiveThemeLeaderCode{-1};  // the theme that stands in the lobby
    static inline PerRun<int16_t> SelectedLiveThemeCardCode{-1}, SelectedLiveThemeIndex{-1};  // in the book

    /// The sign-in asks for the list, and then opens it.
    static void GetList(Callback callback);
    static void Open();
    static void Close();

    static Ptr<LiveThemeItem> FindToLiveThemeItem(int themeCode) { return LiveThemeMap.value_or(int16_t(themeCode)); }
    static Ptr<LiveThemeItem> FindToLiveThemeItemAsSoundID(int soundID);
    static Ptr<LiveThemeItem> FindToLiveThemeItemAsVideoID(int videoID);
    static Ptr<ThemeCardItem> FindToThemeCardItem(int cardCode) { return LiveThemeCardMap.value_or(int16_t(cardCode)); }
    static Ptr<ThemeCardItem> FindSeat(int cardCode);  // also of a card that is not owned
    static int GetDisplayIndex(int themeCode);         // -1 when the book does not show it
    static bool CheckLiveThemeSound(int soundID);
    static bool CheckLiveThemeLivePhoto(int videoID);
    static bool IsLiveThemeLeaderCode(int themeCode) { return themeCode == LiveThemeLeaderCode; }
    /// The live photos and sounds that the player owns, and whose files are missing.
    static std::vector<Ptr<DownloadPath>> GetNeedResourceList();

    static void UpdateAllLiveThemeList();
    static void UpdateDisplayLiveThemeList(bool isAll, int groupID);

    // What has just been granted. What the tables do not know changes nothing.
    static void AddLiveThemeCard(const Ptr<ThemeCardItem>& seat, int64_t objectID);
    static void AddLiveThemeSound(int soundID);
    static void AddLiveThemeVideo(int videoID);

    // The device remembers which cards the player has seen.
    static void CardListCompare();
    static void LiveThemeCardListSaveForClient();
    static void HideNewMark();

    static void SetLeader(Callback callback, int16_t themeCode, bool isSet);
    /// In the deck of its group, in place of the card that was in its seat.
    static void Equip(Callback callback, int16_t cardCode, bool isEquip);
    /// Behind the songs of its group, in place of the one before.
    static void ApplyBackground(Callback callback, int16_t cardCode, bool isApply);

private:
    static void OpenThemes();
    static void OpenCards();
};

}
