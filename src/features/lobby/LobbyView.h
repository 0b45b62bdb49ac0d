#pragma once

#include "app/view/SceneView.h"
#include "features/lobby/parts/LobbyEventButton.h"
#include "features/lobby/parts/LobbyLeaguePanel.h"
#include "features/lobby/parts/LobbyNewsView.h"
#include "features/lobby/parts/LobbyStageView.h"
#include "features/shared/lobby/LobbyMyLobbyView.h"
#include "orrery/canvas/Animation.h"
#include "orrery/scene/Timer.h"

namespace kestrava {

class ArtistPackEntry;

/// How many songs the player has cleared this month.
class LobbyMonthlyAchievementView : public View {
public:
    struct Params {
        std::string achievementMusicCount;
    };

    Optional<Text> count{this, "count"};

    void RefreshMonthlyAchievement(const Params& params) { count->text = params.achievementMusicCount; }
};

/// The screen from which the player sets out: news at the left, a panel at the right, the dock and Play below.
class LobbyView : public SceneView {
public:
    enum class EVENT {
        Ready,
        Inventory,
        Mission,
        Store,
        Message,
        MissionEvent,
        Ad,
        RozaVoraruInfo,
        StarRewardInfo,
        WeeklyRewardInfo,
        MyLobbyBgStoreOpen,
        MyLobbyEffect,
        MyCollection
    };
    enum class Panel { League, MyLobby };

    static inline Ref<LobbyView> Instance;

    Bound<GameObject> blank{this, "blank"};  // all that is seen of it
    Bound<Animation> openAnim{this, "openAnim"};
    Bound<LobbyNewsView> newsView{this, "newsView"};
    Optional<LobbyMonthlyAchievementView> monthlyAchievementView{this, "monthlyAchievementView"};
    Bound<LobbyEventButton> eventButton{this, "eventButton"};
    Bound<LobbyStageView> stageView{this, "stageView"};

    Bound<GameObject> menuButtons{this, "menuButtons"};
    Bound<GameObject> eventMenuButton{this, "eventMenuButton"};  // the others share its room while no event runs
    Bound<GameObject> missionNewMark{this, "missionNewMark"};
    Bound<GameObject> storeNewMark{this, "storeNewMark"};
    Bound<GameObject> cardBookNewMark{this, "cardBookNewMark"};
    Bound<GameObject> freeMark{this, "freeMark"};
    Bound<GameObject> readyText{this, "readyText"};
    Bound<Text> readyNote{this, "readyNote"};
    Bound<RawImage> readyAutograph{this, "readyAutograph"};
    Optional<GameObject> btnAd{this, "btnAd"};
    Field<bool> isLobbyADEnable{this, "isLobbyADEnable"};

    // A menu of its own, for a layout without the top bar's.
    Optional<Rect> moreBackgRound{this, "moreBackgRound"};
    List<Bound<Rect>> moreButtonObjs{this, "moreButtonObjs"};

    Bound<GameObject> myLobbyObj{this, "myLobbyObj"};
    Bound<LobbyMyLobbyView> myLobbyView{this, "myLobbyView"};
    Bound<LobbyLeaguePanel> leagueView{this, "leagueView"};
    Bound<Animation> myLobbyAnim{this, "myLobbyAnim"};           // half way through it, the panels change
    Bound<GameObject> leagueButtonObj{this, "leagueButtonObj"};  // the switch, while it leads to the league
    Bound<Text> leagueButtonInfoText{this, "leagueButtonInfoText"};
    Bound<GameObject> myLobbyButtonObj{this, "myLobbyButtonObj"};
    Bound<GameObject> myLobbyButtonInfoObj{this, "myLobbyButtonInfoObj"};
    Bound<GameObject> myLobbyNewMark{this, "myLobbyNewMark"};

    void Show() override;
    void Hide() override { blank->Hide(); }
    void ShowPanel(Panel panel);
    void MyLobbyAnimationStart(Delegate<void()> change);  // nothing while it plays

    void SetMenuButton(bool isActive) { menuButtons->SetActive(isActive); }
    void SetHelpButton(bool isEnable);
    void OnRefreshMissionEventButton(bool isEvent) { eventMenuButton->SetActive(isEvent); }
    void SetStoreNewMark(bool isNew) { storeNewMark->SetActive(isNew); }
    /// The signature of the player's artist pack takes the place of the word, once it has come.
    void SetReadyBtn(const Ptr<ArtistPackEntry>& pack);

    void OnButton(EVENT event) { DoEvent(event); }
    void EventBannerMyLobbyStore() { DoEvent(EVENT::MyLobbyBgStoreOpen); }

    void OnBuild() override;
    void OnLateUpdate() override;

private:
    Timer panelChange_;
};

void FromText(std::string_view text, LobbyView::EVENT& event);

}
