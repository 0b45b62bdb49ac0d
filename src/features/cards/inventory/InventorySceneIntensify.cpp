#include "features/cards/inventory/InventoryScene.h"

#include "data/texts/LocaleControl.h"
#include "features/cards/enhance/IntensifyAssist.h"
#include "features/cards/inventory/InventoryView.h"
#include "features/player/UserControl.h"
#include "features/store/Checkout.h"
#include "native/SoundFx.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

static InvenCardIntensifyView::Params GetIntensifyViewData(const CardItem& target, const MaterialChoice& materials,
                                                           InventoryControl::EventRates rates) {
    const MaterialChoice::Estimate estimate = materials.EstimateFor(target, rates);
    const CardItems& chosen = materials.Cards();
    InvenCardIntensifyView::Params params{
        .probabilityHeader = LocaleControl::GetString(estimate.captionText),
        .probability = estimate.bandText ? LocaleControl::GetString(estimate.bandText) : "-",
        .isLow = estimate.isLow,
        .price = estimate.price,
        .canPay = UserControl::RhythmPoint() >= estimate.price,
        .isRCard = target.IsRCard(),
        .isTryDisable = chosen.empty(),
    };
    for (size_t slot = 0; int(slot) < CardTuning::MaxMaterial; ++slot) {
        const bool isEnabled = slot < MaterialChoice::RoomFor(target);
        params.materialParams.push_back(
            {slot < chosen.size() ? chosen[slot] : nullptr, isEnabled, isEnabled && slot == chosen.size()});
    }
    return params;
}

void InventoryScene::OnIntensify() {
    if (!selectedCardItem_ || Refuses(selectedCardItem_)) return;
    CardListing::IsSortIntensify.Set(false);
    rates_ = InventoryControl::CheckIntensifyEvent();
    materials_.Clear();
    SetStateIntensify(true, true);
}

void InventoryScene::OnEquipCardIntensify() {
    if (!equippedCardItem_ || Refuses(equippedCardItem_)) return;
    isChangeSelectedCardItem_ = true;
    selectedCardItem_ = equippedCardItem_;
    OnIntensify();
}

void InventoryScene::SetStateIntensify(bool isReload, bool isUpdate) {
    SetState(STATE::Intensify);
    sceneView_->ShowIntensifyLayout();
    sceneView_->SelectView().Refresh(selectedCardItem_, selectedArtistData_, nullptr, false);
    ShowMaterials();
    if (isUpdate) UpdateDisplayCardList(EXTRACT_TYPE::Material, isReload);
    else ShowCardList(false);
}

void InventoryScene::ShowMaterials() {
    if (IsIn(STATE::Intensify))
        sceneView_->intensifyView->Refresh(GetIntensifyViewData(*selectedCardItem_, materials_, rates_));
}

void InventoryScene::ToggleMaterial(const Ptr<CardItem>& card) {
    if (!card->IsMaterial && materials_.Cards().size() >= MaterialChoice::RoomFor(*selectedCardItem_)) return;
    SoundFx::Play(card->IsMaterial ? AssetSounds::SOUND_UNEQUIP : AssetSounds::SOUND_EQUIP);
    if (card->IsMaterial) materials_.Unregist(card);
    else materials_.Regist(card);
    SetStateIntensify(false, false);
}

void InventoryScene::OnMaterial(int slot) {
    if (size_t(slot) < materials_.Cards().size()) ToggleMaterial(materials_.Cards()[size_t(slot)]);
}

void InventoryScene::OnRecommend() {
    if (displayCardList_.empty()) return;
    materials_.Recommend(*selectedCardItem_, displayCardList_, CardListing::IsSortMaterial.IsOn());
    SetStateIntensify(false, true);
}

void InventoryScene::OnIntensifyTry() {
    if (Refuses(selectedCardItem_)) return;
    const MaterialChoice::Estimate estimate = materials_.EstimateFor(*selectedCardItem_, rates_);
    const bool wasMaxLevel = selectedCardItem_->IsMaxLevel();
    IntensifyAssist::Open({selectedCardItem_, materials_.Cards(), estimate, rates_},
                          {this, [this, wasMaxLevel](IntensifyResult result) { OnIntensified(result, wasMaxLevel); }});
}

void InventoryScene::OnIntensified(IntensifyResult result, bool wasMaxLevel) {
    if (result == IntensifyResult::None || !IsIn(STATE::Intensify)) return;
    if (result == IntensifyResult::NotEnough)
        return void(Checkout::LeadToStore(ResponseCode::NOT_ENOUGH_RHYTHM_POINT, {}));
    materials_.Clear();
    if (result == IntensifyResult::MaxLevel || wasMaxLevel) SetStateMain(true);
    else SetStateIntensify(true, true);
}

}
