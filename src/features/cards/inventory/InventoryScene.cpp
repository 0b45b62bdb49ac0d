#include "features/cards/inventory/InventoryScene.h"

#include "app/frame/SceneControl.h"
#include "app/view/Pictures.h"
#include "app/view/overlays/Fade.h"
#include "data/texts/LocaleControl.h"
#include "data/texts/ServerNoticeControl.h"
#include "features/cards/enhance/IntensifyAssist.h"
#include "features/cards/inventory/InventoryView.h"
#include "features/cards/themes/SelectThemeAssist.h"
#include "features/livetheme/LiveThemeTuning.h"
#include "features/player/UserControl.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpAssist.h"
#include "features/stage/GameControl.h"
#include "features/store/StoreAssist.h"
#include "foundation/BusKeys.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

static const RegisterScene<InventoryScene> inventoryScene{SCENE_TYPE::Inventory};

void InventoryScene::OnOpen() {
    Capabilities.insert("topView");
    BgmPlayer::PlaySingle(AssetSounds::BGM_INVENTORY);
    for (const auto& [key, receiver] : Notifications()) MainBus::Add(key, receiver);
    sceneView_ = SceneViewComponent()->Object().Get<InventoryView>();
    BindViewEvents();
    sceneView_->SetCollectionText(LocaleControl::GetString(LiveThemeTuning::IsLiveThemeOpen ? 31015012 : 31015005));
    sceneView_->groupView->PageJumpComplete = Method<&InventoryScene::OnUpdateGroupCount>(this);
    GameControl::SetSelectedRehearsal(Rehearsal::STANDARD);

    LoadingIndicator::Complete();
    Fade::Close();
    sceneView_->Hide();
    SetState(STATE::Help);
    HelpAssist::Open(HelpControl::STATE::Card, Method<&InventoryScene::SetStateLoadingData>(this));
}

void InventoryScene::OnClose() {
    materials_.Clear();
    for (const auto& [key, receiver] : Notifications()) MainBus::Remove(key, receiver);
    SetState(-1);
    HelpAssist::Close();
    IntensifyAssist::Close();
}

std::array<InventoryScene::Notification, 8> InventoryScene::Notifications() {
    return {{{BusKey::InventoryCardGet, Method<&InventoryScene::OnUpdateCardGet>(this)},
             {BusKey::InventoryCardSell, Method<&InventoryScene::OnUpdateCardSell>(this)},
             {BusKey::InventoryCardCount, Method<&InventoryScene::OnUpdateCardCount>(this)},
             {BusKey::InventoryCardEquip, Method<&InventoryScene::OnUpdateCardEquip>(this)},
             {BusKey::InventoryCardUnequip, Method<&InventoryScene::OnUpdateCardUnequip>(this)},
             {BusKey::InventoryCardAllLock, Method<&InventoryScene::OnUpdateCardLock>(this)},
             {BusKey::ThemeExchangeRefresh, Method<&InventoryScene::OnUpdateThemeExchange>(this)},
             {BusKey::UserRhythmPoint, Method<&InventoryScene::ShowMaterials>(this)}}};
}

