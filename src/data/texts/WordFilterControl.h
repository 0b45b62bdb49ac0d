#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The words that are masked in what players write to each other.
class WordFilterControl {
public:
    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }
    static const std::vector<std::string>& Words() { return words_; }

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<std::vector<std::string>> words_;
};

}
