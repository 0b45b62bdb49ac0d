#include "features/shared/goods/LiveThemeCardGetPopup.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetSounds.h"
#include "foundation/OrreryExtension.h"
#include "native/SoundFx.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LiveThemeCardGetPopup> liveThemeCardGetPopup{"LiveThemeCardGetPopup"};

void LiveThemeCardGetPopup::OnBuildContents() {
    Popup::OnBuildContents();
    btnOk.SetActive(true);
    const LiveThemeCardLargeViewParams& shown = GetParam<Params>().cardParam;
    waitsForVideo_ = !shown.backgroundViedeoPath.empty();
    if (waitsForVideo_) contentsBase.Hide();
    else Reveal();
    card->Refresh(shown, Method<&LiveThemeCardGetPopup::Reveal>(this));
}

void LiveThemeCardGetPopup::Reveal() {
    if (std::exchange(waitsForVideo_, false)) LoadingIndicator::Complete();
    contentsBase.Show();
    OrreryExtension::ForcePlay(entrance, true);
    SoundFx::Play(AssetSounds::SOUND_CARDRECIEVE);
}

void LiveThemeCardGetPopup::OnClose() {
    if (std::exchange(waitsForVideo_, false)) LoadingIndicator::Complete();
    card->video->Close();
}

}
