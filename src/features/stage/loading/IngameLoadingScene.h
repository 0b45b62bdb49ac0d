#pragma once

#include "app/frame/Scene.h"
#include "features/stage/loading/StageLoader.h"
#include "orrery/scene/Tasks.h"

namespace kestrava {

class IngameLoadingView;
class Ranking;

/// Stands between every choice of a stage and the play scene: it shows what is to come, has the server start it, and
/// loads it. Whoever opens it has told GameControl what is played.
class IngameLoadingScene : public based::Scene {
public:
    enum class STATE { GetMusicRank, Waiting, LoadingAndNetwork, GoToIngame };

    static inline PerRun<IngameLoadingDatas> Datas;  // the play scene takes it over

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    void SetStateWaiting(const Ptr<Ranking>& worldRanker);
    void ShowStage(const Ptr<Ranking>& worldRanker);
    Task WaitAndCheck();
    void SetStateLoadingAndNetwork();
    void OnStarted(int code);
    Task Loading();
    void SetStateGoToIngame();

    void TellOfDamage();
    void TellOfLostConnection();
    void Rollback(Callback opened = {});

    Ref<IngameLoadingView> sceneView_;
    std::optional<StageLoader> loader_;
    Ref<RunningTask> work_;
};

}
