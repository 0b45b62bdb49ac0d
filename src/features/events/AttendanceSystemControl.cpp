#include "features/events/AttendanceSystemControl.h"

#include "client/commands/Events.h"
#include "data/TimeControl.h"
#include "features/cardbook/CardBookControl.h"
#include "features/events/attendance/AttendanceTables.h"
#include "features/goods/ProvideControl.h"
#include "features/services/TrackingBusinessControl.h"

namespace kestrava {

static PerRun<std::vector<Ptr<AttendanceSystemControl::AttendanceItem>>> attendanceDays;

void AttendanceSystemControl::Open() {
    Close();
    IsOpened = true;
}

void AttendanceSystemControl::Close() {
    IsOpened = false;
    attendanceDays.clear();
    ComebackItem = nullptr;
    LastOpenTime = {};
}

void AttendanceSystemControl::OpenList(const AttendanceInfo& info) {
    if (!IsOpened) return;
    ConsecutiveCount = info.consecutiveCount;
    attendanceDays.clear();
    for (int day = 1; day <= AttendanceControl::DayCount(); ++day)
        attendanceDays.push_back(
            New<AttendanceItem>(AttendanceItem{AttendanceControl::Find(day), info.day.at(size_t(day - 1))}));
}

Ptr<AttendanceSystemControl::AttendanceItem> AttendanceSystemControl::Find(int day) {
    return day >= 1 && day <= std::ssize(attendanceDays) ? attendanceDays[size_t(day - 1)] : nullptr;
}

bool AttendanceSystemControl::IsTakeReward() {
    const Ptr<AttendanceItem> today = Find(TimeControl::CurrentDayOfMonth());
    return today && today->IsTakeReward;
}

void AttendanceSystemControl::GetAttendanceInfo(Callback callback) {
    Attendance::getAttendanceInfo([callback](const NetworkHandler& handle, const Ptr<AttendanceInfo>& info) {
        if (info) OpenList(*info);
        callback(handle.isSucceed() && !info ? ResponseCode::EXCEPT : handle.code());
    });
}

void AttendanceSystemControl::CheckAttendance(CheckAttendanceCallback callback, std::string tag) {
    Attendance::checkAttendance([=](const NetworkHandler& handle, const Rewards& granted) {
        if (!handle.isSucceed()) return callback(handle.code(), {});
        const Rewards rewards = ProvideControl::CreateList(granted);
        TrackingBusinessControl::SendProvideList(rewards, "attendance", "");
        CardBookControl::RegistWithProvideList(rewards, [=](int code) { callback(code, rewards); }, tag);
    });
}

void AttendanceSystemControl::ComebackAttendanceGetAndTake(Callback callback) {
    const bool isOver = ComebackItem && TimeControl::CurrentTimeMs() > ComebackItem->status->endAt;
    if (!Client::isComebackAttendance || isOver) return callback(ResponseCode::EXCEPT);
    Attendance::comebackAttendanceGetAndTake(
        [callback](const NetworkHandler& handle, const Ptr<ComebackStatus>& status, const Rewards& take) {
        if (!handle.isSucceed()) return callback(handle.code());
        const Rewards rewards = ProvideControl::CreateList(take);
        TrackingBusinessControl::SendProvideList(rewards, "return", "");
        CardBookControl::RegistWithProvideList(rewards, [=](int code) {
            if (code == ResponseCode::OK)
                ComebackItem =
                    status ? New<ComebackAttendanceItem>(ComebackAttendanceItem{
                                 status, ComebackAttendanceControl::Find(status->comebackAttendanceID), rewards})
                           : nullptr;
            callback(code);
        });
    });
}

}
