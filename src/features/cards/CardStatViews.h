#pragma once

#include "app/view/View.h"
#include "features/shared/cards/CardViewParams.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Tasks.h"
#include "widgets/canvas/UICache.h"

namespace kestrava {

/// A bar, with a light at its end and a glow along it for while it moves.
class GaugeFrame : public ManagedComponent {
public:
    Bound<Image> background{this, "background"};
    Bound<Image> bar{this, "bar"};
    UICache tail{this, "tail"};
    UICache decorationCache{this, "decorationCache"};
    Field<float> decorationPaddingStart{this, "decorationPaddingStart"};
    Field<float> decorationPaddingLast{this, "decorationPaddingLast"};  // behind a full bar

    float Value() const { return bar->fillAmount; }
    void SetValue(float value);  // from 0 to 1
    float MaxWidth() const { return bar->GetRect().Width(); }
    float Width() const { return Value() * MaxWidth(); }
    void SetActiveTail(bool isActive);
    void SetActiveDecoration(bool isActive);

private:
    void Redraw();

    bool isActiveTail_ = false, isActiveDecoration_ = false;
};

/// One of a card's values, and in green what it has just gained. Its layout is "Widgets/CardStatGaugeView".
class CardStatGaugeView : public View {
public:
    Bound<GaugeFrame> gaugeFrame{this, "gaugeFrame"};
    Bound<Image> riseBar{this, "riseBar"};

    float Value() const { return gaugeFrame->Value(); }
    void SetValue(float value) { gaugeFrame->SetValue(value); }
    /// `current` holds the gain. Values below 1 leave their bar as it is.
    void ApplyGauge(int maximum, int current, int gain);
    void ApplyColor(Color background, Color rise, Color bar);
    /// In the colour of an R card's tier, over a trace of the one before. 0 is the look of all other cards.
    void ApplyTier(int tier);
    void ShowTail() { gaugeFrame->SetActiveTail(true); }
    void HideTail() { gaugeFrame->SetActiveTail(false); }
    void PlayDecoration(bool isRewind);
    void StopDecoration() { gaugeFrame->SetActiveDecoration(false); }
    void Clear();

private:
    std::optional<Skin> plainBar_;
};

/// A card's score and energy. Its layout is "Widgets/CardStatInfoView".
class CardStatInfoView : public View {
public:
    using Params = CardStatInfoViewParams;

    /// How the gauge of an R card runs to its new score, through as many tiers as lie between.
    struct ParamsAnimGauge {
        int deltaScore = 0;
        float barValuePrev = 0;
        int scoreColorPrev = 0;
        float timeDelay = 0, timeLength = 0;
        Delegate<float(float progress)> ScoreFunc;
        Delegate<float(float score)> barValueFunc;
        Delegate<int(float score)> scoreColorFunc;
    };
    /// By how much the card is better than the one beside it. It is not drawn.
    struct Comparison {
        int deltaScore, deltaEnergy;
    };

    Bound<CardStatGaugeView> scoreGauge{this, "scoreGauge"};
    Bound<CardStatGaugeView> energyGauge{this, "energyGauge"};
    Bound<Text> score{this, "score"};
    Bound<Text> energy{this, "energy"};
    // Each on a badge, which goes while it is empty.
    Bound<Text> scoreRise{this, "scoreRise"};
    Bound<Text> energyRise{this, "energyRise"};

    using View::Refresh;
    void Refresh(const std::optional<Params>& params, Comparison comparison = {0, 0});
    Comparison Compared() const { return comparison_; }
    void RefreshAnimGauge(const Params& params, const ParamsAnimGauge& animation);
    /// Adds to what is shown.
    void RefreshRise(const Params& params, int scoreGain, int energyGain);

private:
    void UpdateGauges(const Params& params, int scoreGain, int energyGain);
    Task RunScoreGauge(ParamsAnimGauge animation);

    Comparison comparison_{0, 0};
    Ref<RunningTask> running_;
};

/// How many cards of one theme each level needs, and the fever that a song then begins with.
/// Its layout is "Widgets/CardThemeInfoView".
class CardThemeInfoView : public View {
public:
    using Params = CardThemeInfoViewParams;

    struct Slot : Members {
        Bound<GameObject> selected{this, "selected"};
        Bound<Text> cardText{this, "cardText"};
        Bound<Text> raveText{this, "raveText"};
    };

    Bound<Text> empty{this, "empty"};
    Bound<GameObject> slotBase{this, "slotBase"};
    List<Slot> slotList{this, "slotList"};
    Field<Color> normalColor{this, "normalColor"};
    Field<Color> selectedColor{this, "selectedColor"};

    using View::Refresh;
    void Refresh(const Params& params);
};

}
