#include "features/lobby/LobbyScene.h"
#include "client/ResponseCode.h"

#include "app/frame/SceneControl.h"
#include "app/view/ViewControl.h"
#include "features/lobby/MessageControl.h"
#include "features/player/UserControl.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("the lobby's buttons open their popups, and Escape leads back") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    for (const char* button : {"Dock/Missions", "Dock/Store", "Dock/Events", "Message"}) {
        CAPTURE(button);
        game.Tap(button);
        game.WaitUntil([] { return Popup::OpenCount() > 0; });
        game.Advance(1);
        game.Press(Key::Escape);
        game.WaitUntil([] { return Popup::OpenCount() == 0; });
    }
    CHECK(SceneControl::SceneId == SCENE_TYPE::Lobby);
}

TEST_CASE("the lobby opens although the server refuses its messages") {
    Session game({.player = serving::Sample::Week});
    // A refusal that is left to the caller: an unknown code would restart the game.
    Session::Server().Next("PostBox.getMessageList", {.code = ResponseCode::NOT_EXIST_USER});
    SceneControl::OpenScene(SCENE_TYPE::Lobby);
    for (int popup = 0; popup < 40 && !game.Sees("Dock/Cards"); ++popup) {
        game.Press(Key::Escape);
        game.Advance(1);
    }
    CHECK_FALSE(Session::Server().HasMishaps());
    CHECK(game.Sees("Dock/Cards"));
}

TEST_CASE("taking all gifts pays them and leaves the notices") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::New});
    const int diamonds = UserControl::Diamond();
    game.Tap("Message");
    game.Tap("TakeAll");
    for (int popup = 0; popup < 40 && MessageControl::HasReceipt(); ++popup) {
        game.Advance(2);
        game.Press(Key::Escape);
    }
    CHECK(UserControl::Diamond() == diamonds + 100);
    CHECK(MessageControl::DisplayList.size() == 2);
}
