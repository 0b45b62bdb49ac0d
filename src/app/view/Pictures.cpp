#include "app/view/Pictures.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "data/AssetControl.h"
#include "data/URLsControl.h"

namespace kestrava {

void ShowOrStandIn(RawImage& image, const Ptr<DownloadPath>& path, Ref<GameObject> standIn, Delegate<void()> shown) {
    if (!standIn) standIn = image.Object().Find("StandIn");
    const auto finish = [&image, standIn, shown](bool isShown, const Ptr<Texture>&) {
        image.SetEnabled(true);
        if (standIn) standIn->SetActive(!isShown);
        if (isShown) shown();
    };
    image.texture = nullptr;
    finish(false, nullptr);
    if (!path) return WWWManaged::Cancel(image);
    image.SetEnabled(false);
    URLsControl::SetCdnTexture(image, path, nullptr, {&image, finish});
}

void PreloadPictures(const std::vector<Ptr<DownloadPath>>& paths, Delegate<void()> then) {
    LoadingIndicator::ActiveWithSmooth();
    AssetControl::PreloadTexture(paths, [then] {
        LoadingIndicator::Complete();
        then();
    });
}

}
