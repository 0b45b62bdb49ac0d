#pragma once

#include "app/view/View.h"
#include "app/view/parts/Carousel.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// One banner of the store's first page.
class StoreNewCellView : public CellView {
public:
    Bound<RawImage> image{this, "image"};
    Bound<GameObject> caption{this, "caption"};
    Bound<Text> title{this, "title"};
    Bound<Text> subtitle{this, "subtitle"};
    Delegate<void()> clicked;

    void OnClick() { clicked(); }
};

/// The store's first page: banners that turn by themselves, each of which leads to a menu.
class StoreNewsView : public View {
public:
    enum class EVENT { MoveStore };  // with the banner's code

    struct Param {
        Ptr<DownloadPath> dataList;
        int code = -1;                // of the menu; -1 leads nowhere
        std::string title, subtitle;  // what is found there
    };

    Bound<Carousel> pages{this, "pages"};
    Bound<StoreNewCellView> banner{this, "banner"};

    void SetNews(std::vector<Param> banners);

    void OnBuild() override;
};

}
