#pragma once

#include "features/player/UserPrefs.h"
#include "foundation/Prelude.h"
#include "orrery/base/OrderedMap.h"
#include "orrery/base/time/DateTime.h"
#include "world/schema/Enumerations.h"

#include <optional>
#include <vector>

namespace kestrava {

class ArtistEntry;
class ProfileEntry;
class Ranking;
struct ConsumableItemCount;
struct MembershipReward;
struct Player;
struct ProfileContext;
struct User;

struct MembershipInfo {
    DateTime setTime;  // when it came from the server
    Ptr<MembershipReward> membership;
};

/// What the player can use up, apart from money.
struct PlayerItem {
    using Counts = OrderedMap<int, Ptr<ConsumableItemCount>>;

    PlayerItem();

    Counts selectCard, selectArtistCard, selectGroupCard;
    Ptr<ConsumableItemCount> jumpUpTicket;
    std::vector<MembershipInfo> membershipReward;
};

/// The signed-in player. The server decides; what it has agreed to is mirrored here, and announced on the MainBus.
/// While nobody is signed in, numbers read 0, codes -1 and texts empty, and setting does nothing.
class UserControl {
public:
    using Prefs = UserPrefs;
    using Callback = Delegate<void(int code)>;  // 1000, the server's refusal, or `notOpened`

    static constexpr int notOpened = -1000;
    static constexpr int MaxHeadphone = 9999;

