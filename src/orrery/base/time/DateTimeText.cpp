#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/time/DateTime.h"

#include <algorithm>

namespace orrery {

namespace {

/// How a culture writes dates. Lists have "|" between their names.
struct Habits {
    const char* shortDate;
    const char* longDate;
    const char* shortTime;
    const char* longTime;
    const char* halvesOfDay;
    const char* shortDays;
    const char* days;
    const char* shortMonths;
    const char* months;
};

constexpr char englishShortDays[] = "Sun|Mon|Tue|Wed|Thu|Fri|Sat";
constexpr char englishDays[] = "Sunday|Monday|Tuesday|Wednesday|Thursday|Friday|Saturday";
constexpr char englishShortMonths[] = "Jan|Feb|Mar|Apr|May|Jun|Jul|Aug|Sep|Oct|Nov|Dec";
constexpr char englishMonths[] =
    "January|February|March|April|May|June|July|August|September|October|November|December";
constexpr char koreanMonths[] = "1월|2월|3월|4월|5월|6월|7월|8월|9월|10월|11월|12월";
constexpr char hanMonths[] = "1月|2月|3月|4月|5月|6月|7月|8月|9月|10月|11月|12月";

constexpr Habits habitsOfCulture[] = {
    {"MM/dd/yyyy", "dddd, dd MMMM yyyy", "HH:mm", "HH:mm:ss", "AM|PM", englishShortDays, englishDays,
     englishShortMonths, englishMonths},
    {"M/d/yyyy", "dddd, MMMM d, yyyy", "h:mm tt", "h:mm:ss tt", "AM|PM", englishShortDays, englishDays,
     englishShortMonths, englishMonths},
    {"yyyy-MM-dd", "yyyy년 M월 d일 dddd", "tt h:mm", "tt h:mm:ss", "오전|오후", "일|월|화|수|목|금|토",
     "일요일|월요일|화요일|수요일|목요일|금요일|토요일", koreanMonths, koreanMonths},
    {"yyyy/MM/dd", "yyyy年M月d日", "H:mm", "H:mm:ss", "午前|午後", "日|月|火|水|木|金|土",
     "日曜日|月曜日|火曜日|水曜日|木曜日|金曜日|土曜日", hanMonths, hanMonths},
    {"yyyy/M/d", "yyyy年M月d日", "tt hh:mm", "tt hh:mm:ss", "上午|下午", "週日|週一|週二|週三|週四|週五|週六",
     "星期日|星期一|星期二|星期三|星期四|星期五|星期六", hanMonths, hanMonths},
};

std::string NameAt(const char* names, int index) { return Strings::Split(names, '|').at(index); }

/// A pattern of one letter names one of the culture's own.
std::string Expanded(std::string_view pattern, const Habits& habits) {
    if (pattern.size() > 1) return std::string(pattern);
    switch (pattern.empty() ? 'G' : pattern[0]) {
    case 'd': return habits.shortDate;
    case 'D': return habits.longDate;
    case 't': return habits.shortTime;
    case 'T': return habits.longTime;
    case 'g': return Format("{0} {1}", habits.shortDate, habits.shortTime);
    case 'G': return Format("{0} {1}", habits.shortDate, habits.longTime);
    case 's': return "yyyy-MM-ddTHH:mm:ss";
    case 'o': return "yyyy-MM-ddTHH:mm:ss.fffffff";
    default: throw FormatError(Format("\"{0}\" is no pattern for a date", pattern));
    }
}

/// A run of one field letter, such as "MM", or else text that stands for itself.
struct Piece {
    char field = 0;
    size_t width = 0;
    std::string_view text;
};

Piece TakePiece(std::string_view& pattern) {
    const char first = pattern[0];
    size_t length = 1;
    Piece piece{.text = pattern.substr(0, 1)};
    if (std::string_view("yMdHhmsft").find(first) != pattern.npos) {
        length = std::min(pattern.find_first_not_of(first), pattern.size());
        piece = {first, length};
    } else if (first == '\'' || first == '"') {
        length = pattern.find(first, 1) + 1;
        if (length == 0) throw FormatError(Format("a quote in the pattern of a date is not closed: {0}", pattern));
        piece.text = pattern.substr(1, length - 2);
    } else if (first == '\\') {
        piece.text = pattern.substr(1, 1);
        length += piece.text.size();
    } else if (first == '%') {  // only makes a lone field letter longer than one
        piece.text = "";
    }
    pattern.remove_prefix(length);
    return piece;
}

std::string Padded(int64_t number, size_t width) {
    const std::string digits = std::to_string(number);
    return std::string(width - std::min(width, digits.size()), '0') + digits;
}

std::string Written(DateTime time, const Piece& piece, const Habits& habits) {
    const size_t width = piece.width;
    switch (piece.field) {
    case 'y': return Padded(width <= 2 ? time.Year() % 100 : time.Year(), width);
    case 'M':
        if (width <= 2) return Padded(time.Month(), width);
        return NameAt(width == 3 ? habits.shortMonths : habits.months, time.Month() - 1);
    case 'd':
        if (width <= 2) return Padded(time.Day(), width);
        return NameAt(width == 3 ? habits.shortDays : habits.days, int(time.DayOfWeek()));
    case 'H': return Padded(time.Hour(), width);
    case 'h': return Padded((time.Hour() + 11) % 12 + 1, width);
    case 'm': return Padded(time.Minute(), width);
    case 's': return Padded(time.Second(), width);
    case 'f': return Padded(time.Ticks() % TimeSpan::TicksPerSecond, 7).substr(0, width);
    case 't': return NameAt(habits.halvesOfDay, time.Hour() / 12);
    default: return std::string(piece.text);
    }
}

/// Reads a text along a pattern, piece by piece.
class DateReader {
public:
    DateReader(std::string_view text, const Habits& habits) : text_(text), habits_(habits) {}

