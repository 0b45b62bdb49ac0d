#pragma once

#include "app/view/SceneView.h"
#include "features/shared/songs/DifficultTag.h"
#include "features/shared/songs/SongRecordView.h"
#include "features/stage/StageBackdrop.h"

namespace kestrava {

/// What is seen while a stage loads: its song with the records and the mission, the lesson, or the hidden stage.
class IngameLoadingView : public SceneView, public IWaitable {
public:
    Bound<GameObject> songBase{this, "songBase"}, normalBase{this, "normalBase"}, tolvanBase{this, "tolvanBase"};
    Bound<GameObject> syncBase{this, "syncBase"}, hiddenBase{this, "hiddenBase"};

    Bound<StageBackdrop> backdrop{this, "backdrop"};
    Bound<RawImage> album{this, "album"};
    Bound<Text> musicName{this, "musicName"}, groupName{this, "groupName"}, artistName{this, "artistName"},
        bandName{this, "bandName"};
    Bound<Emblem> emblem{this, "emblem"};
    Bound<DifficultTag> difficult{this, "difficult"};
    Bound<SelectMusicRecordView> worldRecord{this, "worldRecord"}, myRecord{this, "myRecord"};
    Bound<GameObject> bottomBox{this, "bottomBox"};
    Bound<GameObject> clearMissionBase{this, "clearMissionBase"}, clearChallengeBase{this, "clearChallengeBase"};
    Bound<Text> clearChallenge{this, "clearChallenge"}, unlockedSong{this, "unlockedSong"};
    Bound<Text> challengeReward{this, "challengeReward"}, starBonus{this, "starBonus"};

    Bound<GameObject> syncTutorial{this, "syncTutorial"}, syncCheckYour{this, "syncCheckYour"};
    Bound<RawImage> hidden{this, "hidden"};

    Bound<GameObject> progressBase{this, "progressBase"};
    Bound<Image> loadingGauge{this, "loadingGauge"};
    Bound<Rect> gaugeHead{this, "gaugeHead"};
    Bound<Text> percent{this, "percent"};

    void ShowNormalLayout() { ShowOnly(normalBase); }
    void ShowTolvanLayout(int bonusPercent);
    void ShowSyncLayout(bool isTutorial);
    void ShowHiddenLayout(const Ptr<DownloadPath>& imagePath);
    void ShowSong(const MusicEntry& music, Difficult level);
    /// By `GameControl::GetGoalsValue`.
    void ShowMission(int goal, Difficult level);

    void StartProgress();
    void UpdateProgress(float progress);  // never backwards
    void HideProgress() { progressBase->SetActive(false); }

    bool IsDone() const override { return !IsActivate() || (album->IsEnabled() && hidden->IsEnabled()); }
    void OnBuild() override;

private:
    void ShowOnly(const Ref<GameObject>& layout);
    void ShowProgress(float progress);

    float progressPrev_ = 0;
};

}
