#include "features/cardbook/GradeUpPopup.h"

#include "data/AssetSounds.h"
#include "foundation/OrreryExtension.h"
#include "native/SoundFx.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<GradeUpView> gradeUpView{"GradeUpView"};
static const Register<GradeUpPopup> gradeUpPopup{"GradeUpPopup"};
static const Register<CardBookGradeupPopup> cardBookGradeupPopup{"CardBookGradeupPopup"};

void GradeUpView::Set(const Ptr<DownloadPath>& emblemPath, CardGrade reached) {
    emblem->UpdateEmblem(emblemPath);
    grade->sprite = CardBookStatusView::ShieldOf(reached);
    OrreryExtension::ForcePlay(animation, true);
}

void GradeUpPopup::OnBuildContents() {
    Popup::OnBuildContents();
    items.Fill(GetParam<Params>().items,
               [](GradeUpView& view, const Item& item) { view.Set(item.emblemPath, item.grade); });
    SoundFx::Play(AssetSounds::SOUND_POWERUPSUCCESS);
}

void CardBookGradeupPopup::OnBuildContents() {
    Popup::OnBuildContents();
    index_ = 0;
    if (!GetParam<Params>().items.empty()) SetupStatus();
}

void CardBookGradeupPopup::SetupStatus() {
    const GradeUpPopup::Item& risen = GetParam<Params>().items.at(index_);
    item->Set(risen.emblemPath, risen.grade);
    SoundFx::Play(AssetSounds::SOUND_POWERUPSUCCESS);
    LockWhilePlaying(item->animation);
}

bool CardBookGradeupPopup::OnClickOverride(GameObject&) {
    if (index_ + 1 >= GetParam<Params>().items.size()) return true;
    ++index_;
    SetupStatus();
    return false;
}

}
