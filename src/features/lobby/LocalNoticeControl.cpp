#include "features/lobby/LocalNoticeControl.h"

#include "data/texts/LocaleControl.h"
#include "features/lobby/ticker/LocalNotice.h"
#include "foundation/Setting.h"

namespace kestrava {

void LocalNoticeControl::Open() {
    Close();
    isOpened_ = true;
}

void LocalNoticeControl::Close() {
    isOpened_ = false;
    LocalNotices.clear();
}

void LocalNoticeControl::SwitchNotice() { LocalNotice::SwitchNotice(); }

void LocalNoticeControl::AddLocalNotice(TitleType type, const std::string& content) {
    if (!isOpened_) return;
    SwitchNotice();
    if (Setting::LocalNotice()) LocalNotices.push_back({type, content});
}

void LocalNoticeControl::DeleteLocalNotice() {
    if (IsLocalNotice()) LocalNotices.pop_front();
}

LocalNoticeControl::Notcie LocalNoticeControl::GetLocalNotice(int index) {
    static constexpr std::array titles{70005107, 70005108, 70005109, 181450038, 181450039};  // by type
    const Data& notice = LocalNotices.at(size_t(index));
    const auto type = size_t(notice.type);
    return {type < titles.size() ? LocaleControl::GetString(titles[type]) : "", notice.content};
}

std::vector<LocalNoticeControl::Notcie> LocalNoticeControl::GetNotice() {
    std::vector<Notcie> notices;
    for (int index = 0; index < std::min(GetLocalNoticeCount(), mostAtOnce); ++index)
        notices.push_back(GetLocalNotice(index));
    return notices;
}

}
