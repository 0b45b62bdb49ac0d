/*
 * Signs a player in for a call, and keeps the table through which a call's name on the wire leads
 * to its function. Calls objects fill that table as they are constructed, and Find gives null for
 * an unknown name.
 */
#include "server/calls/Call.h"

#include "server/accounts/Tokens.h"
#include "server/base/Registry.h"

namespace serving {

void Call::SignIn() {
    const auto player = Param<int64_t>(0);
    Tokens(*this).Accept(player, Param<std::string>(1));
    // The call's own parameters now count from 0: [7, "token", 30] becomes [30].
    params_.Items().erase(params_.Items().begin(), params_.Items().begin() + 2);
    SignInAs(player);
}

void Call::SignInAs(int64_t player) {
    player_ = player;
    // Me() reads player_, so it has to be set first.
    Me().Recharge();
}

Calls::Calls(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries) Registry<Entry>::Add(entry.name, entry);
}

const Calls::Entry* Calls::Find(const std::string& name) {
    const auto found = Registry<Entry>::All().find(name);
    return found == Registry<Entry>::All().end() ? nullptr : &found->second;
}

}
