/*
 * Drives the services around the game: web pages, settings, help, language, cache and analytics.
 * Most cases start a Session in the lobby, tap through popups by the names of their parts, and
 * then read the state of the control classes or the words on screen. Where a case depends on the
 * server, it fixes the next answer before the tap that asks for it. Choices that must last are
 * checked after a relaunch, and global settings that a case changes are unset at its end.
 */
#include "app/frame/SceneControl.h"
#include "app/frame/web/WebAddress.h"
#include "app/frame/web/WebviewManager.h"
#include "app/frame/web/WebviewProtocol.h"
#include "app/frame/web/WebviewRoot.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "client/Client.h"
#include "client/NetworkControl.h"
#include "data/DownloadPath.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/events/MissionAssist.h"
#include "features/lobby/MessageAssist.h"
#include "features/services/HelpAssist.h"
#include "features/services/SettingAssist.h"
#include "features/services/TrackingBusinessControl.h"
#include "features/services/TutorialControl.h"
#include "features/services/analytics/TrackingService.h"
#include "features/services/settings/ClearDataAssist.h"
#include "features/services/settings/SettingItem.h"
#include "foundation/OrreryPath.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"

#include <doctest/doctest.h>
#include <httplib.h>

using namespace kestrava;

TEST_CASE("only the game's own hosts are trusted") {
    const Session game;
    CHECK(WebAddress(Client::endpoint).IsTrusted());
    const std::string own = WebAddress(Client::endpoint).authority;
    // The game's host appears here in the path, as a user name before the @, in the query, and
    // behind a file scheme. Searching the address for the host's name would accept them all.
    for (const std::string& address : {"https://example.com/" + own, "http://" + own + "@example.com/",
                                       "https://example.com?" + own, "file://" + own + "/"})
        CHECK_FALSE(WebAddress(address).IsTrusted());
}

TEST_CASE("links are resolved from their page") {
    // A relative link replaces the last segment, so b and its query give way to c. A leading slash
    // starts again from the host, and an address with a scheme of its own is left as it is.
    const WebAddress page("https://example.com/a/b?token=1");
    CHECK(page.Resolve("c") == "https://example.com/a/c");
    CHECK(page.Resolve("/c") == "https://example.com/c");
    CHECK(page.Resolve("kv://store") == "kv://store");
}

TEST_CASE("a page is read inside the game, and its closing is answered once") {
    Session game({.player = serving::Sample::New});
    int answers = 0;
    WebviewManager::Show(Session::Server().Address() + "/pages/privacy", [&] { ++answers; });
    game.WaitFor("Blocks/Title");
    CHECK(game.TextOf("Blocks").find("Privacy") != std::string::npos);
    game.Tap("ClosePage");
    // Leaves time for a second answer, which the count would then show.
    game.Advance(1);
    CHECK(answers == 1);
    CHECK_FALSE(WebviewManager::IsShow());
}

TEST_CASE("every choice of the settings outlasts a restart") {
    using enum SettingItem;
    // MusicInfo has to stay last: it is switched by a tap in the popup, and the loop that chooses
    // the others stops one short of the end.
    constexpr std::array items{SimpleNotice,       InventorySort,   Bgm,       Effect,
                               BluetoothEarphones, BgmSync,         Graphic,   LiveTheme,
                               ArtistVoice,        ArtistLettering, NoteScale, MusicInfo};
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    std::vector<int> chosen;
    // Each choice is 0 or 1 here, so 1 minus the current one is a change, and a setting that fell
    // back to its old value would be noticed.
    for (const SettingItem item : items) chosen.push_back(1 - SettingChoices::Of(item));
    SettingAssist::Open();
    game.Tap("MusicInfo/Switch");
    for (size_t i = 0; i + 1 < items.size(); ++i) SettingChoices::Choose(items[i], chosen[i]);
    game.Relaunch();
    for (size_t i = 0; i < items.size(); ++i) {
        CAPTURE(int(items[i]));
        CHECK(SettingChoices::Of(items[i]) == chosen[i]);
    }
}

TEST_CASE("a screen explains itself at its first visit, and the player goes on from the last page") {
    for (const bool usesKey : {true, false}) {
        Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
        game.Tap("Dock/Cards");
        for (const char* page : {"=1 / 3", "=2 / 3"}) {
            game.WaitFor(page);
            game.Advance(1);
            // Escape must not close the help before its last page; if it did, the tap on Next
            // would find nothing.
            game.Press(Key::Escape);
            game.Tap("Popup_Full_Help/Next");
        }
        game.WaitFor("=3 / 3");
        game.Advance(1);
        if (usesKey) game.Press(Key::Escape);
        else game.Tap("Popup_Full_Help/Ok");
        game.WaitFor("InventoryScene");
        bool goesOn = false;
        // The second opening has nothing left to explain, so the callback must run within the
        // call, with no frame in between.
        HelpAssist::Open(HelpControl::STATE::Card, [&] { goesOn = true; });
        CHECK(goesOn);
    }
}

