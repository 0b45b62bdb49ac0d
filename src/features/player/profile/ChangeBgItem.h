#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// One lobby background to choose, as a picture. Its layout is "Widgets/ChangeBgItem".
class ChangeBgItem : public View {
public:
    Bound<RawImage> picture{this, "picture"};
    Bound<Text> bgName{this, "bgName"};

    void UpdateBG(const Ptr<DownloadPath>& path);
};

}