void InventoryScene::BindViewEvents() {
    using enum InvenEvent;
    using Self = InventoryScene;
    constexpr int16_t groupHelp = 3;
    const auto bind = [this](InvenEvent event, auto handler) {
        sceneView_->BindEvent(event, View::Handler(this, [this, handler](int index) {
            (void)this;  // not every kind of handler needs it
            if constexpr (std::is_invocable_v<decltype(handler), Self*, int>) (this->*handler)(index);
            else if constexpr (std::is_invocable_v<decltype(handler), Self*>) (this->*handler)();
            else handler();
        }));
    };
    bind(Store, [] { StoreAssist::Open(StoreAssist::TYPE::CardPack, {}); });
    bind(SellBundle, &Self::OnSellCardBundle);
    bind(MyCollection, [] { ViewControl::OpenMyCollectionPopupOrCardBookScene({}, {}); });
    bind(SelectGroup, &Self::OnSelectGroup);

    bind(Seat, &Self::OnGroupCard);
    bind(AutoEquip, &Self::OnAutoEquip);
    bind(AllUnequip, &Self::OnAllUnequip);
    bind(SelectTheme, [] { SelectThemeAssist::Open(InventoryControl::SelectedGroupCode(), {}); });
    bind(SelectSubGroup, &Self::OnSelectSubGroup);
    bind(Help, [] { ViewControl::OpenHelpPopup(groupHelp); });
    bind(CardHelp, [] { GuideAssist::Open(GuideType::Inventory, {}); });
    bind(Left, [this] { OnGroupArrow(-1); });
    bind(Right, [this] { OnGroupArrow(1); });

    bind(InvenEvent::Card, &Self::OnCardItem);
    bind(SortOpen, [this] { sceneView_->sortView->Open(); });
    bind(SortClose, [this] { sceneView_->sortView->Close(); });
    bind(SortOrder, &Self::OnSortSelect);
    bind(SortSwitch, &Self::OnSortSwitch);

    bind(Sell, &Self::OnSellCard);
    bind(Lock, &Self::OnLock);
    bind(Portrait, [this] { OnPortraitView(selectedCardItem_); });
    bind(Info, &Self::OnInfo);
    bind(Change, &Self::OnChange);
    bind(Intensify, &Self::OnIntensify);
    bind(ExchangeTheme, &Self::OnExchangeTheme);

    bind(Cancel, &Self::OnBack);
    bind(Equip, &Self::OnEquip);
    bind(EquipLock, &Self::OnEquipCardLock);
    bind(EquipPortrait, [this] { OnPortraitView(equippedCardItem_); });
    bind(EquipIntensify, &Self::OnEquipCardIntensify);

    bind(InvenEvent::Material, &Self::OnMaterial);
    bind(Recommend, &Self::OnRecommend);
    bind(Try, &Self::OnIntensifyTry);
}

// One frame passes, in which the lists find out what is in view.
void InventoryScene::SetStateLoadingData() {
    if (!IsIn(STATE::Help)) return;
    SetState(STATE::LoadingData);
    InventoryControl::UpdateDisplayGroupList();
    Refresh();
    AddStateTask([this] { ResetStateTask(Method<&InventoryScene::SetStateWait>(this)); });
}

void InventoryScene::SetStateWait() {
    SetState(STATE::Wait);
    CardItem::PathList paths;
    if (const auto& groups = InventoryControl::DisplayGroupList; !groups.empty()) {
        const auto current = size_t(InventoryControl::GetCurrentGroup().index);
        groups[(current + groups.size() - 1) % groups.size()]->ExtractPath(paths);
        groups[current]->ExtractPath(paths);
    }
    for (auto [index, end] = sceneView_->cardView->VisibleRange(); index < end; ++index)
        displayCardList_.at(size_t(index))->ExtractSmallImagePath(paths);
    for (const auto& [code, type] : ThemeTypeControl::Map()) {
        AssetControl::AddPathSafe(paths, type->BackgroundImagePath);
        paths.insert(paths.end(), type->BackgroundAnimImagePath.begin(), type->BackgroundAnimImagePath.end());
    }
    PreloadPictures(paths, Method<&InventoryScene::SetStateWaitDone>(this));
}

void InventoryScene::SetStateWaitDone() {
    SetState(STATE::WaitDone);
    sceneView_->Show();
    SetStateDefault(true);
    ServerNoticeControl::StartServerNotice();
}

void InventoryScene::SetStateDefault(bool isReload) {
    sceneView_->ShowDefaultLayout();
    SetStateDefaultMove(isReload);
}

void InventoryScene::SetStateDefaultMove(bool isReload, bool keepsList) {
    SetState(STATE::Default);
    selectedArtistData_ = nullptr;
    selectedCardItem_ = equippedCardItem_ = nullptr;
    isChangeSelectedCardItem_ = false;
    materials_.Clear();
    ShowCurrentGroup();
    if (!keepsList) UpdateDisplayCardList(EXTRACT_TYPE::All, isReload);
}

void InventoryScene::SetStateMain(bool isReload) {
    SetState(STATE::Main);
    materials_.Clear();
    sceneView_->ShowMainLayout(bool(selectedCardItem_));
    sceneView_->SelectView().Refresh(selectedCardItem_, selectedArtistData_, nullptr, true);
    rates_ = InventoryControl::CheckIntensifyEvent();
    if (selectedCardItem_)
        sceneView_->mainView->Refresh(*selectedCardItem_, rates_.probabilityRate != 1, UserControl::ThemeChanger());
    UpdateDisplayCardList(EXTRACT_TYPE::Artist, isReload);
}

