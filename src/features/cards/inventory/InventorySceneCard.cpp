#include "features/cards/inventory/InventoryScene.h"

#include "features/cards/inventory/InventoryView.h"
#include "features/cards/inventory/SellAssist.h"
#include "features/cards/themes/ThemeExchangeAssist.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/CardInfoPopup.h"
#include "native/SoundFx.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

constexpr int lockedNotice = 22;
constexpr StandardPopups::Notice OpenDeckIsFull{
    {.icon = 50404007, .title = 50404008, .message = 50404009, .ok = 50404010}};

/// Asks the server for what the toggle shows, and puts the toggle back when it refuses.
void FollowToggle(const Ptr<CardItem>& card, const Ref<Toggle>& toggle, Delegate<void(bool isDone)> then) {
    if (!card || toggle->IsOn() == card->IsLock()) return;
    SoundFx::Play(toggle->IsOn() ? AssetSounds::SOUND_DECIDE : AssetSounds::SOUND_CANCEL);
    InventoryControl::LockCard(card, toggle->IsOn(), [=](int code) {
        if (toggle) toggle->SetOnWithoutNotify(card->IsLock());
        then(code == ResponseCode::OK);
    });
}

}

/// True for a card that cannot be worked with, of which the player is then told.
bool InventoryScene::Refuses(const Ptr<CardItem>& card) {
    if (!card || !card->IsUnAvailableCard()) return false;
    sceneView_->Hide();
    ViewControl::OpenUnAvailableCard({this, [this](bool) { sceneView_->ShowBeforeStateLayout(); }});
    return true;
}

void InventoryScene::OnChange() {
    if (!selectedCardItem_) return;
    if (selectedCardItem_->IsEquip()) {
        LoadingIndicator::Active();
        const Delegate<void()> showSeat{this, [this] { SetStateMain(true); }};
        return InventoryControl::Unequip(selectedCardItem_, [showSeat](int) {
            LoadingIndicator::Complete();
            showSeat();
        });
    }
    if (Refuses(selectedCardItem_)) return;
    isChangeSelectedCardItem_ = false;
    equippedCardItem_ = selectedCardItem_;
    selectedCardItem_ = InventoryControl::GetEquippedCard(equippedCardItem_->Card->ArtistCode());
    SetStateEquip();
}

void InventoryScene::OnEquip() {
    if (!equippedCardItem_ || Refuses(selectedCardItem_) || Refuses(equippedCardItem_)) return;
    LoadingIndicator::Active();
    InventoryControl::Equip(equippedCardItem_, [](int code) {
        LoadingIndicator::Complete();
        if (code == ResponseCode::EXCEED_CARD_SLOT) OpenDeckIsFull();
    });
}

void InventoryScene::OnLock() {
    FollowToggle(selectedCardItem_, sceneView_->SelectView().toggleLock, {this, [this](bool isDone) {
        if (isDone && !IsIn(STATE::Equip)) SetStateMain(true);
    }});
}

void InventoryScene::OnEquipCardLock() {
    FollowToggle(equippedCardItem_, sceneView_->equipView->toggleLock, [](bool isDone) {
        if (!isDone) ViewControl::InventoryLockFailedPopup();
    });
}

void InventoryScene::OnSellCard() {
    if (!selectedCardItem_) return;
    if (selectedCardItem_->IsLock()) ViewControl::OpenLocalePopup(lockedNotice);
    else SellAssist::OpenOne(selectedCardItem_);
}

void InventoryScene::OnSellCardBundle() { SellAssist::OpenBundle(displayCardList_); }

void InventoryScene::OnInfo() {
    if (selectedCardItem_)
        CardInfoPopup::Show(*selectedCardItem_->Card, ViewData::GetLargeCardViewData(selectedCardItem_, nullptr));
}

void InventoryScene::OnPortraitView(const Ptr<CardItem>& card) {
    if (!card) return;
    SoundFx::Play(AssetSounds::SOUND_SELECT);
    CardPortraitPopup::Show(ViewData::GetLargeCardViewData(card, nullptr));
}

void InventoryScene::OnExchangeTheme() {
    if (!selectedCardItem_) return;
    if (selectedCardItem_->IsLock()) return void(ViewControl::OpenLocalePopup(lockedNotice));
    if (Refuses(selectedCardItem_)) return;
    ThemeExchangeAssist::Open(selectedCardItem_, {this, [this](const Ptr<CardItem>& card) {
        if (!card || !IsIn(STATE::Main)) return;
        selectedCardItem_ = card;
        InventoryControl::OpenGroup();
        SetStateMain(false);
    }});
}

}
