#pragma once

#include "features/cardbook/CardBookPages.h"
#include "features/cardbook/CollectionControls.h"

namespace kestrava {

/// The collection of all cards that a player has ever had. The server keeps it; new cards are registered there.
class CardBookControl {
public:
    using Info = CardBookContents;
    using GroupItem = CardBookPage;
    using ThemeItem = CardBookTheme;
    using Callback = Delegate<void(int code)>;
    using CardMap = OrderedMap<int64_t, Ptr<CardItem>>;

    static constexpr size_t MY_FAVORITE_GROUP_MAX = 5;

    static inline PerRun<bool> IsOpened;
    static inline PerRun<Ptr<Info>> MyInfo{&New<Info>};  // without pages while it is closed
    static inline PerRun<Ptr<Info>> OthersInfo;          // the one that was fetched last
    static inline PerRun<Ptr<Info>> SharedInfo;          // what the scene shows: one of those two
    static inline PerRun<bool> IsCollectionNewMark;      // a reward waits
    static inline PerRun<bool> IsGroupNewMark;           // a card is new

    // The books (CardBookControl.cpp).
    /// The player's own opens it.
    static void GetList(bool isMe, int64_t targetUserObjectID, Delegate<void(int code, Ptr<Info>)> callback);
    static void Open(Ptr<Info> book);
    static void Close();
    /// Forgets the grades and marks that the tutorial's cards have left.
    static void Clear();
    /// The page of that group, or the cover of its label.
    static Ptr<GroupItem> GetMajorGroupItem(const GroupItem::List& pages, int groupCode);
    static Ptr<GroupItem> GetGroupItem(const GroupItem::List& pages, int groupCode);
    static void RefreshGroupThemePoint(const Info& book, const Records<CardBookThemePointData>& points);
    static void CheckCardGroupNewMark();

    // Registering (CardBookControlRegist.cpp). Only cards that improve their slot are sent.
    /// The granted cards of that tag, or of all. It always answers 1000: the grant stands whatever becomes of this,
    /// and the next sign-in registers them again.
    static void RegistWithProvideList(const Rewards& provideList, Callback callback, const std::string& tag = "",
                                      bool ignoreGradeup = false);
    /// The same for one card that has been improved or exchanged.
    static void RegistCard(const Ptr<CardItem>& card, Callback callback);
    /// Answers with the server's code.
    static void RegistWithCardItemMap(const CardMap& cards, Callback callback, bool ignoreGradeup);

    // The rewards (CardBookControlRewards.cpp).
    static int GetThemePoint();
    static int GetTotalThemePoint();
    static int GetProgress(CollectionAchievementDataControl::TYPE type);
    static void CheckCollectionNewMark();
    static void GetReward(CollectionAchievementDataControl::TYPE type);

    // The favourite groups, which the device keeps and the server mirrors (CardBookControlFavorites.cpp).
    static inline PerRun<std::optional<std::string>> SeverLoad_Last_MyFavoriteGroupList;  // none: not known in this run
    static std::vector<int16_t> FavoriteGroups();
    static void LoadFavoriteList();
    static void SaveFavoriteList();
    static bool VerifyFavoriteGroupCode();  // whether it has dropped one that is not on show any more
    /// On or off. Calls back once it is, and not when there is no room.
    static void SetFavorite(int16_t code, Delegate<void()> changed = {});
    static void DisplayCheckFavoriteList();

private:
    using Cards = std::vector<Ptr<CardItem>>;

    static void FetchFavorites(Callback callback);
    static bool ToggleFavorite(int16_t code);

    static void Regist(const Cards& cards, Callback callback, bool ignoreGradeup, bool isItemMap);
    static Cards ExtractCardItemMap(const Cards& cards);
    static bool ExtractCardItem(const CardItem& card);
    static void AddCardList(const Cards& cards, bool ignoreGradeup);
};

}
