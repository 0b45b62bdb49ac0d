#include "tests/support/FullDisk.h"
#include "app/frame/Startup.h"
#include "client/NetworkControl.h"
#include "features/services/TutorialControl.h"
#include "features/store/StoreAssist.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/scene/Frame.h"
#include "tools/session/Holdings.h"
#include "tools/session/Tour.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

/// A player whose server has its data on the same disk, as the game's own does.
struct Cramped : Session, Target {
    Cramped() : Session({.player = serving::Sample::Rich}) {
        Frame::Input.Add(Method<&Cramped::MoveClock>(this));
        Settings::Set("server.address", own.Address());
        Relaunch(Start::Lobby);
    }
    ~Cramped() {
        Startup::ShutDown();
        Frame::Input.Remove(Method<&Cramped::MoveClock>(this));
    }
    void MoveClock() { own.SetTime(Server().Time()); }

    void FillDisk() { fullDisk.emplace(); }
    /// The player reads what is wrong, makes room, and answers.
    void MakeRoom() {
        WaitFor("Popup_Exception_1Btn/Ok");
        CHECK(TextOf("Popup_Exception_1Btn/Head") == "Storage problem");
        Press(Key::Escape);
        fullDisk.reset();
        Tap("Popup_Exception_1Btn/Ok");
    }

    struct Folder {
        ~Folder() { Files::DeleteFolder(path); }
        const Path path = Folders::Home() / "own server";
    } folder;
    serving::LocalServer own{{.dataFolder = folder.path, .samples = true, .time = serving::LocalServer::testTime}};
    std::optional<FullDisk> fullDisk;
};

}

TEST_CASE("a purchase that met a full disk is made when there is room, and paid for once") {
    Cramped game;
    const int diamonds = UserControl::Diamond();
    StoreAssist::Open(StoreType::Headphone, {});
    game.WaitFor("Popup_Store/Buy");
    game.FillDisk();
    game.Tap("Popup_Store/Buy");
    game.Tap("Popup_Store_Buy/Ok");
    game.MakeRoom();
    game.WaitFor("Popup_Reward");
    game.Advance(1);
    game.Tap("Popup_Reward/Ok");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.WaitFor("Popup_Store");
    CHECK(UserControl::Diamond() < diamonds);
    CHECK(game.own.Requests("Store.buyHeadphone").size() == 2);
    CHECK(HoldingsInDispute(game.own) == "");
}

TEST_CASE("a song that was played to a full disk keeps its result") {
    Cramped game;
    const Tour tour{game};
    tour.OpenSongs();
    game.Tap("Play/Start");
    tour.WaitForStage();
    game.FillDisk();
    tour.PlayStage();
    game.MakeRoom();
    tour.WaitForResult();
    CHECK(game.own.Requests("Game.stageComplete").size() == 2);
    CHECK(HoldingsInDispute(game.own) == "");
}

TEST_CASE("a game that starts on a full disk goes on when there is room") {
    Cramped game;
    NetworkControl::SetIsTermsAndPolicy(true);
    TutorialControl::SetInGameTutorialDone(true);
    Preferences::Save();
    for (const bool downloads : {true, false}) {  // the second time only the sign-in meets it
        CAPTURE(downloads);
        game.FillDisk();
        game.Relaunch(Session::Start::Entry);
        if (downloads) game.Tap("Popup_Notice_2Btn/Ok");
        game.MakeRoom();
        Tour{game}.GetPastPopups([] { return SceneControl::SceneId == SCENE_TYPE::Lobby; });
    }
}
