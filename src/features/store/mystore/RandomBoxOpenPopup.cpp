#include "features/store/mystore/RandomBoxOpenPopup.h"

#include "data/AssetSounds.h"
#include "native/SoundFx.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RandomBoxOpenPopup> randomBoxOpenPopup{
    "RandomBoxOpenPopup",
    {
        {"OnTouch", &RandomBoxOpenPopup::OnTouch},
        {"PlaySFX", &RandomBoxOpenPopup::PlaySFX},
    },
};

void RandomBoxOpenPopup::OnBuildContents() {
    Popup::OnBuildContents();
    currentAnimType_ = AnimType::Idle;
    btnTouch.SetActive(true);
    btnTouch.SetText(GetParam<Param>().touchText);
    mysteryAnim->Play("idle");
}

void RandomBoxOpenPopup::OnTouch() {
    if (std::exchange(currentAnimType_, AnimType::Open) == AnimType::Open) return;
    btnTouch.SetActive(false);
    mysteryAnim->Play("open");
    LockWhilePlaying(mysteryAnim, Method<&Popup::OnX>(this));
}

void RandomBoxOpenPopup::PlaySFX() { SoundFx::Play(AssetSounds::SOUND_COLLECT_BOX_PREMIUM); }

}
