#include "features/play/drawing/IngameHud.h"

#include "data/texts/LocaleControl.h"
#include "features/play/drawing/IngameColors.h"
#include "features/play/drawing/IngamePainters.h"
#include "native/SeqSequencer.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

static const Register<IngameHud> ingameHud{"IngameHud"};

namespace {

constexpr int easyText = 40103047;
constexpr float keyCapNearness = 1.125f;

// "+12,500". Short enough for a string's own room: a running frame allocates nothing.
void ShowNumber(Text& label, int value, const char* sign = "") {
    std::string digits = std::to_string(value);
    for (int at = int(digits.size()) - 3; at > 0; at -= 3) digits.insert(at, 1, ',');
    label.text = digits.insert(0, sign);
}

void Typeset(const Text& label, const std::string& text) {
    TextBlock block;
    block.Set(text, label.Style(), {.width = label.overflows ? TextRoom::endless : label.GetRect().Width()});
    block.Pieces(Canvas::Scale());
}

// Never quite 0: what is drawn from the start need not be prepared in the middle of the song.
void SetPresence(Rect& rect, float alpha) { rect.alpha = std::max(alpha, 0.001f); }

void ShowFigure(Text& label, const IngameRenderer::Figure& figure, float seconds) {
    ShowNumber(label, figure.value, "+");
    SetPresence(label.GetRect(), Ramp(figure.came.Age(), seconds, seconds - 0.3f));
}

}

void IngameHud::Open(const IngameStage& stage, const IngameLoadingDatas& datas) {
    stage_ = &stage;
    jacket_ = datas.LoadedPlate.Jacket;
    icon_ = datas.LoadedCollectIcon;
    const IngameSwitches& switches = stage.GetRules().switches;
    top->SetActive(switches.EnableHud && switches.EnableTopScore);
    factor->Object().SetActive(switches.EnableHud && switches.EnableRaveAndGauge);
    left->SetActive(switches.EnableHud && switches.EnableLeftHud);
    cardBase->SetActive(left->IsActive());
    right->SetActive(switches.EnableHud && switches.EnableRightHud);
    collectBase->SetActive(switches.EnableCollectEvent);
    collectGem->SetActive(!icon_);
    collectIcon->SetActive(icon_ && switches.EnableCollectEvent && right->IsActive());
    missionBase->SetActive(switches.EnableTopScore && switches.EnableMission && switches.IsLogin &&
                           datas.LoadedMissionValue > 0);
    ShowNumber(*mission, datas.LoadedMissionValue);
    ShowNumber(*rehearsalBpm, int(stage.Sequencer().GetTempoContext(0)->beatPerMinute));

    factors_ = {""};
    for (const double bonus : std::span(datas.LoadedFeverTable->FeverLevelBonus).subspan(1))
        factors_.push_back(Format("×{0:0.##}", 1 + bonus));
    ShowSong(datas);
    DrawCards();
    MakeKeyCaps();
    cardChange->SetNormalizedTime(1);  // where the cards rest
    cardChange->Sample();
}

void IngameHud::ShowSong(const IngameLoadingDatas& datas) {
    using namespace IngameColors;
    const int level = int(stage_->GetRules().difficult);
    title->text = datas.LoadedPlate.Title;
    group->text = datas.LoadedPlate.Group;
    difficulty->text = LocaleControl::GetString(easyText + level);
    for (const auto& part : difficultyTint) part->color = std::array{green, cyan, pink}.at(level);
}

void IngameHud::DrawCards() {
    cardScale_ = Screen::Scale();
    IngameCardAtlas::Fill(*Object().GetAbove<glint::UIAtlas>(), stage_->Cards(), jacket_, icon_);
    cardPanel->Refresh();
    shownTurn_ = -1;
    TypesetAhead();
}

