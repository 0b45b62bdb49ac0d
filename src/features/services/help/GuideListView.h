#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A paragraph of the guide, below its picture.
class GuideListItemView : public CellView {
public:
    struct Param {
        Ptr<DownloadPath> image;
        std::string description;
    };

    Bound<RawImage> image{this, "image"};
    Bound<Text> description{this, "description"};

    void SetItem(const Param& param);
};

/// The paragraphs of one entry.
class GuideListView : public Component, public ScrollerDelegate {
public:
    Bound<Scroller> scroller{this, "scroller"};
    Bound<GuideListItemView> cell{this, "cell"};
    Bound<Animation> entering{this, "entering"};
    Field<float> imageArea{this, "imageArea", 500};  // a paragraph is that much higher than its text

    void SetSlot(std::vector<GuideListItemView::Param> paragraphs);

    int GetNumberOfCells(Scroller&) override { return int(paragraphs_.size()); }
    float GetCellViewSize(Scroller&, int dataIndex) override;
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;

private:
    std::vector<GuideListItemView::Param> paragraphs_;
};

}