    std::optional<DateTime> Read(std::string_view pattern) {
        while (!pattern.empty())
            if (!Take(TakePiece(pattern))) return std::nullopt;
        if (!text_.empty() || (half_ && hour_ > 12)) return std::nullopt;
        try {
            const int hour = half_ ? hour_ % 12 + 12 * *half_ : hour_;
            return DateTime(year_, month_, day_, hour, minute_, second_).AddTicks(ticks_);
        } catch (const std::out_of_range&) {
            return std::nullopt;
        }
    }

private:
    bool Take(const Piece& piece) {
        const size_t most = std::max<size_t>(piece.width, 2);
        switch (piece.field) {
        case 'y':
            if (!TakeNumber(year_, piece.width, most)) return false;
            if (piece.width <= 2) year_ += 2000;
            return true;
        case 'M': return TakeNumber(month_, piece.width, most);
        case 'd': return TakeNumber(day_, piece.width, most);
        case 'H':
        case 'h': return TakeNumber(hour_, piece.width, most);
        case 'm': return TakeNumber(minute_, piece.width, most);
        case 's': return TakeNumber(second_, piece.width, most);
        case 'f': return TakeFraction(piece.width);
        case 't': return TakeHalfOfDay();
        default: return TakeText(piece.text);
        }
    }

    bool TakeText(std::string_view wanted) {
        if (!text_.starts_with(wanted)) return false;
        text_.remove_prefix(wanted.size());
        return true;
    }

    bool TakeNumber(int& number, size_t leastDigits, size_t mostDigits) {
        const std::string_view digits = text_.substr(0, std::min(text_.find_first_not_of("0123456789"), mostDigits));
        number = TryParseNumber<int>(digits).value_or(-1);
        return digits.size() >= leastDigits && number >= 0 && TakeText(digits);
    }

    bool TakeFraction(size_t leastDigits) {
        const size_t before = text_.size();
        if (!TakeNumber(ticks_, leastDigits, 7)) return false;
        for (size_t digits = before - text_.size(); digits < 7; ++digits) ticks_ *= 10;
        return true;
    }

    bool TakeHalfOfDay() {
        for (const int half : {0, 1})
            if (!half_ && TakeText(NameAt(habits_.halvesOfDay, half))) half_ = half;
        return half_.has_value();
    }

    std::string_view text_;
    const Habits& habits_;
    int year_ = 1, month_ = 1, day_ = 1, hour_ = 0, minute_ = 0, second_ = 0, ticks_ = 0;
    std::optional<int> half_;
};

}

std::string DateTime::ToString(std::string_view pattern, Culture culture) const {
    const Habits& habits = habitsOfCulture[int(culture)];
    const std::string expanded = Expanded(pattern, habits);
    std::string text;
    for (std::string_view rest = expanded; !rest.empty();) text += Written(*this, TakePiece(rest), habits);
    return text;
}

std::optional<DateTime> DateTime::TryParseExact(std::string_view text, std::string_view pattern) {
    return DateReader(text, habitsOfCulture[int(Culture::Invariant)]).Read(pattern);
}

std::optional<DateTime> DateTime::TryParse(std::string_view text) {
    for (const Habits& habits : habitsOfCulture)
        for (const std::string date : {"yyyy-M-d", "yyyy/M/d", "yyyy.M.d", "M/d/yyyy"})
            for (const char* const time : {"", " H:m", " H:m:s", " H:m:s.f", "TH:m", "TH:m:s", "TH:m:s.f", " h:m tt",
                                           " h:m:s tt", " tt h:m", " tt h:m:s"})
                if (const auto found = DateReader(Strings::Trim(text), habits).Read(date + time)) return found;
    return std::nullopt;
}

DateTime DateTime::ParseExact(std::string_view text, std::string_view pattern) {
    if (const auto time = TryParseExact(text, pattern)) return *time;
    throw FormatError(Format("expected a date like {0}, found \"{1}\"", pattern, text));
}

DateTime DateTime::Parse(std::string_view text) {
    if (const auto time = TryParse(text)) return *time;
    throw FormatError(Format("expected a date, found \"{0}\"", text));
}

}