// A text takes milliseconds the first time that it is shown. That must not be in the middle of the song.
void IngameHud::TypesetAhead() const {
    for (const Text* figure : {&*cardBonus, &*raveComplete, &*raveBonus, &*collect, &*rehearsalBpm})
        Typeset(*figure, "+0,123456789");
    for (const std::string& text : factors_) Typeset(*factor, text);
    for (int place = 0; place < int(stage_->Cards().Count()); ++place)
        Typeset(*cardName, stage_->Cards().At(place).Name);
}

void IngameHud::MakeKeyCaps() {
    for (const KeyCap& old : std::exchange(keyCaps_, {})) Destroy(old.light->Object().Parent());
    const LaneLayout& lanes = stage_->Lanes();
    for (int channel = 0; channel < LaneLayout::channelCount; channel += lanes.Stride) {
        GameObject& cap = keyCap->Copy(*keyCap->Parent());
        Rect::Of(cap).SetX(lanes.Center(channel).x * keyCapNearness);
        cap.GetBelow<Text>()->text = LabelOf(lanes.KeyOf(channel));
        keyCaps_.push_back({channel, cap.Find("Lit")->Get<Rect>()});
    }
}

void IngameHud::OnLateUpdate() {
    if (!stage_) return;
    const IngameRenderer::State& shown = stage_->Renderer.Shown();
    for (const KeyCap& cap : keyCaps_) SetPresence(*cap.light, shown.lanes.at(cap.channel).highlight.Value());
    SetPresence(comboCaption->GetRect(), ComboAlpha(shown.judgement));
    progress->fillAmount = float(stage_->Sequencer().NormalizedTime());
    if (cardScale_ != Screen::Scale()) DrawCards();
    UpdateCards();
    UpdateFigures();
    if (rehearsalBase->IsActive()) UpdateRehearsal();
}

void IngameHud::ShowFinale(int bonus) {
    ShowNumber(*finaleBonus, bonus, "+");
    finale->SetActive(true);
}

void IngameHud::UpdateCards() {
    const IngameCards& turns = stage_->Cards();
    const IngameRenderer::State& shown = stage_->Renderer.Shown();
    const Color color = shown.tierColor.Value();
    const float flare = 1 - shown.cardFx.Share(0.3f);
    cardGlow->SetColor(
        color.WithAlpha(shown.cardTier >= IngameCard::gradeS ? 0.6f + 0.4f * flare : 0.2f + 0.5f * flare));
    cardBonus->color = Mix(color, IngameColors::white, 0.35f);
    turn->color = color;
    turn->fillAmount = turns.Turn01();

    if (std::exchange(shownTurn_, turns.CardIndexer()) == turns.CardIndexer()) return;
    int place = -1;
    for (const auto& card : cards) card->Refresh(turns.MemberAt(place++));
    cardName->text.value.assign(turns.At(0).Name);
    if (stage_->Renderer.IsPlayCardChangeEnd()) return;
    cardChange->Rewind();
    cardChange->Play();
    cardChange->Sample();
}

void IngameHud::UpdateFigures() {
    const IngameRenderer::State& shown = stage_->Renderer.Shown();
    factor->text = factors_.at(size_t(shown.feverLevel));
    ShowFigure(*cardBonus, shown.cardBonus, 1.2f);
    ShowFigure(*raveComplete, shown.raveComplete, 2.8f);
    ShowNumber(*raveBonus, shown.topRaveBonus.value, "+");
    SetPresence(*raveBase, shown.raveBanner.Value());
    ShowNumber(*collect, shown.collect.value);
    if (shown.collect.came.Share(0.5f) < 1) collect->GetRect().SetScale(1.4f - 0.4f * shown.collect.came.Share(0.2f));
}

void IngameHud::UpdateRehearsal() {
    Note::Counts counts = stage_->Counts().JudgementCount;
    counts[Note::JUDGEMENT::Miss] = stage_->Counts().RehearsalMissCount;
    for (size_t judge = 0; judge < counts.size(); ++judge) ShowNumber(*rehearsalCounts.at(judge), counts.at(judge));
}

}
