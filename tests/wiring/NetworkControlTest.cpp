#include "tests/client/Connected.h"

#include "app/frame/SceneControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/NetworkControl.h"
#include "data/TimeControl.h"
#include "data/VersionControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"
#include "orrery/stage/Platform.h"

using namespace kestrava;
using STATE = NetworkControl::STATE;
using SERVER_STATE = NetworkControl::SERVER_STATE;

namespace {

struct Starting : Connected {
    ~Starting() { VersionControl::Config().useSelectableServer = false; }

    /// A sound manifest but for the changes; null takes a key out.
    static std::string Manifest(const char* changes) {
        Json manifest = Json::Parse(R"({"TermsVersion":"3","Cryption":"1","MaintenanceUrl":"none","TransactionUrl":"",
                                        "ProbabilityUrl":"","DateOfBirth":"0","TesterIp":[]})");
        manifest.Set("ServerUrl", Server().Address().substr(7) + "/api");
        const Json changed = Json::Parse(changes);
        for (const auto& [key, value] : changed.Members()) {
            if (value.IsNull()) manifest.Remove(key);
            else manifest.Set(key, value);
        }
        return manifest.ToString();
    }

    void StartWith(serving::Mishap manifest) {
        Server().Next("/version/", std::move(manifest));
        NetworkControl::Open();
        WaitUntil([] { return NetworkControl::IsMaintenanceChecked; }, "the start");
    }
};

}

