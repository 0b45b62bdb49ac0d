/*
 * Plays the way from the logos to the title's prompt as a player would, with taps, keys and waits
 * on a running Session. Some cases begin at the logos, while those built on AtTheTitle skip them
 * and ask for the title directly. Trouble is arranged on the test server, in the settings or in
 * the stored files, and the case then checks which question appears and whether the game goes on,
 * begins anew or quits. The server is shared and can be scripted before a Session exists, which
 * matters for requests made during the start.
 */
#include "wiring/TitleScene.h"
#include "app/frame/SceneControl.h"
#include "app/frame/TitleView.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/parts/EmblemInfo.h"
#include "app/view/popups/Popup.h"
#include "client/NetworkControl.h"
#include "features/services/TutorialControl.h"
#include "features/signin/LoginControl.h"
#include "native/BgmPlayer.h"
#include "orrery/base/data/Json.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/stage/Platform.h"
#include "orrery/stage/Screen.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using Start = Session::Start;

namespace {

/// The title has been asked for, without the logos.
struct AtTheTitle : Session {
    // Does by hand what the scene needs from the logos, before it is asked for. OpenScene only
    // starts the change, so a case can still alter the stored state or the server's answers before
    // the title acts on them.
    explicit AtTheTitle(SessionOptions options = {}) : Session(std::move(options)) {
        TutorialControl::SetInGameTutorialDone(true);
        EmblemInfo::BuildEmblemsRuntime({});  // as behind the logos
        SceneControl::OpenScene(SCENE_TYPE::Title);
    }

    // The terms have two pages, and each has its own box that starts without a tick; hence the
    // same pair of taps twice.
    void AcceptTerms() {
        for (const char* button : {"Terms/Tick", "Terms/Agree", "Terms/Tick", "Terms/Agree"}) Tap(button);
    }
};

}

TEST_CASE("a first start leads from the logos to the prompt, and a second asks nothing") {
    const LogLines log;
    Session game({.start = Start::Entry, .isNewDevice = true});
    // Set on purpose before the start: the Escape presses further down must work although this
    // lock was left on.
    SceneControl::IsTutorialBackbuttonLock = true;  // the first song leaves it so
    game.WaitFor("Tolvan");
    game.WaitFor("Partner");

    // Agreeing without the tick brings up a message instead of the next page, and its Ok leads
    // back to the same page.
    game.Tap("Terms/Agree");
    game.Tap("Frame/Foot/Ok");  // the box was not ticked
    game.Tap("Terms/Tick");
    game.Tap("=Accept terms");
    game.Tap("=Accept policy");
    game.Tap("Frame/Foot/Ok");  // nor is it on the second page
    game.Tap("Terms/Tick");
    game.Tap("Terms/Agree");
    CHECK(BgmPlayer::IsPlaying(AssetControl::BGM_MAIN));

    game.WaitFor("=Not now");
    // Escape at the question about the download counts as a refusal and leads to the waiting page,
    // from which the download can still be begun.
    game.Press(Key::Escape);
    game.WaitFor("Waiting");
    game.Advance(0.5f);
    game.Press(Key::Escape);
    game.Tap("Popup_Exit/Cancel");
    game.Tap("Waiting/Download");
    game.Tap("Frame/Foot/Ok");
    game.WaitFor("Main/Start");
    CHECK(AssetControl::IsResourceDownloadComplete);
    CHECK(game.TextOf("Version") == "Version 1.2.2");

    // Clears the record of requests, so that what is found below belongs to the second run. Tables
    // and media are on the device by then and must not be asked for again.
    game.Server().Reset();
    game.Relaunch();
    game.WaitFor("Main/Start");
    for (const char* folder : {"/tables/", "/media/"})
        for (const auto& request : game.Server().Requests(folder)) FAIL_CHECK("fetched again: " << request.name);
    // Without its first letter the word is found in both spellings, with a capital and without.
    CHECK(log.text.find("xception") == std::string::npos);
    CHECK(log.text.find("missing") == std::string::npos);
}

