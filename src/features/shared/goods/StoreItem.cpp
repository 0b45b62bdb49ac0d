#include "features/shared/goods/StoreItem.h"

#include "app/view/Pictures.h"
#include "data/texts/LocaleControl.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StoreItem> storeItem{
    "StoreItem",
    {
        {"OnClickBuy", &StoreItem::OnClickBuy},
        {"OnClickDetail", &StoreItem::OnClickDetail},
        {"OnClickUse", &StoreItem::OnClickUse},
    },
};

std::string StoreItem::LayoutOf(const Param& product) {
    const auto bySize = [&](const char* full, const char* half) { return product.IsSmall() ? half : full; };
    switch (product.itemType) {
    case StoreType::Recommend: return bySize("Widgets/RecommendStoreItem", "Widgets/RecommendStoreItem_Small");
    case StoreType::Diamond: return bySize("Widgets/DiamondStoreItem", "Widgets/DiamondStoreItem_Small");
    case StoreType::CardPack: return bySize("Widgets/CardPackStoreItem", "Widgets/CardPackStoreItem_Small");
    case StoreType::Special: return bySize("Widgets/SpecialStoreItem", "Widgets/SpecialStoreItem_Small");
    default: return bySize("Widgets/StoreItem", "Widgets/StoreItem_Small");
    }
}

void StoreItem::Refresh(Ptr<Param> product) {
    paramBuffer_ = std::move(product);
    const Param& param = *paramBuffer_;
    ShowOrStandIn(*rawImageBG, param.productBGPath);
    ShowOrStandIn(*rawImageBox, param.productPath);
    infoText_Title->text = param.productName;
    infoText_Desc->text = param.productDesc;
    RemainTxt->text = param.isCount ? param.count : LocaleControl::GetString(40103066);
    newObj->SetActive(param.newitem);
    for (int index = 0; const auto& badge : newBadgeList) badge->SetActive(index++ == int(param.badgeIconType));

    if (param.payments.empty()) ShowLabel(storebutton->Object(), param.price, "second");
    else ShowPrice(storebutton->Object(), Checkout::ToPrice(param.payments.front()));
    storebutton->interactable = param.IsBuyable();
    OnRefresh();
}

void StoreItem::OnClickBuy() { Raise(EVENT::Buy); }

void StoreItem::Raise(EVENT event) {
    const Ptr<Param> product = paramBuffer_;  // the listener may fill this cell anew
    if (product) onClickListener(event, *product);
}

}
