#pragma once

#include "app/view/popups/Popup.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/ScreenKeys.h"

namespace kestrava {

/// Pictures over the whole screen, one after the other. Only the last one lets the player go.
class FullHelpPopup : public Popup {
public:
    struct Params : Popup::Params {
        std::vector<Ptr<Texture>> textures;
    };

    Bound<Button> btnPrev{this, "btnPrev"};
    Bound<Button> btnNext{this, "btnNext"};
    Bound<Text> pageLabel{this, "pageLabel"};
    Bound<Animation> turning{this, "turning"};
    Bound<ScreenKeys> keys{this, "keys"};

    void Turn(int step);
    void OnBack() override;

protected:
    void OnBuildContents() override;
    void OnClose() override { SetImage(nullptr); }
    bool OnClickOverride(GameObject&) override { return IsOnLastPage(); }

private:
    bool IsOnLastPage() const { return page_ + 1 >= std::ssize(GetParam<Params>().textures); }
    void Render();

    int page_ = 0;
};

}
