#include "features/play/drawing/IngameRenderer.h"

#include "features/play/drawing/IngameColors.h"
#include "world/schema/Chart.h"

namespace kestrava {

namespace {

constexpr float guideAlphaStart = 0.3f, guideAlphaLast = 0.8f;
constexpr float highlightFadeSec = 0.1f;
constexpr float bannerSec = 0.2f;
constexpr float sirenBelow = 0.3334f;

// The pieces of a long note are in view until it ends, wherever they are by then.
bool HasLeft(const Note& note) { return note.PosAccel01 > 1.6f; }

}

IngameRenderer::IngameRenderer(const IngameSwitches& switches) : switches_(switches) {
    gauge_.ActionSecTimeFullLengthErase = 0.3f;
    gauge_.ActionAccelAdd = gauge_.ActionAccelErase = 1;
    for (int level = 0; level < int(FEVER::FeverMaxNum); ++level) feverFxs_.emplace_back(FEVER(level));
    Clear();
}

void IngameRenderer::Clear() {
    state_ = {};
    state_.notes.reserve(Chart::viewCapacity);
    state_.longLines.reserve(Chart::viewCapacity);
    state_.tierColor.Set(IngameColors::OfTier(state_.cardTier));
    missShake_.Forget();
    gauge_.Set(0);
    for (FeverFx& fx : feverFxs_) fx.Init();
    FxOf(state_.feverLevel).SetFocus(0, false);
}

void IngameRenderer::BeginRender() {
    state_.notes.clear();
    state_.longLines.clear();
    RenderLongCoolbomb(false, -1, -1);
}

void IngameRenderer::EndRender(const IngameInput::Tracks& tracks) {
    for (size_t channel = 0; channel < tracks.size(); ++channel) {
        Glide<float>& highlight = state_.lanes[channel].highlight;
        if (tracks[channel].IsHeld()) highlight.Set(1);
        else if (highlight.Target() > 0) highlight.To(0, highlightFadeSec);
    }

    const float remaining = 1 - missShake_.Share(MissShakeAnimSec);
    state_.shake = remaining * remaining * (Time::Frame() % 2 ? -MissShakeAnimPower : MissShakeAnimPower);

    gauge_.Update_(float(Time::Now()));
    if (!switches_.EnableRaveParticle) return;
    for (FeverFx& fx : feverFxs_) fx.UpdateParticles();
}

void IngameRenderer::RenderNote(const Note& note) {
    if (note.Pos01 >= NoteCutOut && !HasLeft(note)) state_.notes.push_back(&note);
}

void IngameRenderer::RenderLongLine(const Note& from, bool isHeld) {
    if (from.Pos01 >= NoteCutOut && !HasLeft(*from.LongNext)) state_.longLines.push_back({&from, isHeld});
}

void IngameRenderer::RenderNoteGuide(const Note& note) {
    if (!switches_.EnableNoteGuide || note.PosAccel01 < guideAlphaStart) return;
    if (note.PosAccel01 > 1) return HideNoteGuide(note);

    Lane& lane = state_.lanes.at(note.ChannelId);
    const float alpha = Clamp01((note.PosAccel01 - guideAlphaStart) / (guideAlphaLast - guideAlphaStart));
    if (alpha <= lane.guide) return;
    lane.guide = alpha;
    lane.isGuideSpecial = note.IsSpecial();
}

void IngameRenderer::RenderCoolbomb(const Note& note) {
    if (!switches_.EnableCoolbomb) return;
    Lane& lane = state_.lanes.at(note.ChannelId);
    lane.coolbomb.Mark();
    lane.hit = &note;
}

void IngameRenderer::RenderLongCoolbomb(bool on, int leftLane, int rightLane) {
    if (!switches_.EnableCoolbombLong) return;
    state_.isHolding = on;
    state_.heldChannels = {leftLane, rightLane};
}

void IngameRenderer::RenderJudgement(const Note& note, int combo, bool isFirst) {
    if (!switches_.EnableJudgement) return;
    Judgement& shown = state_.judgement;
    shown.judge = note.Judge;
    shown.combo = note.IsHit() ? combo : 0;
    shown.renewed.Mark();
    if (isFirst) shown.hit.Mark();

    if (!note.IsHit()) state_.cardFx.Forget();
    else if (isFirst && IsPlayCardChangeEnd()) state_.cardFx.Mark();
}

void IngameRenderer::PlayMissShake() {
    if (!IsMissShakeAnimPlaying()) missShake_.Mark();
}

void IngameRenderer::RenderFeverAndLifeGauge(FEVER level, float gaugeValue, bool force) {
    const FEVER before = std::exchange(state_.feverLevel, level);
    if (level != before) gauge_.Set(1);  // the level that was filled, or the life that was full
    if (force) gauge_.Set(gaugeValue);
    else gauge_.Play(gaugeValue, float(Time::Now()));
    if (level == before) return;

    const float seconds = force ? 0 : FeverFadeTime;
    FxOf(before).Hide(seconds);
    FxOf(level).SetFocus(seconds, switches_.EnableRaveParticle);
    state_.feverChanged.Mark();

    if (level < FEVER::Fever) return HideTopRaveBonus();
    state_.lastRave = level;
    state_.raveBanner.To(1, force ? 0 : bannerSec);
}

void IngameRenderer::RenderTopView(int score) {
    if (switches_.EnableTopScore) state_.topScore.To(score, TopScoreAnimDelayTime);
}

void IngameRenderer::SetTopRaveBonus(int bonus) {
    if (switches_.EnableRaveFx) Show(state_.topRaveBonus, bonus);
}

void IngameRenderer::HideTopRaveBonus() { state_.raveBanner.To(0, bannerSec); }

void IngameRenderer::RenderCardBonus(int cardBonus) {
    if (switches_.EnableCardBonus) Show(state_.cardBonus, cardBonus);
}

void IngameRenderer::SetCardTierColor(int frontTier) {
    state_.cardTier = frontTier;
    state_.tierColor.To(IngameColors::OfTier(frontTier), CardChangeSec / 2);
}

FeverStyle IngameRenderer::Style() const {
    FeverStyle mixed = feverFxs_.at(size_t(state_.feverLevel)).Style();
    float seen = 0;
    for (const FeverFx& fx : feverFxs_) {
        const float alpha = fx.Alpha();
        if (alpha <= 0) continue;
        seen += alpha;
        const FeverStyle& own = fx.Style();
        const float share = alpha / seen;
        mixed = {Mix(mixed.main, own.main, share), Mix(mixed.second, own.second, share),
                 Mix(mixed.ground, own.ground, share), Mix(mixed.BgAlpha, own.BgAlpha, share)};
    }
    return mixed;
}

bool IngameRenderer::IsGaugeSirenPlaying() const {
    return state_.feverLevel == FEVER::LifeGauge && gauge_.ValueDestination() < sirenBelow;
}

void IngameRenderer::Show(Figure& figure, int value) {
    figure.value = value;
    figure.came.Mark();
}

}
