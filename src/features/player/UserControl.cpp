#include "features/player/UserControl.h"

#include "client/NetworkControl.h"
#include "client/records/LobbyRecords.h"
#include "client/records/PlayerRecords.h"
#include "client/records/StageRecords.h"
#include "client/records/StoreRecords.h"
#include "data/VersionControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/InventoryControl.h"
#include "features/events/AttendanceSystemControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/ads/ADControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/MusicRankingControl.h"
#include "features/leagues/RecordControl.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/services/TutorialControl.h"
#include "foundation/BusKeys.h"
#include "foundation/containers/Storage.h"
#include "orrery/base/files/Preferences.h"
#include "world/schema/TimeExtension.h"

#include <set>

namespace kestrava {

namespace {

constexpr const char* accountTables = "Account";
constexpr const char* ageLimitKey = "age_limit";

PerRun<std::set<int>> ownProfiles;  // they outlast `Close`, until they are fetched again

}

PlayerItem::PlayerItem()
    : jumpUpTicket(New<ConsumableItemCount>(ConsumableItemCount{PaymentCategory::JUMPUP_TICKET})) {}

PerRun<PlayerItem> UserControl::Item;

void UserControl::Open(Ptr<Player> player) {
    Close();
    Me = std::move(player);
    Item = {};
    Storage<int16_t, Record>::Open({}, [](const Record& record) { return record.musicID; }, accountTables);
    Storage<int64_t, Card>::Open({}, [](const Card& card) { return card.objectID; }, accountTables);
    Storage<int64_t, Message>::Open({}, [](const Message& message) { return message.objectID; }, accountTables);
    TutorialControl::Open();
    ProvideControl::Open();
    AttendanceSystemControl::Open();
    MusicRankingControl::Open();
    UpdateHeadphone(false);
    NotifyUserData();
    if (Me->language != LocaleControl::LanguageCode()) ChangeLanguage(LocaleControl::LanguageCode());
}

void UserControl::Close() {
    if (!std::exchange(Me, nullptr)) return;
    TutorialControl::Close();
    ProvideControl::Close();
    AttendanceSystemControl::Close();
    InventoryControl::Close();
    CardBookControl::Close();
    LiveThemeControl::Close();
    MusicRankingControl::Close();
    RecordControl::Close();
    LeagueControl::Forget();
    DisposeMap::DisposeAllByTag(accountTables);
    headphoneRemainingTimeMs_ = -1;
}

void UserControl::NotifyUserData() {
    using namespace BusKey;
    for (const std::string_view key : {UserProfile, UserNickname, UserLeague, UserEmblem, UserDiamond, UserRhythmPoint,
                                       UserTolvanCoin, UserHeadphone, UserRemainingTime})
        MainBus::Notify(key);
}

int64_t UserControl::ObjectID() { return Me ? Me->objectID : -1; }
std::string UserControl::Nickname() { return Me ? Me->nickname : ""; }
int UserControl::MySpecialUserType() { return Me ? Me->specialUserCode : 0; }
int UserControl::ProfileCode() { return Me ? Me->profileCode.value_or(-1) : -1; }
std::optional<Language> UserControl::GetLanguage() { return Me ? std::optional(Me->language) : std::nullopt; }
std::optional<Channel> UserControl::GetChannel() { return Me ? std::optional(Me->channel) : std::nullopt; }
DateTime UserControl::LastLoginTime() { return Me ? TimeExtension::MsToDateTime(Me->lastLogin) : DateTime(); }
int UserControl::TutorialStepValue() { return Me ? int(Me->tutorialStep) : -1; }
int UserControl::ArtistPackCode() { return Me ? Me->artistPack.value_or(-1) : -1; }

void UserControl::SetNickname(std::string nickname) {
    if (!Me) return;
    Me->nickname = std::move(nickname);
    MainBus::Notify(BusKey::UserNickname);
}

void UserControl::SetProfileCode(int code) {
    if (!Me) return;
    Me->profileCode = code;
    MainBus::Notify(BusKey::UserProfile);
}

void UserControl::SetLanguage(std::optional<Language> language) {
    const Language chosen = language.value_or(VersionControl::BuildLanguage());
    LocaleControl::SetLanguageCode(chosen);
    if (!Me) return;
    Me->language = chosen;
    MainBus::Notify(BusKey::UserLanguage);
}

void UserControl::SetTutorialStepValue(int step) {
    if (Me) Me->tutorialStep = TutorialStep(step);
}

void UserControl::SetArtistPackCode(int code) {
    if (Me) Me->artistPack = code;
}

std::vector<int>& UserControl::MyLobbySlide() {
    std::vector<int>& slide = Me->equipedLobbyBgList;
    if (const int single = std::exchange(Me->myLobbyBg, std::nullopt).value_or(-1); single != -1 && slide.empty())
        slide.push_back(single);
    return slide;
}

bool UserControl::IsOwnProfile(int code) { return ownProfiles.contains(code); }
void UserControl::ClearOwnProfiles() { ownProfiles.clear(); }

void UserControl::AddOwnProfile(int code) {
    if (code != -1) ownProfiles.insert(code);
}

void UserControl::AddProfile(const std::vector<Ptr<ProfileContext>>& profiles) {
    for (const Ptr<ProfileContext>& profile : profiles) AddOwnProfile(profile->profileCode);
}

bool UserControl::CheckDateOfBirth(std::string_view birthday) {
    constexpr int firstYear = 1900, oldestChild = 12;
    const std::optional<DateTime> date = DateTime::TryParseExact(birthday, "yyyyMMdd");
    const DateTime today = DateTime::Now();
    if (!date || date->Year() < firstYear || *date > today) return false;
    SetIsAgeLimit(today.Year() - date->Year() > oldestChild);
    VersionControl::SetDateOfBirth(NetworkControl::VersionOfDateOfBirth);
    ADControl::SetPlacement();
    return true;
}

bool UserControl::IsAgeLimit() { return Preferences::GetInt(ageLimitKey) == 1; }
void UserControl::SetIsAgeLimit(bool isAgeLimit) { Preferences::SetInt(ageLimitKey, isAgeLimit); }

}
