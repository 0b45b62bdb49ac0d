/*
 * Takes two gift messages through their expiry, with the server's answers queued before the steps
 * that ask for them. Time keeps running from the first line to the last, so each wait builds on
 * the one before it.
 */
#include "features/lobby/MessageAssist.h"

#include "data/TimeControl.h"
#include "orrery/base/text/Format.h"
#include "tools/session/Session.h"
#include "world/schema/ResponseCode.h"
#include "world/schema/TimeExtension.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a gift that runs out is told of as such: on the list, while it is read, and where only the server knows") {
    Session game({.player = serving::Sample::Week});
    constexpr const char* message =
        R"({{"objectID":{0},"provideItem":11,"quantity":20,"type":2,"subject":"a","isLimited":true,"expiredAt":{1}}})";
    // Both expiry times are fixed here, 20 s and 90 s ahead, so the list that is sent again later
    // still carries the same moments.
    const int64_t now = TimeControl::CurrentTimeMs();
    const std::string list = "[" + Format(message, 1, now + 20'000) + "," + Format(message, 2, now + 90'000) + "]";
    game.Server().Next("PostBox.getMessageList", {.result = list});
    MessageAssist::Open({});
    game.WaitFor("=Gifts waiting: 2");
    game.WaitFor("=Gifts waiting: 1");
    game.WaitFor("=Expired");
    game.WaitFor("=59s");

    // By the countdown this gift has 59 s left, so the refusal comes from the server's code alone.
    game.Server().Next("PostBox.takeAttachment", {.code = ResponseCode::NOT_AVAILABLE_PRODUCT});
    game.Server().Next("PostBox.getMessageList", {.result = list});
    game.Tap("0/Take");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.WaitFor("Popup_Message_List");

    game.Tap("0/Read");
    // 60 s outlast the 59 s that were left, so the gift expires while its contents are open.
    game.Advance(60);
    game.Tap("Popup_Message_Contents/Take");
    game.Tap("Popup_Notice_1Btn/Ok");
    game.WaitUntilGone("Popup_Message_Contents");
    CHECK(game.Sees("Popup_Message_List"));
}
