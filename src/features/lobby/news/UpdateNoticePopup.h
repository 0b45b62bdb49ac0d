#pragma once

#include "app/view/parts/Carousel.h"
#include "app/view/popups/Popup.h"

namespace kestrava {

/// One page of what is new: a picture, and a few words on it.
class UpdateNoticeCellView : public CellView {
public:
    struct Params {
        Ptr<DownloadPath> imagePath;
        std::string header, description;
    };

    Bound<RawImage> image{this, "image"};
    Bound<Text> header{this, "header"};
    Bound<Text> description{this, "description"};

    void SetItem(const Params& params);
};

/// What is new in the game, in pages that turn.
class UpdateNoticePopup : public Popup {
public:
    struct Params : Popup::Params {
        std::vector<UpdateNoticeCellView::Params> cellParams;
        float refreshTime = 0;
        bool todayCheckBoxActive = false;
        Delegate<void()> closeToggle;  // the player wants no more of it today
    };

    Bound<Carousel> pages{this, "pages"};
    Bound<UpdateNoticeCellView> page{this, "page"};
    Bound<Toggle> todayCheckBox{this, "todayCheckBox"};

    void OnToday();

protected:
    void OnBuildContents() override;
};

}
