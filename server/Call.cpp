/*
 * Signs in the player of a call and keeps the table that leads from a call's name to its entry.
 * Each Calls object adds its entries when it is made, and a name given twice throws.
 */
#include "server/Call.h"

#include "server/Tokens.h"

namespace serving {

void Call::SignIn() {
    const auto player = Param<int64_t>(0);
    Tokens(*this).Accept(player, Param<std::string>(1));
    // Drops the two parameters used up here, so that the call's own begin at 0 again.
    params_.Items().erase(params_.Items().begin(), params_.Items().begin() + 2);
    player_ = player;
    Me().Recharge();
}

static std::map<std::string, Calls::Entry>& Known() {
    static auto& known = *new std::map<std::string, Calls::Entry>;  // a static server may outlive the statics
    return known;
}

Calls::Calls(std::initializer_list<Entry> entries) {
    for (const Entry& entry : entries)
        if (!Known().emplace(entry.name, entry).second)
            throw std::logic_error(std::string(entry.name) + " stands twice");
}

const Calls::Entry* Calls::Find(const std::string& name) {
    const auto found = Known().find(name);
    return found == Known().end() ? nullptr : &found->second;
}

}
