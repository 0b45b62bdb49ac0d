#include "features/events/attendance/AttendanceTables.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistControl.h"
#include "features/events/EventTuning.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

Ptr<DownloadPath> PathOfIcon(std::optional<int16_t> code) { return PackageItem{.Icon = code}.IconPath(); }

}

RewardFace RewardFace::Of(const PackageItem& item) {
    return {IconType(item.IconType.value_or(0)), item.IconPath(), item.Quantity.value_or(0)};
}

AttendanceEntry::AttendanceEntry(Ptr<AttendanceData> row) : TableEntry(std::move(row)) {
    for (size_t slot = 0; slot < model->icon.size(); ++slot)
        if (const PackageItem item{model->iconType[slot], model->icon[slot], model->quantity[slot]}; item.IsValid())
            Item.push_back(item);

    const IconType type = IconType(model->headerIconType.value_or(0));
    if (type == IconType::BIRTH_DAY) {
        Header = {type, PathOfIcon(model->birthday)};
    } else if (type == IconType::GIFT_BOX) {
        Header = {type, PathOfIcon(EventTuning::GiftBoxCode)};
    } else if (!Item.empty()) {
        Header = RewardFace::Of(Item.front());
    }
}

std::string AttendanceEntry::BirthdayName() const {
    std::vector<std::string> names;
    if (Header.type != IconType::BIRTH_DAY) return {};
    for (const int16_t code : model->birthdayName) {
        if (const auto artist = ArtistControl::Find(code)) names.push_back(artist->Name());
        else Log::Warning("ArtistControl.Code Error");
    }
    return LocaleControl::InList(names);
}

void AttendanceControl::Open() {
    isOpened_ = true;
    Update();
}

void AttendanceControl::Close() {
    isOpened_ = false;
    map_.clear();
}

void AttendanceControl::Update() {
    map_.clear();
    if (!isOpened_) return;
    const DateTime today = TimeControl::CurrentTime();
    for (const Ptr<AttendanceData>& row : Storage<int16_t, AttendanceData>::Values()) {
        if (row->years != today.Year() || row->months != today.Month()) continue;
        if (row->days < 1 || row->days > DateTime::DaysInMonth(row->years, row->months)) continue;  // 29 February
        if (!map_.try_emplace(row->days, New<Data>(row)).second)
            Log::Warning(Format("the attendance table has day {0} of month {1} twice", row->days, row->months));
    }
}

void AttendanceConsecutiveControl::Open() {
    TableControl::Open();
    UpdateDisplayList();
}

void AttendanceConsecutiveControl::Close() {
    TableControl::Close();
    DisplayList.clear();
}

void AttendanceConsecutiveControl::UpdateDisplayList() {
    const DateTime today = TimeControl::CurrentTime();
    DisplayList.clear();
    for (const auto& [_, step] : Map())
        if (step->model->year == today.Year() && step->model->months == today.Month()) DisplayList.push_back(step);
    std::ranges::stable_sort(DisplayList, {}, &Data::Consecutive);
}

}
