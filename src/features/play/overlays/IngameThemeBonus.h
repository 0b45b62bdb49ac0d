#pragma once

#include "features/play/drawing/IngameCardObject.h"
#include "features/play/rules/IngameGauge.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Task.h"
#include "widgets/glint/UIPanel.h"

namespace kestrava {

/// Before the first note: the cards of the deck line up, and those of one theme start the song in fever.
class IngameThemeBonus : public NView {
public:
    void Open(int themeLevel, const IngameCards& cards);
    /// Runs through, and closes.
    void Play();
    bool IsOpened() const { return isOpened_; }

    Delegate<void(FEVER)> FeverGranted;

    Bound<Animation> animation{this, "animation"};
    Bound<GameObject> Theme{this, "Theme"}, NoTheme{this, "NoTheme"};
    Bound<Text> level{this, "level"}, rave{this, "rave"};
    Bound<glint::UIPanel> panel{this, "panel"};
    Bound<IngameCardObject> card{this, "card"};

private:
    FEVER Fever() const { return FEVER(int(FEVER::Fever) + themeLevel_); }
    Task Present();
    Task PlayOnCards(const char* clip);
    Task PlayOwn(const char* clip);

    std::vector<Ref<Animation>> themeFxs_;  // of the cards that have the theme
    int themeLevel_ = 0;
    bool isOpened_ = false;
};

}
