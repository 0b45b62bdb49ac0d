#pragma once

#include "app/view/SceneView.h"
#include "features/music/select/CollectEventButton.h"
#include "features/music/select/SelectMusicLeagueView.h"
#include "features/music/select/SelectMusicPanels.h"
#include "features/music/select/SelectMusicSlotView.h"
#include "features/shared/songs/AutographLabel.h"
#include "features/shared/songs/SongRecordView.h"
#include "orrery/scene/Timer.h"

namespace orrery {
struct KeyEvent;
}

namespace kestrava {

/// The song screen, and that of the star league. Each layout has the optional parts that it needs.
class SelectMusicView : public SceneView {
public:
    /// Those with a remark have an argument, a number.
    enum class EVENT {
        Record,
        Info,
        Start,
        Sort,
        Difficult,  // which
        RewardInfo,
        Challenge,
        CollectEvent,
        MusicSceneHelp,
        SortSelect,  // the entry of the sort panel
        FavoriteToggle,
        CloseFavoriteArrow,
        WeeklyLeague,
        SelectGroup,
        First,
        SortType,   // 0 songs, 1 groups
        Rehearsal,  // 1 on
        RehearsalConfig,
        Step,  // -1 or 1: to the song before or after the chosen one
        Ranking
    };

    static constexpr float sortAnimationCoolTime = 3;

    Bound<Animation> anim{this, "anim"};
    Bound<SelectMusicSlotView> slotView{this, "slotView"};
    Bound<SelectMusicInfoView> infoView{this, "infoView"};
    List<Bound<SelectMusicDifficultView>> levelButtons{this, "levelButtons"};
    Bound<Button> btnStart{this, "btnStart"};
    Bound<AutographLabel> startLabel{this, "startLabel"};
    Bound<Image> playCostIcon{this, "playCostIcon"};
    Bound<Text> playCostText{this, "playCostText"};
    Bound<Button> btnChallenge{this, "btnChallenge"};
    Bound<Text> challengeTries{this, "challengeTries"};
    Bound<CollectEventButton> eventButton{this, "eventButton"};
    Bound<GameObject> touchLock{this, "touchLock"}, bluetooth{this, "bluetooth"};

    // Only the song screen has these,
    Optional<Graphic> songLight{this, "songLight"};
    Optional<RawImage> songEmblem{this, "songEmblem"};
    Optional<SelectMusicRecordView> worldRecordView{this, "worldRecordView"}, myRecordView{this, "myRecordView"};
    Optional<SelectMusicScoreView> scoreView{this, "scoreView"};
    List<Bound<Toggle>> sortTypes{this, "sortTypes"};
    Optional<Toggle> favoriteSwitch{this, "favoriteSwitch"}, toggleRehearsal{this, "toggleRehearsal"};
    Optional<GameObject> sortPanel{this, "sortPanel"}, sortMenu{this, "sortMenu"},
        btnSelectGroup{this, "btnSelectGroup"};
    Optional<GameObject> rehearsalBg{this, "rehearsalBg"};
    List<Bound<Rect>> worldOrders{this, "worldOrders"};  // a click on one that is refused is answered by a sound
    Optional<Text> sortTitle{this, "sortTitle"}, sortName{this, "sortName"}, currentSortText{this, "currentSortText"};
    Optional<Text> leagueRankIconNumber{this, "leagueRankIconNumber"};
    Optional<Toggle> april{this, "april"}, fool{this, "fool"};
    // and only the star league's these.
    Optional<SelectMusicLeagueView> leagueView{this, "leagueView"};
    Optional<Emblem> emblem{this, "emblem"};
    Optional<Text> groupName{this, "groupName"}, ticketCost{this, "ticketCost"};

    void Show() override;
    /// The light and the emblem behind the list. Without a song they fade.
    void ShowGround(const Ptr<MusicEntry>& music);
    void RefreshDifficult(Difficult difficult, bool isMission);
    void SetChallengeState(std::optional<Difficult> difficult, int tries);  // none: there is no challenge
    void RefreshRehearsal();
    void OnBluetooth();
    void RefreshAprilFoolButtonsState();

    /// By the stored choices. The switch of the favourites can't be used with every order.
    void RefreshSortControls(bool allowsFavorites);
    void SetOpenFavoriteArrow(bool isOpen);
    bool IsFavoritePanelShow() const { return sortPanel && sortPanel->IsActive(); }

    /// The cells fall into their new places. Nothing can be touched meanwhile.
    void DoSortAnimation();
    void ShowTouchLock();
    void HideTouchLock();
    bool IsTouchLockActive() const { return touchLock->IsActive(); }

    // For the layout.
    template <EVENT event>
    void Raise() {
        DoEvent(event);
    }
    void OnClickLevelButton(int index);
    void OnSortType(int index);
    void OnSortChange(int index) { DoEvent(EVENT::SortSelect, index); }
    void OnFavoriteArrow() { SetOpenFavoriteArrow(!IsFavoritePanelShow()); }
    void OnRehearsal() { DoEvent(EVENT::Rehearsal, int(toggleRehearsal->IsOn())); }
    void OnAprilFool();
    void OnBack();

    void OnBuild() override;
    void OnDestroy() override;

private:
    bool OnKey(const KeyEvent& event);
    Task DropCells();

    Ptr<DownloadPath> shownEmblem_;
    int selectedIndex_ = -1;  // of the difficulty, once the scene has set one
    Ref<RunningTask> dropping_;
    Timer unlock_;
};

}
