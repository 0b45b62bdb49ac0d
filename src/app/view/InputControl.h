#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The characters that a player may type into names and messages.
class InputControl {
public:
    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    /// What an input flow writes back into its field: all that was typed.
    static std::string Filtering(const std::string& text) { return text; }
    static bool IsVaild(char32_t character);

private:
    struct Range {
        char32_t min, max;
    };

    static inline PerRun<bool> isOpened_;
    static inline PerRun<std::vector<Range>> ranges_;
};

}
