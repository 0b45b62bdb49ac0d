#include "features/cards/inventory/InventoryScene.h"

#include "app/view/Pictures.h"
#include "app/view/overlays/Toast.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ChangeGroupAssist.h"
#include "features/cards/inventory/InventoryView.h"
#include "features/cards/inventory/SelectSubGroupPopup.h"
#include "features/shared/ViewData.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

constexpr int autoEquipQuestion = 52, allUnequipQuestion = 2053;
constexpr int noCardText = 630700023, noTwinText = 630700025, noCardYetText = 630700027;
constexpr int noBetterCardText = 630700029, emptyDeckText = 630700030, noOtherCardText = 630700039;

CardItems GetCardListByGroup(int16_t group) {
    return InventoryControl::FindAll([=](const CardItem& card) { return card.Card->GroupCode() == group; });
}

CardItems GetDeck(int16_t group) {
    return InventoryControl::FindAll(
        [=](const CardItem& card) { return card.Card->GroupCode() == group && card.IsEquip(); });
}

}

void InventoryScene::ShowCurrentGroup() {
    InvenGroupView& pages = *sceneView_->groupView;
    const int index = InventoryControl::GetCurrentGroup().index;
    pages.count->text =
        Format(LocaleControl::GetString(50802001), index + 1, InventoryControl::DisplayGroupList.size());
    pages.JumpToDataIndex(index, false);
    pages.Refresh();
}

void InventoryScene::OnUpdateGroupCount(int pageIndex) {
    if (!IsIn(STATE::Default) || pageIndex == InventoryControl::GetCurrentGroup().index) return;
    InventoryControl::SetCurrentGroup(pageIndex, -1);
    const bool isFiltered = CardListing::IsSortGroup.IsOn();
    SetStateDefaultMove(isFiltered, !isFiltered);
}

void InventoryScene::OnGroupArrow(int step) {
    SoundFx::Play(AssetSounds::SOUND_SLIDEGROUPLIST);
    sceneView_->groupView->Turn(step);
}

void InventoryScene::OnGroupCard(int slot) {
    const Ptr<GroupItem> entry = InventoryControl::FindToGroupItem(InventoryControl::SelectedGroupCode());
    if (!entry || size_t(slot) >= entry->CardItemList.size()) return;
    selectedArtistData_ = entry->Group->ArtistList.at(size_t(slot));
    selectedCardItem_ = entry->CardItemList[size_t(slot)];
    SetStateMain(true);
}

void InventoryScene::OnSelectSubGroup() {
    const InventoryControl::Place current = InventoryControl::GetCurrentGroup();
    const Ptr<GroupItem> label = InventoryControl::DisplayGroupList.at(size_t(current.index));
    if (!label->IsSubGroup()) return;
    SelectSubGroupPopup::Ask(*label, current.subIndex, {this, [this, current](int subIndex) {
        InventoryControl::SetCurrentGroup(current.index, subIndex);
        SetStateDefaultMove(CardListing::IsSortGroup.IsOn());
    }});
}

void InventoryScene::OnSelectGroup() {
    const auto onChosen = [this](bool isChanged, int groupCode) {
        if (!isChanged) return;
        InventoryControl::SetSelectedGroupCode(groupCode);
        Refresh();
    };
    ChangeGroupAssist::Open(InventoryControl::SelectedGroupCode(), {this, onChosen}, false);
}

void InventoryScene::OnAutoEquip() {
    const int16_t group = InventoryControl::SelectedGroupCode();
    if (InventoryControl::BetterCards(GetCardListByGroup(group)).empty())
        return Toast::Active(LocaleControl::GetString(noBetterCardText));
    ViewControl::OpenLocalePopup(autoEquipQuestion, [group](bool isOk) {
        if (isOk) InventoryControl::AutoEquipCard(GetCardListByGroup(group), {});
    });
}

void InventoryScene::OnAllUnequip() {
    const int16_t group = InventoryControl::SelectedGroupCode();
    if (GetDeck(group).empty()) return Toast::Active(LocaleControl::GetString(emptyDeckText));
    ViewControl::OpenLocalePopup(allUnequipQuestion, [group](bool isOk) {
        if (!isOk) return;
        const CardItems deck = GetDeck(group);
        LoadingIndicator::Active();
        InventoryControl::AllUnequipCard(deck, [](int) { LoadingIndicator::Complete(); });
    });
}

const CardListing::Switch& InventoryScene::GroupFilter() const {
    return IsIn(STATE::Intensify) ? CardListing::IsSortIntensify : CardListing::IsSortGroup;
}

void InventoryScene::UpdateDisplayCardList(EXTRACT_TYPE type, bool isReload) {
    extractType_ = type;
    displayCardList_ = CardListing{type, GroupFilter().IsOn(), selectedArtistData_, selectedCardItem_}.List();
    sceneView_->sortView->Refresh(
        InvenSortView::TYPE(CardListing::SortType()),
        {GroupFilter().IsOn(), CardListing::IsSortMaterial.IsOn(), CardListing::IsSortLock.IsOn()});
    ShowCardList(isReload);
}

void InventoryScene::ShowCardList(bool isReload) {
    const auto faceAt = [this](int index) {
        return size_t(index) < displayCardList_.size()
                   ? ViewData::GetSmallCardViewData(displayCardList_[size_t(index)], nullptr, true)
                   : CardSmallViewParams();
    };
    const bool needsTwin = IsIn(STATE::Intensify) && selectedCardItem_ && selectedCardItem_->IsMaxLevel();
    const bool isNewcomer = InventoryControl::CardMap.empty();
    const bool isOfArtist = IsIn(STATE::Main) && selectedCardItem_;
    sceneView_->cardView->SetEmptyText(LocaleControl::GetString(needsTwin    ? noTwinText
                                                                : isNewcomer ? noCardYetText
                                                                : isOfArtist ? noOtherCardText
                                                                             : noCardText));
    sceneView_->ShowFreeSeat(!displayCardList_.empty());
    sceneView_->cardView->SetData(int(displayCardList_.size()), !IsIn(STATE::Intensify), {this, faceAt}, isReload);
}

void InventoryScene::OnCardItem(int index) {
    const Ptr<CardItem> card = displayCardList_.at(size_t(index));
    if (IsIn(STATE::Intensify)) return ToggleMaterial(card);
    if (!IsIn(STATE::Main) && !IsIn(STATE::Default)) return;
    SoundFx::Play(AssetSounds::SOUND_CARDSELECT);
    if (card->IsMaterialCard()) return;

    if (IsIn(STATE::Default)) {
        InventoryControl::SetSelectedGroupCode(card->IsUnAvailableCard() ? GroupControl::GetFirstGroupCode()
                                                                         : card->Card->GroupCode());
        selectedArtistData_ = card->Card->Artist;
    } else if (!selectedCardItem_ || selectedCardItem_->IsEquip()) {
        equippedCardItem_ = card;
        return SetStateEquip();
    }
    selectedCardItem_ = card;
    SetStateMain(true);
}

void InventoryScene::OnSortSelect(int type) {
    CardListing::SetSortType(CardListing::SORT_TYPE(type));
    EnterStateAgain();
}

void InventoryScene::OnSortSwitch(int index) {
    const CardListing::Switch flipped =
        std::array{GroupFilter(), CardListing::IsSortMaterial, CardListing::IsSortLock}.at(size_t(index));
    flipped.Set(!flipped.IsOn());
    EnterStateAgain();
}

}