void InventoryScene::SetStateEquip() {
    SetState(STATE::Equip);
    materials_.Clear();
    sceneView_->ShowEquipLayout();
    sceneView_->SelectView().Refresh(selectedCardItem_, selectedArtistData_, equippedCardItem_, false);
    sceneView_->equipView->Refresh(equippedCardItem_, selectedArtistData_, selectedCardItem_);
}

void InventoryScene::EnterStateAgain() {
    if (IsIn(STATE::Default)) SetStateDefault(true);
    else if (IsIn(STATE::Main)) SetStateMain(true);
    else if (IsIn(STATE::Equip)) SetStateEquip();
    else if (IsIn(STATE::Intensify)) SetStateIntensify(true, true);
}

void InventoryScene::Refresh() {
    OnUpdateCardCount();
    sceneView_->groupView->SetData(int(InventoryControl::DisplayGroupList.size()), [](int index) -> Ptr<GroupItem> {
        if (size_t(index) >= InventoryControl::DisplayGroupList.size()) return nullptr;
        const Ptr<GroupItem>& entry = InventoryControl::DisplayGroupList[size_t(index)];
        if (!entry->IsSubGroup()) return entry;
        const int16_t selected = InventoryControl::SelectedGroupCode();
        const auto unit = entry->FindSubGroupItem(
            entry->Covers(selected) ? selected : InventoryControl::GetSubGroupCode(entry->Group->Code()));
        return unit ? unit : entry->SubGroupList.front();
    });
    ShowCurrentGroup();
    UpdateDisplayCardList(extractType_, true);
}

/// False when the player has not come from there, or the candidate has gone meanwhile.
bool InventoryScene::ReturnToEquip() {
    if (!std::exchange(isChangeSelectedCardItem_, false) || !equippedCardItem_) return false;
    equippedCardItem_ = InventoryControl::FindToCardItem(equippedCardItem_->ObjectID());
    if (!equippedCardItem_) return false;
    // The card that had the seat may have been taken off, swapped or used up meanwhile.
    selectedCardItem_ = InventoryControl::GetEquippedCard(equippedCardItem_->Card->ArtistCode());
    SetStateEquip();
    return true;
}

void InventoryScene::OnBack() {
    SoundFx::Play(AssetSounds::SOUND_CLOSE);
    if (sceneView_->sortView->IsOpened()) return sceneView_->sortView->Close();
    if (IsIn(STATE::Default)) {
        InventoryControl::HideNewMark();
        LoadingIndicator::Active();
        SetStateOpenScene(SceneControl::PrevSceneId);
    } else if (IsIn(STATE::Main)) {
        if (!ReturnToEquip()) SetStateDefault(true);
    } else if (IsIn(STATE::Equip)) {
        const Ptr<CardItem> candidate = std::exchange(equippedCardItem_, nullptr);
        if (selectedCardItem_ && !selectedCardItem_->IsEquip()) selectedCardItem_ = candidate;
        SetStateMain(true);
    } else if (IsIn(STATE::Intensify)) {
        if (!ReturnToEquip()) SetStateMain(true);
    }
}

void InventoryScene::OnUpdateCardGet() { UpdateDisplayCardList(extractType_, true); }

void InventoryScene::OnUpdateCardSell() {
    if (State() >= int(STATE::Default)) SetStateDefault(true);
}

void InventoryScene::OnUpdateCardCount() {
    sceneView_->cardView->SetCount(
        Format(LocaleControl::GetString(50801001), InventoryControl::CardMapCount(), UserControl::CardInvenMaxCount()));
}

void InventoryScene::OnUpdateCardEquip() {
    if (IsIn(STATE::Default)) return SetStateDefault(false);
    if (State() < int(STATE::Default)) return;
    const bool isReload = IsIn(STATE::Equip) || !selectedCardItem_ || !equippedCardItem_;
    selectedCardItem_ = selectedArtistData_ ? InventoryControl::GetEquippedCard(selectedArtistData_->Code()) : nullptr;
    equippedCardItem_ = nullptr;
    SetStateMain(isReload);
}

void InventoryScene::OnUpdateCardUnequip() {
    if (IsIn(STATE::Default)) return SetStateDefault(false);
    if (State() < int(STATE::Default)) return;
    selectedCardItem_ = nullptr;
    SetStateMain(false);
}

void InventoryScene::OnUpdateCardLock() {
    if (IsIn(STATE::Default)) SetStateDefault(false);
}

void InventoryScene::OnUpdateThemeExchange() {
    if (IsIn(STATE::Main)) SetStateMain(false);
}

}
