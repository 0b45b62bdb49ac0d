#pragma once

#include "app/view/parts/Price.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Bound.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// Something that the player gets, with how many: Kit/Reward.xml as a tile, Kit/RewardLine.xml in a line.
class RewardIcon : public Component {
public:
    Bound<Image> icon{this, "icon"};
    Bound<RawImage> picture{this, "picture"};
    Bound<Text> count{this, "count"};

    // "×8,000"; no number for 0.
    void Show(Currency currency, int64_t number);
    void Show(const Skin& skin, int64_t number);
    void Show(const Ptr<DownloadPath>& path, int64_t number);  // a gift stands in for it

private:
    void ShowNumber(int64_t number);
};

}
