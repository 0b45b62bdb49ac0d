#include "app/frame/UriExecuteControl.h"
#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetSounds.h"
#include "data/DownloadPath.h"
#include "data/files/AssetFolders.h"
#include "features/music/MusicControl.h"
#include "features/stage/GameControl.h"
#include "features/store/StorePopup.h"
#include "native/BgmPlayer.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "orrery/stage/Platform.h"
#include "tests/support/Ear.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

struct Following : Session {
    explicit Following(Start start = Start::Server, std::optional<serving::Sample> player = {})
        : Session({.start = start, .player = player}) {
        Platform::browser = [this](const std::string& address) { told += address + " "; };
    }
    ~Following() { Platform::browser = nullptr; }

    void Follow(const std::string& link, bool external = false) {
        told.clear();
        UriExecuteControl::OpenUri(link, external, [this](URI_RESULT result) {
            told += result == URI_RESULT::Ok ? "ok " : "cancel ";
        }, [this](URI_NETWORK_ERROR_POPUP_CALLBACK_TYPE type) { told += int(type) ? "back " : "aside "; });
    }

    std::string told;
};

}

TEST_CASE_FIXTURE(Following, "a link that makes no sense opens nothing, and is answered once") {
    const std::pair<const char*, const char*> links[] = {
        {"kv://nowhere", "cancel "},
        {"kv:", "cancel "},
        {"kv://popup1?icon=a&title=1&msg=2", "cancel "},
        {"kv://store?menu=1&menu=2", "cancel "},
        {"kv://store?menu=shoes", "cancel "},
        {"kv://event?eventType=2", "cancel "},
        {"kv://event?eventType=two&eventCode=1", "cancel "},
        {"kv://reward?type=other", "cancel "},
        {"kv://fullpopup1?imageurl=http://host/a.png&file=../../outside", "cancel "},
        {"kv://fullpopup1?imageurl=http://host/a.png&file=%2Fetc", "cancel "},
        {"kv://fullpopup1?imageurl=/media/nothing.png", "cancel "},
        {"kv://bgm?play=1", ""},
        {"file:///bin/sh", ""},
        {"", ""},
    };
    for (const auto& [link, result] : links) {
        Follow(link, true);
        Advance(0.6f);
        CHECK_MESSAGE(told == result, std::string(link));
        CHECK_FALSE((Popup::Focused() || LoadingIndicator::IsActive()));
    }
}

TEST_CASE("a link to a feature opens that one, tells its outcome, and leaves the screen free") {
    const struct {
        const char *link, *popup, *result;
    } links[] = {
        {"kv://store", "Popup_Store", "ok "},
        {"kv://lobbybgstore", "Popup_MyLobby_Store", "ok "},
        {"kv://popupbanner", "Popup_EventBanners", "ok "},
        {"kv://postbox", "Popup_Message_List", "cancel "},
    };
    Following game(Session::Start::Lobby, serving::Sample::Week);
    for (const auto& [link, popup, result] : links) {
        CAPTURE(std::string(link));
        game.Follow(link);
        game.WaitFor(popup);
        for (int presses = 0; presses < 10 && Popup::IsShown(); ++presses) {  // a first visit brings its help
            game.Advance(1);
            game.Press(Key::Escape);
        }
        game.WaitUntil([&] { return !game.told.empty() && !LoadingIndicator::IsOne(); });
        CHECK(game.told == result);
    }

    game.Follow("kv://store?type=RhythmPointStoreData");
    CHECK(game.WaitFor("Popup_Store").Get<StorePopup>()->Type() == StoreType::RhythmPoint);
    game.Advance(1);
    game.Press(Key::Escape);

    const size_t before = game.Server().Requests("PostBox.getMessageList").size();
    game.Follow("kv://messagelist");
    game.WaitUntil([&] { return game.Server().Requests("PostBox.getMessageList").size() > before; });
    game.WaitUntil(std::not_fn(LoadingIndicator::IsOne));
}

