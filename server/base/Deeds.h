#pragma once

#include "server/base/Registry.h"
#include "server/player/Player.h"

namespace serving {

/// Lets a feature count what players do in another, which need not know of it. A deed is a plain struct in the header
/// of the feature where it is done; listeners run within the call's transaction, in the order of their names.
///
///     Announce(player, CardSold{card});
///     const Listener<CardSold> countsSales{"missions", [](Player player, const CardSold& deed) { … }};
template <class Deed>
struct Listener {
    using Function = void (*)(Player player, const Deed& deed);

    Listener(const std::string& name, Function function) { Registry<Function>::Add(name, function); }
};

template <class Deed>
void Announce(Player player, const Deed& deed) {
    for (const auto& [name, listener] : Registry<typename Listener<Deed>::Function>::All()) listener(player, deed);
}

}
