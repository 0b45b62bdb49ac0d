#include "features/shared/cards/CardSmallView.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardSmallView> cardSmallView{"CardSmallView"};
static const Register<CardPointRewardView> cardPointRewardView{"CardPointRewardView"};

void CardSmallView::Refresh(const Params& params) {
    CardView::Refresh(params);
    mark->Object().SetActive(false);
    photo->blend = params.isGray ? Blend::Grey : Blend::Normal;
    photo->SetAlpha(params.isGray ? 0.5f : 1);
}

void CardSmallView::RefreshWithMark(const Params& params) {
    Refresh(params);
    const std::pair<bool, const char*> marks[]{{params.isEquip, "card-mark-equip"},
                                               {params.isLock, "card-mark-lock"},
                                               {params.isMaterial, "card-mark-material"},
                                               {params.isNew, "card-mark-new"}};
    for (const auto& [holds, skin] : marks) {
        if (!holds) continue;
        mark->sprite = Skin::Named(skin);
        return mark->Object().SetActive(true);
    }
}

CardSmallViewParams CardPointRewardView::Take(const Params& params) {
    IsValid = params.isValid;
    button->interactable = true;
    return {params, params.isEquip, params.isMaterial, params.isNew, false, params.isStencil, !params.isValid};
}

}
