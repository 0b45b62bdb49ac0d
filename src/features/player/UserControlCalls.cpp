#include "client/commands/Account.h"
#include "client/commands/Game.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/Ranking.h"
#include "features/player/ProfileControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/BusKeys.h"
#include "foundation/tasks/CoroutineTaskManager.h"

namespace kestrava {

namespace {

constexpr int languageCohort = 4;

int CodeOf(const NetworkHandler& handle) { return handle.isSucceed() ? ResponseCode::OK : handle.code(); }

// Mirrors what the server has agreed to, and then tells the caller.
OnReply<> Then(UserControl::Callback callback, Delegate<void()> mirror = {}) {
    return [callback, mirror](const NetworkHandler& handle) {
        if (handle.isSucceed()) mirror();
        callback(CodeOf(handle));
    };
}

void PayForNickname() {
    const int cost = UserControl::NicknameChangeDiamondCost;
    if (UserControl::NicknameChanger() >= 1) return UserControl::SetNicknameChanger(UserControl::NicknameChanger() - 1);
    UserControl::DecreaseDiamond(cost);
    TrackingControl::TrackEvent("01_economy", "useDia", {"normal"}, {{"quantity", cost}, {"buyNicknameChanger", cost}});
}

void TrackAccountEvent(std::string_view what) {
    TrackingControl::TrackEvent("02_information", "accountInfomation", {}, {{what, 1}});
}

Task AnswerNextFrame(Delegate<void(UserControl::UPDATE_MY_EFFECT_RESULT)> callback) {
    co_yield NextFrame();
    callback(UserControl::UPDATE_MY_EFFECT_RESULT::Ok);
}

}

void UserControl::ChangeLanguage(Language language, Callback callback) {
    if (!Me) return callback(notOpened);
    Account::changeLanguage(Then(callback,
                                 [language] {
        SetLanguage(language);
        TrackingControl::SetCustomCohort(languageCohort, LocaleControl::NameOf(language));
        TrackingControl::SetTargetingData("Language", int(language));
        MainBus::Notify(BusKey::TopViewText);
    }),
                            int16_t(language));
}

void UserControl::ValidNickname(const std::string& nickname, Callback callback) {
    if (!Me) return callback(notOpened);
    Account::isValidNickname(Then(callback), nickname);
}

void UserControl::ChangeNickname(const std::string& nickname, Callback callback) {
    if (!Me) return callback(notOpened);
    Account::changeNickname(Then(callback,
                                 [nickname] {
        SetNickname(nickname);
        PayForNickname();
    }),
                            nickname);
}

void UserControl::ChangeProfileImage(const Ptr<ProfileEntry>& profile, Callback callback) {
    if (!Me) return callback(notOpened);
    Account::changeProfileImage(Then(callback,
                                     [profile] {
        SetProfileCode(profile->Code());
        const std::string artist = profile->artistData ? profile->artistData->ArtistName() : "";
        TrackAccountEvent("changeProfileImage");
        TrackingControl::TrackEvent("02_information", "profileImage", {profile->model->analyticsData, artist},
                                    {{"quantity", 1}, {artist, 1}});
        TrackingControl::SetTargetingData("Profile", profile->Code());
    }),
                                profile->Code());
}

void UserControl::ChangeProfileImage(const Ptr<ArtistEntry>& artist, Callback callback) {
    if (!Me) return callback(notOpened);
    Account::changeProfileImage(Then(callback, [artist] { SetProfileCode(artist->Code()); }), artist->Code());
}

void UserControl::GetBuyProfileImage(Callback callback) {
    Account::getBuyProfileImage([callback](const NetworkHandler& handle, std::vector<int> codes) {
        ClearOwnProfiles();
        for (const int code : codes) AddOwnProfile(code);
        callback(CodeOf(handle));
    });
}

void UserControl::UpdatePlayerInfo(Delegate<void(bool)> callback) {
    if (!Me) return callback(false);
    Account::getUserData([callback](const NetworkHandler& handle, Ptr<Player> player) {
        const bool updated = handle.isSucceed() && player && Me;
        if (updated) {
            Me = std::move(player);
            NotifyUserData();
        }
        callback(updated);
    });
}

void UserControl::GetUserInfo(const std::string& nickname, Delegate<void(int, Ptr<User>)> callback) {
    const auto onReply = [callback](const NetworkHandler& handle, Ptr<User> user) { callback(CodeOf(handle), user); };
    Account::getUserDataWithNickname(onReply, nickname);
}

void UserControl::GetUserInfo(int64_t objectID, Delegate<void(int, int, Ptr<Ranking>)> callback) {
    Game::getUserInfo(
        [callback](const NetworkHandler& handle, Ptr<LeagueWeeklyInfo::Ranking> weekly, Ptr<ArenaWeeklyInfo::Ranking>,
                   int leagueClass) {
        if (!handle.isSucceed()) return callback(handle.code(), -1, nullptr);
        callback(ResponseCode::OK, leagueClass, weekly ? Ranking::Of(weekly) : nullptr);
    },
        objectID);
}

void UserControl::Leave(const std::string& credential, Callback callback) {
    Account::leave(Then(callback,
                        [] {
        Close();
        LoginControl::SetAuthObjectId(0);  // nobody is behind that login any more
        LoginControl::ClearAccount(true);
        TrackAccountEvent("deleteAccount");
    }),
                   LoginControl::Provider(), LoginControl::AccountCode(), credential);
}

void UserControl::UpdateMyEffects(Delegate<void(UPDATE_MY_EFFECT_RESULT)> callback) {
    CoroutineTaskManager::AddTask(AnswerNextFrame(std::move(callback)));
}

}
