#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A closed pack of cards. Its layout is "Widgets/CardPackView", at any size.
class CardPackView : public View {
public:
    enum class TYPE { Normal, Premium };

    Bound<RawImage> image{this, "image"};
    Bound<GameObject> standIn{this, "standIn"};
    Bound<GameObject> reflection{this, "reflection"};

    /// Tells whether the picture has come; without a path, at once.
    void UpdateImage(const Ptr<DownloadPath>& path, Delegate<void(bool isLoaded)> callback = {});
    using View::Refresh;
    void Refresh(TYPE, bool isReflection) { reflection->SetActive(isReflection); }
};

/// The picture of a ticket among rewards. Its layout is "Widgets/SelectCardRewardItem".
class SelectCardRewardItem : public View {
public:
    Bound<RawImage> image{this, "image"};

    using View::Refresh;
    void Refresh(const Ptr<DownloadPath>& path);  // without one, the last picture stays
};

/// The same for a material card. Its layout is "Widgets/MaterialCardRewardItem".
class MaterialCardRewardItem : public SelectCardRewardItem {};

}
