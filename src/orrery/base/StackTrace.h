#pragma once

#include <array>
#include <string>

namespace orrery {

/// The calls that led to a place in the program, for reports. Taking one is cheap; its names are looked up when they
/// are asked for, on the main thread.
class StackTrace {
public:
    static StackTrace Here();
    static StackTrace OfThrow();  // where this thread has thrown last: a `catch` no longer knows

    /// A line for each call, the innermost first.
    std::string ToString() const;

private:
    std::array<void*, 32> calls_{};
    int count_ = 0;
};

}
