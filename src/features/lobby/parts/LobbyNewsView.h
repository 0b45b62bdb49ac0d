#pragma once

#include "app/view/parts/Carousel.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A banner of the lobby's strip.
class LobbyNewsCellView : public CellView {
public:
    Bound<RawImage> image{this, "image"};

    void SetItem(const Ptr<DownloadPath>& path, Delegate<void()> callback);
    void OnClick() { callback_(); }

private:
    Ptr<DownloadPath> path_;
    Delegate<void()> callback_;
};

/// The banner that leads to all events and news. It has a button in a colour of its own.
class LobbyNewsEventCellView : public LobbyNewsCellView {
public:
    struct Param {
        int newsIndex = -1;  // none
        Color pointColor;
    };

    List<Bound<Graphic>> tinted{this, "tinted"};
};

/// The banners of the lobby, one at a time. They turn by themselves while no popup is open.
class LobbyNewsView : public Component {
public:
    Bound<Carousel> pages{this, "pages"};
    Bound<LobbyNewsCellView> cell{this, "cell"};
    Bound<LobbyNewsEventCellView> eventCell{this, "eventCell"};

    LobbyNewsEventCellView::Param bannerParam;
    Delegate<void(int index)> onItem;

    void SetNews(std::vector<Ptr<DownloadPath>> paths, float refreshTime);

    void OnBuild() override;

private:
    CellView* MakeCell(Scroller& list, int index);

    std::vector<Ptr<DownloadPath>> dataList_;
};

}
