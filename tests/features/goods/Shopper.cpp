/*
 * Lets a test give goods to a player by way of the server and the client's own popups. A call that
 * exists only for tests books each [category, quantity, code] row and replies with everything
 * granted, which the client reads back as rewards. Ask sends any call and waits for its reply;
 * Receive is built on it, while Take shows rewards and leaves the pressing of buttons to
 * CloseUntil.
 */
#include "tests/features/goods/Shopper.h"

#include "app/view/popups/Popup.h"
#include "server/calls/Call.h"
#include "server/goods/Goods.h"

namespace serving {

static Json GrantForTest(Call& call) {
    Goods goods(call.Me(), "test");
    const Json wanted = Json::Parse(call.Param<std::string>(0));
    for (const Json& one : wanted.Items())
        goods.Grant(PaymentCategory(one[size_t(0)].AsInt()), one[1].AsInt(), FromJson<int>(one[2]));
    return goods.Granted();
}

static const Calls callsForTests{{"Test.grant", GrantForTest}};

}

namespace kestrava {

Shopper::Shopper(serving::Sample player) : Session({.player = player}) {}

Json Shopper::Ask(const char* clazz, const char* method, const Json& parameter) {
    Answers<Json> answer;
    const Delegate<void(Json)> tell = answer;
    const OnReply<> onReply = [tell](const NetworkHandler& handle) { tell(handle.result()); };
    if (parameter.IsNull()) Wire(clazz, method).Send(onReply);
    else Wire(clazz, method).Send(onReply, parameter);
    return Await(answer);
}

Rewards Shopper::Receive(const std::string& goods) { return FromJson<Rewards>(Ask("Test", "grant", goods)); }

int Shopper::Take(const Rewards& goods) {
    Answers<bool> shown;
    ProvideControl::Grant(goods, {.btnOkText = "Take"}, shown);
    const int popups = CloseUntil([&] { return !shown.IsEmpty(); });
    CHECK_FALSE(Await(shown));
    return popups;
}

int Shopper::CloseUntil(const Delegate<bool()>& isOver) {
    const auto isOpen = [] { return Popup::Focused() && Popup::Focused()->IsOpened(); };
    // The end is tested before the popup is touched: if both hold at once, the open popup stays
    // and isn't counted.
    for (int popups = 0;; ++popups) {
        WaitUntil([&] { return isOver() || isOpen(); }, "the next popup");
        if (isOver()) return popups;
        Frames(2);
        Popup::Focused()->OnOk();
    }
}

}
