#include "features/music/select/SelectMusicPanels.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SelectMusicScoreView> selectMusicScoreView{"SelectMusicScoreView"};
static const Register<SelectMusicInfoView> selectMusicInfoView{"SelectMusicInfoView"};
static const Register<DeckFaceView> deckFaceView{"DeckFaceView"};
static const Register<SelectMusicDifficultView> selectMusicDifficultView{"SelectMusicDifficultView"};

void SelectMusicScoreView::Refresh(const Params& params) {
    score->text = params.qualifyingScore;
    score->color = Palette::Named(params.isClear ? "green" : "text");
    normalLook->SetActive(params.isShow && !params.isClear);
    clearedLook->SetActive(params.isClear);
}

void DeckFaceView::Refresh(CardSmallViewParams params) {
    params.tierPath = nullptr;  // a whole card's frame
    if (!showsLevel) params.level = 0;
    CardSmallView::Refresh(params);
    photo->uv = params.tier == CardGrade::S || params.tier == CardGrade::NON ? widePart : part;
}

void SelectMusicInfoView::Refresh(const std::optional<Params>& params) {
    button->interactable = params.has_value();
    team->SetActive(params.has_value());
    noTeam->SetActive(!params);
    emblem->UpdateEmblem(params ? params->emblemPath : nullptr);
    if (!params) return;
    ShowDeck(params->cardParams);
    gradeText->text = params->isGrade ? Format("+{0:N0}", params->gradeBonusValue) : "-";
    themeText->text = params->themeText.empty() ? "-" : params->themeText;
}

void SelectMusicInfoView::ShowDeck(const std::vector<CardSmallViewParams>& members) {
    const int count = int(members.size());
    const auto fill = [&](auto& views, bool fits) {
        views.Resize(fits ? members.size() : 0);
        for (size_t seat = 0; seat < views.size(); ++seat) views.at(seat).Refresh(members[seat]);
    };
    fill(cards, count <= maxCards);
    fill(portraits, count > maxCards && count <= maxPortraits);
    fill(faces, count > maxPortraits);
}

void SelectMusicDifficultView::Refresh(bool isOn, bool isMission) {
    if (isOn) toggle->SetOnWithoutNotify(true);
    onChallenge->SetActive(isOn && isMission);
}

}
