#include "features/cards/themes/SelectThemePopup.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SelectThemeCellView> selectThemeCellView{"SelectThemeCellView",
                                                               {{"OnClickCard", &SelectThemeCellView::OnClickCard},
                                                                {"OnClickBadge", &SelectThemeCellView::OnClickBadge},
                                                                {"OnClickEquip", &SelectThemeCellView::OnClickEquip},
                                                                {"OnChangeLock", &SelectThemeCellView::OnChangeLock}}};
static const Register<SelectThemePopup> selectThemePopup{"SelectThemePopup", {{"OnHelp", &SelectThemePopup::OnHelp}}};

static const SelectThemePopup::Params& ParamsAbove(const CellView& row) {
    return row.Object().GetAbove<Popup>()->GetParam<SelectThemePopup::Params>();
}

void SelectThemeCellView::RefreshCellView() {
    const Param row = ParamsAbove(*this).eventCallback(dataIndex);
    callbackClickBadge_ = row.callbackClickBadge;
    theme->text = row.themeName;
    itemList.Fill(row.cardParam, [](CardSmallView& face, const CardSmallView::Params& card) {
        face.RefreshWithMark(card);
        face.Object().Parent()->GetBelow<Button>()->interactable = card.photoPath && !card.isGray;
    });
    equipButton->SetActive(row.isHaveCard);
    allEquip->SetActive(row.isAllEquip);
    toggleLock->Object().SetActive(row.isHaveCard);
    toggleLock->SetOnWithoutNotify(row.isLock);
}

void SelectThemeCellView::OnClickCard(GameObject& card) {
    ParamsAbove(*this).onClickEventHandler(dataIndex, itemList.IndexOf(card));
}
void SelectThemeCellView::OnClickBadge(GameObject& badge) {
    if (const auto number = TryParseNumber<int>(badge.name)) callbackClickBadge_(*number);
}

void SelectThemeCellView::OnClickEquip() { ParamsAbove(*this).onClickEquipCallback(dataIndex); }
void SelectThemeCellView::OnChangeLock() { ParamsAbove(*this).onClickLockCallback(dataIndex, toggleLock->IsOn()); }

void SelectThemePopup::OnBuildContents() {
    Popup::OnBuildContents();
    helpButton->SetActive(GetParam<Params>().isHelpButton);
    list->SetDelegate(*this);
}

void SelectThemePopup::OnRefresh() {
    Popup::OnRefresh();
    list->RefreshActiveCellViews();
}

float SelectThemePopup::GetCellViewSize(Scroller&, int) {
    return float(defaultSpace + (GetParam<Params>().memberCount - 1) / std::max(maxColumn.value, 1) * cellIntervalY);
}

CellView& SelectThemePopup::GetCellView(Scroller& rows, int dataIndex, int) {
    SelectThemeCellView& row = rows.GetCellView(*cell);
    row.dataIndex = dataIndex;
    row.Object().name = std::to_string(dataIndex);
    row.RefreshCellView();
    return row;
}

}