TEST_CASE("links fetch the player anew, switch the music, and restart the game after a failed sign-in") {
    Following game(Session::Start::Tables, serving::Sample::Week);
    game.Follow("kv://userinfo");
    game.WaitUntil([&] { return game.told == "ok "; });
    CHECK(game.Server().Requests("Account.getUserData").size() == 1);

    BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
    for (const std::string play : {"False", "TRUE"}) {
        game.Follow("kv://bgm?play=" + play);
        game.Advance(0.2f);
        const Ear ear;
        game.Advance(0.5f);
        CHECK((ear.Peak() > 0) == (play == "TRUE"));
    }

    game.Server().Next("Account.login", {.code = -5002});
    game.Follow("kv://relogin");
    game.Tap("Frame/Foot/Ok");
    game.WaitFor("EntryScene");
    CHECK(game.told == "");
}

TEST_CASE_FIXTURE(Following, "a link shows a notice made of texts") {
    Follow("KV://PopUp1?icon=ic-gift & title=103&msg=words&btnok=\"101\"");
    WaitFor("=Loading");
    Tap("=Getting ready");
    CHECK(told == "ok ");
}

TEST_CASE("a link shows a picture, which leads on to the next link") {
    Following game(Session::Start::Tables);
    const std::string picture = Percent::Encode(MusicControl::Map().begin()->second->AlbumImagePath->Url());
    game.Follow("kv://fullpopup1?file=news_1&link=kv://nowhere&imageurl=" + picture);
    CHECK(game.WaitFor("Popup_Full_Image").Get<Popup>()->image->texture);
    CHECK(Files::Exists(AssetFolders::PATH_FOLDER_IMAGE + "fullpop/news_1.i.bytes"));
    game.Tap("Popup_Full_Image/Ok");
    CHECK(game.told == "cancel ");

    game.Follow("kv://starpass");
    game.WaitFor("=Not open now");
    game.Tap("Frame/Foot/Ok");
    CHECK(game.told == "cancel ");
}

TEST_CASE_FIXTURE(Following, "a page opens after a moment, and what it holds besides host and path stays unseen") {
    const LogLines log;
    Follow("https://host.example/a b?token=secret", true);
    Advance(1);
    CHECK(told == "ok https://host.example/ab?token=secret ");

    Follow("https://name:secret@host.example/games?token=secret");
    WaitFor("=host.example/games");
    Tap("ClosePage");
    Advance(1);
    CHECK(told == "ok ");
    CHECK(log.text.find("secret") == std::string::npos);

    Settings::Set("network.type", "none");
    Follow("https://host.example");
    Tap("Frame/Foot/Ok");
    CHECK(told == "aside back cancel ");
}

TEST_CASE("a link to the songs names a song or else a group") {
    Following game(Session::Start::Server, serving::Sample::Week);
    using enum GameControl::URI_MUSIC_TYPE;
    const struct {
        const char* query;
        GameControl::URI_MUSIC_TYPE type;
        int code, difficult;
    } links[] = {
        {"music=12&group=3&difficult=2", Music, 12, 2},
        {"group=3&difficult=77", Group, 3, 2},
        {"music=x&group=4", None, 3, 2},
        {"difficult=0", None, 3, 0},
    };
    for (const auto& [query, type, code, difficult] : links) {
        game.Follow(std::string("kv://selectmusic?") + query);
        CHECK(GameControl::UriMusicType == type);
        CHECK(GameControl::UriCode == code);
        CHECK(GameControl::SelectedDifficult() == Difficult(difficult));
    }
}

TEST_CASE("a link to another scene closes the popups and switches") {
    Following game(Session::Start::Lobby, serving::Sample::Week);
    game.Follow("kv://popup1?icon=ic-gift&title=103&msg=words&btnok=101");
    game.WaitFor("=Loading");
    UriExecuteControl::OpenUri_AllPopupClose("kv://inventory?team=13");
    CHECK(game.told != "");
    CHECK(SceneControl::SceneId == SCENE_TYPE::Inventory);
    game.WaitUntil([] { return !SceneControl::IsSceneChanging(); });
    CHECK_FALSE(game.Sees("=Loading"));
}