    // The game's configuration replaces these.
    static inline PerRun<int64_t> HeadphoneChargeTermMs{300'000};
    static inline PerRun<int> InitMaxCardInvenCount{200};
    static inline PerRun<int> MaxCardInvenExpandCount{300};
    static inline PerRun<int> MaxRechagableHeadphone{5};
    static inline PerRun<int> NicknameChangeDiamondCost{50};

    static inline PerRun<Ptr<Player>> Me;
    static PerRun<PlayerItem> Item;

    // The record (UserControl.cpp).

    static void Open(Ptr<Player> player);
    static void Close();
    static bool IsOpened() { return bool(Me); }
    static void NotifyUserData();

    static int64_t ObjectID();
    static std::string Nickname();
    static void SetNickname(std::string nickname);
    static int MySpecialUserType();
    static int ProfileCode();
    static void SetProfileCode(int code);
    static std::optional<Language> GetLanguage();
    static void SetLanguage(std::optional<Language> language);  // also the device's; none: the build's
    static std::optional<Channel> GetChannel();
    static DateTime LastLoginTime();
    static int TutorialStepValue();
    static void SetTutorialStepValue(int step);
    static int ArtistPackCode();
    static void SetArtistPackCode(int code);
    static std::vector<int>& MyLobbySlide();  // to be changed in place; needs a player

    static bool IsOwnProfile(int code);
    static void AddOwnProfile(int code);
    static void AddProfile(const std::vector<Ptr<ProfileContext>>& profiles);

    /// Takes "20010324". False for what is no such day between 1900 and today.
    static bool CheckDateOfBirth(std::string_view birthday);
    static bool IsAgeLimit();  // the player is no child
    static void SetIsAgeLimit(bool isAgeLimit);

    // Money and items (UserControlMoney.cpp). Paid units are spent before free ones. Spending more than there is
    // takes all and answers false.

    static int Diamond() { return PaidDiamond() + FreeDiamond(); }
    static int PaidDiamond();
    static int FreeDiamond();
    static void SetPaidDiamond(int count);
    static void SetFreeDiamond(int count);
    static bool DecreaseDiamond(int amount);

    static int RhythmPoint() { return PaidRhythmPoint() + FreeRhythmPoint(); }
    static int PaidRhythmPoint();
    static int FreeRhythmPoint();
    static void SetPaidRhythmPoint(int count);
    static void SetFreeRhythmPoint(int count);
    static bool DecreaseRhythmPoint(int amount);

    static int Headphone() { return PaidHeadphone() + FreeHeadphone(); }
    static int PaidHeadphone();
    static int FreeHeadphone();
    static void SetPaidHeadphone(int count);
    static void SetFreeHeadphone(int count);
    static bool DecreaseHeadphone(int amount);

    static int TolvanCoin() { return PaidTolvanCoin() + FreeTolvanCoin(); }
    static int PaidTolvanCoin();
    static int FreeTolvanCoin();
    static void SetPaidTolvanCoin(int count);
    static void SetFreeTolvanCoin(int count);
    static bool DecreaseTolvanCoin(int amount);

    static bool CalcDecrease(int& amount, int& free, int& paid);

    static int NicknameChanger();
    static void SetNicknameChanger(int count);
    static int ThemeChanger();
    static void SetThemeChanger(int count);
    static int CardInvenExpandCount();
    static void SetCardInvenExpandCount(int count);
    static int CardInvenMaxCount();
    static void SetCardInvenMaxCount(int count);
    static int GetMaxExtendedInvenCount();  // with every expansion that can still be bought

    static PlayerItem::Counts* GetItemDic(PaymentCategory category);  // null unless it is a ticket for a card
    static int64_t FindSelectCardCount(PaymentCategory category, int code);
    static void AddSelectCardCount(PaymentCategory category, int code, int64_t count);
    static int64_t FindJumpUpTicketCount();
    static void AddJumpUpTicketCount(int code, int64_t count);  // when that is the held ticket's code
    static void AddJumpUpTicketCount(int64_t count);

    // Play tickets come back by themselves (UserControlHeadphones.cpp).

    /// Each frame. Unless it is forced, it rests in the scenes of start and play.
    static void UpdateHeadphone(bool forced);
    static void UseHeadphone(int headphoneCount);  // throws when there is none
    static int64_t LastHeadphoneChargeMs();
    static void SetLastHeadphoneChargeMs(int64_t time);
    static int64_t HeadphoneRemainingTimeMs() { return IsOpened() ? int64_t(headphoneRemainingTimeMs_) : 0; }
    static DateTime HeadphoneRemainingTime();  // its minute and second are the countdown

    // Memberships pay each day (UserControlMembership.cpp).

    static void ClearMembershipReward() { Item.membershipReward.clear(); }
    static void AddMembershipReward(Ptr<MembershipReward> reward);
    // These know only the ones that still run.
    static int GetMembershipRewardCount();
    static Ptr<MembershipReward> GetMembershipReward(int index);
    static Ptr<MembershipReward> FindMembershipReward(int product);
    static int RemainingDays(const MembershipReward& reward);  // with today
    static std::string DaysLeftText(const MembershipReward& reward);
    /// When none has a day left, it forgets them all.
    static bool IsRemainMembership();

    // What this device remembers for the player (UserControlPrefs.cpp).

    static void SaveDayCheck(const std::string& key);
    static bool SameDayCheck(const std::string& key);  // it was saved today
    static int64_t GetLastTimeMembership(int product);
    static void SetLastTimeMembership(int product, int64_t ticks);
    static int ProgressMyStoreCode();
    static void SetProgressMyStoreCode(int code);
    static DateTime MyStoreRefreshTime();
    static void SetMyStoreRefreshTime(DateTime time);
    /// None until a list was set on this device.
    static std::optional<std::vector<int16_t>> CardFavoriteGroupList();
    static void SetCardFavoriteGroupList(const std::vector<int16_t>& groups);
    static void CardFavoriteGroupList_ChangeCode(int16_t code);  // takes it out, or appends it
    static std::string GetSerializedString(const std::vector<int16_t>& groups);
    static bool IsCardBookGroupFavoriteServerSave();
    static void SetIsCardBookGroupFavoriteServerSave(bool saved);

    // Calls of the server (UserControlCalls.cpp).

    static void ChangeLanguage(Language language, Callback callback = {});
    static void ValidNickname(const std::string& nickname, Callback callback);
    static void ChangeNickname(const std::string& nickname, Callback callback);  // and pays for it
    static void ChangeProfileImage(const Ptr<ProfileEntry>& profile, Callback callback);
    static void ChangeProfileImage(const Ptr<ArtistEntry>& artist, Callback callback);
    static void GetBuyProfileImage(Callback callback);
    static void UpdatePlayerInfo(Delegate<void(bool updated)> callback);
    static void GetUserInfo(const std::string& nickname, Delegate<void(int code, Ptr<User>)> callback);
    static void GetUserInfo(int64_t objectID, Delegate<void(int code, int leagueClass, Ptr<Ranking>)> callback);
    /// Deletes the player for good.
    static void Leave(const std::string& credential, Callback callback);

    // Steps of signing in that have nothing to ask the server.
    enum class UPDATE_MY_EFFECT_RESULT { Ok, Except };
    static void UpdateMyEffects(Delegate<void(UPDATE_MY_EFFECT_RESULT)> callback);  // answers a frame later
    static void ChangeADID(const Delegate<void()>& completeCallback) { completeCallback(); }

private:
    static void ClearOwnProfiles();

    static inline PerRun<int64_t> headphoneRemainingTimeMs_{-1};
};

}
