/*
 * Asks for bonuses, rewarded videos and the offerwall, and checks what is paid out, what pauses
 * and which caller is answered. With no service connected a bonus is given outright.
 * SimulatedService puts itself into the RewardAdScript singleton and sends its events from a
 * second thread; the game takes them up as its frames go by. ADControl and RewardAdScript outlive
 * a single case, so LoadBonuses brings the server's list in anew, and a service has to take itself
 * out again.
 */
#include "app/frame/UriExecuteControl.h"
#include "client/NetworkControl.h"
#include "data/TimeControl.h"
#include "data/VersionControl.h"
#include "features/goods/ads/ADAssist.h"
#include "features/goods/ads/ADControl.h"
#include "features/goods/ads/AdTimeAssist.h"
#include "features/goods/store/CardStoreControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/files/Settings.h"
#include "tests/features/goods/Shopper.h"
#include "tools/session/Holdings.h"
#include "tools/session/Tour.h"

#include <thread>

using namespace kestrava;

namespace {

using VideoEvent = RewardedVideo::Event;

/// An advertising service that speaks from a thread of its own when the test says so.
class SimulatedService {
public:
    // The maker keeps the listener under its ad type, where a later one for the same type replaces
    // it, and hands out a Video that merely counts. It captures this, so the service must outlive
    // its place in the singleton.
    SimulatedService() {
        RewardAdScript::Instance().maker = [this](const std::string& unitId, RewardedVideo::Listener listener) {
            listeners_[RewardAdScript::Instance().GetRewardAdType(unitId)] = std::move(listener);
            return std::make_unique<Video>(*this);
        };
    }

    // The maker goes first, so that no new video can be made; Clear then lets go of those that
    // still refer to this object.
    ~SimulatedService() {
        RewardAdScript::Instance().maker = nullptr;
        RewardAdScript::Instance().Clear();
    }

    // Joining at once means that the listener has heard the events, in their order, before Raise
    // returns, which also makes the capture by reference sound. Raise a type only after its video
    // was requested: at() would throw inside the thread and end the program.
    void Raise(ADType type, std::vector<VideoEvent> events) {
        std::thread([&] {
            for (const VideoEvent event : events) listeners_.at(type)(event, "no fill");
        }).join();
    }

    int loads = 0, shows = 0;

private:
    struct Video : RewardedVideo {
        explicit Video(SimulatedService& service) : service(service) {}
        void Load() override { ++service.loads; }
        void Show() override { ++service.shows; }
        SimulatedService& service;
    };

    std::map<ADType, RewardedVideo::Listener> listeners_;
};

void LoadBonuses(Shopper& game) {
    Answers<int> loaded;
    ADControl::GetAdminInfo(loaded);
    REQUIRE(game.Await(loaded) == 1000);
    VersionControl::SetDateOfBirth(NetworkControl::VersionOfDateOfBirth);
    VersionControl::IsDateOfBirth = true;
}

}

TEST_CASE("each free bonus is given without a video, and then pauses") {
    Shopper game;
    LoadBonuses(game);
    CHECK(ADControl::IsFreeCardPacks());
    for (const ADType type : {ADType::Lobby, ADType::Message, ADType::NormalCardPack, ADType::PremiumCardPack}) {
        Answers<bool> wanted, shown;
        ADAssist::Open(type, 16, wanted);
        game.Tap("Ok");
        REQUIRE(game.Await(wanted));
        ADAssist::GetAdReward(type, shown);
        CHECK(game.CloseUntil([&] { return !shown.IsEmpty(); }) >= 1);
        // The bonus is still on offer but can't be had for now: it pauses and does not vanish.
        CHECK((ADControl::IsOn(type) && !ADControl::IsEnabled(type) && !ADControl::IsDue(type)));
        CHECK(HoldingsInDispute() == "");
    }
    CHECK_FALSE(ADControl::IsFreeCardPacks());

    Answers<bool> refused;
    // Lobby was taken in the loop above and is pausing, so the caller must be told false, not left
    // waiting.
    ADAssist::GetAdReward(ADType::Lobby, refused);
    game.CloseUntil([&] { return !refused.IsEmpty(); });
    CHECK_FALSE(game.Await(refused));
    Answers<> again;
    Session::Server().Next("Game.provideRewardAgain", {.code = -6009});
    ADAssist::GetAdRewardResult(again);
    game.CloseUntil([&] { return !again.IsEmpty(); });
    game.Await(again);
    const int points = UserControl::RhythmPoint();
    Session::Server().Next("Game.provideRewardAgain", {.result = R"([{"tag":"clearReward","item":10,"quantity":70}])"});
    ADAssist::GetAdRewardResult(again);
    CHECK(game.CloseUntil([&] { return !again.IsEmpty(); }) == 1);
    CHECK(UserControl::RhythmPoint() == points + 70);
}

