#pragma once

#include "app/view/View.h"
#include "data/DownloadPath.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// One sound or live photo in that list.
class LiveThemeRewardItem : public CellView {
public:
    struct Params {
        std::string artistName, itemName;
        Ptr<DownloadPath> cardPath;  // of a live photo
    };

    Bound<Text> artistName{this, "artistName"};
    Bound<Text> itemName{this, "itemName"};
};

/// The sounds or the live photos that the player has just got. Its layout is "Widgets/LiveThemeRewardView".
class LiveThemeRewardView : public View, public ScrollerDelegate {
public:
    enum SpriteIndex { sound, livePhoto };

    Bound<Image> icon{this, "icon"};
    Bound<RawImage> card{this, "card"};  // before the icon: that of the first
    Field<std::vector<Skin>> iconSprites{this, "iconSprites"};
    Bound<Scroller> scroller{this, "scroller"};
    Bound<LiveThemeRewardItem> cell{this, "cell"};
    Field<float> space{this, "space", 48};

    void SetData(int spriteIndex, std::vector<LiveThemeRewardItem::Params> items);

    int GetNumberOfCells(Scroller&) override { return int(items_.size()); }
    float GetCellViewSize(Scroller&, int) override { return space; }
    CellView& GetCellView(Scroller& list, int dataIndex, int) override;

private:
    std::vector<LiveThemeRewardItem::Params> items_;
};

}
