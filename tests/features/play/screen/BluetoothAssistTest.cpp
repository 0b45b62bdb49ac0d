/*
 * Operates the dialog for the earphone delay as a player would. The common opening brings the
 * delay to 0.95, after which the subcases part: listening to the ticks, saving, or leaving.
 */
#include "features/play/overlays/BluetoothAssist.h"

#include "features/stage/GameControl.h"
#include "tests/support/Ear.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a player sets the delay of the earphones") {
    Answers<bool> saved;
    Session game({.start = Session::Start::Tables});
    GameControl::SetBluetoothEarphonesDelayTime(0.85f);
    BluetoothAssist::Open(saved);
    // In steps of 0.05 the third press reaches 1.00 and the fourth stays there, so one step back
    // gives 0.95.
    for (int press = 0; press < 4; ++press) game.Tap("Plus");
    game.Tap("Minus");
    CHECK(game.TextOf("Time") == "0.95");

    SUBCASE("and hears a tick each second, also where the strip begins anew") {
        game.Advance(11);
        const Ear ear;
        game.Advance(5);
        int ticks = 0;
        // After a tick half a second is skipped, so that its many loud samples count once.
        for (size_t at = 0; at < ear.heard.size(); ++at)
            if (std::abs(ear.heard[at].left) > 0.1f) ++ticks, at += Mixer::rate / 2;
        CHECK(ticks == 5);
    }
    SUBCASE("and saves it") {
        game.Press(Key::Escape);
        game.Tap("Foot/Cancel");  // stays after all
        game.WaitFor("Strip");
        game.Tap("Foot/Ok");
        game.WaitFor("=Sound delay saved.");
        CHECK(game.Await(saved));
        CHECK(GameControl::BluetoothEarphonesDelayTime() == 0.95f);
    }
    SUBCASE("and leaves without saving") {
        game.Tap("Frame/Close");
        game.WaitFor("=Leave without saving?");
        game.Tap("Foot/Ok");
        CHECK_FALSE(game.Await(saved));
        CHECK(GameControl::BluetoothEarphonesDelayTime() == 0.85f);
    }
}
