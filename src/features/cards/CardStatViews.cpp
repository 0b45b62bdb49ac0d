#include "features/cards/CardStatViews.h"

#include "data/texts/LocaleControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

#include <cmath>

namespace kestrava {

static const Register<GaugeFrame> gaugeFrame{"GaugeFrame"};
static const Register<CardStatGaugeView> cardStatGaugeView{"CardStatGaugeView"};
static const Register<CardStatInfoView> cardStatInfoView{"CardStatInfoView"};
static const Register<CardThemeInfoView> cardThemeInfoView{"CardThemeInfoView"};

// From cold to hot.
static constexpr Color tierColors[]{Color::Of({75, 227, 155, 255}),  Color::Of({75, 227, 216, 255}),
                                    Color::Of({53, 190, 255, 255}),  Color::Of({110, 140, 255, 255}),
                                    Color::Of({165, 123, 255, 255}), Color::Of({226, 110, 255, 255}),
                                    Color::Of({255, 79, 154, 255}),  Color::Of({255, 93, 93, 255}),
                                    Color::Of({255, 150, 60, 255}),  Color::Of({255, 211, 84, 255})};

static Color ColorOfTier(int tier) {
    return tier < 1 ? Color::Of({255, 255, 255, 255}) : tierColors[std::min(size_t(tier), std::size(tierColors)) - 1];
}

static void ShowGain(Text& label, int gain) {
    label.text = gain == 0 ? "" : Format(gain > 0 ? "+{0}" : "{0}", gain);
    label.Object().Parent()->SetActive(gain != 0);
}

void GaugeFrame::SetValue(float value) {
    bar->fillAmount = std::isnan(value) ? 0 : Clamp01(value);
    Redraw();
}

void GaugeFrame::SetActiveTail(bool isActive) {
    isActiveTail_ = isActive;
    Redraw();
}

void GaugeFrame::SetActiveDecoration(bool isActive) {
    isActiveDecoration_ = isActive;
    Redraw();
}

void GaugeFrame::Redraw() {
    const float value = Value();
    tail.SetActive(isActiveTail_ && value > 0 && value < 1);
    if (tail.IsActive()) tail.rectTransform->SetAnchors({value, 0.5f}, {value, 0.5f});
    decorationCache.SetActive(isActiveDecoration_ && value > 0);
    if (!decorationCache.IsActive()) return;
    decorationCache.rectTransform->SetAnchors({0, 0}, {value, 1});
    decorationCache.rectTransform->SetOffsets({-decorationPaddingStart, 0},
                                              {value == 1 ? decorationPaddingLast.value : 0, 0});
}

void CardStatGaugeView::ApplyGauge(int maximum, int current, int gain) {
    if (maximum < 1 || current < 1) return;
    if (gain > 0) riseBar->fillAmount = float(current) / float(maximum);
    if (const int before = current - std::max(gain, 0); before >= 1) SetValue(float(before) / float(maximum));
}

void CardStatGaugeView::ApplyColor(Color background, Color rise, Color bar) {
    gaugeFrame->background->color = background;
    riseBar->color = rise;
    gaugeFrame->bar->color = bar;
}

void CardStatGaugeView::ApplyTier(int tier) {
    if (!plainBar_) plainBar_ = gaugeFrame->bar->sprite;
    gaugeFrame->bar->sprite = tier < 1 ? *plainBar_ : Skin::Named("gauge-tier");
    ApplyColor(ColorOfTier(tier - 1).WithAlpha(tier > 1 ? 0.25f : 0), riseBar->color, ColorOfTier(tier));
}

void CardStatGaugeView::PlayDecoration(bool isRewind) {
    gaugeFrame->SetActiveDecoration(true);
    gaugeFrame->decorationCache.AnimationPlayAndShow(true, isRewind);
}

void CardStatGaugeView::Clear() {
    SetValue(0);
    ApplyTier(0);
    riseBar->fillAmount = 0;
    HideTail();
    StopDecoration();
}

void CardStatInfoView::Refresh(const std::optional<Params>& params, Comparison comparison) {
    comparison_ = comparison;
    if (running_) running_->Cancel();
    ShowGain(*scoreRise, 0);
    ShowGain(*energyRise, 0);
    score->text = params ? std::to_string(params->score) : "-";
    energy->text = params ? std::to_string(params->energy) : "-";
    scoreGauge->Clear();
    energyGauge->Clear();
    if (params) UpdateGauges(*params, 0, 0);
}

// An R card is beyond both scales: its score shows the way through its tier, and its energy fills its gauge.
void CardStatInfoView::UpdateGauges(const Params& params, int scoreGain, int energyGain) {
    if (params.isRCard) {
        scoreGauge->ApplyTier(params.scoreColor);
        scoreGauge->SetValue(params.scoreAmount);
        return energyGauge->SetValue(1);
    }
    scoreGauge->ApplyGauge(params.maxCardScore, params.score, scoreGain);
    energyGauge->ApplyGauge(params.maxCardEnergy, params.energy, energyGain);
}

void CardStatInfoView::RefreshRise(const Params& params, int scoreGain, int energyGain) {
    if (scoreGain > 0) ShowGain(*scoreRise, scoreGain);
    if (energyGain > 0) ShowGain(*energyRise, energyGain);
    if (!params.isRCard) UpdateGauges(params, scoreGain, energyGain);
}

void CardStatInfoView::RefreshAnimGauge(const Params& params, const ParamsAnimGauge& animation) {
    Refresh(params);
    if (!params.isRCard || animation.deltaScore == 0) return;
    ShowGain(*scoreRise, animation.deltaScore);
    scoreGauge->ShowTail();
    scoreGauge->PlayDecoration(true);
    scoreGauge->SetValue(animation.barValuePrev);
    scoreGauge->ApplyTier(animation.scoreColorPrev);
    running_ = AddTask(this, RunScoreGauge(animation));
}

Task CardStatInfoView::RunScoreGauge(ParamsAnimGauge animation) {
    const auto show = [this, &animation](float progress) {
        const float position = animation.ScoreFunc(progress);
        scoreGauge->SetValue(animation.barValueFunc(position));
        scoreGauge->ApplyTier(animation.scoreColorFunc(position));
    };
    for (float time = -animation.timeDelay; time < animation.timeLength; time += Time::Delta()) {
        if (time >= 0) show(time / animation.timeLength);
        co_yield NextFrame();
    }
    show(1);
}

void CardThemeInfoView::Refresh(const Params& params) {
    constexpr int feverLevelText = 630400009;  // and on
    empty->text = params.empty;
    empty->Object().SetActive(params.isEmpty);
    slotBase->SetActive(!params.isEmpty);
    for (size_t index = 0; index < std::min(slotList.size(), params.themeValues.size()); ++index) {
        Slot& slot = slotList.at(index);
        const bool isSelected = params.themeLevel == int(index) + 1;
        slot.selected->SetActive(isSelected);
        slot.cardText->text = std::to_string(int(std::ceil(float(params.memberCount) / 3 * float(index + 1))));
        slot.raveText->text = LocaleControl::GetString(feverLevelText + params.themeValues[index]);
        slot.cardText->color = slot.raveText->color = isSelected ? selectedColor.value : normalColor.value;
    }
}

}