TEST_CASE("the prompt leads to the ways to sign in, and the back key asks before the game ends") {
    AtTheTitle game({.language = "ja"});
    game.PlayToTitle();
    game.Frames(2);
    // A key counts as a tap on the prompt too, and opens the same choice of sign-ins.
    game.Press(Key::Space);
    game.Tap("Popup_Title_Login/Close");
    game.Advance(0.5f);
    Screen::SetSize(540, 960);
    game.TapAt({568, 100});  // "any" holds in all of an upright window
    game.Tap("Popup_Title_Login/Close");
    Screen::SetSize(1136, 640);
    game.Advance(0.5f);
    CHECK(game.Sees("Main/Start"));
    CHECK_FALSE(Platform::IsQuitting());

    game.Press(Key::Escape);
    game.Tap("Popup_Exit/Banner");
    std::string opened;
    // Set after the tap, as the address is opened in a later frame. The handler writes to a local
    // of this case and is therefore taken away again as soon as the address has come.
    Platform::browser = [&](const std::string& address) { opened = address; };
    game.WaitUntil([&] { return !opened.empty(); });
    Platform::browser = nullptr;
    CHECK(opened.ends_with("/pages/news"));

    game.Advance(0.5f);
    // The question is still open behind the banner's page, so this press closes it; the next one
    // opens it afresh.
    game.Press(Key::Escape);
    game.WaitUntilGone("Popup_Exit");
    CHECK_FALSE(Platform::IsQuitting());
    game.Advance(0.5f);
    game.Press(Key::Escape);
    game.Tap("Popup_Exit/Ok");
    CHECK(Platform::IsQuitting());
}

TEST_CASE("after the logos, whoever waits for the server sees that the game does too") {
    Session game({.start = Start::Entry});
    game.WaitFor("Partner");
    NetworkControl::IsMaintenanceChecked = false;
    game.WaitUntil(LoadingIndicator::IsActive);
    // A question to the player takes the place of the indicator, which must step aside while the
    // question is open although the server is still being waited for.
    const Ref<Popup> question = ViewControl::OpenNetworkNotConnectedPopup_OneBtn_Retry({});
    game.WaitUntil(std::not_fn(LoadingIndicator::IsActive));
    question->OnOk();
    // Each of the two flags holds up the start by itself. Both change without a frame between
    // them, so the start never sees a moment in which nothing is left to wait for and goes on to
    // the terms too early.
    NetworkControl::IsMaintenanceChecked = true;
    NetworkControl::IsDone = false;  // as while a notice of maintenance is fetched
    game.WaitUntil(LoadingIndicator::IsActive);
    NetworkControl::IsDone = true;
    game.WaitFor("Terms/Agree");
    CHECK_FALSE(LoadingIndicator::IsActive());
}

TEST_CASE("a server that is not ready is reported, and then the game begins anew or ends") {
    const struct {
        const char* request;
        serving::Mishap mishap;
        std::string title;
        // True where beginning anew could not help: a game that is too old ends after Ok, while
        // the other troubles lead back to the EntryScene.
        bool quits;
    } troubles[] = {
        {"/version/", {.httpStatus = 404}, "Connection problem", false},
        {"Platform.getTimestamp", {.code = ResponseCode::EXCEPT}, "Connection problem", false},
        {"Platform.getTimestamp", {.code = ResponseCode::MAINTENANCE}, "Maintenance", false},
        {"Platform.getTimestamp", {.code = ResponseCode::REQUIRED_UPDATE_CLIENT}, "New version", true},
    };
    for (const auto& [request, mishap, title, quits] : troubles) {
        // Scripted before the Session is made, because the start itself sends these requests.
        Session::Server().Next(request, mishap);
        Session game({.start = Start::Entry});
        game.WaitFor("Frame/Foot/Ok");
        CHECK(game.TextOf("Frame/Head/Title") == title);
        game.Tap("Frame/Foot/Ok");
        if (quits) game.WaitUntil(Platform::IsQuitting);
        else game.WaitFor("EntryScene");
    }
}

