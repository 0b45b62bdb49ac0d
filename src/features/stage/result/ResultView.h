#pragma once

#include "app/view/SceneView.h"
#include "features/shared/songs/AutographLabel.h"
#include "features/stage/StageBackdrop.h"
#include "features/stage/result/ResultViews.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// The result screen: stars, total and bonuses, the members' scores or the counts of the hits, and three ways on.
class ResultView : public SceneView {
public:
    enum class EVENT { Card, Note, Lobby, SelectMusic, Retry, Skip, StarSound };

    Bound<StageBackdrop> backdrop{this, "backdrop"};
    Bound<ResultMusicView> musicView{this, "musicView"};
    Bound<ResultScoreView> scoreView{this, "scoreView"};
    Bound<Animation> contentsBase{this, "contentsBase"};  // from the counts to the members
    Bound<GameObject> noteBase{this, "noteBase"};
    List<Bound<NoteCount>> noteCounts{this, "noteCounts"};  // by ResultControl::NOTE_TYPE
    Bound<NoteCount> maxCombo{this, "maxCombo"};
    Bound<ResultCardScoreView> cardScoreView{this, "cardScoreView"};
    Bound<Toggle> btnCard{this, "btnCard"}, btnNote{this, "btnNote"};
    Bound<Button> btnRetry{this, "btnRetry"}, btnLobby{this, "btnLobby"}, btnSelectMusic{this, "btnSelectMusic"};
    Bound<Text> retryCost{this, "retryCost"};
    Bound<AutographLabel> selectMusicLabel{this, "selectMusicLabel"};
    Bound<GameObject> btnSkip{this, "btnSkip"}, touchLock{this, "touchLock"};

    Field<float> noteCountAnimTime{this, "noteCountAnimTime", 2}, scoreAnimWaitTime{this, "scoreAnimWaitTime", 1};
    Field<float> scoreAnimTime{this, "scoreAnimTime", 2}, totalAnimTime{this, "totalAnimTime", 3};

    void ShowCardList() { ShowList(true); }
    void ShowNoteCount() { ShowList(false); }
    void SetWaysOpen(bool areOpen);
    /// With the lock goes the button that skips.
    void SetTouchLock(bool isLocked);

    template <EVENT event>
    void Raise() {
        DoEvent(event);
    }
    void OnTab(Toggle& tab);
    void OnEventAnimation(const std::string&) override { DoEvent(EVENT::StarSound); }
    void OnBuild() override { AddViews("pictures", {*backdrop, *musicView->album}); }

private:
    void ShowList(bool ofCards);
};

/// The stars tell of each that lands.
class ResultAnimationEvent : public Component {
public:
    void OnAnimationEvent(const std::string& star);
};

}
