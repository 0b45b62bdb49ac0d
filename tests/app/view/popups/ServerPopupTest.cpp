/*
 * Runs the game up to its server choice, enters addresses, picks a server, and checks after a
 * relaunch which values were kept.
 */
#include "client/NetworkControl.h"
#include "data/VersionControl.h"
#include "foundation/ServerSetManager.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a developer picks the server once, with the addresses as they stood at the pick") {
    VersionControl::Config().useSelectableServer = true;
    Session game({.start = Session::Start::System});
    game.WaitFor("Popup_Server");
    game.Press(Key::Escape);
    game.Tap("RankingUrl");
    game.Type("http://ranks");
    game.Tap("Servers/Qa");
    CHECK_FALSE(game.Sees("Maintenance"));
    game.Tap("UseRanking");
    game.Tap("Servers/Review");
    game.Tap("Maintenance");
    // This address is typed after the pick of Review, so it must not become part of it:
    // serverCustomApiURL is still empty after the relaunch.
    game.Tap("ServerUrl");
    game.Type("http://too.late");
    game.Tap("Frame/Foot/Ok");

    game.Relaunch();
    game.WaitUntil(NetworkControl::IsValid);
    CHECK(VersionControl::ServerCode() == "review");
    CHECK(ServerSetManager::IgnoreServerMaintenance() == 1);
    CHECK(NetworkControl::musicRankingAddress == "http://ranks");
    CHECK(ServerSetManager::serverCustomApiURL() == "");
    // The flag and the stored choice would outlive this session, so both are put back.
    VersionControl::Config().useSelectableServer = false;
    VersionControl::ClearDisplayRedirectServerDatas();
}
