#include "features/services/help/HelpPopup.h"

#include "data/texts/LocaleControl.h"
#include "features/services/PopupHelpControl.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<HelpPopup> helpPopup{"HelpPopup", {{"OnNextPage", &HelpPopup::OnNextPage}}};

void HelpPopup::OnBuildContents() {
    Popup::OnBuildContents();
    page_ = 0;
    data_ = PopupHelpControl::Find(GetParam<Params>().popupCode);
    if (!data_) return Close();
    SetTitleString(data_->Title());
    SetPage();
}

void HelpPopup::OnNextPage() {
    if (!IsOpened()) return;
    SoundFx::Play(SelectSound);
    SetPage();
}

void HelpPopup::SetPage() {
    using enum PAGE_IMAGE_TYPE;
    constexpr int nextText = 631400010, lastText = 631400012;
    if (page_ >= data_->MaxCount()) return OnOk();

    const std::vector paths{data_->GetImagePathLeft(page_), data_->GetImagePathRight(page_)};
    const PAGE_IMAGE_TYPE type = paths[1] ? SIDE : paths[0] ? ONE : NO;
    for (const auto& view : pageViews)
        if (view->SetActive(type)) view->Refresh(type, data_->GetDescription(page_), paths);
    pageLabel->text = Format("{0} / {1}", ++page_, data_->MaxCount());
    SetBtnOkString(LocaleControl::GetString(page_ < data_->MaxCount() ? nextText : lastText));
}

}
