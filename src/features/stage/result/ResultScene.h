#pragma once

#include "app/frame/Scene.h"
#include "features/stage/StageResults.h"
#include "orrery/scene/Tasks.h"

namespace orrery {
class Animation;
}

namespace kestrava {

class Ranking;
class ResultView;

/// What a stage has brought. It tells the server, counts all up, shows records and rewards, and on the way out what
/// has changed in the league.
class ResultScene : public based::Scene {
public:
    enum class STATE {
        Wait,
        WaitDone,
        CompleteStage,
        CheckChallenge,
        MusicGetRank,
        StarAnim,
        NoteCountAnim,
        ScoreAnimWait,
        NoteToScoreAnim,
        ScoreAnim,
        StageAnim,
        NewRecord,
        MonthlyAchievement,
        RankingLeaderCard,
        ResultReward,
        Complete,
        Leave,
        LeagueWeeklyRank,
        LeagueRankingReversal,
        LeagueRankingReward,
        CheckHidden,
        NextScene
    };

    void OnLobby() { SetStateLeave(SCENE_TYPE::Lobby); }

protected:
    void OnOpen() override;
    void OnClose() override;
    void OnBack() override;

private:
    static const GameControl::Results& Results() { return *GameControl::ResultsInstance; }

    // The count (ResultScene.cpp).
    void BindEvents();
    void InitView();
    void InitContents();
    Task WaitForPictures();
    void SetStateCompleteStage();
    void ResultPlayComplete(int code, const GameControl::Goods& grants, int giftHeadphones);
    void CheckChallenge();
    Task CountUp();
    Task CountFor(float seconds, void (ResultScene::*show)(float elapsed));
    Task PlayOut(Ref<Animation> animation);
    void ShowNoteCounts(float elapsed);
    void ShowScores(float elapsed);
    void OnSkip();

    // Records and rewards (ResultScenePopups.cpp).
    void SetStateNewRecord();
    bool IsWorldRecord() const;
    void SetStateMonthlyAchievement();
    void SetStateRankingLeaderCard();
    void SetStateResultReward();
    void SetStateComplete();
    void OpenWays();

    // The ways out (ResultSceneLeaving.cpp).
    void OnRetry();
    void SetStateLeave(SCENE_TYPE next);
    void SetStateLeagueRankingReversal(const Ptr<Ranking>& before);
    void SetStateLeagueRankingReward();
    void TakeGiftHeadphones();
    void SetStateCheckHidden();
    void GoToHiddenStage(const Ptr<HiddenGameEntry>& hidden);
    void SetStateNextScene();
    void SetStateGoToIngame();

    Ref<ResultView> sceneView_;
    Ref<RunningTask> work_;
    SCENE_TYPE next_ = SCENE_TYPE::None;
    int goal_ = GameControl::noGoal;
    int whelmCount_ = 0;  // rivals who were passed; each gives a headphone
    float scoresElapsed_ = 0;
    bool isChallengeMission_ = false, isChallengeMissionCleared_ = true;
    bool rehearsalMode_ = false, isAnimationSkip_ = false;
};

}
