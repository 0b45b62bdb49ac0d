#include "features/events/ComebackAttendanceAssist.h"

#include "client/Client.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/events/AttendanceSystemControl.h"
#include "features/events/attendance/AttendancePopup.h"
#include "features/goods/ProvideControl.h"
#include "features/services/TrackingControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

constexpr PopupTexts comebackTexts{.icon = 36011001, .title = 36012001, .message = 15, .ok = 36024001};

/// "comeback-3" is the third. 0 when the tag names none.
int ComebackDayOf(const std::string& tag) {
    const auto parts = Strings::Split(tag, '-');
    return parts.size() > 1 ? TryParseNumber<int>(parts[1]).value_or(0) : 0;
}

ComebackAttendancePopup::Params ComebackParams(const AttendanceSystemControl::ComebackAttendanceItem& item, int today) {
    using enum ComebackAttendancePopup::MASK;
    const auto& isTaken = item.status->isTakeReward;
    auto params = comebackTexts.ToParams<ComebackAttendancePopup::Params>();
    params.message = FormatOrLog(LocaleControl::GetString(36013001), today, int(isTaken.size()));
    params.useBtnX = false;
    params.backBtnLock = true;
    for (size_t i = 0; i < isTaken.size(); ++i) {
        const PackageItem gift = item.Data->Item(i);
        const int day = int(i) + 1;
        params.days.push_back({FormatOrLog(LocaleControl::GetString(36013101), day),
                               FormatOrLog(LocaleControl::GetString(gift.LocaleName), Format("{0:N0}", *gift.Quantity)),
                               RewardFace::Of(gift),
                               day == today ? Today
                               : isTaken[i] ? Check
                                            : None});
    }
    return params;
}

}

void ComebackAttendanceAssist::Begin() {
    if (!Client::isComebackAttendance) return Complete();
    UntilEnd([] {
        Client::isComebackAttendance = false;
        AttendanceSystemControl::ComebackItem = nullptr;
    });
    Fetch();
}

void ComebackAttendanceAssist::Fetch() {
    ShowLoading();
    AttendanceSystemControl::ComebackAttendanceGetAndTake(Answer(&ComebackAttendanceAssist::OnFetched));
}

void ComebackAttendanceAssist::OnFetched(int code) {
    const auto item = AttendanceSystemControl::ComebackItem;
    if (code != ResponseCode::OK || !item || item->ProvideList.empty()) return Complete();
    AttendanceSystemControl::ComebackLastOpenTime = TimeControl::CurrentTime();
    const int today = ComebackDayOf(item->ProvideList.front()->tag);
    // Without a day to press, the gift is shown all the same: the server has granted it.
    if (!item->Data || today < 1 || today > std::ssize(item->status->isTakeReward)) return GiveGift();
    OpenPopup("Custom/Popup_Comeback_Attendance", ComebackParams(*item, today), &ComebackAttendanceAssist::GiveGift);
    TrackingControl::TrackEvent("08_connecting", "CombackAttendance", 1);
}

void ComebackAttendanceAssist::GiveGift() {
    ProvideControl::Grant(AttendanceSystemControl::ComebackItem->ProvideList, ProvideControl::Param::Of(comebackTexts),
                          Answer(&ComebackAttendanceAssist::OnGiftShown));
}

void ComebackAttendanceAssist::OnGiftShown() {
    if (TimeControl::IsToday(AttendanceSystemControl::ComebackLastOpenTime)) return Complete();
    AttendanceSystemControl::ComebackItem = nullptr;
    Fetch();  // a day has begun meanwhile
}

}
