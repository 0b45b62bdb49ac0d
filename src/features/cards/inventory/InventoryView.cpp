#include "features/cards/inventory/InventoryView.h"

#include "app/frame/Scene.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InventoryView> inventoryView{"InventoryView", {{"OnBack", &InventoryView::OnBack}}};

void InventoryView::Show() {
    page->Show();
    btnBack->Show();
}

void InventoryView::Hide() {
    page->Hide();
    btnBack->Hide();
}

void InventoryView::ShowFreeSeat(bool hasCards) {
    noneView->Find("Choose")->SetActive(hasCards);
    noneView->Find("Missing")->SetActive(!hasCards);
    noneView->Find("Store")->SetActive(!hasCards);
}

void InventoryView::ShowMainLayout(bool isSelectedItem) {
    Apply(isSelectedItem ? STATE::ShowMainLayout_Include_Mainview : STATE::ShowMainLayout_Include_Noneview);
}

void InventoryView::ShowBeforeStateLayout() {
    Show();
    if (currentState_ == STATE::Invaild) return Log::Warning("이전 상태가 올바르지 않습니다. 로직을 확인하세요.");
    Apply(currentState_);
}

void InventoryView::Apply(STATE state) {
    if (std::exchange(currentState_, state) != state) sortView->Close();
    const bool isDefault = state == STATE::ShowDefaultLayout, isEquip = state == STATE::ShowEquipLayout;
    const bool isIntensify = state == STATE::ShowIntensifyLayout;

    groupView->Object().SetActive(isDefault);
    sideButtons->SetActive(isDefault);
    selectView->Object().SetActive(!isDefault && !isIntensify);
    selectView->GetRectTransform().SetWidth(isEquip ? equipView->GetRectTransform().Width() : selectWidth.value);
    selectView->PlaceIcon(isEquip);
    mainView->Object().SetActive(state == STATE::ShowMainLayout_Include_Mainview);
    noneView->SetActive(state == STATE::ShowMainLayout_Include_Noneview);
    equipView->Object().SetActive(isEquip);
    smallSelectView->Object().SetActive(isIntensify);
    intensifyView->Object().SetActive(isIntensify);

    btnBack->SetActive(!isEquip);
    cardView->Object().SetActive(!isEquip);
    cardView->SetGroupBtnArea(isDefault);
    sortView->Object().SetActive(!isEquip);
    sortView->PlaceOverStrip(isDefault);
}

void InventoryView::OnBack() { DoEvent(SYSTEM_EVENT::Back); }

}