TEST_CASE_FIXTURE(Starting, "the manifest decides how far the start gets") {
    const struct {
        const char* changes;
        STATE state;
    } cases[] = {
        {R"({"ActiveVersion_Android":"0.9.9","ActiveVersion_IOS":"99.0.0"})", STATE::Complete},
        {R"({"ActiveVersion_Android":"99.0.0"})", STATE::NeedsAppUpdate},
        {R"({"ActiveVersion_Android":"99.0.0","MaintenanceUrl":"http://m"})", STATE::MaintenanceWebview},
        {R"({"MaintenanceUrl":"http://m","TesterIp":["10.0.0.1"]})", STATE::MaintenanceWebview},
        {R"({"MaintenanceUrl":"http://m","TesterIp":["10.0.0.1","127.0.0.1"]})", STATE::Complete},
        {R"({"MaintenanceUrl":"http://m"})", STATE::MaintenanceWebview},  // the testers of before are forgotten
        {R"({"TesterIp":null})", STATE::CheckServerStatusFailed},
        {R"({"DateOfBirth":"soon"})", STATE::CheckServerStatusFailed},
    };
    for (const auto& row : cases) {
        CAPTURE(std::string(row.changes));
        StartWith({.body = Manifest(row.changes)});
        CHECK(NetworkControl::State == row.state);
        CHECK((Client::endpoint == "except") == (row.state == STATE::CheckServerStatusFailed));
    }
}

TEST_CASE_FIXTURE(Starting, "the older manifest with commas is read too") {
    const std::string entries = R"(/api,3,http://ranks/,1,wall,,["a"|"b"],,http://law,none,["0.1.0"],2,1)";
    StartWith({.body = Server().Address() + entries});
    CHECK(NetworkControl::IsValid());
    CHECK(NetworkControl::TesterIps == std::vector<std::string>{"a", "b"});
    CHECK(NetworkControl::TransactionUrl == "http://law");
    CHECK(NetworkControl::ProbabilityUrl == "");
    CHECK(NetworkControl::VersionOfDateOfBirth == 2);
    CHECK(NetworkControl::IsTolvanAccountDev);
    CHECK(NetworkControl::GetMusicRankingAddress(101, 3, true) ==
          Format("http://ranks/3/101/latest_first.json?t={0}", TimeControl::CurrentTimeMs()));
}

TEST_CASE_FIXTURE(Starting, "a developer picks the server once, and its addresses hold over the manifest's") {
    VersionControl::Config().useSelectableServer = true;
    const std::string manifest =
        Manifest(R"({"ServerUrl":"game.com/api","MusicRankServerUrl":"http://listed/","MaintenanceUrl":"http://m"})");
    Server().Next("/version/", {.body = manifest});
    NetworkControl::Open();
    std::string endpoint = "http://game.com:8001/api", ranking = "http://listed/";
    SUBCASE("the door for a maintenance") {
        Tap("Servers/Review");
        Tap("Contents/Maintenance");
    }
    SUBCASE("addresses of one's own") {
        Tap("ServerUrl");
        Type(endpoint = "http://mine/api");
        Tap("RankingUrl");
        Type(ranking = "http://mine/ranks/");
        Tap("UseRanking");
        Tap("Servers/Review");
    }
    CHECK(Server().Requests("/version/").size() == 1);
    Tap("Foot/Ok");
    WaitUntil([] { return NetworkControl::IsMaintenanceChecked; }, "the start");
    CHECK(Client::endpoint == endpoint);
    CHECK(NetworkControl::musicRankingAddress == ranking);

    VersionControl::ClearRedirectServerDatas();
    StartWith({.body = manifest});
    CHECK(VersionControl::ServerType() == VersionControl::SERVER_TYPE::Review);
    CHECK(Client::endpoint == endpoint);
}

TEST_CASE_FIXTURE(Starting, "accepted terms last until their version changes") {
    StartWith({.body = Manifest("{}")});
    NetworkControl::SetIsTermsAndPolicy(true);
    StartWith({.body = Manifest("{}")});
    CHECK(NetworkControl::IsTermsAndPolicy());
    StartWith({.body = Manifest(R"({"TermsVersion":"4"})")});
    CHECK_FALSE(NetworkControl::IsTermsAndPolicy());
}

TEST_CASE_FIXTURE(Starting, "a server that does not tell the time is judged by its failure, without a popup") {
    const struct {
        serving::Mishap mishap;
        SERVER_STATE state;
    } cases[] = {
        {{.code = -1008}, SERVER_STATE::Maintenance},
        {{.body = "rubbish"}, SERVER_STATE::Error},
        {{.cut = true}, SERVER_STATE::TimeOut},
        {{.result = R"("noon")"}, SERVER_STATE::Error},
        {{.body = "down", .httpStatus = 502}, SERVER_STATE::Failed},
    };
    for (const auto& [mishap, state] : cases) {
        Server().Next("Platform.getTimestamp", mishap);
        StartWith({});
        CHECK(NetworkControl::ServerState == state);
        CHECK((NetworkControl::IsDone && !NetworkControl::IsValid()));
    }
    CHECK(NetworkControl::ServerStateErrHttpStatus == "502");

    StartWith({.httpStatus = 404});
    CHECK(NetworkControl::ServerStateErrHttpStatus == "vc not found");
    const LogLines log;
    bool goesOn = false;
    NetworkControl::GetRegionInfo([&] { goesOn = true; });
    CHECK((goesOn && log.text.empty()));
    CHECK(Popup::OpenCount() == 0);
}

TEST_CASE_FIXTURE(Starting, "a start that hangs offers a restart after half a minute") {
    NetworkControl::Open();
    Client::pause(true);
    Advance(29);
    CHECK(Popup::OpenCount() == 0);
    Advance(1.5f);
    Tap("Foot/Ok");
    WaitUntil(NetworkControl::IsValid, "the restart");
}

TEST_CASE_FIXTURE(Connected, "the region is remembered only when the server has named it") {
    int answers = 0;
    Server().Next("Platform.getRegion", {.result = R"({"region":"TW","isStreaming":true})"});
    NetworkControl::GetRegionInfo([&] { ++answers; });
    Settle();
    Server().Next("Platform.getRegion", {.drop = true});
    NetworkControl::GetRegionInfo([&] { ++answers; });
    Settle();
    CHECK(answers == 2);
    CHECK(Preferences::GetString(NetworkControl::regionKey) == "TW");
    CHECK(std::exchange(NetworkControl::CheckDownloadable, false));
}

TEST_CASE("a clock that has drifted is set anew, but not during a stage") {
    constexpr float bearsAll = 1e9f, bearsNothing = -1;  // the test's steps may take any time on the wall
    Connected game({.player = serving::Sample::Week});
    NetworkControl::TimeSyncCheckRange = bearsAll;
    CHECK_FALSE(NetworkControl::CheckTimeSync());

    NetworkControl::TimeSyncCheckRange = bearsNothing;
    const SCENE_TYPE scene = std::exchange(SceneControl::SceneId, SCENE_TYPE::Ingame);
    CHECK_FALSE(NetworkControl::CheckTimeSync());
    NetworkControl::TimeSyncCheckRange = bearsAll;
    SceneControl::SceneId = scene;

    CHECK(NetworkControl::CheckTimeSync());
    CHECK(LoadingIndicator::IsTwo());
    game.Settle();
    CHECK_FALSE(LoadingIndicator::IsTwo());
    CHECK_FALSE(NetworkControl::CheckTimeSync());
}

TEST_CASE_FIXTURE(Connected, "the game goes on only when it may write to its folder") {
    static constexpr auto storage = PermissionsManager::AndroidPermission::WRITE_EXTERNAL_STORAGE;
    bool isGranted = false;
    const auto note = [&] { isGranted = true; };
    NetworkControl::CheckPermission(storage, note);
    CHECK(std::exchange(isGranted, false));

    const auto refuse = [&] {
        const Path home = Folders::Home();
        Files::Write(home / "file", "");
        Folders::SetHome(home / "file/home");  // not even root can make this folder
        NetworkControl::CheckPermission(storage, note);
        WaitFor("Foot/Ok");
        Folders::SetHome(home);
    };
    SUBCASE("refused, the player quits") {
        refuse();
        Tap("Foot/Ok");
        WaitUntil(orrery::Platform::IsQuitting, "the end");
        CHECK_FALSE(isGranted);
    }
    SUBCASE("refused, the player sees to it") {
        refuse();
        Tap("Foot/Cancel");
        WaitUntil([] { return Server().Requests("/version/").size() == 2; }, "the restart");
        CHECK_FALSE(isGranted);
    }
    SUBCASE("it is explained, and asked for again") {
        NetworkControl::OnPermissionAnswer(storage, PermissionsManager::Permission::ShouldAsk, note);
        WaitFor("Foot/Ok");
        CHECK((SceneControl::IsEnableBackButton && !isGranted));
        Tap("Foot/Ok");
        WaitUntil([&] { return isGranted; });
        CHECK_FALSE(SceneControl::IsEnableBackButton);
    }
}
