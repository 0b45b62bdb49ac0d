#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

struct RecordReward;

/// A reward's picture over its number. Its layout is "Widgets/MyRecordRewardInfoItemView".
class MyRecordRewardInfoItemView : public View {
public:
    struct Params {
        Ptr<DownloadPath> rewardPath;
        std::string quantity;
        bool autoSize = false;  // the picture is as large as its file
    };

    Bound<RawImage> image{this, "image"};
    Bound<Text> quantity{this, "quantity"};

    using View::Refresh;
    /// Without parameters it is not seen.
    void Refresh(const std::optional<Params>& params);
    static void ShowReward(MyRecordRewardInfoItemView& view, const RecordReward& reward);
};

}
