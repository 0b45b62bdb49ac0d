#pragma once

#include "orrery/base/text/Culture.h"

#include <string>

namespace orrery {

/// A number as its decimal digits, so that it is rounded as a person would: 2.675 to 2.68. The formatter's helper.
class Decimal {
public:
    /// From what std::to_chars writes: "-12", "1.25e+03".
    explicit Decimal(std::string_view written);

    /// By F, N, P or G with an optional count of digits, or by a picture.
    std::string ToString(std::string_view pattern, Culture culture) const;

private:
    void Round(int decimals);
    std::string WholeDigits(size_t least) const;
    std::string FractionDigits(size_t least) const;
    std::string Sign() const { return isNegative_ && !digits_.empty() ? "-" : ""; }

    std::string Fixed(int decimals, bool isGrouped);
    std::string General(int significant);
    std::string ByPicture(std::string_view picture);

    std::string digits_;  // without zeros at either end, so none for 0
    int point_ = 0;       // how many of them stand before the point
    bool isNegative_ = false;
};

/// A pattern such as "N0" or "x4": one letter, and up to two digits.
struct StandardPattern {
    explicit StandardPattern(std::string_view pattern);

    char letter = 0;  // 0 for a picture
    int count = -1;   // -1 when there is none
};

}
