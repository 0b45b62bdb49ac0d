/*
 * Drives the lobby's opening chain of popups against the test server and checks what came, what
 * was asked of the server and where the player ends. A case sets the clock and builds a Session,
 * queues replies with Next where it needs them, and sets static flags before the lobby opens,
 * because the chain runs while it opens. EnterLobby then starts the chain, and GetPastPopups
 * answers the popups and returns their names for comparison. CheckLobbyIsUsable leaves a popup
 * open, so it comes last.
 */
#include "features/lobby/LobbyScene.h"

#include "app/frame/DirectStart.h"
#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/Client.h"
#include "data/TimeControl.h"
#include "features/events/CollectEventControl.h"
#include "features/goods/store/PopupStoreControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/lobby/parts/LobbyNewsView.h"
#include "features/player/UserControl.h"
#include "features/services/HelpAssist.h"
#include "features/services/TutorialControl.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "tools/session/Session.h"
#include "world/schema/TimeExtension.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

using Names = std::vector<std::string>;

// One case follows this reply with a queued reward, another queues none after it.
constexpr const char* starRewardWaits = R"({"rank":-1,"totalScore":0,"rate":0,"isReceived":true,"rankList":[]})";

// The cast gives null while another scene is current, so this may be asked at any moment, also
// during a change of scene.
bool IsLobbyReady() {
    const auto* lobby = dynamic_cast<LobbyScene*>(SceneControl::SceneInstance().Get());
    return lobby && lobby->IsReady();
}

// Ready alone does not end the chain: an open popup, an active loading indicator or client work
// can each still lead to the next step.
bool IsLobbyAtRest() {
    return IsLobbyReady() && Popup::OpenCount() == 0 && !LoadingIndicator::IsActive() && !Client::isWork();
}

// Goes by the scene's id, so it is also true at the title before the lobby was ever entered;
// ComeBackFromRestart relies on that.
bool HasLeftLobby() { return SceneControl::SceneId != SCENE_TYPE::Lobby; }

/// By keys alone and without paying, until the lobby is at rest or left. Answers each kind of popup that came.
Names GetPastPopups(Session& game) {
    const auto isThrough = [] { return IsLobbyAtRest() || HasLeftLobby(); };
    Names met;
    // Coarse steps shorten the run: two frames a pass make 0.2 seconds, so 300 tries cover about a
    // minute of game time.
    Time::UseSteps(0.1f);
    for (int tries = 0; tries < 300 && !isThrough(); ++tries) {
        if (const Ref<Popup> popup = Popup::Focused()) {
            // Cuts up to the first underscore: "Popup_Card_Get" becomes "Card_Get". Without an
            // underscore, npos + 1 wraps to 0 and the whole name stays.
            const std::string name = popup->Object().name.substr(popup->Object().name.find('_') + 1);
            // A popup can stay focused for several passes, so a kind is noted once, at its first
            // appearance. The result gives the order of kinds, not how often each came.
            if (std::ranges::count(met, name) == 0) met.push_back(name);
            // A price on the Ok button means Return would buy, so Escape is pressed. Otherwise
            // tries 3, 7, 11 and so on use Escape, for popups that Return does not close, unless
            // the popup is foremost.
            const bool declines = game.Sees("Ok/Base/Price") || (tries % 4 == 3 && !popup->GetParam().foremost);
            if (name == "PopupStore") game.Tap("Popup_PopupStore/Close");  // Esc leaves it open
            else game.Press(declines ? Key::Escape : Key::Return);
        }
        game.Frames(2);
    }
    // The step length is global and would otherwise stay coarse for whatever runs next.
    Time::UseSteps(Pilot::frameSeconds);
    // The loop also ends when its tries run out; this wait then reports a chain that did not
    // finish.
    game.WaitUntil(isThrough, "the end of the popups", 1);
    return met;
}

// The condition itself does the work: each check steps the task once, until Step returns false. On
// return the opening task is done, but popups may still be open, so GetPastPopups usually follows.
void EnterLobby(Session& game) {
    Task opening = DirectStart::OpenLobby(false);
    game.WaitUntil([&] { return !opening.Step(); }, "the lobby");
}

