#include "features/lobby/UpdateNoticeAssist.h"

#include "features/lobby/UpdateNoticeControl.h"
#include "features/lobby/news/UpdateNoticePopup.h"

namespace kestrava {

void UpdateNoticeAssist::Open(bool isForce, bool checkBoxActive, Callback callback) {
    UpdateNoticeControl::UpdateDisplayList();
    const bool isUnwanted = checkBoxActive && UpdateNoticeControl::SameTodayCheck();
    if (isUnwanted || !isForce || !UpdateNoticeControl::IsValid()) return callback(false);
    Start(std::move(callback), &UpdateNoticeAssist::Load, checkBoxActive);
}

void UpdateNoticeAssist::Load(bool checkBoxActive) {
    checkBoxActive_ = checkBoxActive;
    AssetControl::PathList pictures;
    for (const auto& notice : UpdateNoticeControl::DisplayList) AssetControl::AddPathSafe(pictures, notice->ImagePath);
    LoadPictures(pictures, &UpdateNoticeAssist::OpenPages);
}

void UpdateNoticeAssist::OpenPages() {
    constexpr PopupTexts texts{.icon = 127101001, .title = 127102001, .ok = 631400012};
    auto params = texts.ToParams<UpdateNoticePopup::Params>();
    for (const auto& notice : UpdateNoticeControl::DisplayList)
        params.cellParams.push_back({notice->ImagePath, notice->model->title, notice->model->description});
    params.refreshTime = float(UpdateNoticeControl::RefreshTime);
    params.todayCheckBoxActive = checkBoxActive_;
    params.closeToggle = UpdateNoticeControl::TodayCheckSave;
    OpenPopup("Custom/Popup_Update_Notice", params, &UpdateNoticeAssist::OnPagesClosed);
}

}
