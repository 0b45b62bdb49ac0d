#include "features/events/EventManagementControl.h"

#include "data/AssetControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

static constexpr const AssetPath& eventPictures = AssetPathControl::PATH_FOLDER_IMAGE_EVENT_MISSION;

EventEntry::EventEntry(Ptr<EventManagementData> row)
    : TableEntry(std::move(row)), DisplayTerm(model->timeStartAt, model->timeEndAt),
      main_(model->eventImageMain, eventPictures, Code()), head_(model->eventImageHead, eventPictures, Code(), "_h"),
      tail_(model->eventImageTail, eventPictures, Code(), "_t"),
      tailBg_(model->eventImageTailbg, eventPictures, Code(), "_t_bg") {
    for (const LanguagePicture* picture : {&main_, &head_, &tail_, &tailBg_})
        AssetControl::AddDownloadPath(picture->Get());
}

std::string EventEntry::EventName() const { return LocaleControl::GetString(int(model->eventNameLocale)); }
std::string EventEntry::HelpDesc() const { return LocaleControl::GetString(int(model->helpDescLocale)); }

bool EventEntry::IsRunning() const {
    const int64_t now = TimeControl::CurrentTimeMs();
    return StartAt() < now && now < LastsUntil();
}

void EventManagementControl::Close() {
    TableControl::Close();
    DisplayList.clear();
}

void EventManagementControl::UpdateDisplayList() {
    DisplayList.clear();
    for (const auto& [code, event] : Map())
        if (event->DisplayTerm.Contains(TimeControl::CurrentTime())) DisplayList.push_back(event);
    std::ranges::stable_sort(DisplayList, {}, &Data::Index);
}

int EventManagementControl::FidDisplayIndex(int code) {
    const auto found = std::ranges::find(DisplayList, code, &Data::Code);
    return found == DisplayList.end() ? -1 : int(found - DisplayList.begin());
}

Ptr<EventEntry> EventManagementControl::FindMission(int eventCode) {
    for (const auto& [code, event] : Map())
        if (event->EventType() == EventManagementType::MISSION && event->EventCode() == eventCode) return event;
    return nullptr;
}

Ptr<EventEntry> EventManagementControl::GetOpenCollect() {
    for (const auto& [code, event] : Map())
        if (event->EventType() == EventManagementType::COLLECT && event->IsRunning()) return event;
    return nullptr;
}

Ptr<EventEntry> EventManagementControl::GetLatestData() {
    Ptr<Data> pick;
    for (const auto& [code, event] : Map())
        if (event->IsRunning() && (!pick || event->LastsUntil() > pick->EndAt())) pick = event;
    return pick;
}

}
