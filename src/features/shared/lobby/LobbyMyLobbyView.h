#pragma once

#include "app/view/View.h"
#include "app/view/parts/Clones.h"
#include "features/shared/ranks/LeagueClassView.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Tasks.h"

namespace kestrava {

class LiveThemeCardSmallView;

/// The cards of the player's lead theme, standing on the lobby's floor.
class LobbyCardAreaView : public View {
public:
    List<Bound<GameObject>> parentBase{this, "parentBase"};  // the places, by seat
    Field<int> seatsOnFloor{this, "seatsOnFloor"};           // the others hang above it, and have no reflection
    Clones<> cardSmallBase{this, "cardSmallBase"};
    Bound<Animation> entrance{this, "entrance"};

    void Refresh() override;

private:
    int shownTheme_ = -1;
};

/// What stands in the middle of the player's own lobby.
class LobbyMyLobbyInfoView : public View {
public:
    Bound<LobbyCardAreaView> cardArea{this, "cardArea"};
    Bound<GameObject> emblem{this, "emblem"};  // of the player's group, when it is wanted
    Bound<RawImage> lightStickImage{this, "lightStickImage"};

    void Open() { Refresh(); }
    void Refresh() override;
    void SetLiveThemeCard(bool isShown) { cardArea->Object().SetActive(isShown); }
};

/// The player's own side of the lobby: backdrops that take turns, live cards, and a column of shortcuts.
/// Its layout is "Widgets/LobbyMyLobbyView"; MyLobbyAssist answers its events.
class LobbyMyLobbyView : public View {
public:
    enum class EVENT { Edit, Store, LiveTheme, LiveThemeCard, StarPass, Membership, League, EventBanner };

    Bound<GameObject> myBG{this, "myBG"};
    Bound<RawImage> myBgImage{this, "myBgImage"};
    Bound<RawImage> myBgSlide{this, "myBgSlide"};  // the one that comes in
    Field<float> slideTime{this, "slideTime", 0.6f};

    Bound<GameObject> leagueButtonObj{this, "leagueButtonObj"};
    Bound<GameObject> starPassButtonObj{this, "starPassButtonObj"};
    Bound<GameObject> membershipButtonObj{this, "membershipButtonObj"};
    Bound<GameObject> eventBannerObj{this, "eventBannerObj"};
    Bound<GameObject> liveThemeButtonObj{this, "liveThemeButtonObj"};
    Bound<LeagueClassView> leagueClass{this, "leagueClass"};
    Bound<Text> leagueRankText{this, "leagueRankText"};
    Bound<Text> starPassTier{this, "starPassTier"};
    Bound<Image> starPassGauge{this, "starPassGauge"};
    Bound<Text> membershipDays{this, "membershipDays"};
    Bound<GameObject> liveThemeNewMark{this, "liveThemeNewMark"};
    Bound<GameObject> bgStoreNewMark{this, "bgStoreNewMark"};
    Bound<GameObject> seasonNewMark{this, "seasonNewMark"};
    Bound<LobbyMyLobbyInfoView> myLobbyInfoView{this, "myLobbyInfoView"};

    void Show() override;
    void Hide() override;
    void Refresh() override;
    void SetRankText(int rank);  // counted from 0; "-" below that
    void MemebershipRefresh(bool enable);

    void OnEdit() { DoEvent(EVENT::Edit); }
    void OnBgStore() { DoEvent(EVENT::Store); }
    void onLiveThemeBook() { DoEvent(EVENT::LiveTheme); }
    void OnLiveThemeCard(GameObject& cell);
    void OnStarPass() { DoEvent(EVENT::StarPass); }
    void OnMembership() { DoEvent(EVENT::Membership); }
    void OnLeague() { DoEvent(EVENT::League); }
    void OnEventBanner() { DoEvent(EVENT::EventBanner); }

    void OnEnable() override { RefreshBackground(); }

private:
    void RefreshBackground();
    void RefreshStarPass();
    Task Slide(std::vector<Ptr<Texture>> pictures);
    void PlaceSlides(float share);

    Ref<RunningTask> myBgSlideTask_;
};

}
