#include "data/TimeControl.h"

#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int untilDayText = 40405006, untilHourText = 40405002, termEndText = 21705011;

struct EndText {
    std::string date;
    int textCode;
};

bool IsWholeDay(DateTime end) { return end.Hour() == 0 || (end.Hour() == 23 && end.Minute() > 49); }

DateTime LastDay(DateTime end) { return end.Hour() == 0 && end.DayNumber() > 0 ? end.AddDays(-1) : end; }

EndText InKorean(DateTime end) {
    const std::string day = LastDay(end).ToString("M. d. (ddd)", Culture::Korean);
    if (IsWholeDay(end)) return {day, untilDayText};
    const int timeOfDayText = end.Hour() == 12 ? 40405005 : end.Hour() > 12 ? 40405008 : 40405007;
    return {Format("{0} {1} {2}", day, LocaleControl::GetString(timeOfDayText), end.ToString(" h", Culture::Korean)),
            untilHourText};
}

std::string WithKanji(DateTime end, Culture culture) {
    return LastDay(end).ToString(end.Hour() == 0 ? "M月d日(ddd)" : "M月d日(ddd) HH:mm", culture);
}

std::string InEnglish(DateTime end) {
    return LastDay(end).ToString(IsWholeDay(end) ? "MMM d (ddd)" : "MMM d (ddd) h tt", Culture::English);
}

EndText EndTextOf(DateTime end, int textCode) {
    switch (LocaleControl::TextLanguage()) {
    case Language::koKR: return InKorean(end);
    case Language::jaJP: return {WithKanji(end, Culture::Japanese), textCode};
    case Language::zhTW: return {WithKanji(end, Culture::TraditionalChinese), textCode};
    default: return {InEnglish(end), textCode};
    }
}

}

std::string TimeControl::TimeFormat(DateTime time) {
    if (LocaleControl::LanguageBuiltInType() != Language::koKR)
        return time.ToString("MMM d (ddd) h tt", Culture::English);
    return time.ToString("M. d. (ddd) tt h", Culture::Korean) + "시";
}

std::string TimeControl::GetTimeString(TimeSpan remaining) {
    const int parts[] = {remaining.Days(), remaining.Hours(), remaining.Minutes(), remaining.Seconds()};
    for (int largest = 0; largest < 3; ++largest)
        if (parts[largest] > 0)
            return FormatOrLog(LocaleControl::GetString(62503015 + largest), parts[largest], parts[largest + 1]);
    return "";
}

std::string TimeControl::EndTimeFormat(DateTime time, bool notUseTextFormat, bool engTurmEnd) {
    const EndText end = EndTextOf(time, engTurmEnd ? termEndText : untilDayText);
    return notUseTextFormat ? end.date : FormatOrLog(LocaleControl::GetString(end.textCode), end.date);
}

DateTime TimeControl::StringConvertToDate(std::string_view yyyymm) {
    return DateTime::TryParseExact(yyyymm, "yyyyMM").value_or(DateTime::MinValue());
}

}
