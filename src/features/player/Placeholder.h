#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// Loads a picture into `image`, which is disabled meanwhile. `placeholder` is seen until then, and stays when there
/// is no path or no picture. It is a part of the layout, so that it is sharp at any size.
void ShowOrStandIn(RawImage& image, const Ptr<DownloadPath>& path, const Ref<GameObject>& placeholder,
                   Delegate<void()> shown = {});

}
