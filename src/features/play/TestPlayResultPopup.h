#pragma once

#include "app/view/popups/Popup.h"
#include "features/play/rules/IngameStage.h"

namespace kestrava {

/// What a test play has come to: the score, and how the notes were hit.
class TestPlayResultPopup : public Popup {
public:
    struct Params : Popup::Params {
        int score = 0;
        IngameStage::Tally tally;
    };

    Bound<Text> score{this, "score"}, combo{this, "combo"};
    List<Bound<Text>> counts{this, "counts"};  // by judgement

protected:
    void OnBuildContents() override;
};

}
