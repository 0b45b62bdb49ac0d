#include "features/goods/store/PopupStoreControl.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr const char* closedTodayKey = "Close_AutoPopupStore";
constexpr const char* dayCountKey = "special_store_day_{0}";
constexpr const char* availableKey = "special_store_available_{0}";
constexpr const char* openTimeKey = "special_store_open_time_{0}";

}

PopupOfferEntry::PopupOfferEntry(Ptr<PopupStoreData> row)
    : ProductEntry(row), picture_(row->productImage, AssetFolders::PATH_FOLDER_IMAGE_STORE_SPECIAL, row->code) {
    picture_.Register();
}

std::string PopupOfferEntry::Subject() const { return LocaleControl::GetString(model->subject); }
std::string PopupOfferEntry::Description() const { return LocaleControl::GetString(model->description); }
std::string PopupOfferEntry::DetailDescription() const { return LocaleControl::GetString(model->detailDescription); }

PopupListStoreControl::List PopupListStoreControl::GetDisplayList() {
    return SortedWhere([](const Data& offer) { return IsOnShow(offer) && offer.TotalBuyCount() > 0; });
}

bool PopupListStoreControl::OneDaySellAvailable() {
    return bool(FirstWhere([](const Data& offer) { return offer.OneDaySell(); }));
}

bool PopupListStoreControl::SameTodayCheck() { return !IsOpened() || UserControl::SameDayCheck(closedTodayKey); }
void PopupListStoreControl::TodayCheckSave() { UserControl::SaveDayCheck(closedTodayKey); }

int PopupStoreEntry::DayCount() const { return UserPrefs::GetInt(Format(dayCountKey, Code())); }
void PopupStoreEntry::SetDayCount(int count) { UserPrefs::SetInt(Format(dayCountKey, Code()), count); }
bool PopupStoreEntry::IsAvailable() const { return UserPrefs::GetInt(Format(availableKey, Code()), 1) == 1; }
void PopupStoreEntry::SetIsAvailable(bool isAvailable) { UserPrefs::SetInt(Format(availableKey, Code()), isAvailable); }

DateTime PopupStoreEntry::OpenTime() {
    if (const auto stored = TryParseNumber<int64_t>(UserPrefs::GetString(Format(openTimeKey, Code()))))
        return StoreRules::ToDate(stored);
    SetOpenTime(StoreRules::Now());
    return StoreRules::Now();
}

void PopupStoreEntry::SetOpenTime(DateTime time) {
    UserPrefs::SetString(Format(openTimeKey, Code()), std::to_string(TimeExtension::DateTimeToUnixTimeMs(time)));
}

void PopupStoreControl::Increase(PrintSight sight, ActionType actionType) {
    for (const Ptr<Data>& offer : DisplayList) {
        if (offer->PrintSight() != sight || offer->ActionType() != actionType) continue;
        if (!TimeControl::IsToday(offer->OpenTime())) {
            offer->SetOpenTime(StoreRules::Now());
            offer->ActionCount = 0;
            offer->SetDayCount(0);
        }
        ++offer->ActionCount;
    }
}

PopupStoreControl::List PopupStoreControl::GetDataList() {
    List due = DisplayList;
    std::erase_if(due, [](const Ptr<Data>& offer) { return !offer->IsValid(); });
    std::ranges::sort(due, {}, [](const Ptr<Data>& offer) {
        return std::tuple(offer->PrintSight(), offer->ActionType(), offer->Code());
    });
    return due;
}

}
