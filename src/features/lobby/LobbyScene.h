#pragma once

#include "app/frame/Scene.h"
#include "client/records/Reward.h"
#include "orrery/base/time/DateTime.h"

#include <array>

namespace kestrava {

class LobbyView;
class NewsEntry;
struct TolvanAccountResult;

/// The player's home. Each time it opens it goes through a chain of things to fetch and to show: gifts, results,
/// attendance, news. Then it shows itself, keeps its marks true, and leads everywhere else.
class LobbyScene : public based::Scene {
public:
    enum class STATE {
        Ad,
        TakeHeadphone,
        Tutorial,
        Message,
        LeagueReward,
        StarReward,
        Attendance,
        MembershipReward,
        PopupStore,
        UpdateNotice,
        ComebackUser,
        News,
        CollectEvent,
        EventMission,
        Help,
        LoadingData,
        Wait,
        WaitDone
    };

    static inline PerRun<bool> isFavoriteDataSended;  // once in a run

    bool IsReady() const { return isReady_; }  // the chain is through

protected:
    void OnOpen() override;
    void OnClose() override;
    void OnUpdate() override;
    void OnBack() override;

private:
    struct Step {
        void (LobbyScene::*run)();
        std::optional<STATE> state;
        bool opensPopups = false;
    };
    /// Something that goes stale while the lobby is open.
    struct Watch {
        bool (*isDue)();
        void (LobbyScene::*fetch)();
    };

    static const Step chain[];
    static const std::array<Watch, 5> watches;

    // What it shows (LobbyScene.cpp).
    void Subscribe();
    void SetStateGMEvent();
    void OnUpdateNews();
    void OnRefreshEventButton();
    void UpdateEventData();
    void OnRefreshMissionEventButton();
    void OnRefreshLeague();
    void OnRefreshMembership();
    void OnRefreshLiveThemeCard();
    void SetStoreNewMark();
    void SetReadyBtn();

    // The chain (LobbySceneChain.cpp). Whatever a step answers or throws, the next one follows.
    void RunStep(size_t index);
    void Next() { RunStep(step_ + 1); }
    template <class F>
    auto InStep(F function);
    auto ThenNext();
    auto NextAfterCall();
    void SetStateAdInfo();
    void SetStateTakeHeadphone();
    void SetStateTutorial();
    void SetStateMessage();
    void SetStateLeagueReward();
    void RenewStandings();
    void SetStateRozaVoraruReward();
    void OpenStarRewardReceiptPopup(const Rewards& rewards);
    void SetStateAttendance();
    void SetStateMembershipReward();
    void ShowMembershipReward();
    void SetTolvanAccountEvent();
    void OnTolvanAccount(const TolvanAccountResult& result);
    void SetStateUpdateNotice();
    void ShowSingleOffers();  // on the way back from a stage
    void SetStatePopupStore();
    void SetStateComebackAttendance();
    void SetStateNews();
    void SetStateCollectEvent();
    void SetStateEventMission();
    void SetStateHelp();
    void SetStateLoadingData();
    void SetStateWait();
    void SetStateWaitDone();
    void SetAnnouncement();

    // Its buttons, and what it fetches again (LobbySceneActions.cpp).
    void ShowWhatWaits();
    void BindButtons();
    void LeaveFor(SCENE_TYPE scene);
    void OnReady();
    void OnMissionEvent();
    void OnLatestEvent();
    void OnNewsItem(int index);
    void FetchMissions();
    void OnResetStarPassInfo();
    void FetchStarPassMissions();
    void FetchMyStore();

    // Its two panels (LobbyScenePanels.cpp).
    void OnOpenMyLobbySetting();
    void OpenFirstPanel(Delegate<void()> opened);
    void OpenMyLobby(Delegate<void()> loaded);
    void OnMyLobbyView(Delegate<void(bool isShown)> loaded = {});
    void MyLobbyBgStroeOpenSetting();
    void OnLeagueView();
    void OnMyLobby();
    void MyLobbyCloseSetting();

    Ref<LobbyView> sceneView_;
    std::vector<Ptr<NewsEntry>> news_;  // the pages of the strip; others make the shared lists anew
    std::vector<Delegate<void()>> unsubscribe_;
    DateTime openedAt_;
    size_t step_ = 0;
    bool isQuiet_ = false;
    bool isAttendanceChanged_ = false;
    bool isReady_ = false;
    bool isClosed_ = false;
    std::array<double, 5> restsUntil_{};  // by watch
};

}
