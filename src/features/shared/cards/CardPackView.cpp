#include "features/shared/cards/CardPackView.h"

#include "app/view/Pictures.h"
#include "data/URLsControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardPackView> cardPackView{"CardPackView"};
static const Register<SelectCardRewardItem> selectCardRewardItem{"SelectCardRewardItem"};
static const Register<MaterialCardRewardItem> materialCardRewardItem{"MaterialCardRewardItem"};

void CardPackView::UpdateImage(const Ptr<DownloadPath>& path, Delegate<void(bool)> callback) {
    ShowOrStandIn(*image, nullptr, standIn);
    if (!path) return callback(false);
    const auto onLoaded = [this, callback](bool isLoaded, const Ptr<Texture>&) {
        standIn->SetActive(!isLoaded);
        callback(isLoaded);
    };
    URLsControl::SetCdnTexture(image, path, nullptr, {this, onLoaded});
}

void SelectCardRewardItem::Refresh(const Ptr<DownloadPath>& path) {
    if (path) ShowOrStandIn(*image, path);
}

}
