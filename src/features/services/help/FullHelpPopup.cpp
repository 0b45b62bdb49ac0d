#include "features/services/help/FullHelpPopup.h"

#include "data/AssetSounds.h"
#include "features/services/help/HelpPages.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<FullHelpPopup> fullHelpPopup{"FullHelpPopup", {{"Turn", &FullHelpPopup::Turn}}};

void FullHelpPopup::OnBuildContents() {
    Popup::OnBuildContents();
    TurnByArrows(*keys, Method<&FullHelpPopup::Turn>(this));
    page_ = 0;
    Render();
}

void FullHelpPopup::Turn(int step) {
    if (step < 0 ? page_ == 0 : IsOnLastPage()) return;
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    page_ += step;
    Render();
    turning->Stop();
    turning->Play();
}

void FullHelpPopup::Render() {
    const HelpControl::Pages& pages = GetParam<Params>().pages;
    sheet->SetPage(pages.at(size_t(page_)));
    pageLabel->text = Format("{0} / {1}", page_ + 1, pages.size());
    btnPrev->Object().SetActive(page_ > 0);
    btnNext->Object().SetActive(!IsOnLastPage());
    btnOk.SetActive(IsOnLastPage());
}

}
