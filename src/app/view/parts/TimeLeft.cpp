#include "app/view/parts/TimeLeft.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TimeLeft> timeLeft{"TimeLeft"};

static TimeSpan WithoutDays(TimeSpan left) { return TimeSpan(left.Ticks() % TimeSpan::TicksPerDay); }

std::string TimeLeft::InWords(TimeSpan left) {
    if (left.TotalMinutes() >= 1) return TimeControl::GetTimeString(left);
    return FormatOrLog(LocaleControl::GetString(62503017), 0, std::max(0, left.Seconds()));
}

std::string TimeLeft::WithWord(const std::string& time, int wordCode) {
    const std::string word = LocaleControl::GetString(wordCode);
    const Language language = LocaleControl::TextLanguage();
    const bool comesFirst = language == Language::jaJP || (language == Language::zhTW && wordCode == leftWord);
    if (comesFirst) return word + " " + time;
    return time + (language == Language::zhTW ? "" : " ") + word;
}

std::string TimeLeft::InBrief(TimeSpan left) {
    constexpr int days = 70403001, hours = 70403002, minutes = 70403003, seconds = 70403004;
    const auto part = [](int count, int unit) { return std::to_string(count) + LocaleControl::GetString(unit); };
    if (left.Days() > 0) return part(left.Days(), days);
    if (left.Hours() > 0) return part(left.Hours(), hours) + " " + part(left.Minutes(), minutes);
    if (left.Minutes() > 0) return part(left.Minutes(), minutes) + " " + part(left.Seconds(), seconds);
    return part(std::max(left.Seconds(), 0), seconds);
}

std::string TimeLeft::AsClock(TimeSpan left) {
    left = std::max(left, TimeSpan());
    return Format("{0:00}:{1:00}:{2:00}", int(left.TotalHours()), left.Minutes(), left.Seconds());
}

std::string TimeLeft::AsLongClock(TimeSpan left) {
    return Format("{0:00}:{1}", std::max(left.Days(), 0), AsClock(WithoutDays(left)));
}

std::string TimeLeft::InDays(TimeSpan left, int textCode) {
    return FormatOrLog(LocaleControl::GetString(textCode), std::max(left.Days(), 0), AsClock(WithoutDays(left)));
}

void TimeLeft::CountDownTo(DateTime end, Delegate<void()> ended) {
    end_ = end;
    ended_ = std::move(ended);
    Write(end - TimeControl::CurrentTime());
}

void TimeLeft::OnUpdate() {
    if (!end_) return;
    const TimeSpan left = *end_ - TimeControl::CurrentTime();
    const bool isOver = left < TimeSpan();
    const bool isByMinutes = !isClock && !wording && left.TotalHours() >= 1;
    const int64_t step = isByMinutes ? 60 : 1;
    if (isOver || int64_t(left.TotalSeconds()) / step != shownSeconds_ / step) Write(left);
    if (!isOver) return;
    Stop();
    std::exchange(ended_, nullptr)();
}

void TimeLeft::Write(TimeSpan left) {
    shownSeconds_ = int64_t(left.TotalSeconds());
    if (wording) text = wording(left);
    else if (left < TimeSpan() && overText != 0) text = LocaleControl::GetString(overText);
    else if (isClock) text = AsClock(left);
    else text = word != 0 ? InWords(left, word) : InWords(left);
}

}