/// Signed in after so long that every step of the chain has something to ask the server.
SessionOptions LongAbsent() {
    // Forty days are 3,456,000,000 ms, more than a 32-bit int holds, hence the int64_t. As this
    // runs while the Session's argument is evaluated, the clock has moved before the Session
    // exists.
    Session::Server().SetTime(Session::Server().Time() + int64_t(40) * 86'400'000);
    return {.player = serving::Sample::Week};
}

void CheckLobbyIsUsable(Session& game) {
    game.Tap("More");  // the top bar is unlocked
    game.Tap("TopView/Design/Cancel");
    game.Tap("Dock/Missions");
    game.WaitUntil([] { return Popup::OpenCount() > 0; }, "the missions");
}

/// The title signs the stored account in by itself, once its questions are answered.
void ComeBackFromRestart(Session& game) {
    // Each pass deals with an open popup or else with the terms, then lets a second go by. If the
    // title is still there after 60 passes, GetPastPopups returns at once, and it is the caller's
    // check of the lobby that fails.
    for (int second = 0; second < 60 && HasLeftLobby(); ++second) {
        if (Popup::OpenCount() > 0) game.Tap("Frame/Foot/Ok");
        else if (game.Sees("Terms/Agree"))
            for (const char* button : {"Terms/Tick", "Terms/Agree"}) game.Tap(button);
        game.Advance(1);
    }
    GetPastPopups(game);
}

}

TEST_CASE("the day's first visit leads through attendance, notices, offers and help; the second repeats only offers") {
    Session game({.start = Session::Start::Arrival, .player = serving::Sample::Week});
    CHECK_FALSE(game.Sees("Play"));
    // The lists are compared in order, so this fixes the sequence as well as the kinds.
    CHECK(GetPastPopups(game) == Names{"Attendance", "Attendance_Reward", "Card_Get", "Reward", "Notice_1Btn",
                                       "Update_Notice", "PopupListStore", "Full_Help"});
    CHECK(Session::Server().Requests("checkAttendance").size() == 1);

    HelpAssist::SetCompleted(HelpControl::STATE::Card, true);
    game.Tap("Dock/Cards");
    // The id can change before the change of scene is over, so both are awaited before the next
    // scene is opened.
    game.WaitUntil([] { return HasLeftLobby() && !SceneControl::IsSceneChanging(); });
    SceneControl::OpenScene(SCENE_TYPE::Lobby);
    game.WaitUntil(std::not_fn(HasLeftLobby));
    CHECK(GetPastPopups(game) == Names{"PopupListStore"});
    CheckLobbyIsUsable(game);
}

TEST_CASE("the way back from a song brings the day's deals, and the first one also a single offer") {
    Session game({.player = serving::Sample::Week});
    // Keeps just the two kinds of offer, so attendance, notices and help do not matter here. The
    // flag is set anew before each entry, since EnterLobby does not mark a return from a song.
    const auto offers = [&] {
        ViewControl::IsEscapeResult = true;
        EnterLobby(game);
        Names met = GetPastPopups(game);
        std::erase_if(met, [](const std::string& name) { return name != "PopupStore" && name != "PopupListStore"; });
        return met;
    };
    // doctest runs the whole case again for each subcase, so the second one starts with a new
    // Session and not with the offers seen here.
    SUBCASE("") {
        CHECK(offers() == Names{"PopupStore", "PopupListStore"});
        CHECK(offers() == Names{"PopupListStore"});
    }
    SUBCASE("but none on a day for which the deals are hidden") {
        PopupListStoreControl::TodayCheckSave();
        // Empty rules out the single offer too, which a first visit shows otherwise.
        CHECK(offers().empty());
    }
}

