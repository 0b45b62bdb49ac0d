#pragma once

#include "foundation/Prelude.h"

namespace Ext {

/// What a new process would find afresh, for programs that start the game more than once: tests and tools.
/// A variable gets the value back that it began with; a function is called. One line beside the controller:
///
///     static const Resets loginResets{LoginControl::ResetCard, LoginControl::GamePlayCount, &LoginControl::Close};
///
/// Private ones are named in the class, below them: `static inline const Resets resets_{isOpened_, list_};`
class Resets {
public:
    template <class... T>
    explicit Resets(T&&... things) {
        (Add(std::forward<T>(things)), ...);
    }

    static void RunAll();

private:
    static void Add(void (*reset)()) { Keep(reset); }
    template <class T>
        requires std::is_copy_assignable_v<T>
    static void Add(T& variable) {
        Keep([&variable, first = variable] { variable = first; });
    }
    static void Keep(Delegate<void()> reset);
};

}
