#include "features/player/Placeholder.h"

#include "app/frame/URLsControl.h"
#include "data/files/WWWManaged.h"

namespace kestrava {

void ShowOrStandIn(RawImage& image, const Ptr<DownloadPath>& path, const Ref<GameObject>& placeholder,
                   Delegate<void()> shown) {
    const auto finish = [&image, placeholder, shown](bool isShown, const Ptr<Texture>&) {
        image.SetEnabled(true);
        if (placeholder) placeholder->SetActive(!isShown);
        if (isShown) shown();
    };
    image.texture = nullptr;
    finish(false, nullptr);
    if (!path) return WWWManaged::Cancel(image);
    image.SetEnabled(false);
    URLsControl::SetCdnTexture(image, path, nullptr, {&image, finish});
}

}
