#pragma once

#include "features/play/drawing/FeverFx.h"
#include "features/play/rules/IngameInput.h"
#include "widgets/glint/sprites/UIGaugeNormalizedAction.h"

namespace kestrava {

/// What the play screen shows at this moment. The stage tells it what happens, the painters draw what it holds.
/// It decides nothing, and allocates nothing once it is made.
class IngameRenderer {
public:
    static constexpr float NoteCutOut = 0.55f;  // farther away a note says nothing yet
    static constexpr float FeverFadeTime = 1.5f;
    static constexpr float TopScoreAnimDelayTime = 0.25f;
    static constexpr float MissShakeAnimSec = 0.5f, MissShakeAnimPower = 10;
    static constexpr float CardChangeSec = 0.6f;

    struct LongLine {
        const Note* from;
        bool isHeld;
    };
    struct Lane {
        float guide = 0;  // how bright the outline on the line is
        bool isGuideSpecial = false;
        Glide<float> highlight;
        Moment coolbomb;
        const Note* hit = nullptr;  // what the effect is for
    };
    struct Judgement {
        Note::JUDGEMENT judge = Note::JUDGEMENT::Max;
        int combo = 0;
        Moment hit;      // it pops up
        Moment renewed;  // it stays while a long note is held

        bool IsRound() const { return combo > 0 && combo % 100 == 0; }
    };
    /// A number that shows for a while after it came.
    struct Figure {
        int value = 0;
        Moment came;
    };
    struct State {
        std::vector<const Note*> notes;  // back to front
        std::vector<LongLine> longLines;
        std::array<Lane, LaneLayout::channelCount> lanes;
        bool isHolding = false;
        std::array<int, 2> heldChannels{-1, -1};
        Judgement judgement;
        float shake = 0;  // of the lanes, sideways

        FEVER feverLevel = FEVER::Begin;
        FEVER lastRave = FEVER::Begin;  // the banner keeps its word while it leaves
        Moment feverChanged;
        Glide<float> raveBanner;
        Glide<double> topScore;
        Figure topRaveBonus, raveComplete, cardBonus, collect;

        int cardTier = -1;
        Glide<Color> tierColor;
        Moment cardChange, cardFx;
    };

    explicit IngameRenderer(const IngameSwitches& switches);

    void Clear();
    void BeginRender();
    void EndRender(const IngameInput::Tracks& tracks);

    void RenderNote(const Note& note);
    void RenderLongLine(const Note& from, bool isHeld);
    void RenderNoteGuide(const Note& note);
    void HideNoteGuide(const Note& note) { state_.lanes.at(note.ChannelId).guide = 0; }
    void RenderCoolbomb(const Note& note);
    void RenderLongCoolbomb(bool on, int leftLane, int rightLane);
    void RenderJudgement(const Note& note, int combo, bool isFirst);
    void PlayMissShake();
    bool IsMissShakeAnimPlaying() const { return missShake_.Share(MissShakeAnimSec) < 1; }

    /// `gaugeValue` is the life at level 0, and the way to the next level above it.
    void RenderFeverAndLifeGauge(FEVER level, float gaugeValue, bool force = false);
    void RenderTopView(int score);
    void SetTopRaveBonus(int bonus);
    void HideTopRaveBonus();
    void PlayRaveComplete(int raveBonus) { Show(state_.raveComplete, std::max(raveBonus, 0)); }
    void SetCollectCount(int count) { Show(state_.collect, count); }
    void RenderCardBonus(int cardBonus);
    void SetCardTierColor(int frontTier);
    void PlayCardChange() { state_.cardChange.Mark(); }
    bool IsPlayCardChangeEnd() const { return state_.cardChange.Share(CardChangeSec) >= 1; }

    const State& Shown() const { return state_; }
    const glint::UIGaugeNormalizedAction& Gauge() const { return gauge_; }
    std::span<const FeverFx> FeverFxs() const { return feverFxs_; }
    /// The styles of all levels that are seen, mixed by how much of each is.
    FeverStyle Style() const;
    bool IsGaugeSirenPlaying() const;

private:
    static void Show(Figure& figure, int value);
    FeverFx& FxOf(FEVER level) { return feverFxs_.at(size_t(level)); }

    IngameSwitches switches_;
    State state_;
    std::vector<FeverFx> feverFxs_;
    Moment missShake_;
    glint::UIGaugeNormalizedAction gauge_;
};

}
