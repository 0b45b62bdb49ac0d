#pragma once

#include "foundation/tasks/CancellableSignal.h"

namespace Ext {

/// Not used by this game. Signals of which the newest of a name wins: each earlier one reads as cancelled. For any
/// thread.
class SingleTaskHelper {
public:
    static Ptr<CancellableSignal> GenerateSignal(const std::string& taskName, std::function<bool()> additional = {});
    static bool Cancel(const std::string& taskName);  // whether there was one
    static void CancelAll();
};

/// True at every `count`th call.
class CountTiming {
public:
    CountTiming(int count, int start) : count_(count), current_(start) {}

    bool UpdateTiming() { return timing_ = count_ != 0 && ++current_ % count_ == 0; }
    bool IsTiming() const { return timing_; }
    void Reset() { current_ = 0; }

private:
    int count_, current_;
    bool timing_ = false;
};

}
