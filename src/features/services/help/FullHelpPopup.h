#pragma once

#include "app/view/popups/Popup.h"
#include "features/services/help/HelpSheet.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/ScreenKeys.h"

namespace kestrava {

/// Explains a screen, page after page. It can only be left at the last one.
class FullHelpPopup : public Popup {
public:
    struct Params : Popup::Params {
        HelpControl::Pages pages;
    };

    Bound<HelpSheet> sheet{this, "sheet"};
    Bound<Button> btnPrev{this, "btnPrev"};
    Bound<Button> btnNext{this, "btnNext"};
    Bound<Text> pageLabel{this, "pageLabel"};
    Bound<Animation> turning{this, "turning"};
    Bound<ScreenKeys> keys{this, "keys"};

    void Turn(int step);

protected:
    void OnBuildContents() override;
    bool OnClickOverride(GameObject&) override { return IsOnLastPage(); }
    void OnClose() override { sheet->Clear(); }

private:
    bool IsOnLastPage() const { return page_ + 1 >= std::ssize(GetParam<Params>().pages); }
    void Render();

    int page_ = 0;
};

}
