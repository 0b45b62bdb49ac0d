#pragma once

#include "app/view/parts/Clones.h"
#include "features/shared/cards/CardSmallView.h"
#include "features/shared/players/Emblem.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/controls/Toggle.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// The score from which a song counts for the month, and whether the player has reached it.
class SelectMusicScoreView : public View {
public:
    struct Params {
        bool isShow = false, isClear = false;
        std::string qualifyingScore;
    };

    Bound<GameObject> normalLook{this, "normalLook"}, clearedLook{this, "clearedLook"};
    Bound<Text> score{this, "score"};

    using View::Refresh;
    void Refresh(const Params& params);
};

/// A member of a large deck: a part of the photo, in a frame of the card's grade.
/// Its layouts are "Widgets/DeckPortrait" and "Widgets/DeckFace".
class DeckFaceView : public CardSmallView {
public:
    Field<Box> part{this, "part", {0, 0, 1, 1}};          // of the photo that is shown; a larger one of an S card's,
    Field<Box> widePart{this, "widePart", {0, 0, 1, 1}};  // taken from nearer, and of an empty seat's
    Field<bool> showsLevel{this, "showsLevel", true};

    void Refresh(CardSmallViewParams params);
};

/// The deck that would play the chosen song, with its bonuses.
class SelectMusicInfoView : public View {
public:
    struct Params {
        Ptr<DownloadPath> emblemPath;
        std::vector<CardSmallViewParams> cardParams;  // one for each member
        bool isGrade = false;
        int gradeBonusValue = 0;
        std::string themeText;
    };

    Bound<Button> button{this, "button"};
    Bound<GameObject> team{this, "team"}, noTeam{this, "noTeam"};
    Bound<Emblem> emblem{this, "emblem"};
    Clones<CardSmallView> cards{this, "cards"};         // where there is room for whole ones,
    Clones<DeckFaceView> portraits{this, "portraits"};  // else without their sides,
    Clones<DeckFaceView> faces{this, "faces"};          // and of the largest decks only the faces, in two rows
    Bound<Text> gradeText{this, "gradeText"}, themeText{this, "themeText"};
    Field<int> maxCards{this, "maxCards"}, maxPortraits{this, "maxPortraits"};

    using View::Refresh;
    void Refresh(const std::optional<Params>& params);  // none: no song is chosen

private:
    void ShowDeck(const std::vector<CardSmallViewParams>& members);
};

/// The button of one difficulty.
class SelectMusicDifficultView : public View {
public:
    Bound<Toggle> toggle{this, "toggle"};
    Bound<GameObject> onChallenge{this, "onChallenge"};      // while it is on, with the challenge's song
    Bound<GameObject> challengeIcon{this, "challengeIcon"};  // while the challenge is on this difficulty

    using View::Refresh;
    void Refresh(bool isOn, bool isMission);
};

}
