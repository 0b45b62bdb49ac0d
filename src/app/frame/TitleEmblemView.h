#pragma once

#include "app/view/View.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

class TitleEmblemCellView : public CellView {
public:
    Bound<RawImage> image{this, "image"};
};

/// The emblems of the groups, passing by on the title.
class TitleEmblemView : public View, public ScrollerDelegate {
public:
    using Paths = std::vector<Ptr<DownloadPath>>;

    Bound<Scroller> scroller{this, "scroller"};
    Bound<TitleEmblemCellView> cell{this, "cell"};
    Field<float> scrollX{this, "scrollX", 1.5f};  // in a sixtieth of a second
    Field<float> space{this, "space"};            // for each emblem

    /// They appear when all their pictures are loaded.
    void SetEmblem(Paths paths);
    bool IsSetup() const { return isSetup_; }

    int GetNumberOfCells(Scroller&) override { return int(paths_.size()); }
    float GetCellViewSize(Scroller&, int) override { return space; }
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;

    void OnBuild() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

    static constexpr int updateOrder = 1;  // after its list has placed the cells

private:
    void OnLoaded();

    Paths paths_;
    bool isSetup_ = false;
    unsigned setupFrame_ = 0;
};

}
