#pragma once

#include "orrery/base/Delegate.h"

#include <type_traits>
#include <utility>

namespace Ext {

/// The game begins anew at its start, when a player signs out, and in the next test. What every `PerRun` holds begins
/// anew with it.
class Run {
public:
    static void BeginAnew();

protected:
    /// One reset, which goes with its variable: `std::exchange(list, {})` makes a variable for a moment.
    class Kept {
    public:
        explicit Kept(orrery::Delegate<void()> reset);
        Kept(const Kept&) {}  // copies are plain values
        Kept& operator=(const Kept&) { return *this; }
        ~Kept();

    private:
        int number_ = 0;
    };
};

/// A variable of a class or a file that each run of the game finds as it was written here:
///
///     static inline PerRun<int> selectCardCode{-1};
///
/// It is used like the plain one. `tools/check` asks all such variables how long they live: this long, or `PerProcess`.
/// Only a `Ref` needs to say neither, since it ends with its object.
template <class T>
class PerRun : public T, Run {
public:
    PerRun() : kept_([this] { T::operator=(T()); }) {}
    explicit PerRun(T first) : T(first), kept_([this, first = std::move(first)] { T::operator=(first); }) {}
    explicit PerRun(T (*make)())  // for what is shared, and changed in its place: `{&New<Info>}`
        : T(make()), kept_([this, make] { T::operator=(make()); }) {}
    PerRun(const PerRun&) = default;
    PerRun(PerRun&&) = default;

    using T::operator=;
    PerRun& operator=(const PerRun&)
        requires(sizeof(T) == 0);  // never: `= {}` would not know which

private:
    Kept kept_;
};

template <class T>
    requires std::is_scalar_v<T>
class PerRun<T> : Run {
public:
    // Not explicit: what reads `isOn ? 1 : volume` must not compile, as it would be a whole number.
    PerRun(T first = T()) : value_(first), kept_([this, first] { value_ = first; }) {}

    operator T&() { return value_; }
    operator const T&() const { return value_; }
    template <class Other>
        requires std::is_scalar_v<Other>
    explicit operator Other() const {
        return Other(value_);
    }
    PerRun& operator=(T value) {
        value_ = value;
        return *this;
    }
    PerRun& operator+=(auto more) { return *this = T(value_ + more); }
    PerRun& operator-=(auto less) { return *this = T(value_ - less); }

private:
    T value_;
    Kept kept_;
};

/// What lasts as long as the program, whoever plays: caches, counters that must not repeat, what is registered at the
/// program's start.
template <class T>
using PerProcess = T;

}
