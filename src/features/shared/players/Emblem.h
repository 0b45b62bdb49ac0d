#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A group's emblem, at one side of its rectangle or in its middle. Its layout is "Widgets/Emblem".
class Emblem : public View {
public:
    enum class DIRECTION { Center, LeftTop, Left, LeftBottom, Bottom, RightBottom, Right, RightTop, Top };

    Bound<RawImage> emblem{this, "emblem"};
    Optional<GameObject> emblemTexture{this, "emblemTexture"};  // stands in while there is no picture

    void UpdateEmblem(const Ptr<DownloadPath>& path, DIRECTION direction = DIRECTION::Center);
    void SetPivotAndAnchors(DIRECTION direction);

private:
    void Fit();
};

}