TEST_CASE("the pages of an explanation come side by side, so that a silent server is waited for only once") {
    Session game({.player = serving::Sample::Week, .isNewDevice = true});
    // Both answers are held back for 60 seconds, so after a single frame two loads are waiting if
    // the pages are requested together, but only one if they are requested in turn.
    Session::Server().Next("/media/", {.httpStatus = 404, .delayMs = 60'000, .times = 2});
    HelpAssist::Open(HelpControl::STATE::StarMusic, {});
    Frame::Run();
    CHECK(WWWFile::GetLoadWaitCount() == 2);
}

TEST_CASE("the guide of a lobby's popup leads to the help screen, and that back to the lobby") {
    for (const auto& [button, help] : {std::pair{"Dock/Missions", "Popup_Mission/Help"}, {"Info", "Popup_Info/Help"}}) {
        Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
        game.Tap(button);
        game.Tap(help);
        game.Tap("Popup_Guide/HelpScreen");
        game.WaitFor("HelpScene/Tabs");
        // The change of scene has to take the guide and the popup beneath it along, so that
        // neither lies over the help screen.
        CHECK(Popup::OpenCount() == 0);
        CHECK_FALSE(MissionAssist::Instance());
        game.Advance(1);  // until the scene has faded in
        game.Press(Key::Right);
        game.WaitFor("Carousel/Pages/Container/1");
        game.Tap("Design/Back");
        game.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::Lobby; });
    }
}

TEST_CASE("each language can be chosen on any system; it holds once it is confirmed, and from then on") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    // Each entry must differ from the language before it, or the check that a mere tap changes
    // nothing would fail. The list ends on Japanese, which the relaunch below expects to find.
    for (const auto& [tile, language, loading] : {std::tuple{"Chinese", Language::zhTW, "載入中"},
                                                  {"Japanese", Language::jaJP, "読み込み中"},
                                                  {"Languages/English", Language::enUS, "Loading"},
                                                  {"Japanese", Language::jaJP, "読み込み中"}}) {
        CAPTURE(tile);
        SettingAssist::Open();
        game.Tap("Language/Button");
        game.Tap(tile);
        CHECK(LocaleControl::LanguageCode() != language);
        // The confirmation already speaks the chosen language, while the game itself still uses
        // the old one.
        for (const auto& [part, code] : {std::pair{"Popup_Language/Title", 40802001}, {"Popup_Language/Ok", 40804001}})
            CHECK(game.TextOf(part) == LocaleControl::GetStringWantlang(code, language));
        game.Tap("Popup_Language/Ok");
        game.WaitUntil([language] { return LocaleControl::LanguageCode() == language && Popup::OpenCount() == 0; });
        game.WaitUntil(std::not_fn(LoadingIndicator::IsActive));  // for the scene in its new words
        CHECK(LocaleControl::GetString(103) == loading);
    }
    // With the terms accepted and the tutorial done, the start from the entry can get through to
    // the lobby.
    NetworkControl::SetIsTermsAndPolicy(true);
    TutorialControl::SetInGameTutorialDone(true);
    game.Relaunch(Session::Start::Entry);
    Tour{game}.GetPastPopups([] { return SceneControl::SceneId == SCENE_TYPE::Lobby; });
    CHECK(LocaleControl::GetString(103) == "読み込み中");
}

TEST_CASE("only the game's own pages learn who plays, and give commands") {
    for (const bool isOwn : {true, false}) {
        CAPTURE(isOwn);
        Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
        const std::string page = (isOwn ? Session::Server().Address() : "http://127.0.0.1:1") + "/pages/privacy";
        WebviewRoot& root = *WebviewManager::GetRoot();
        const std::string address = root.LoadURI(page + "?tit=Notice&id=a%26b&req=data", true);
        // The title parameter is taken out of the address, and %26 stays escaped, since a bare &
        // would split the id in two. Only for the game's own page does req end in something other
        // than the given data.
        CHECK(address.starts_with(page + "?id=a%26b&req="));
        CHECK(address.ends_with("req=data") != isOwn);

        WebviewManager::Show(page, {});
        // A message that cannot be read must not keep the next one from being handled.
        root.CallFromJS("page?kv_protocol_orrery=rubbish");
        // Two commands travel in one message: the first opens the postbox, the second hides the
        // page. From a stranger's page neither may take effect, so the page stays on show.
        root.CallFromJS("page?kv_protocol_orrery=" + WebviewManager::GetProtocol().StringArrayToThat(
                                                         {"kv://postbox", "wv://hide"}, WebviewProtocol::gameProtocol));
        CHECK(bool(MessageAssist::Instance()) == isOwn);
        CHECK(WebviewManager::IsShow() != isOwn);
    }
}

