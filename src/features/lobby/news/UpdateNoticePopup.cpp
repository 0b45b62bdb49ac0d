#include "features/lobby/news/UpdateNoticePopup.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<UpdateNoticeCellView> updateNoticeCellView{"UpdateNoticeCellView"};
static const Register<UpdateNoticePopup> updateNoticePopup{"UpdateNoticePopup",
                                                           {{"OnToday", &UpdateNoticePopup::OnToday}}};

void UpdateNoticeCellView::SetItem(const Params& params) {
    ShowOrStandIn(*image, params.imagePath);
    header->text = params.header;
    description->text = params.description;
}

void UpdateNoticePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    pages->refreshTime = params.refreshTime;
    pages->SetPages(
        params.cellParams.size(), *page,
        [cells = params.cellParams](UpdateNoticeCellView& cell, int index) { cell.SetItem(cells.at(size_t(index))); });
    todayCheckBox->SetOnWithoutNotify(false);
    todayCheckBox->Object().SetActive(params.todayCheckBoxActive);
}

void UpdateNoticePopup::OnToday() {
    if (!IsOpened()) return;
    GetParam<Params>().closeToggle();
    OnX();
}

}
