#include "features/cards/inventory/InvenCardPanels.h"

#include "app/view/Pictures.h"
#include "app/view/parts/Price.h"
#include "data/texts/LocaleControl.h"
#include "features/shared/ViewData.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InvenCardSelectView> invenCardSelectView{"InvenCardSelectView"};
static const Register<InvenCardEquipView> invenCardEquipView{"InvenCardEquipView"};
static const Register<InvenCardMainView> invenCardMainView{"InvenCardMainView"};
static const Register<InvenMaterialView> invenMaterialView{"InvenMaterialView",
                                                           {{"OnClick", &InvenMaterialView::OnClick}}};
static const Register<InvenCardIntensifyView> invenCardIntensifyView{"InvenCardIntensifyView"};

namespace {

/// What enhancing does to this card: a level, a grade, a level of grade R, or nothing any more.
std::string IntensifyText(const CardItem& item) {
    if (item.IsRCard()) return LocaleControl::GetString(item.IsMaxLevel() ? 50404006 : 50404005);
    return LocaleControl::GetString(item.IsMaxLevel() ? 50404004 : 50404003);
}

CardStatInfoView::Comparison Compare(const Ptr<CardItem>& item, const Ptr<CardItem>& other) {
    if (!item || !other) return {0, 0};
    return {item->Score() - other->Score(), item->Energy() - other->Energy()};
}

void ShowIntensifyButton(const ButtonCache& button, const CardItem& item) {
    button.SetText(IntensifyText(item));
    button.SetInteractable(!(item.IsRCard() && item.IsMaxLevel()));
    button.SetSweep(item.IsRCard() && !item.IsMaxLevel());
}

}

void InvenCardDetailView::ShowCard(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist,
                                   const Ptr<CardItem>& other) {
    card->Refresh(ViewData::GetLargeCardViewData(item, artist));
    const Ptr<GroupEntry> group = artist ? GroupControl::Find(artist->GroupCode()) : nullptr;
    artistName->text = artist ? artist->Name() : "";
    groupName->text = group ? group->Name() : "";
    ShowOrStandIn(*emblem, group ? group->EmblemImagePath() : nullptr);
    stat->Refresh(ViewData::GetCardStatInfoViewData(item), Compare(item, other));
    themeName->Object().SetActive(bool(item));
    if (item) themeName->text = item->Card->ThemeName();
    theme->Refresh(ViewData::GetCardThemeInfoViewData(item));
    toggleLock->Object().SetActive(bool(item));
    toggleLock->SetOnWithoutNotify(item && item->IsLock());
}

void InvenCardSelectView::Refresh(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist, const Ptr<CardItem>& other,
                                  bool isSell) {
    ShowCard(item, artist, other);
    equipIcon->SetActive(item && item->IsEquip());
    btnSell.SetActive(item && !item->IsEquip() && isSell);
    if (item) btnSell.SetPrice(Format("{0:N0}", item->SellPrice));
}

void InvenCardSelectView::PlaceIcon(bool isAlone) {
    const Vec2 place = isAlone ? iconAlone.value : iconAmongButtons.value;
    Rect& icon = Rect::Of(*equipIcon);
    icon.SetX(place.x);
    icon.SetY(place.y);
}

void InvenCardEquipView::Refresh(const Ptr<CardItem>& item, const Ptr<ArtistEntry>& artist,
                                 const Ptr<CardItem>& other) {
    ShowCard(item, artist, other);
    ShowIntensifyButton(btnIntensify, *item);
}

void InvenCardMainView::OnBuild() {
    btnIntensifyEvent->button.button->Clicked.Add({this, [this] { Raise(InvenEvent::Intensify); }});
}

void InvenCardMainView::Refresh(const CardItem& item, bool isEvent, int exchangeCount) {
    const bool sparkles = isEvent && !item.IsMaxLevel();
    btnIntensify.SetActive(!sparkles);
    ShowIntensifyButton(btnIntensify, item);
    btnIntensifyEvent->Object().SetActive(sparkles);
    btnIntensifyEvent->Refresh(IntensifyText(item), item.IsRCard() ? ratingupSprite : powerupSprite, item.IsRCard());
    btnChange.SetText(LocaleControl::GetString(item.IsEquip() ? 50404002 : 50404001));
    btnChange.gameObject->Find("Base/Icon")->Get<Image>()->sprite =
        Skin::Named(item.IsEquip() ? "ic-eject" : "ic-check");
    numberExchange->text = Format("{0:N0}", exchangeCount);
    numberExchange->Object().Parent()->SetActive(exchangeCount > 0);
}

void InvenMaterialView::Refresh(const Params& params) {
    const Ptr<CardItem>& item = params.card;
    empty->SetActive(!item);
    enabled->SetActive(params.isEnabled);
    effect->SetActive(params.isEffect);
    mountObj->SetActive(bool(item));
    if (!item) return;
    card->Refresh(ViewData::GetSmallCardViewData(item, nullptr, false));
    artistFlowName->SetText(item->Card->ArtistName());
}

void InvenCardIntensifyView::Refresh(const Params& params) {
    materialList.Fill(params.materialParams,
                      [](InvenMaterialView& slot, const auto& material) { slot.Refresh(material); });
    probabilityHeader->text = params.probabilityHeader;
    probability->text = params.probability;
    probability->color = params.isTryDisable ? probabilityNone.value
                         : params.isLow      ? probabilityLow.value
                                             : probabilityHigh.value;
    btnTry.SetPrice(Format("{0:N0}", params.price));
    ShowAffordable(*btnTry.gameObject, params.canPay);
    btnTry.SetInteractable(!params.isTryDisable);
    btnTry.SetSweep(params.isRCard && !params.isTryDisable);
}

}
