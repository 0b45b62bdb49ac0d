#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/time/DateTime.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// A text that counts down to a time of the server: `<TimeLeft bind="timeLeft" clock="yes" size="13"/>`.
class TimeLeft : public Text {
public:
    using Wording = Delegate<std::string(TimeSpan left)>;

    /// Its two largest units: "2d 4h", "4h 10m", "10m 5s". What is over is no time at all.
    static std::string InWords(TimeSpan left);
    static constexpr int leftWord = 40103076;  // "left", which comes first in Chinese too
    /// The same with a word such as that, on the side where the language has it.
    static std::string InWords(TimeSpan left, int wordCode) { return WithWord(InWords(left), wordCode); }
    static std::string WithWord(const std::string& time, int wordCode);
    static std::string InBrief(TimeSpan left);               // one unit where that says it: "2d", "4h 10m", "59s"
    static std::string AsClock(TimeSpan left);               // "26:03:04"
    static std::string AsLongClock(TimeSpan left);           // "01:02:03:04"
    static std::string InDays(TimeSpan left, int textCode);  // by a text for days and clock: "1d 02:03:04 left"

    TimeLeft() { counts = true; }

    Field<bool> isClock{this, "clock"};
    Field<int> word{this, "word"};          // the code of a word beside the time
    Field<int> overText{this, "overText"};  // the code of what stands there once it is over
    Wording wording;                        // instead of all these

    /// Instead of what it counted before. `ended` is called once, in a later frame even if it is over already.
    void CountDownTo(DateTime end, Delegate<void()> ended = {});
    void Stop() { end_.reset(); }

    void OnUpdate() override;

private:
    void Write(TimeSpan left);

    std::optional<DateTime> end_;
    Delegate<void()> ended_;
    int64_t shownSeconds_ = 0;
};

}