TEST_CASE("a lobby that is left open over midnight greets the new day") {
    // Moves on by 12 hours less one minute, 43,140,000 ms; the limit of 90 below leaves room for
    // that last minute to pass.
    Session::Server().SetTime(Session::Server().Time() + 12 * 3'600'000 - 60'000);
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.WaitUntil([&] { return game.Sees("Popup_Attendance"); }, "the new day's reward", 90);
    GetPastPopups(game);
    CheckLobbyIsUsable(game);
}

TEST_CASE("whichever calls of the chain fail, the player ends in an unlocked lobby or at a usable title") {
    using Troubles = std::vector<std::pair<const char*, serving::Mishap>>;
    const serving::Mishap refused{.code = ResponseCode::NOT_AVAILABLE_PRODUCT};
    constexpr bool restarts = true;
    // Each visit pairs the calls that go wrong with the expected end: the lobby, or the title if
    // restarts is true. List a call here only if the chain makes it, because a mishap left unused
    // fails the case.
    const struct {
        Troubles troubles;
        bool restarts = false;
    } visits[] = {
        {{{"Promotion.getAdminInfo", refused},
          {"Promotion.getGMEventInfo", refused},
          {"LeagueWeekly.takeLeagueGiftAll", refused},
          {"PostBox.pullNoticeMessage", refused},
          {"LeagueWeekly.getReward", refused},
          {"RozaVoraru.getRank", refused},
          {"Store.getMembership", refused},
          {"Store.isAvailablePopupStore", refused},
          {"Attendance.comebackAttendanceGetAndTake", refused},
          {"Promotion.getNewsData", refused},
          {"Promotion.getCollectEventInfo", refused},
          {"Account.getMyLobbyBgList", refused}}},
        {{{"PostBox.getMessageList", refused},
          {"LeagueWeekly.getRank", refused},
          {"RozaVoraru.getRank", {.result = starRewardWaits}},  // and the server knows of none
          {"Promotion.getNewsData", {.result = "[7]"}}}},
        {{{"PostBox.getMessageList", {.drop = true}}}},
        {{{"Attendance.getAttendanceInfo", refused}}, restarts},
        {{{"Attendance.checkAttendance", refused}}, restarts},
        {{{"Promotion.getGMEventInfo", {.code = ResponseCode::EXCEPT}}}, restarts},
        {{{"LeagueWeekly.getRank", {.code = ResponseCode::MAINTENANCE}}}, restarts},
    };
    for (const auto& visit : visits) {
        CAPTURE(std::string(visit.troubles.front().first));
        Session game(LongAbsent());
        DevicePreferences::TakeState();  // the title has seen at the start that there are none yet
        TutorialControl::SetInGameTutorialDone(true);
        ViewControl::IsEscapeResult = true;
        // Static values outlive a Session. A rank or request time from the visit before could
        // spare the chain a call, and its mishap would stay queued.
        KestravaLeagueControl::Rank = nullptr;
        CollectEventControl::LastRequestTime = {};
        // Queued once the Session is up, so that no call made while it starts can use them.
        for (const auto& [call, mishap] : visit.troubles) Session::Server().Next(call, mishap);
        EnterLobby(game);
        GetPastPopups(game);
        CHECK_FALSE(Session::Server().HasMishaps());
        CHECK(HasLeftLobby() == visit.restarts);
        if (HasLeftLobby()) game.Tap("Terms/Tick");  // the title's first question
        else CheckLobbyIsUsable(game);
    }
}

TEST_CASE("while the lobby opens, whoever waits sees that the game does too") {
    Session game(LongAbsent());
    int unseen = 0;
    // Counts drawn frames on which the lobby is still opening with time halted, yet neither an
    // indicator nor a popup shows.
    const Delegate<void()> look = [&] {
        const bool isSeen = LoadingIndicator::IsActive() || Popup::OpenCount() > 0;
        if (!HasLeftLobby() && !IsLobbyReady() && Time::IsHalted() && !isSeen) ++unseen;
    };
    Frame::Drawing.Add(look);
    EnterLobby(game);
    GetPastPopups(game);
    // The delegate refers to the local counter, so it has to be removed before the case ends.
    Frame::Drawing.Remove(look);
    CHECK(unseen == 0);
}

TEST_CASE("the banners are there when the lobby is, and stay, also when another one does not come") {
    Session game({.player = serving::Sample::Week, .isNewDevice = true});
    // One hundred refusals outlast repeated attempts, so this banner stays away for the whole
    // case.
    Session::Server().Next("/media/generated/news/tour", {.httpStatus = 404, .times = 100});
    int gaps = 0;
    // A gap is a drawn frame on which a running banner in a ready lobby has no texture.
    const Delegate<void()> look = [&] {
        if (!IsLobbyReady()) return;
        for (const Ref<LobbyNewsCellView>& banner : Scene::Root().GetAllBelow<LobbyNewsCellView>())
            if (banner->IsRunning() && !banner->image->texture) ++gaps;
    };
    Frame::Drawing.Add(look);
    EnterLobby(game);
    GetPastPopups(game);
    Frame::Drawing.Remove(look);
    CHECK(gaps == 0);
    CHECK(game.Sees("News/Open"));
}

TEST_CASE("a restart in the middle of the chain leaves no lock for the next lobby") {
    Session game({.player = serving::Sample::Week});
    TutorialControl::SetInGameTutorialDone(true);
    Session::Server().Next("PostBox.getMessageList", {.code = ResponseCode::EXCEPT});
    EnterLobby(game);
    GetPastPopups(game);
    // Without the restart the rest would prove nothing, so the case stops here if it did not
    // happen.
    REQUIRE(HasLeftLobby());
    ComeBackFromRestart(game);
    CheckLobbyIsUsable(game);
}

TEST_CASE("a reward of the star league is shown after its ranking, and paid") {
    Session game({.player = serving::Sample::Week});
    KestravaLeagueControl::Rank = nullptr;
    Session::Server().Next("RozaVoraru.getRank", {.result = starRewardWaits});
    Session::Server().Next("RozaVoraru.getTolvanStageReword", {.result = R"({"turn":1,"rank":0,"score":9000,"rate":1,
        "reward":[{"tag":"","item":13,"quantity":50,"context":[]}]})"});
    const int coins = UserControl::TolvanCoin();
    EnterLobby(game);
    // The order of these steps is the test: ranking, then reward, then attendance.
    game.Tap("Popup_RozaVoraru_Ranking/Ok");
    game.WaitFor("Popup_Reward");
    game.Advance(3);
    game.Tap("Popup_Reward/Ok");
    game.WaitFor("Popup_Attendance");
    CHECK(UserControl::TolvanCoin() == coins + 50);
    CHECK_FALSE(KestravaLeagueControl::Rank->IsReceivedReward());
}

TEST_CASE("a membership's reward is told of once a day, and its first even on 1 January") {
    Session::Server().SetTime(TimeExtension::DateTimeToUnixTimeMs(DateTime(2026, 1, 1, 12)));
    Session game({.player = serving::Sample::Week});
    Session::Server().Next("Store.getMembership", {.result = R"([{"code":"3","product":"1","totalCount":"30"}])"});
    // Names are listed once per kind, so the count is 0 or 1.
    const auto isTold = [&] {
        EnterLobby(game);
        return std::ranges::count(GetPastPopups(game), "Notice_2Btn") == 1;
    };
    CHECK(isTold());
    CHECK_FALSE(isTold());
    // Puts the last time back to 1 January 2025: the same day of the year, so only the year tells
    // the two apart.
    UserControl::SetLastTimeMembership(1, TimeControl::CurrentTime().AddYears(-1).Ticks());
    CHECK(isTold());
}

TEST_CASE("after signing in again, the lobby opens without its popups, but for help that was never seen") {
    Session game(LongAbsent());
    ViewControl::IsRelogin = true;
    Session::Server().Next("Store.getMembership", {.result = R"([{"code":"3","product":"1","totalCount":"30"}])"});
    EnterLobby(game);
    CHECK(GetPastPopups(game) == Names{"Full_Help"});
    // The reward is counted although no popup told of it.
    CHECK(UserControl::GetMembershipRewardCount() == 1);
    CHECK_FALSE(ViewControl::IsRelogin);
    CheckLobbyIsUsable(game);
}

TEST_CASE("a scene that opens in the middle of the chain ends it, with its popups") {
    for (const char* popup : {"Popup_Attendance", "Popup_PopupListStore"}) {
        CAPTURE(popup);
        Session game({.start = Session::Start::Arrival, .player = serving::Sample::Week});
        // The comma runs Advance before each look, so the first look comes after a second. Every
        // fourth press is Escape, as in GetPastPopups.
        for (int tries = 0; game.Advance(1), tries < 60 && !game.Sees(popup); ++tries)
            game.Press(tries % 4 == 3 ? Key::Escape : Key::Return);
        game.WaitFor(popup);
        SceneControl::OpenScene(SCENE_TYPE::Inventory);
        game.WaitUntilGone(popup);
    }
}
