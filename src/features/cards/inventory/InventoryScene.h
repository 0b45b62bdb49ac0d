#pragma once

#include "app/frame/Scene.h"
#include "features/cards/enhance/MaterialChoice.h"
#include "features/cards/inventory/CardListing.h"

namespace kestrava {

class InventoryView;
enum class IntensifyResult;

/// The player's decks and cards, and the work on one card at a time. It asks InventoryControl for every change,
/// and shows the change when that announces it.
class InventoryScene : public based::Scene {
public:
    enum class STATE { PopupStore, Help, LoadingData, Wait, WaitDone, Default, Main, Equip, Intensify };

    bool IsIn(STATE state) const { return State() == int(state); }
    const CardItems& DisplayCardList() const { return displayCardList_; }

    void Refresh() override;

protected:
    void OnOpen() override;
    void OnClose() override;
    void OnBack() override;

private:
    using EXTRACT_TYPE = CardListing::EXTRACT_TYPE;
    using Notification = std::pair<std::string_view, Delegate<void()>>;

    // Its states, and what it hears (InventoryScene.cpp).
    void BindViewEvents();
    std::array<Notification, 8> Notifications();
    void SetStateLoadingData();
    void SetStateWait();
    void SetStateWaitDone();
    void SetStateDefault(bool isReload);
    void SetStateDefaultMove(bool isReload, bool keepsList = false);
    void SetStateMain(bool isReload);
    void SetStateEquip();
    void EnterStateAgain();
    bool ReturnToEquip();
    void OnUpdateCardGet();
    void OnUpdateCardSell();
    void OnUpdateCardCount();
    void OnUpdateCardEquip();
    void OnUpdateCardUnequip();
    void OnUpdateCardLock();
    void OnUpdateThemeExchange();

    // The groups and the list of cards (InventorySceneLists.cpp).
    void ShowCurrentGroup();
    void OnUpdateGroupCount(int pageIndex);
    void OnGroupArrow(int step);
    void OnGroupCard(int slot);
    void OnSelectSubGroup();
    void OnSelectGroup();
    void OnAutoEquip();
    void OnAllUnequip();
    const CardListing::Switch& GroupFilter() const;
    void UpdateDisplayCardList(EXTRACT_TYPE type, bool isReload);
    void ShowCardList(bool isReload);
    void OnCardItem(int index);
    void OnSortSelect(int type);
    void OnSortSwitch(int index);

    // The chosen card (InventorySceneCard.cpp).
    bool Refuses(const Ptr<CardItem>& card);
    void OnChange();
    void OnEquip();
    void OnLock();
    void OnEquipCardLock();
    void OnSellCard();
    void OnSellCardBundle();
    void OnInfo();
    void OnPortraitView(const Ptr<CardItem>& card);
    void OnExchangeTheme();

    // Enhancing it (InventorySceneIntensify.cpp).
    void OnIntensify();
    void OnEquipCardIntensify();
    void SetStateIntensify(bool isReload, bool isUpdate);
    void ShowMaterials();
    void ToggleMaterial(const Ptr<CardItem>& card);
    void OnMaterial(int slot);
    void OnRecommend();
    void OnIntensifyTry();
    void OnIntensified(IntensifyResult result, bool wasMaxLevel);

    Ref<InventoryView> sceneView_;
    EXTRACT_TYPE extractType_ = EXTRACT_TYPE::All;
    CardItems displayCardList_;
    Ptr<ArtistEntry> selectedArtistData_;
    Ptr<CardItem> selectedCardItem_;  // beside a candidate: the one that has the seat now
    Ptr<CardItem> equippedCardItem_;  // the candidate
    // While the candidate is being enhanced, it is the selected one, and the way back leads to the two cards.
    bool isChangeSelectedCardItem_ = false;
    MaterialChoice materials_;
    InventoryControl::EventRates rates_;
};

}