TEST_CASE("a manifest that wants a newer game, or tells of maintenance, keeps the player before the title") {
    const struct {
        // The game calls itself 1.2.2, so 99.0.0 is out of its reach and 0.0.0 holds nobody back.
        // Each row thus has one reason to stop: the version in the first, the page in the second.
        const char* lowestVersion;
        bool hasPage;
        std::string shown;
    } manifests[] = {
        {"99.0.0", false, "=New version"},
        {"0.0.0", true, "=Back soon"},
    };
    for (const auto& [lowestVersion, hasPage, shown] : manifests) {
        const std::string server = Session::Server().Address();
        const Json manifest = Json::Object({{"ActiveVersion_Android", lowestVersion},
                                            {"ServerUrl", server + "/api"},
                                            {"MaintenanceUrl", hasPage ? server + "/notice" : ""},
                                            {"DateOfBirth", "1"},
                                            {"TransactionUrl", ""},
                                            {"ProbabilityUrl", ""},
                                            {"TesterIp", Json::Parse("[]")}});
        Session::Server().Next("/version/", {.body = manifest.ToString()});
        Session::Server().Next("/notice", {.body = "Back soon", .times = 2});
        Session game({.start = Start::Entry});
        game.WaitFor(shown);
        // The message alone would not prove that the start has stopped; after another second the
        // scene must still be Entry and the message still there.
        game.Advance(1);
        CHECK(SceneControl::SceneId == SCENE_TYPE::Entry);
        CHECK(game.Sees(shown));
    }
}

TEST_CASE("without a connection the title asks, and on mobile data it asks before it downloads; Esc ends no game") {
    // The request has to fail more than once before the question is asked; what is left of the two
    // is cleared by the Reset below.
    Session::Server().Next("/version/", {.drop = true, .times = 2});
    AtTheTitle game({.start = Start::System, .isNewDevice = true});
    Settings::Set("network.type", "none");
    game.WaitFor("Popup_Exception_2Btn");
    // Escape must not dismiss this question for good: its Ok button is needed three steps further
    // on.
    game.Press(Key::Escape);
    // Network and server are put right before Ok is tapped, because the tap starts the next
    // attempt.
    Settings::Set("network.type", "mobile");
    game.Server().Reset();
    game.Tap("Frame/Foot/Ok");

    game.AcceptTerms();
    game.WaitFor("Popup_Exception_2Btn");
    // The question about mobile data comes first and the tables afterwards, so up to the answer no
    // request for them may have been made.
    CHECK(game.Server().Requests("/tables/").empty());
    game.Press(Key::Escape);
    CHECK_FALSE(Platform::IsQuitting());
    // Here refusing ends the game, whereas Escape at the same question did not.
    game.Tap("Frame/Foot/Cancel");
    CHECK(Platform::IsQuitting());
}

TEST_CASE("the emblems pass by for as long as the title is shown") {
    AtTheTitle game;
    const Ref<TitleEmblemView> strip = game.WaitFor("Emblems").Get<TitleEmblemView>();
    game.WaitUntil([&] { return strip->IsSetup(); });
    // Long enough to show that the strip does not come to rest after its first movement; the
    // position must still change within the next tenth of a second.
    game.Advance(12);
    const float before = strip->scroller->ScrollPosition();
    game.Advance(0.1f);
    CHECK(strip->scroller->ScrollPosition() != before);
}

TEST_CASE("a failed download can be tried again") {
    AtTheTitle game({.isNewDevice = true});
    // So many failures that the game's own repeated attempts cannot use them up and succeed before
    // the message appears.
    game.Server().Next("/tables/", {.httpStatus = 503, .times = 1000});
    game.AcceptTerms();
    game.WaitFor("=Download failed");
    game.Server().Reset();
    game.Tap("Frame/Foot/Ok");
    game.PlayToTitle();
}

