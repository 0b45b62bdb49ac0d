#include "features/shared/cards/AppearCardViews.h"

#include "data/AssetSounds.h"
#include "features/cards/CardItem.h"
#include "native/SoundFx.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<AppearCardUnitView> appearCardUnitView{"AppearCardUnitView",
                                                             {{"OnRoyal", &AppearCardUnitView::OnRoyal}}};
static const Register<AppearCardGroupView> appearCardGroupView{"AppearCardGroupView"};

void AppearCardUnitView::Refresh(const CardLargeView::Params& params) {
    card->Refresh(params);
    const bool isRare = params.tier >= CardGrade::A && params.tier <= CardGrade::R && !params.isMaterialCard;
    if (isRare) flare->sprite = Skin::Named("card-glow-" + LetterOf(params.tier));
    anim->SetClip(!isRare ? "appear" : params.isRCard ? "royal" : "rare");
}

void AppearCardUnitView::ReadyToAppear() {
    state_ = STATE::Ready;
    anim->Stop();
    anim->Sample();
    card->HideReflection();
    card->HideSelectEffect();
}

void AppearCardUnitView::StartAppear() {
    state_ = STATE::Appear;
    anim->Play();
}

void AppearCardUnitView::OnRoyal() { SoundFx::Play(AssetSounds::SOUND_POWERUPSUCCESS); }

void AppearCardUnitView::OnUpdate() {
    if (state_ == STATE::Appear && !anim->IsPlaying()) state_ = STATE::Stopped;
}

void AppearCardUnitView::StartLoop(bool isSelect) {
    state_ = STATE::Loop;
    if (isSelect) card->ShowSelectEffect();
    else card->ShowReflection();
}

void AppearCardGroupView::Refresh(std::span<const CardLargeView::Params> cards) {
    Active();
    isOpen_ = isDone_ = false;
    unitCards.Fill(cards, [](AppearCardUnitView& unit, const CardLargeView::Params& card) {
        unit.Refresh(card);
        unit.ReadyToAppear();
    });
}

void AppearCardGroupView::Open(std::string cardReceiveSound, bool isSelect, Delegate<void()> whenDone) {
    cardReceiveSound_ = std::move(cardReceiveSound);
    isSelect_ = isSelect;
    whenDone_ = std::move(whenDone);
    appearCurrentIndex_ = 0;
    appearCheckTime_ = Time::Now();
    isOpen_ = true;
}

void AppearCardGroupView::Close() {
    isOpen_ = isDone_ = false;
    Inactive();
}

void AppearCardGroupView::OnUpdate() {
    if (!isOpen_ || isDone_) return;
    if (appearCurrentIndex_ < unitCards.size() && Time::Now() - appearCheckTime_ >= appearTimeInterval) {
        appearCheckTime_ = Time::Now();
        SoundFx::Play(cardReceiveSound_);
        unitCards.at(appearCurrentIndex_++).StartAppear();
    }
    for (const AppearCardUnitView& unit : unitCards)
        if (!unit.IsAppearComplete()) return;
    isDone_ = true;
    for (AppearCardUnitView& unit : unitCards) unit.StartLoop(isSelect_);
    whenDone_();
}

}
