#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/Delegate.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// Loads a picture into `image`, which is disabled meanwhile. The stand-in is seen until then, and stays when there is
/// no path or no picture. It is a part of the layout, so that it is sharp at any size: unless another is named, the
/// picture's own child "StandIn", as in Kit/Picture.xml.
void ShowOrStandIn(RawImage& image, const Ptr<DownloadPath>& path, Ref<GameObject> standIn = {},
                   Delegate<void()> shown = {});

/// Brings pictures into memory under the loading indicator, and goes on whether they came or not.
/// A flow has `LoadPictures` for this.
void PreloadPictures(const std::vector<Ptr<DownloadPath>>& paths, Delegate<void()> then);

}
