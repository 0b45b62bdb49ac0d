#include "features/stage/loading/IngameLoadingView.h"

#include "app/view/Pictures.h"
#include "features/cardbook/GroupControl.h"
#include "features/music/MusicEntry.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<IngameLoadingView> ingameLoadingView{"IngameLoadingView"};

void IngameLoadingView::OnBuild() {
    AddViews("pictures", {*backdrop, *worldRecord, *myRecord});
    ShowOnly(nullptr);
    HideProgress();
}

void IngameLoadingView::ShowOnly(const Ref<GameObject>& layout) {
    for (const Ref<GameObject>& one : std::array<Ref<GameObject>, 4>{normalBase, tolvanBase, syncBase, hiddenBase})
        one->SetActive(one == layout);
    songBase->SetActive(normalBase->IsActive() || tolvanBase->IsActive());
}

void IngameLoadingView::ShowTolvanLayout(int bonusPercent) {
    ShowOnly(tolvanBase);
    starBonus->text = Format("+{0}%", bonusPercent);
}

void IngameLoadingView::ShowSyncLayout(bool isTutorial) {
    ShowOnly(syncBase);
    syncTutorial->SetActive(isTutorial);
    syncCheckYour->SetActive(!isTutorial);
}

void IngameLoadingView::ShowHiddenLayout(const Ptr<DownloadPath>& imagePath) {
    ShowOnly(hiddenBase);
    ShowOrStandIn(*hidden, imagePath);
}

void IngameLoadingView::ShowSong(const MusicEntry& music, Difficult level) {
    const Ptr<ArtistEntry> artist = StageBackdrop::LeadArtistOf(music);
    backdrop->ShowSong(music, artist);
    artistName->text = artist ? artist->Name() : "";
    ShowOrStandIn(*album, music.AlbumImagePath);
    musicName->text = music.MusicName();
    groupName->text = music.DisplayGroupName();
    bandName->text = music.DisplayGroupName();
    emblem->UpdateEmblem(music.Group ? music.Group->EmblemImagePath() : nullptr);
    difficult->ShowDifficult(level);
}

void IngameLoadingView::ShowMission(int goal, Difficult level) {
    bottomBox->SetActive(goal != GameControl::noGoal);
    clearMissionBase->SetActive(goal == GameControl::unlockGoal);
    clearChallengeBase->SetActive(goal >= 0);
    unlockedSong->text = GameControl::UnlockMission::Opens(level);
    clearChallenge->text = Format("{0:N0}", goal);
    challengeReward->text = std::to_string(GameControl::ChallengeMission::RewardQuantity);
}

void IngameLoadingView::StartProgress() {
    progressBase->SetActive(true);
    ShowProgress(0);
}

void IngameLoadingView::UpdateProgress(float progress) {
    if (Clamp01(progress) > progressPrev_) ShowProgress(Clamp01(progress));
}

// Feather by feather, of which the newest is white.
void IngameLoadingView::ShowProgress(float progress) {
    constexpr float feathers = 48;
    progressPrev_ = progress;
    const float newest = std::floor(progress * (feathers - 1));
    loadingGauge->fillAmount = (newest + 0.5f) / feathers;
    gaugeHead->SetX(newest / feathers * loadingGauge->GetRect().Width());
    percent->text = Format("{0}%", int(progress * 100));
}

}