TEST_CASE("the points of a stage can be had a second time, and then that bonus pauses") {
    Shopper game(serving::Sample::Week);
    const Tour tour{game};
    LoadBonuses(game);
    tour.OpenSongs();
    const int before = UserControl::RhythmPoint();
    game.Tap("Play/Start");
    tour.PlayStage();
    tour.GetPastPopups([&] { return game.Sees("Popup_Reward/Again"); });
    const int earned = ProvideControl::FindProvide("clearReward")->FreeRhythmPoint;
    game.Advance(1);
    game.Tap("Popup_Reward/Again");
    game.WaitFor("=Not now");
    game.Press(Key::Escape);
    game.Tap("Popup_Reward/Again");
    game.Tap("=Claim");
    game.WaitFor("=Free bonus");
    tour.WaitForResult();
    // With 500 points before and 100 earned by the stage, the balance has to reach at least 700.
    CHECK(UserControl::RhythmPoint() >= before + 2 * earned);
    CHECK_FALSE(ADControl::IsEnabled(ADType::Reward));
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("diamonds of a bonus lead on to the offerwall, while that is on") {
    Shopper game;
    // Both answers are prepared before LoadBonuses, as that is what asks for the admin info.
    Session::Server().Next("Promotion.getAdminInfo",
                           {.result = R"([{"code":1,"isEnable":true}, {"code":5,"isEnable":true}])"});
    Session::Server().Next("Promotion.provideAdminReward",
                           {.result = R"([{"tag":"adminReward","item":9,"quantity":3}])"});
    LoadBonuses(game);
    const int diamonds = UserControl::Diamond();
    Answers<bool> hasGoneOn;
    ADAssist::GetAdReward(ADType::Lobby, hasGoneOn);
    game.Tap("Popup_Reward/More");
    CHECK(game.Await(hasGoneOn));
    CHECK(UserControl::Diamond() == diamonds + 3);
    CHECK_FALSE(LoadingIndicator::IsOne());
}

TEST_CASE("a setting connects the simulated service") {
    Shopper game;
    LoadBonuses(game);
    Settings::Set("advertising.simulated", "yes");
    RewardAdScript::Instance().Connect();
    // Connect has read the setting by now, so it can go at once. The second Connect below then
    // finds none and leaves the singleton without a service for the cases that follow.
    Settings::Unset("advertising.simulated");
    Answers<bool, std::string> loaded;
    Answers<RewardAdScript::AD_RESULT> shown;
    ADControl::RequestRewardVideo(ADType::PremiumCardPack, loaded);
    CHECK(std::get<bool>(game.Await(loaded)));
    ADControl::ShowRewardVideo(ADType::PremiumCardPack, shown);
    CHECK(game.Await(shown) == RewardAdScript::AD_RESULT::SUCCESS);
    RewardAdScript::Instance().Connect();
    CHECK_FALSE(RewardAdScript::Instance().HasService());
}

TEST_CASE("a free pack is listed while the server offers it, and first while it can be had") {
    Shopper game;
    const auto placeOfFreePack = [&](const char* states) {
        Session::Server().Next("Promotion.getAdminInfo", {.result = states});
        LoadBonuses(game);
        const auto& list = CardStoreControl::DisplayList;
        const auto found = std::ranges::find(list, CardStoreControl::Find(901));
        return found == list.end() ? -1 : int(found - list.begin());
    };
    // An index of 99 would put the pack far back, so its first place below can only come from
    // being free to take.
    CardStoreControl::Find(901)->model->index = 99;
    CHECK(placeOfFreePack("[]") == -1);
    // The code comes twice, and the entry that is enabled has to count.
    CHECK(placeOfFreePack(R"([{"code":7}, {"code":7,"isEnable":true}])") == 0);
    // The hour's pause is still running, so the pack stays listed but falls back to the tenth
    // place.
    CHECK(placeOfFreePack(R"([{"code":7,"isEnable":true,"dateTime":1750215600000,"coolTimeHour":1}])") == 9);
}

TEST_CASE("the countdown ends by itself a little early, or by the player, and answers once") {
    Shopper game;
    const int64_t hourAgo = TimeControl::CurrentTimeMs() - 3'600'000;
    // The pause of one hour began 5'500 ms less than an hour ago, so 5.5 seconds of it are left.
    ADControl::SetData({New<ADInfo>(ADInfo{7, true, hourAgo + 5'500, 1})});
    Answers<> ended;
    AdTimeAssist::Open(ADType::PremiumCardPack, ended);
    game.WaitFor("=00:00:01");
    SUBCASE("by the player") { game.Press(Key::Escape); }
    SUBCASE("by itself") {
        game.Advance(2.1f);
        CHECK(ADControl::IsAdEnable.at(7));
    }
    CHECK(ended.Count() == 1);
    CHECK_FALSE(game.Sees("Popup_AdTime"));
}

TEST_CASE("with a service, only a video that was watched to its end earns the bonus") {
    using enum VideoEvent;
    const struct {
        std::vector<VideoEvent> load, show;
        bool isEarned;
    } cases[] = {
        {{FailedToLoad}, {}, false},
        {{Loaded}, {Opening, EarnedReward, Closed}, true},
        {{Loaded}, {Opening, Closed}, false},
        {{Loaded}, {FailedToShow}, false},
    };
    Shopper game;
    SimulatedService service;
    LoadBonuses(game);
    for (int loads = 0; const auto& [load, show, isEarned] : cases) {
        Answers<bool> earned;
        ADAssist::Open(ADType::Lobby, 16, earned);
        game.Tap("Ok");
        CHECK(service.loads == ++loads);
        service.Raise(ADType::Lobby, load);
        // The load event came from another thread. Two frames let the game take it up and show the
        // video before the events of the showing arrive; in the first case there are none.
        game.Frames(2);
        service.Raise(ADType::Lobby, show);
        // An unearned bonus leaves one popup to close, an earned one none.
        CHECK(game.CloseUntil([&] { return !earned.IsEmpty(); }) == (isEarned ? 0 : 1));
        CHECK(game.Await(earned) == isEarned);
        CHECK_FALSE(ADControl::CheckShowingAd());
    }
}

TEST_CASE("each ad unit answers its own caller") {
    Shopper game;
    SimulatedService service;
    Answers<bool, std::string> replaced, store, message;
    Answers<RewardAdScript::AD_RESULT> shown;
    ADControl::RequestRewardVideo(ADType::Lobby, replaced);
    // A second request for the same type takes the place of the first caller but starts no second
    // load: three requests make two loads.
    ADControl::RequestRewardVideo(ADType::Lobby, store);
    ADControl::RequestRewardVideo(ADType::Message, message);
    ADControl::ShowRewardVideo(ADType::Message, shown);
    CHECK(game.Await(shown) == RewardAdScript::AD_RESULT::NOT_READY);
    // The failure settles the request, so the Loaded after it must not change the answer. The
    // replaced caller hears nothing.
    service.Raise(ADType::Lobby, {VideoEvent::FailedToLoad, VideoEvent::Loaded});
    CHECK(game.Await(store) == std::tuple(false, "no fill"));
    CHECK((replaced.IsEmpty() && message.IsEmpty() && service.loads == 2));

    service.Raise(ADType::Message, {VideoEvent::Loaded});
    CHECK(std::get<bool>(game.Await(message)));
    ADControl::ShowRewardVideo(ADType::Message, shown);
    // Closed is left out, so the video still counts as showing. Destroying it has to answer the
    // caller, with SUCCESS because the reward was already earned.
    service.Raise(ADType::Message, {VideoEvent::Opening, VideoEvent::EarnedReward});
    game.Frames(2);
    CHECK(ADControl::CheckShowingAd());
    ADControl::DestroyRewardVideo();
    CHECK(game.Await(shown) == RewardAdScript::AD_RESULT::SUCCESS);
}

TEST_CASE("children have an offerwall of their own, and one without content answers so") {
    Shopper game;
    LoadBonuses(game);
    for (const bool isGrownUp : {false, true}) {
        UserControl::SetIsAgeLimit(isGrownUp);
        // The placement's name is worked out here, so this has to follow the change of the age
        // limit.
        ADControl::SetPlacement();
        CHECK(ADControl::OfferwallPlacementName.ends_with("_child") != isGrownUp);
    }
    for (const ADType type : {ADType::Offerwall, ADType::Announcement}) {
        Answers<bool> hasContent;
        ADAssist::Open(type, 0, hasContent);
        CHECK_FALSE(game.Await(hasContent));
        CHECK_FALSE(LoadingIndicator::IsOne());
    }
    Answers<URI_RESULT> followed;
    UriExecuteControl::OpenUri("kv://offerwall", false, followed);
    CHECK(game.Await(followed) == URI_RESULT::Ok);
}
