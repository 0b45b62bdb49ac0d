#include "features/play/overlays/IngameThemeBonus.h"

#include "data/texts/LocaleControl.h"
#include "features/play/drawing/IngameColors.h"
#include "features/play/rules/IngameCards.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "orrery/scene/Tasks.h"

namespace kestrava {

static const Register<IngameThemeBonus> ingameThemeBonus{"IngameThemeBonus"};

namespace {

constexpr int feverText = 630400011, levelText = 630400029, raveText = 630400030;
constexpr float cardStep = 112, rowWidth = 1090;

}

void IngameThemeBonus::Open(int themeLevel, const IngameCards& cards) {
    isOpened_ = true;
    themeLevel_ = std::clamp(themeLevel, 0, 3);
    Theme->SetActive(themeLevel_ > 0);
    NoTheme->SetActive(themeLevel_ == 0);
    level->text = FormatOrLog(LocaleControl::GetString(levelText), themeLevel_);
    rave->text = FormatOrLog(LocaleControl::GetString(raveText), LocaleControl::GetString(feverText + themeLevel_));

    const auto count = float(cards.Count());
    panel->Object().GetTransform().SetScale(std::min(1.f, rowWidth / (cardStep * std::max(count, 1.f))));
    for (int place = 0; place < int(cards.Count()); ++place) {
        GameObject& copy = card->Object().Copy(panel->Object());
        copy.GetTransform().SetX((float(place) - (count - 1) / 2) * cardStep);
        copy.GetTransform().SetScale(0.9f);
        copy.Get<IngameCardObject>()->Refresh(cards.MemberAt(place));
        if (themeLevel_ > 0 && cards.At(place).IsRaveBonusEffect) themeFxs_.push_back(copy.Get<Animation>());
    }
    panel->Refresh();
}

void IngameThemeBonus::Play() {
    if (!isOpened_ || Object().IsActive()) return;
    Object().SetActive(true);
    AddTask(this, Present());
}

Task IngameThemeBonus::Present() {
    co_await PlayOwn("intro");
    for (const auto& fx : themeFxs_) fx->Object().Get<IngameCardObject>()->ShowGlow(IngameColors::gold);
    co_await PlayOnCards("scale");
    for (int round = 0; round < 3; ++round) co_await PlayOnCards("loop");

    if (themeLevel_ > 0) FeverGranted(Fever());
    co_await PlayOwn(themeLevel_ > 0 ? "outro" : "outroNoTheme");
    isOpened_ = false;
    Object().SetActive(false);
}

Task IngameThemeBonus::PlayOnCards(const char* clip) {
    for (const auto& fx : themeFxs_) fx->Play(clip);
    while (!themeFxs_.empty() && themeFxs_.front()->IsPlaying()) co_yield NextFrame();
}

Task IngameThemeBonus::PlayOwn(const char* clip) {
    animation->Play(clip);
    while (animation->IsPlaying()) co_yield NextFrame();
}

}
