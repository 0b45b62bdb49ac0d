#include "features/shared/cards/CardLargeView.h"

#include "app/view/Pictures.h"
#include "data/URLsControl.h"
#include "features/cards/CardItem.h"
#include "foundation/Setting.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardLargeView> cardLargeView{"CardLargeView"};

void CardLargeView::Hide() {
    CardView::Hide();
    for (RawImage* layer : {&*emblem, &*background, &*backgroundAnim}) ShowLayer(*layer, nullptr);
    for (Text* name : {&*themeName, &*artistName}) name->text = "";
    frames_.clear();
}

void CardLargeView::Refresh(const Params& params, Delegate<void()> photoShown) {
    CardView::Refresh(params, std::move(photoShown));
    if (!params.photoPath) return;
    ShowLayer(*background, params.backgroundPath);
    if (!params.isMaterialCard) {
        ShowLayer(*emblem, params.emblemPath);
        themeName->text = params.themeName;
        artistName->text = params.artistName;
    }
    Shift(0, *emblem, params.emblemPosition);
    Shift(1, *artistName, params.namePosition);
    Shift(2, *themeName, params.themePosition);

    frames_ = params.backgroundAnimPathList;
    if (frames_.empty()) return;
    frame_ = 0;
    frameTime_ = 0;
    framePeriod_ = params.backgroundAnimTime / double(frames_.size());
    ShowLayer(*backgroundAnim, frames_.front());
}

void CardLargeView::ShowLayer(RawImage& layer, const Ptr<DownloadPath>& path) {
    layer.Object().SetActive(bool(path));
    ShowOrStandIn(layer, path);
}

void CardLargeView::Shift(size_t index, Graphic& layer, Vec2 offset) {
    Rect& place = layer.GetRect();
    place.SetAnchoredPosition(place.AnchoredPosition() + offset - std::exchange(offsets_[index], offset));
}

void CardLargeView::OnUpdate() {
    if (frames_.size() < 2) return;
    frameTime_ += Time::UnscaledDelta();
    if (frameTime_ < framePeriod_) return;
    frameTime_ -= framePeriod_;
    frame_ = (frame_ + 1) % frames_.size();
    URLsControl::SetCdnTexture(backgroundAnim, frames_[frame_]);  // the last one stays until this is there
}

void CardLargeView::ShowSelectEffect() {
    const bool isRare = Grade() >= CardGrade::A && Grade() <= CardGrade::R;
    if (isRare) selectEffect->sprite = Skin::Named("card-glow-" + LetterOf(Grade()));
    selectEffect->Object().SetActive(isRare);
    particle->SetActive(Grade() == CardGrade::R && !Setting::IsLowQuality());
    halo->SetActive(true);
}

void CardLargeView::HideSelectEffect() {
    selectEffect->Object().SetActive(false);
    particle->SetActive(false);
    halo->SetActive(false);
}

}
