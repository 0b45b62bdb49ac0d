#pragma once

#include "orrery/base/Delegate.h"

#include <string_view>

/// What one run of some work costs the thread that does it. Its time on the processor hardly depends on what else
/// the machine is doing; the time on the wall includes waiting, also for the threads of a software renderer.
struct Cost {
    double milliseconds = 0;  // on the processor: the median,
    double worst = 0;         // and the longest
    double wall = 0;          // the median
    double allocations = 0;   // through `new`, on average
};

/// `between` runs after each run, and is not counted.
Cost Measure(int runs, const orrery::Delegate<void()>& work, const orrery::Delegate<void()>& between = {});

double ThreadMilliseconds();

/// One line: "opening a popup          1.200 ms    (aim: below 16 ms)"
void Report(std::string_view what, double figure, std::string_view unit, std::string_view aim = "");

/// No screen, no sound card, and a home folder that goes with it. The first line of a benchmark's `main`.
class Laboratory {
public:
    Laboratory();
    ~Laboratory();

private:
    std::string home_;
};
