#include "features/lobby/LocalNoticeControl.h"

#include "data/texts/LocaleControl.h"
#include "foundation/Setting.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

/// "Card collector (Week 1, 2, 3)"
static std::string ContentOf(const LocalNoticeControl::Data& notice) {
    constexpr int weekText = 181450014, withDetailText = 631900023;
    if (notice.weeks.empty()) return notice.content;
    std::vector<std::string> numbers;
    for (const int week : notice.weeks) numbers.push_back(std::to_string(week));
    const std::string weeks = FormatOrLog(LocaleControl::GetString(weekText), LocaleControl::InList(numbers));
    return FormatOrLog(LocaleControl::GetString(withDetailText), notice.content, weeks);
}

void LocalNoticeControl::Open() {
    Close();
    isOpened_ = true;
}

void LocalNoticeControl::Close() {
    isOpened_ = false;
    LocalNotices.clear();
}

void LocalNoticeControl::AddLocalNotice(TitleType type, const std::string& content, int week) {
    if (!isOpened_) return;
    SwitchNotice();
    if (!Setting::LocalNotice()) return;
    auto same = std::ranges::find_if(
        LocalNotices, [&](const Data& waiting) { return waiting.type == type && waiting.content == content; });
    if (week == 0 || same == LocalNotices.end())
        same = LocalNotices.insert(LocalNotices.end(), {.type = type, .content = content});
    if (week != 0) same->weeks.insert(week);
}

void LocalNoticeControl::DeleteLocalNotice() {
    if (IsLocalNotice()) LocalNotices.pop_front();
}

LocalNoticeControl::Notcie LocalNoticeControl::GetLocalNotice(int index) {
    static constexpr std::array titles{70005107, 70005108, 70005109, 181450038, 181450039};  // by type
    const Data& notice = LocalNotices.at(size_t(index));
    const auto type = size_t(notice.type);
    return {type < titles.size() ? LocaleControl::GetString(titles[type]) : "", ContentOf(notice)};
}

std::vector<LocalNoticeControl::Notcie> LocalNoticeControl::GetNotice() {
    std::vector<Notcie> notices;
    for (int index = 0; index < std::min(GetLocalNoticeCount(), mostAtOnce); ++index)
        notices.push_back(GetLocalNotice(index));
    return notices;
}

}
