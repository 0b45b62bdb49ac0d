#include "features/cards/themes/SelectThemeAssist.h"

#include "app/view/overlays/Toast.h"
#include "features/cardbook/CardBookControl.h"
#include "features/cards/InventoryControl.h"
#include "features/cards/ListedTexts.h"
#include "features/services/GuideAssist.h"
#include "features/services/HelpControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/cards/CardInfoPopup.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

constexpr int themeListPopup = 2052;
constexpr float toastSeconds = 2;

CardItems Taken(CardItems seats) {
    std::erase(seats, nullptr);
    return seats;
}

}

CardItems SelectThemeAssist::GetCardListByGroup(int groupCode, int themeCode, int memberIndex) {
    return InventoryControl::FindAll([=](const CardItem& card) {
        return card.Card->GroupCode() == groupCode && card.Card->ThemeCode() == themeCode &&
               card.Card->ArtistIndex() == memberIndex;
    });
}

void SelectThemeAssist::Begin(int groupCode) {
    groupCode_ = groupCode;
    const Ptr<CardBookPage> page = CardBookControl::GetGroupItem(CardBookControl::MyInfo->GroupList, groupCode);
    if (!page) return Complete(false);
    for (const Ptr<CardBookTheme>& theme : page->ThemeList) {
        Row& row = rows_.emplace_back(Row{theme, {}});
        for (int seat = 0; seat < page->Group->MemberCount(); ++seat) {
            CardItems owned = GetCardListByGroup(groupCode, theme->Data->Code(), seat);
            InventoryControl::Sort(owned, CardItem::Compare);
            row.seats.push_back(owned.empty() ? nullptr : owned.front());
        }
    }
    CardItem::PathList paths;
    page->ExtractTexturePath(paths);
    LoadPictures(paths, &SelectThemeAssist::OpenList);
}

void SelectThemeAssist::OpenList() {
    auto params = ListedQuestion<SelectThemePopup::Params>(themeListPopup);
    params.themeCount = int(rows_.size());
    params.memberCount = GroupControl::Find(groupCode_)->MemberCount();
    params.isHelpButton = HelpControl::IsEnableHelp;
    params.eventCallback = {this, [this](int row) { return RowParam(row); }};
    params.onClickEventHandler = Answer(&SelectThemeAssist::ShowCard);
    params.onClickEquipCallback = Answer(&SelectThemeAssist::EquipRow);
    params.onClickLockCallback = Answer(&SelectThemeAssist::LockRow);
    params.onHelp = Answer(&SelectThemeAssist::OnHelp);
    popup_ = OpenPopup<SelectThemePopup>("Custom/Popup_Theme_Select", params, &SelectThemeAssist::OnListClosed);
}

SelectThemeCellView::Param SelectThemeAssist::RowParam(int index) const {
    const Row& row = rows_.at(size_t(index));
    const CardItems owned = Taken(row.seats);
    SelectThemeCellView::Param param{
        .themeName = row.theme->Data->Name(),
        .isHaveCard = !owned.empty(),
        .isAllEquip = !owned.empty() && row.seats == InventoryControl::FindToGroupItem(groupCode_)->CardItemList,
        .isLock = std::ranges::all_of(owned, [](const Ptr<CardItem>& card) { return card->IsLock(); })};
    for (size_t seat = 0; seat < row.seats.size(); ++seat) {
        const Ptr<CardBookSlot>& slot = row.theme->CardList.at(seat);
        param.cardParam.push_back(
            ViewData::GetSelectThemeSmallCardViewData(row.seats[seat], slot ? slot->Data : nullptr, true));
    }
    return param;
}

void SelectThemeAssist::ShowCard(int row, int seat) {
    const Ptr<CardItem>& card = rows_.at(size_t(row)).seats.at(size_t(seat));
    if (!card) return;
    Hide(popup_);
    Own(CardInfoPopup::Show(*card->Card, ViewData::GetLargeCardViewData(card, nullptr), Answer([] {})));
}

void SelectThemeAssist::EquipRow(int row) {
    ShowLoading();
    const CardItems deck = Taken(InventoryControl::FindToGroupItem(groupCode_)->CardItemList);
    InventoryControl::AllUnequipCard(deck, Answer([this, row](int code) {
        if (code == ResponseCode::OK) PutOn(row);
        else Report(ViewControl::InventoryAllUnEquipFailedPopup);
    }));
}

void SelectThemeAssist::PutOn(int row) {
    isDeckChanged_ = true;
    ShowLoading();
    InventoryControl::EquipAll(Taken(rows_.at(size_t(row)).seats), Answer([this](int code) {
        if (code != ResponseCode::OK) return Report(ViewControl::InventoryThemeEquipFailedPopup);
        Toast::Active(LocaleControl::GetString(40103060), false, toastSeconds);
        popup_->Close();
    }));
}

void SelectThemeAssist::LockRow(int row, bool isLock) {
    ShowLoading();
    InventoryControl::MultiLock(Taken(rows_.at(size_t(row)).seats), isLock, Answer([this, isLock](int code) {
        if (code != ResponseCode::OK) return Report(ViewControl::InventoryLockFailedPopup);
        Toast::Active(LocaleControl::GetString(isLock ? 40103059 : 40103058), false, toastSeconds);
    }));
}

void SelectThemeAssist::OnHelp() {
    Hide(popup_);
    GuideAssist::Open(GuideType::SelectTheme, Answer([](bool) {}));
}

void SelectThemeAssist::Report(const StandardPopups::ListedNotice& failure) {
    popup_->Refresh();  // to what is true, whatever the player has asked for
    Hide(popup_);
    Own(failure(Answer([] {})));
}

}
