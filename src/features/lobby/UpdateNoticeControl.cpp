#include "features/lobby/UpdateNoticeControl.h"

#include "app/frame/ApiExceptControl.h"
#include "client/commands/Lobby.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "features/lobby/NewsControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

static constexpr const char* showCountKey = "update_notice_show_count";

UpdateNoticeEntry::UpdateNoticeEntry(Ptr<UpdateNoticeInfo> record)
    : model(std::move(record)), DisplayTerm(*TypeUtility::ToTerm(*model, 5, -5)),
      ImagePath(AssetPathControl::ToImagePath(model->image, AssetFolders::PATH_FOLDER_IMAGE_UPDATE_NOTICE,
                                              std::to_string(model->code))) {
    AssetControl::AddDownloadPath(ImagePath);
}

void UpdateNoticeControl::Open(Delegate<void()> callback) {
    Close();
    IsOpened = true;
    Promotion::getUpdateNoticeData([callback](const NetworkHandler&, Ptr<UpdateNotice> reply) {
        for (size_t index = 0; reply && index < reply->noticeInfo.size(); ++index) try {
                Map.try_emplace(reply->noticeInfo[index]->code, New<Data>(reply->noticeInfo[index]));
            } catch (const std::exception& error) {
                Log::Warning(Format("the update notices: {0}, IDX:{1}", error.what(), index));
            }
        UpdateDisplayList();
        callback();
    })->setExternalOption(NetworkHandler::FLAG_IGNORE);
}

void UpdateNoticeControl::Close() {
    IsOpened = false;
    Map.clear();
    DisplayList.clear();
}

void UpdateNoticeControl::UpdateDisplayList() {
    DisplayList.clear();
    for (const auto& [code, notice] : Map)
        if (IsForPlayersLanguage(notice->model->targetLanguage) && notice->IsDisplayed(TimeControl::CurrentTime()))
            DisplayList.push_back(notice);
    std::ranges::stable_sort(DisplayList, {}, [](const Ptr<Data>& notice) { return notice->model->index; });
}

bool UpdateNoticeControl::SameTodayCheck() { return UserControl::SameDayCheck(DAYCHECK_KEY); }
void UpdateNoticeControl::TodayCheckSave() { UserControl::SaveDayCheck(DAYCHECK_KEY); }
int UpdateNoticeControl::ShowCount() { return UserPrefs::GetInt(showCountKey); }
void UpdateNoticeControl::SetShowCount(int count) { UserPrefs::SetInt(showCountKey, count); }

}
