#include "orrery/base/text/Decimal.h"

#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

#include <algorithm>
#include <utility>

namespace orrery {

namespace {

constexpr char digitMark = '\1';

/// A picture such as "#,##0.0# km", taken apart. In both texts each place for a digit is a `digitMark`.
struct Picture {
    explicit Picture(std::string_view picture) {
        for (size_t i = 0; i < picture.size(); ++i) {
            const char letter = picture[i];
            std::string& text = hasPoint ? fraction : whole;
            if (letter == '0' || letter == '#') {
                AddPlace(letter == '0');
            } else if (letter == '.') {
                hasPoint = true;
            } else if (letter == ',') {
                isGrouped |= !hasPoint;
            } else if (letter == '\\') {
                text += picture.substr(++i, 1);
            } else if (letter == '\'' || letter == '"') {
                while (++i < picture.size() && picture[i] != letter) text += picture[i];
            } else {
                shift += letter == '%' ? 2 : 0;
                text += letter;
            }
        }
    }

    void AddPlace(bool isNeeded) {
        (hasPoint ? fraction : whole) += digitMark;
        if (hasPoint) ++decimals;
        if (hasPoint && isNeeded) leastDecimals = decimals;
        if (!hasPoint && (isNeeded || leastWhole > 0)) ++leastWhole;
    }

    std::string whole;
    std::string fraction;
    int leastWhole = 0;
    int leastDecimals = 0;
    int decimals = 0;
    int shift = 0;
    bool hasPoint = false;
    bool isGrouped = false;
};

std::string Grouped(std::string digits) {
    for (int at = int(digits.size()) - 3; at > 0; at -= 3) digits.insert(digits.begin() + at, ',');
    return digits;
}

/// From the right; the first place takes all digits that are left.
std::string FillWhole(std::string text, std::string digits) {
    for (size_t at; (at = text.rfind(digitMark)) != text.npos;) {
        const size_t kept = at == text.find(digitMark) || digits.empty() ? 0 : digits.size() - 1;
        text.replace(at, 1, digits.substr(kept));
        digits.resize(kept);
    }
    return text;
}

std::string FillFraction(std::string text, std::string_view digits) {
    for (const char digit : digits) text[text.find(digitMark)] = digit;
    std::erase(text, digitMark);
    return digits.empty() ? text : '.' + text;
}

}

StandardPattern::StandardPattern(std::string_view pattern) {
    if (pattern.empty()) pattern = "G";
    const bool isLetter = (pattern[0] | 0x20) >= 'a' && (pattern[0] | 0x20) <= 'z';
    if (!isLetter || pattern.size() > 3 || pattern.find_first_not_of("0123456789", 1) != pattern.npos) return;
    letter = pattern[0];
    count = TryParseNumber<int>(pattern.substr(1)).value_or(-1);
}

Decimal::Decimal(std::string_view written) : isNegative_(written.starts_with('-')) {
    written.remove_prefix(isNegative_);
    const size_t exponent = written.find('e');
    digits_ = written.substr(0, exponent);
    point_ = int(std::min(digits_.find('.'), digits_.size()));
    if (exponent != written.npos) point_ += ParseNumber<int>(written.substr(exponent + 1));
    std::erase(digits_, '.');
    digits_.erase(digits_.find_last_not_of('0') + 1);
}

void Decimal::Round(int decimals) {
    const int kept = point_ + decimals;
    if (kept >= int(digits_.size())) return;
    const bool isUp = kept >= 0 && digits_[kept] >= '5';
    digits_.resize(std::max(kept, 0));
    digits_.erase(digits_.find_last_not_of(isUp ? '9' : '0') + 1);
    if (isUp && digits_.empty()) {
        digits_ = "0";
        ++point_;
    }
    if (isUp) ++digits_.back();
}

std::string Decimal::WholeDigits(size_t least) const {
    std::string whole = digits_;
    whole.resize(digits_.empty() ? 0 : std::max(point_, 0), '0');
    return whole.insert(0, least - std::min(least, whole.size()), '0');
}

std::string Decimal::FractionDigits(size_t least) const {
    std::string fraction;
    if (!digits_.empty() && point_ < int(digits_.size()))
        fraction = point_ < 0 ? std::string(-point_, '0') + digits_ : digits_.substr(point_);
    fraction.resize(std::max(least, fraction.size()), '0');
    return fraction;
}

std::string Decimal::Fixed(int decimals, bool isGrouped) {
    Round(decimals);
    const std::string whole = isGrouped ? Grouped(WholeDigits(1)) : WholeDigits(1);
    return Sign() + whole + (decimals > 0 ? '.' + FractionDigits(decimals) : "");
}

std::string Decimal::General(int significant) {
    if (significant > 0) Round(significant - point_);
    const bool isExtreme = !digits_.empty() && (point_ > 20 || point_ < -4);
    const int exponent = isExtreme ? std::exchange(point_, 1) - 1 : 0;
    const std::string text = Fixed(int(FractionDigits(0).size()), false);
    return isExtreme ? Format("{0}E{1:+00;-00}", text, exponent) : text;
}

std::string Decimal::ByPicture(std::string_view pictures) {
    // "positive;negative;zero": a picture for negative numbers shows its own sign.
    const std::vector<std::string> sections = Strings::Split(pictures, ';');
    size_t section = digits_.empty() ? 2 : isNegative_ ? 1 : 0;
    if (section >= sections.size() || sections[section].empty()) section = 0;
    const Picture picture(sections[section]);

    point_ += picture.shift;
    Round(picture.decimals);
    std::string whole = WholeDigits(picture.leastWhole);
    if (picture.isGrouped) whole = Grouped(whole);
    const bool lacksWholePlace = picture.hasPoint && picture.whole.find(digitMark) == std::string::npos;
    return (section == 0 ? Sign() : "") + (lacksWholePlace ? picture.whole + whole : FillWhole(picture.whole, whole)) +
           FillFraction(picture.fraction, FractionDigits(picture.leastDecimals));
}

std::string Decimal::ToString(std::string_view pattern, Culture culture) const {
    Decimal number = *this;
    const auto [letter, count] = StandardPattern(pattern);
    const int decimals = count < 0 ? 2 : count;
    switch (letter) {
    case 0: return number.ByPicture(pattern);
    case 'F':
    case 'f': return number.Fixed(decimals, false);
    case 'N':
    case 'n': return number.Fixed(decimals, true);
    case 'G':
    case 'g': return number.General(count);
    case 'P':
    case 'p': number.point_ += 2; return number.Fixed(decimals, true) + (culture == Culture::Invariant ? " %" : "%");
    default: throw FormatError(Format("\"{0}\" is no pattern for this kind of number", pattern));
    }
}

}
