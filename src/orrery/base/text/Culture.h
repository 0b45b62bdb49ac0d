#pragma once

#include <compare>
#include <stdexcept>
#include <string_view>

namespace orrery {

/// Whose habits dates and numbers follow. The machine's own locale plays no part.
enum class Culture { Invariant, English, Korean, Japanese, TraditionalChinese };

Culture CurrentCulture();  // English until it is set
void SetCurrentCulture(Culture culture);

/// The order of a dictionary, in which case and accents only break ties: `std::ranges::stable_sort(songs,
/// AlphabeticalOrder(), &Song::name)`. Japanese goes by sound, Chinese by strokes.
struct AlphabeticalOrder {
    std::weak_ordering Compare(std::string_view a, std::string_view b) const;
    bool operator()(std::string_view a, std::string_view b) const { return Compare(a, b) < 0; }

    Culture culture = CurrentCulture();
};

/// A pattern that cannot be followed, or a text that is not the number or date that it should be.
struct FormatError : std::runtime_error {
    using runtime_error::runtime_error;
};

}
