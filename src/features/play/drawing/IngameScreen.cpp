#include "features/play/drawing/IngameScreen.h"

#include "features/play/drawing/IngameColors.h"
#include "foundation/Setting.h"
#include "native/MiniAudioCS.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/sprites/UIDynamicSprite.h"

namespace kestrava {

static const Register<IngameScreen> ingameScreen{"IngameScreen"};

// In the order of the gauge's frames: the life in three states, the levels, and the colours of the last one in turn.
static int FrameOf(const IngameSitting& s) {
    const FEVER level = s.shown.feverLevel;
    if (level == FEVER::FeverFinal) return 7 + s.beat % IngameArt::feathers;
    if (level > FEVER::LifeGauge) return 2 + int(level);
    return s.GaugeColor() == IngameColors::red ? 2 : s.GaugeColor() == IngameColors::gold ? 1 : 0;
}

void IngameScreen::OnBuild() {
    GameObject& left = wing->Object().Copy(*wing->Object().Parent());
    left.GetTransform().SetScaleX(-1);
    wings_ = {*wing, left.Get<glint::UIFrameAnimationGauge>()};
}

void IngameScreen::Show(const IngameStage* stage, const IngameLoadingDatas* datas) {
    stage_ = stage;
    datas_ = datas;
    artScale_ = 0;
    isLowQuality_ = Setting::IsLowQuality();
    sitting_.reset();
    if (panel) panel->Object().SetActive(stage != nullptr);
    if (!stage) return;
    const IngameSwitches& switches = stage->GetRules().switches;
    score->Object().SetActive(switches.EnableHud && switches.EnableTopScore);
    for (const auto& wing : wings_) wing->Object().SetActive(switches.EnableHud && switches.EnableRaveAndGauge);
}

void IngameScreen::Draw(Painter& painter) {
    if (!sitting_) return;
    painter.SetBlend(Blend::Normal);
    PaintGround(*sitting_, painter.GetBatch(), datas_->LoadedBG);
}

void IngameScreen::OnLateUpdate() {
    if (!stage_) return;
    if (std::exchange(artScale_, Canvas::Scale()) != Canvas::Scale()) {
        art_ = New<IngameArt>(*atlas, artScale_, stage_->Lanes().NoteScaleMaximum.x * datas_->NoteScale);
        panel->Refresh();
    }
    const bool isHeard = songSec && datas_->LoadedAudio;
    bands_.Listen(isHeard ? datas_->LoadedAudio->GetSound() : nullptr, songSec.value_or(0), Time::Delta());

    sitting_.emplace(brush_, *art_, *stage_, bands_, isLowQuality_);
    ShowBehind(*sitting_);
    ShowCombo(*sitting_);
    ShowAhead(*sitting_);
    score->SetValue(uint32_t(std::max(0., sitting_->shown.topScore.Value())));
    for (const auto& wing : wings_) ShowWing(*sitting_, *wing);
}

void IngameScreen::ShowBehind(const IngameSitting& sitting) {
    enum Order { Hall, Sparks, Lanes = 1000 };
    behind->BeginUpdate();
    hall->BeginUpdate();
    sparks->BeginUpdate();

    brush_.shift = {};
    brush_.Begin(hall->RenderSprite(Hall));
    PaintHall(sitting);
    if (!isLowQuality_)
        for (const FeverFx& fx : stage_->Renderer.FeverFxs()) fx.Particle().RenderParticles(*sparks, Sparks);
    brush_.shift = {sitting.shown.shake, 0};
    brush_.Begin(hall->RenderSprite(Lanes));
    PaintLanes(sitting);
    PaintJudgement(sitting);

    hall->EndUpdate(behind->UpdateRenderingOrder());
    sparks->EndUpdate(behind->UpdateRenderingOrder());
    behind->EndUpdate();
}

void IngameScreen::ShowAhead(const IngameSitting& sitting) {
    constexpr int aboveNotes = 30'000'000;
    ahead->BeginUpdate();
    for (glint::UIBatchSprite* batch : {&*bodies, &*hits, &*heads, &*top}) batch->BeginUpdate();

    brush_.shift = {sitting.shown.shake, 0};
    PaintNotes(sitting, *bodies, *hits, *heads);
    brush_.shift = {};
    brush_.Begin(top->RenderSprite(aboveNotes));
    PaintCrowd(sitting);
    PaintTop(sitting);

    for (glint::UIBatchSprite* batch : {&*bodies, &*hits, &*heads, &*top})
        batch->EndUpdate(ahead->UpdateRenderingOrder());
    ahead->EndUpdate();
}

void IngameScreen::ShowCombo(const IngameSitting& sitting) {
    const IngameRenderer::Judgement& judgement = sitting.shown.judgement;
    comboTint->Color = ComboColor(judgement.combo).WithAlpha(ComboAlpha(judgement));
    if (judgement.combo == 0) return;
    combo->SetValue(uint32_t(judgement.combo));

    const float pop = 1 + (judgement.IsRound() ? 0.35f : 0.18f) * (1 - judgement.hit.Share(0.11f));
    Transform& place = combo->Object().GetTransform();
    if (place.LocalScale().x != pop) place.SetScale(pop);
    if (place.LocalPosition().x != sitting.shown.shake) place.SetX(sitting.shown.shake);
}

// It fills feather by feather; the newest one lights up in white.
void IngameScreen::ShowWing(const IngameSitting& sitting, glint::UIFrameAnimationGauge& wing) const {
    constexpr float firstFeather = 2.8f;
    const float filled = stage_->Renderer.Gauge().Value() * IngameArt::feathers, whole = std::floor(filled);
    const float width =
        whole < IngameArt::feathers ? firstFeather + whole * IngameArt::featherWidth : wing.WidthFull.value;
    wing.SetFrame(FrameOf(sitting), false);
    if (std::abs(wing.Width() - width) > 0.01f) wing.SetWidth(width);
    wing.Decoration->SetAlpha(0.25f * sitting.pulse);

    auto& newest = *wing.Tail->Get<glint::UIDynamicSprite>();
    const float pixel = newest.GetAtlas()->PixelSize();
    Box rect = newest.Outer();
    rect.x += width / pixel;
    rect.width = IngameArt::featherWidth / pixel;
    newest.SetOffsetRect(rect);
    newest.SetAlpha(filled - whole);
}

}
