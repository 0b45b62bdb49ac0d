#include "features/events/CollectEventControl.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventTuning.h"
#include "features/stage/GameControl.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

PerRun<Ptr<CollectEventInfo>> collectState;
PerRun<Ptr<CollectEventEntry>> collectRow;  // of the event that was open when the state came

Ptr<DownloadPath> CollectImage(const std::string& name, const AssetPath& folder, int64_t code) {
    const Ptr<DownloadPath> path = AssetPathControl::ToImagePath(name, folder, std::to_string(code));
    AssetControl::AddDownloadPath(path);
    return path;
}

}

CollectEventEntry::CollectEventEntry(Ptr<CollectEventData> row)
    : TableEntry(std::move(row)),
      EventItemImagePath(
          CollectImage(model->eventItemImage, AssetFolders::PATH_FOLDER_IMAGE_COLLECT_EVENT_ITEM, Code())),
      EventBgImagePath(CollectImage(model->eventBgImage, AssetFolders::PATH_FOLDER_IMAGE_COLLECT_EVENT_BG, Code())) {}

std::string CollectEventEntry::ItemName() const { return LocaleControl::GetString(int(model->itemLocale)); }
std::string CollectEventEntry::EventTitle() const { return LocaleControl::GetString(int(model->titleLocale)); }
std::string CollectEventEntry::EventDescription() const {
    return LocaleControl::GetString(int(model->eventDescLocale));
}
std::string CollectEventEntry::GeneralBoxDescription() const {
    return LocaleControl::GetString(int(model->descLocale1));
}
std::string CollectEventEntry::PremiumBoxDescription() const {
    return LocaleControl::GetString(int(model->descLocale2));
}

Ptr<CollectEventEntry> CollectEventControl::GetOpenCollectEventData() {
    const auto event = EventManagementControl::GetOpenCollect();
    return event ? CollectEventDataControl::Find(event->EventCode()) : nullptr;
}

bool CollectEventControl::IsItemCollectTime() { return IsEvent() && !GameControl::RehearsalModeState(); }

DateTime CollectEventControl::GetItemEndTime() {
    const auto event = EventManagementControl::GetOpenCollect();
    return event ? TimeExtension::MsToDateTime(event->LastsUntil()) : DateTime();
}

int CollectEventControl::NoteCount(Difficult difficulty) {
    return EventTuning::CollectNoteCount.at(size_t(difficulty));
}
Ptr<DownloadPath> CollectEventControl::IconPath() { return collectRow ? collectRow->EventItemImagePath : nullptr; }
int CollectEventControl::TicketCount() { return collectState ? collectState->ticketCount : 0; }
int CollectEventControl::PremiumBoxOpenCount() {
    return collectState && TimeControl::IsToday(GetPremiumBoxLastOpenTime()) ? collectState->premiumBoxOpenCount : 0;
}

void CollectEventControl::SetTicketCount(int count) {
    if (collectState) collectState->ticketCount = count;
}

bool CollectEventControl::CheckExceedBoxOpenCount() {
    return collectRow && PremiumBoxOpenCount() >= collectRow->PremiunBoxOpenMaxCount();
}

DateTime CollectEventControl::GetPremiumBoxLastOpenTime() {
    if (!collectState || !collectState->premiumBoxLastOpenTime) return {};
    return TimeExtension::MsToDateTime(
        std::clamp<int64_t>(*collectState->premiumBoxLastOpenTime, 0, TimeControl::CurrentTimeMs()));
}

DateTime CollectEventControl::GetPremiumBoxNextOpenTime() {
    if (!collectRow) return {};
    const DateTime last = GetPremiumBoxLastOpenTime();
    return std::min(last.AddHours(collectRow->PremiumBoxOpenCooltime()), last.Date().AddDays(1));
}

bool CollectEventControl::GetPremiumBoxOpenAvailable() {
    if (!collectState || !IsEvent() || CheckExceedBoxOpenCount()) return false;
    return PremiumBoxOpenCount() == 0 || TimeControl::CurrentTime() >= GetPremiumBoxNextOpenTime();
}

bool CollectEventControl::CheckEventData() {
    if (collectState || !IsItemCollectTime()) return false;
    SetData(New<CollectEventInfo>());
    return true;
}

void CollectEventControl::SetData(Ptr<CollectEventInfo> info) {
    if (!info) return;
    LastRequestTime = TimeControl::CurrentTime();
    collectState = std::move(info);
    collectRow = GetOpenCollectEventData();
}

void CollectEventControl::GetCollectEventInfo(Delegate<void(int)> callback) {
    const Ptr<Data> event = GetOpenCollectEventData();
    if (!event) return callback(ResponseCode::OK);
    const auto onAnswer = [callback](const NetworkHandler& handle, Ptr<CollectEventInfo> info) {
        SetData(std::move(info));
        callback(handle.code());
    };
    Promotion::getCollectEventInfo(onAnswer, int16_t(event->Code()));
}

void CollectEventControl::PlayGotcha(int code, CollectEventBoxOpenType type,
                                     Delegate<void(int, const Rewards&)> callback) {
    const auto onAnswer = [=](const NetworkHandler& handle, const Ptr<struct PlayGotcha>& box) {
        LoadingIndicator::Complete();
        if (!box) return callback(handle.isSucceed() ? ResponseCode::EXCEPT : handle.code(), {});
        if (collectState && type != CollectEventBoxOpenType::GeneralBox) {
            if (!CheckExceedBoxOpenCount()) collectState->premiumBoxOpenCount = PremiumBoxOpenCount() + 1;
            collectState->premiumBoxLastOpenTime = TimeControl::CurrentTimeMs();
        }
        SetTicketCount(box->ticketCount);
        callback(ResponseCode::OK, box->receiveItem);
    };
    LoadingIndicator::Active();
    Promotion::playGotcha(onAnswer, code, type);
}

}
