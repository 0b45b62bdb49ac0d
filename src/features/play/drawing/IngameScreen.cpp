#include "features/play/drawing/IngameScreen.h"

#include "app/frame/Setting.h"
#include "features/play/drawing/IngamePainters.h"
#include "native/MiniAudioCS.h"
#include "orrery/canvas/Painter.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<IngameScreen> ingameScreen{"IngameScreen"};

void IngameScreen::Show(const IngameStage* stage, const IngameLoadingDatas* datas) {
    stage_ = stage;
    datas_ = datas;
    artScale_ = 0;
    isLowQuality_ = Setting::IsLowQuality();
}

void IngameScreen::Draw(Painter& painter) {
    if (!stage_) return;
    if (artScale_ != painter.Scale()) {
        art_ = New<IngameArt>(painter.Scale(), stage_->Lanes().NoteScaleMaximum.x * datas_->NoteScale);
        artScale_ = painter.Scale();
    }
    const bool isHeard = songSec && datas_->LoadedAudio;
    bands_.Listen(isHeard ? datas_->LoadedAudio->GetSound() : nullptr, songSec.value_or(0), Time::Delta());

    painter.SetBlend(Blend::Normal);
    IngameBrush brush(painter.GetBatch());
    const IngameSitting sitting(brush, *art_, *stage_, bands_);
    PaintHall(sitting, datas_->LoadedBG, isLowQuality_);
    brush.shift = {sitting.shown.shake, 0};
    PaintLanes(sitting);
    PaintJudgement(sitting);
    PaintNotes(sitting);
    brush.shift = {};
    if (!isLowQuality_) PaintCrowd(sitting);
    PaintScore(sitting);
}

}
