#pragma once

#include "client/commands/Command.h"
#include "features/goods/ProvideControl.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

namespace kestrava {

/// A signed-in player who gets things.
class Shopper : public Session {
public:
    explicit Shopper(serving::Sample player = serving::Sample::Rich);

    Json Ask(const char* clazz, const char* method, const Json& parameter = {});
    /// The server grants them: [[category, quantity, code], …].
    Rewards Receive(const std::string& goods);
    static Rewards Read(const std::string& records) { return FromJson<Rewards>(Json::Parse(records)); }

    /// Shows them all, and says how many popups there were.
    int Take(const Rewards& goods);
    int CloseUntil(const Delegate<bool()>& isOver);
};

}
