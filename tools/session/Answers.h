#pragma once

#include "foundation/Prelude.h"

#include <tuple>
#include <vector>

namespace kestrava {

/// Stands in for the caller of a flow, and notes what it is told. It goes silent with its test.
/// An answer of several values is a tuple.
///
///     Answers<bool> saved;
///     BluetoothAssist::Open(saved);
///     game.Tap("Ok");
///     CHECK(game.Await(saved) == true);
template <class... T>
class Answers : public Target {
public:
    using Value = std::tuple_element_t<sizeof...(T) == 1 ? 1 : 0, std::tuple<std::tuple<T...>, T...>>;

    template <class... A>
        requires(sizeof...(A) == sizeof...(T))
    operator Delegate<void(A...)>() {
        return {this, [this](A... values) { all.emplace_back(values...); }};
    }

    bool IsEmpty() const { return all.empty(); }
    int Count() const { return int(all.size()); }

    std::vector<Value> all;
};

}