TEST_CASE("a page to which a trusted one sends on is a stranger all the same") {
    httplib::Server site;
    const std::string port = ":" + std::to_string(site.bind_to_any_port("127.0.0.1"));
    site.Get("/moved", [&](const auto&, auto& out) { out.set_redirect("http://localhost" + port + "/page"); });
    site.Get("/page", [](const auto&, auto& out) { out.set_content("<h1>Elsewhere</h1>", "text/html"); });
    // The thread joins when it goes out of scope, so the server has to be stopped before the test
    // ends, or the join would wait forever.
    const std::jthread thread([&site] { site.listen_after_bind(); });
    Settings::Set("webview.hosts", "127.0.0.1" + port);

    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    WebviewManager::Show("http://127.0.0.1" + port + "/moved", {});
    game.WaitFor("=Elsewhere");
    CHECK(game.Sees("=localhost" + port + "/page"));
    WebviewManager::GetRoot()->CallFromJS(
        "page?kv_protocol_orrery=" +
        WebviewManager::GetProtocol().StringArrayToThat({"kv://postbox"}, WebviewProtocol::gameProtocol));
    CHECK_FALSE(MessageAssist::Instance());
    Settings::Unset("webview.hosts");
    site.stop();
}

TEST_CASE("a language that the server refuses leaves the settings as they were") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    SettingAssist::Open();
    game.Tap("Language/Button");
    game.Tap("Chinese");
    // The star lets the refusal meet whichever request comes next, which is the one sent by the Ok
    // button.
    Session::Server().Next("*", {.code = ResponseCode::NOT_EXIST_USER});
    game.Tap("Popup_Language/Ok");
    game.Tap("Popup_Setting/Close");
    CHECK(LocaleControl::LanguageCode() != Language::zhTW);
}

TEST_CASE("clearing the cache frees its files, but none of an artist pack, and a stage fetches what it needs again") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    const auto pictures = [] { return Files::List(AssetFolders::PATH_FOLDER_IMAGE, "*", Files::Depth::Tree).size(); };
    game.Advance(1);
    const auto signature = ArtistPackDataControl::Map().begin()->second->ArtistSignaturePathList().at(0);
    // Puts a file where the pack's signature belongs, so that there is something the clearing must
    // spare. It is written before the pictures are counted.
    Files::Write(signature->FilePath(), "signature");
    const size_t before = pictures();
    Answers<bool> cleared;
    ClearDataAssist::Open(cleared);
    CHECK(LoadingIndicator::IsActive());  // the files are counted beside the frames
    game.Tap("Popup_CacheClear/Ok");
    CHECK(game.Await(cleared));
    CHECK(pictures() < before);
    CHECK(Files::Exists(signature->FilePath()));
    const Tour tour{game};
    // Reaching the stage shows that the game can fetch the cleared files again.
    tour.OpenSongs();
    game.Press(Key::Return);
    tour.WaitForStage();
}

TEST_CASE("analytics sum a reward by currency, and leave out what lies in no range") {
    const Session game;
    const std::string file = OrreryPath::DocumentPath() + "/analytics.txt";
    // The file is named before Connect, and the service is let go before the file is read.
    Settings::Set("analytics.file", file);
    TrackingService::Current().Connect("");
    // Item 4 counts as paid and item 9 as free, which gives 20 and 30, and 50 in all.
    TrackingBusinessControl::SendProvideList(
        FromJson<Rewards>(Json::Parse(R"([{"item":9,"quantity":30},{"item":4,"quantity":20}])")), "", "starPass");
    // -1 lies in no range and leaves no line, while 101 falls into 101~300.
    for (const int diamonds : {-1, 101}) TrackingBusinessControl::SendDiamond("held", diamonds);
    Settings::Unset("analytics.file");
    TrackingService::Use(nullptr);
    CHECK(Files::Read(file) == R"({"event":{"category":"01_economy","name":"earnDia","values":)"
                               R"([["quantity",50],["PAID_starPass",20],["FREE_starPass",30]]}})"
                               "\n"
                               R"({"event":{"category":"01_economy","name":"held","values":[["101~300",1]]}})"
                               "\n");
}
