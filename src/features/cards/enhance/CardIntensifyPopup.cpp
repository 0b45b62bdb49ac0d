#include "features/cards/enhance/CardIntensifyPopup.h"

#include "data/texts/LocaleControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/cards/CardItem.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardIntensifyPopup> cardIntensifyPopup{"CardIntensifyPopup",
                                                             {{"OnTry", &CardIntensifyPopup::OnTry}}};

static void ShowPlain(CardLargeView& view, const CardLargeView::Params& card) {
    view.Refresh(card);
    view.SetEffectVisible(false);
}

void CardIntensifyPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    contextList_.clear();
    index_ = 0;
    ShowPlain(*selectedCard, params.selectedCardParams);
    ShowPlain(*materialCard, params.materialCardParams);
    ShowTerms();
    btnTry.SetText(params.tryText);
    btnTry.SetInteractable(true);
    ShowReady();
}

void CardIntensifyPopup::ShowTerms() {
    const Params& params = GetParam<Params>();
    const MaterialChoice::Estimate& estimate = params.estimate;
    constexpr int certainLoss = 630700041, lossOfOne = 630700040, lossOfEach = 630700044;
    const int uncertainLoss = params.materialCount > 1 ? lossOfEach : lossOfOne;
    materialCount->Object().Parent()->SetActive(params.materialCount > 1);
    materialCount->text = Format("+{0}", params.materialCount - 1);  // they may be of several artists
    chanceCaption->text = LocaleControl::GetString(estimate.captionText);
    chance->text = LocaleControl::GetString(estimate.bandText);
    chance->color = Palette::Named(estimate.isLow ? "red" : "green");
    loss->text = LocaleControl::GetString(estimate.isCertain ? certainLoss : uncertainLoss);
    price->Object().Parent()->SetActive(estimate.price > 0);
    price->text = Format("−{0:N0}", estimate.price);
}

void CardIntensifyPopup::ShowReady() {
    state_ = STATE::Arrow;
    GetParam().backBtnLock = false;
    ShowButtons(true);
    anim->Play("arrow");
    anim->Sample();
}

void CardIntensifyPopup::ShowButtons(bool isReady) {
    btnTry.SetActive(isReady);
    btnCancel.SetActive(isReady);
    btnX.SetActive(isReady);
    btnOk.SetActive(false);
}

void CardIntensifyPopup::OnTry() {
    if (state_ != STATE::Arrow) return;
    state_ = STATE::Starting;
    GetParam().backBtnLock = true;
    btnTry.SetInteractable(false);
    ShowButtons(false);
    anim->Play("starting");
    std::exchange(GetParam<Params>().onEventTry, nullptr)();
}

void CardIntensifyPopup::GiveUp() { ShowReady(); }

void CardIntensifyPopup::ShowOutcomes(std::vector<Outcome> outcomes) { contextList_ = std::move(outcomes); }

void CardIntensifyPopup::OnUpdate() {
    const bool hasArrived = state_ == STATE::Waiting || (state_ == STATE::Starting && !anim->IsPlaying());
    if (!hasArrived) return;
    if (!contextList_.empty()) return ShowNextOutcome();
    if (state_ == STATE::Starting) anim->Play("waiting");
    state_ = STATE::Waiting;
}

void CardIntensifyPopup::ShowNextOutcome() {
    const Params& params = GetParam<Params>();
    const Outcome& outcome = contextList_.at(index_++);
    state_ = STATE::Result;
    GetParam().backBtnLock = false;
    GetParam().backBtnIsOk = true;
    anim->Play(outcome.isSuccess ? "succeed" : "failed");
    anim->Sample();

    using Voice = VoiceControl::VoiceType;
    const Voice voice = params.isMaxLevel ? Voice::Card_Upgrade : Voice::Card_PowerUp;
    if (outcome.isSuccess && VoiceControl::IsVoiceUse(voice)) VoiceControl::PlayVoice(voice);
    SoundFx::Play(outcome.isSuccess ? params.soundSucceed : params.soundFailed);

    ShowPlain(*materialCard, outcome.material);
    materialCard->photo->blend = outcome.isSuccess ? Blend::Normal : Blend::Grey;
    newCard->Refresh(outcome.card);
    if (!outcome.isSuccess) newCard->SetEffectVisible(false);
    newStar->SetX(outcome.card.isRCard ? 2 * starInterval : starInterval * float(outcome.card.level - 1));
    newGrade->Object().SetActive(outcome.isSuccess && params.isMaxLevel);
    newGrade->sprite = Skin::Named("grade-" + LetterOf(outcome.card.tier));
    stat->RefreshAnimGauge(outcome.stat, outcome.gauge);
    stat->RefreshRise(outcome.stat, outcome.deltaScore, outcome.deltaEnergy);

    btnOk.SetActive(true);
    btnOk.SetText(index_ < contextList_.size() ? params.nextText : params.btnOkText);
}

bool CardIntensifyPopup::OnClickOverride(GameObject& button) {
    if (!btnOk.Is(button)) return state_ == STATE::Arrow;
    if (state_ != STATE::Result || anim->IsPlaying()) return false;
    if (index_ == contextList_.size()) return true;
    ShowNextOutcome();
    return false;
}

}
