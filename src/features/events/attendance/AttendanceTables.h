#pragma once

#include "data/tables/TableControl.h"
#include "features/events/PackageItem.h"
#include "orrery/base/time/DateTime.h"
#include "world/schema/EventRows.h"

namespace kestrava {

enum class IconType { NORMAL, CARD, CARD_PACK, GIFT_BOX, BIRTH_DAY };

/// A reward as a cell shows it.
struct RewardFace {
    IconType type{};
    Ptr<DownloadPath> path;
    int quantity = 0;

    static RewardFace Of(const PackageItem& item);
    bool IsBundle() const { return type == IconType::GIFT_BOX || type == IconType::BIRTH_DAY; }  // it has a preview
};

/// What one day of the calendar brings.
class AttendanceEntry : public TableEntry<AttendanceData> {
public:
    explicit AttendanceEntry(Ptr<AttendanceData> row);

    DateTime MonthAndDay() const { return DateTime(model->years, model->months, model->days); }

    std::string BirthdayName() const;  // of the artists; empty on other days

    std::vector<PackageItem> Item;
    RewardFace Header;
};

/// The days of the current month.
class AttendanceControl {
public:
    using Data = AttendanceEntry;

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }
    static void Update();  // for a new month
    static Ptr<Data> Find(int day) { return map_.value_or(day); }
    static int DayCount() { return int(map_.size()); }

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<OrderedMap<int, Ptr<Data>>> map_;
};

/// A step of the streak: the bonus for so many days in a row.
class AttendanceConsecutiveEntry : public TableEntry<AttendanceConsecutiveData> {
public:
    using TableEntry::TableEntry;

    int Consecutive() const { return model->consecutive; }
    PackageItem Item() const { return {model->iconType, model->icon, model->quantity}; }
};

class AttendanceConsecutiveControl : public TableControl<AttendanceConsecutiveEntry> {
public:
    static inline PerRun<std::vector<Ptr<Data>>> DisplayList;  // this month's, the shortest first

    static void Open();
    static void Close();
    static void UpdateDisplayList();
    static int LastConsecutive() { return DisplayList.empty() ? 0 : DisplayList.back()->Consecutive(); }
};

/// The seven gifts for a player who has been away.
class ComebackAttendanceEntry : public TableEntry<ComebackAttendanceData> {
public:
    using TableEntry::TableEntry;

    PackageItem Item(size_t day) const {
        return {model->iconType.at(day), model->icon.at(day), model->quantity.at(day), model->localeName.at(day)};
    }
};

class ComebackAttendanceControl : public TableControl<ComebackAttendanceEntry> {};

}
