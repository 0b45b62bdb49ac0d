#include "features/music/select/SelectMusicPanels.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SelectMusicScoreView> selectMusicScoreView{"SelectMusicScoreView"};
static const Register<SelectMusicInfoView> selectMusicInfoView{"SelectMusicInfoView"};
static const Register<SelectMusicDifficultView> selectMusicDifficultView{"SelectMusicDifficultView"};

void SelectMusicScoreView::Refresh(const Params& params) {
    score->text = params.qualifyingScore;
    score->color = Palette::Named(params.isClear ? "green" : "text");
    normalLook->SetActive(params.isShow && !params.isClear);
    clearedLook->SetActive(params.isClear);
}

void SelectMusicInfoView::Refresh(const std::optional<Params>& params) {
    button->interactable = params.has_value();
    team->SetActive(params.has_value());
    noTeam->SetActive(!params);
    emblem->UpdateEmblem(params ? params->emblemPath : nullptr);
    if (!params) return;
    cards.Fill(params->cardParams, [](CardSmallView& view, const CardSmallViewParams& card) { view.Refresh(card); });
    CardListAllocatePosition();
    gradeText->text = params->isGrade ? Format("+{0:N0}", params->gradeBonusValue) : "-";
    themeText->text = params->themeText.empty() ? "-" : params->themeText;
}

void SelectMusicInfoView::CardListAllocatePosition() {
    const float gaps = float(std::max(int(cards.size()) - 1, 1));
    const float step = std::min(cardInterval.value, cardArea / gaps);
    const float first = (cardArea - step * float(int(cards.size()) - 1)) / 2;
    for (size_t seat = 0; seat < cards.size(); ++seat) Rect::Of(cards.ObjectAt(seat)).SetX(first + step * float(seat));
}

void SelectMusicDifficultView::Refresh(bool isOn, bool isMission) {
    if (isOn) toggle->SetOnWithoutNotify(true);
    onChallenge->SetActive(isOn && isMission);
}

}
