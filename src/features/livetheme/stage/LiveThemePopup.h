#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/livetheme/stage/LiveThemeCanvasControl.h"

namespace kestrava {

/// One live card on the whole screen, with its sound, its live photo and the other members of its theme.
/// Its layout is "Custom/Popup_LiveTheme". Each list of parts has one beside the card and its theme, and one
/// around the card alone.
class LiveThemePopup : public Popup {
public:
    enum class EVENT { Sound, Video, VideoDamaged, Card };  // the last carries the seat

    struct Params : Popup::Params {
        Ptr<LiveThemeItem> theme;
        Ptr<ThemeCardItem> card;
        bool isLeader = false;
        std::string videoFileUrl;  // of its live photo, ready to be played
    };

    Bound<LiveThemeCanvasControl> stage{this, "stage"};
    Bound<RawImage> background{this, "background"};
    Bound<Animation> backgroundAnim{this, "backgroundAnim"};
    Bound<GameObject> cardArea{this, "cardArea"};
    Bound<GameObject> portraitThemeUI{this, "portraitThemeUI"};
    List<Bound<RawImage>> emblem{this, "emblem"};
    List<Bound<Text>> groupName{this, "groupName"}, liveThemeName{this, "liveThemeName"},
        artistName{this, "artistName"};
    List<Bound<GameObject>> leader{this, "leader"};
    List<Bound<Button>> soundButton{this, "soundButton"}, videoButton{this, "videoButton"};
    Clones<LiveThemeCardSmallView> themeCards{this, "themeCards"};
    // A strip of more than `fewCards` has smaller ones, and leaves less room to the buttons beside it.
    Field<int> fewCards{this, "fewCards", 8};
    Field<Vec2> smallCard{this, "smallCard"};
    Bound<GameObject> wideTools{this, "wideTools"}, narrowTools{this, "narrowTools"};

    bool IsVideoPlaying() const { return isVideoPlaying_; }
    bool VideoPlay();  // false when there is nothing to play
    void VideoStop();
    void SetSoundPlaying(bool isPlaying);  // while either plays, neither can be started

    void OnSound() { DoEvent(EVENT::Sound); }
    void OnVideo() { DoEvent(EVENT::Video); }
    void OnCard(GameObject& card) { DoEvent(EVENT::Card, themeCards.IndexOf(card)); }
    void OnRotateReset() { stage->ResetRotateCard(); }
    void OnPortraitLiveThemeiew();
    void OnLandscapeLiveThemeiew();
    void OnBack() override;

protected:
    void OnBuildContents() override;
    void OnRefresh() override;
    void OnClose() override;

private:
    void AddMembers();
    Task ChangeCard();
    void ShowCard();
    void RefreshButton();

    Ref<RunningTask> changing_;
    bool isVideoPlaying_ = false, isSoundPlaying_ = false;
};

}