TEST_CASE("a damaged list of emblems does not hold the start up") {
    Session game({.start = Start::Entry});
    // The content is broken in three ways: a byte that UTF-8 does not allow, empty rows, and a
    // quotation mark that is never closed.
    Files::Write(EmblemInfo::PATH_INSTALL_CSV, "\xFF\n\n\n\"rubbish");
    game.WaitFor("Terms");
}

TEST_CASE("a sign-in that an earlier run left unfinished ends at the prompt") {
    using enum LoginControl::ConnectingStep;
    AtTheTitle game;
    // The two steps take different ways, as a player still being created is not handled like a
    // login under way. The title must get past both to reach the prompt.
    LoginControl::SetConnectingStep(SNSPlatformType::GOOGLE, Creating);
    LoginControl::SetConnectingStep(SNSPlatformType::FACEBOOK, LoggingIn);
    game.PlayToTitle();
    CHECK(LoginControl::ConnectingStepOf(SNSPlatformType::GOOGLE) == None);
}

TEST_CASE("a stored member is told that memberships end, and comes to the prompt when the sign-in fails") {
    AtTheTitle game;
    LoginControl::SetupAccount(AuthProvider::MEMBERSHIP, SNSPlatformType::NONE, "ada@example.org", "secret");
    LoginControl::SetAuthObjectId(1);
    game.AcceptTerms();
    while (!game.Sees("=Welcome to Kestrava")) {  // who is unknown is offered a new player
        game.Tap("Frame/Foot/Ok");
        // Waits for the next question before the loop looks again. How many there are is left
        // open; the loop ends at the offer of a new player.
        game.WaitFor("Frame/Foot/Ok");
    }
    game.Tap("Frame/Close");
    game.WaitFor("Main/Start");
    CHECK(LoginControl::IsMembership());  // this server may only have lost its players for a while
    // The login failed on the way here, and no part of it may leave the indicator running over the
    // prompt.
    CHECK_FALSE(LoadingIndicator::IsOne());
}

TEST_CASE("who has played before is no newcomer: not without the settings, and not where the players are gone") {
    // The agreement to the terms lies in the preferences, the account elsewhere. With the copy
    // both survive; without it the terms are asked again, yet the sign-in is still known and is
    // reported as unknown to this server.
    for (const bool hasCopy : {true, false}) {
        AtTheTitle game;
        NetworkControl::SetIsTermsAndPolicy(true);
        LoginControl::SetupAccount(AuthProvider::GUEST, SNSPlatformType::NONE, "ada", "secret");
        LoginControl::SetAuthObjectId(1);
        Preferences::Save();
        // The file is spoilt after Save and read again by Reload; without the latter the intact
        // values in memory would hide the damage.
        Files::Write(Folders::Home() / "preferences", "rubbish");
        if (!hasCopy) Files::Delete(Folders::Home() / "preferences.copy");
        Preferences::Reload();

        game.WaitFor(hasCopy ? "=Settings restored" : "=Settings lost");
        game.Tap("Frame/Foot/Ok");
        if (!hasCopy) game.AcceptTerms();
        game.WaitFor("=Sign-in unknown here");
        game.Tap("Frame/Foot/Ok");
        game.WaitFor("=Welcome to Kestrava");
    }
}

TEST_CASE("the gauge only moves forwards") {
    AtTheTitle game;
    TitleView& view = *game.WaitFor("TitleScene").Get<TitleView>();
    view.ShowLoading(TitleView::LOADING_TYPE::Download);
    // 0.456 is shown as 45.6%, and the later 0.3 is ignored because it would go back. After
    // StoredLoadingGauge-like restarts the same 0.3 has to be accepted.
    for (const float progress : {0.456f, 0.3f}) view.UpdateLoadingGauge(progress);
    CHECK(game.TextOf("Loading/Percent") == "45.6%");
    view.StartLoadingGauge();
    view.UpdateLoadingGauge(0.3f);
    // Exact equality holds because the gauge keeps the very float it was given, with no rounding
    // on the way.
    CHECK(view.loadingGauge->fillAmount == 0.3f);
}
