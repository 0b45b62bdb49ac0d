#pragma once

#include "app/view/parts/HelpPageView.h"
#include "app/view/popups/Popup.h"

namespace kestrava {

class PopupHelpEntry;

/// Leafs through a short explanation. Its button turns the page, and closes it after the last.
class HelpPopup : public Popup {
public:
    using PAGE_IMAGE_TYPE = HelpPageView::PAGE_IMAGE_TYPE;

    struct Params : Popup::Params {
        int16_t popupCode = 0;
    };

    List<Bound<HelpPageView>> pageViews{this, "pageViews"};  // one for each type
    Bound<Text> pageLabel{this, "pageLabel"};

    void OnNextPage();

protected:
    void OnBuildContents() override;
    void OnClose() override { data_ = nullptr; }

private:
    void SetPage();

    Ptr<PopupHelpEntry> data_;
    int page_ = 0;  // the next one
};

}
