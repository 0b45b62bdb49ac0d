#include "app/frame/LocaleControl.h"
#include "app/frame/Setting.h"
#include "client/Client.h"
#include "features/services/SettingAssist.h"
#include "features/services/WebviewManager.h"
#include "features/services/web/WebAddress.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("only the game's own hosts are trusted") {
    const Session game;
    CHECK(WebAddress(Client::endpoint).IsTrusted());
    const std::string own = WebAddress(Client::endpoint).authority;
    for (const std::string& address : {"https://example.com/" + own, "http://" + own + "@example.com/",
                                       "https://example.com?" + own, "file://" + own + "/"})
        CHECK_FALSE(WebAddress(address).IsTrusted());
}

TEST_CASE("links are resolved from their page") {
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
    game.Advance(1);
    CHECK(answers == 1);
    CHECK_FALSE(WebviewManager::IsShow());
}

TEST_CASE("a switch of the settings is kept") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    const bool before = Setting::MusicInfo();
    SettingAssist::Open();
    game.Tap("MusicInfo/Switch");
    game.Relaunch();
    CHECK(Setting::MusicInfo() != before);
}

TEST_CASE("another language holds once it is confirmed") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    SettingAssist::Open();
    game.Tap("Language/Button");
    game.Tap("Chinese");
    CHECK(LocaleControl::LanguageCode() != Language::zhTW);
    game.Tap("Popup_Language/Ok");
    game.WaitUntil([] { return LocaleControl::LanguageCode() == Language::zhTW && Popup::OpenCount() == 0; });
}
