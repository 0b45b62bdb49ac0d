#include "features/cardbook/scene/CardCollectionView.h"

#include "features/cardbook/CardBookPages.h"
#include "features/cards/CardControl.h"
#include "features/shared/cards/CardBookStatusView.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<CardCollectionView> cardCollectionView{"CardCollectionView"};

CardCollectionView::Params CardCollectionView::Params::Of(const CardEntry& card, CardGrade grade) {
    Params params;
    params.photoPath = card.PhotoPath(grade, ThemeTypeEntry::TYPE::Collection);
    if (card.ThemeType) params.tierPath = card.ThemeType->GetGradeImagePath(grade, ThemeTypeEntry::TYPE::Collection);
    params.tier = grade;
    params.isRCard = grade == CardGrade::R;
    params.isValid = grade != CardGrade::NON;
    params.isGray = !params.isValid;
    return params;
}

CardCollectionView::Params CardCollectionView::Params::Of(CardBookSlot& slot, bool isMe) {
    Params params = Of(*slot.Data, slot.Grade());
    params.isNew = slot.IsVaild() && slot.GetNewMark(isMe);
    return params;
}

void CardCollectionView::Draw(const Params& params, void (CardSmallView::*draw)(const CardSmallViewParams&)) {
    (this->*draw)(params);
    IsValid = params.isValid;
    photo->color = Color().WithAlpha(IsValid ? 1 : 0.5f);
    shield->Object().SetActive(IsValid);
    shield->sprite = CardBookStatusView::ShieldOf(params.tier);
    missingRim->SetActive(!IsValid);
    button->interactable = true;
}

}
