#pragma once

#include "app/view/SceneView.h"
#include "features/cards/inventory/InvenCardPanels.h"
#include "features/cards/inventory/InvenCardView.h"
#include "features/cards/inventory/InvenGroupView.h"

namespace kestrava {

/// The inventory's panels, of which each state of the scene shows some. All that they raise arrives here.
class InventoryView : public SceneView {
public:
    enum class STATE {
        Invaild,
        ShowDefaultLayout,
        ShowMainLayout_Include_Mainview,
        ShowMainLayout_Include_Noneview,
        ShowEquipLayout,
        ShowIntensifyLayout
    };

    Bound<GameObject> page{this, "page"};  // all but the ground
    Bound<InvenCardSelectView> selectView{this, "selectView"};
    Bound<InvenCardSelectView> smallSelectView{this, "smallSelectView"};  // in its place, above the materials
    Bound<GameObject> noneView{this, "noneView"};
    Bound<InvenCardMainView> mainView{this, "mainView"};
    Bound<InvenCardEquipView> equipView{this, "equipView"};
    Bound<InvenCardIntensifyView> intensifyView{this, "intensifyView"};
    Bound<InvenGroupView> groupView{this, "groupView"};
    Bound<InvenCardView> cardView{this, "cardView"};
    Bound<InvenSortView> sortView{this, "sortView"};
    Bound<GameObject> btnBack{this, "btnBack"};
    Bound<GameObject> sideButtons{this, "sideButtons"};
    Field<float> selectWidth{this, "selectWidth"};  // beside the cards; beside another card, both are equally wide

    InvenCardSelectView& SelectView() const { return smallSelectView->IsActivate() ? *smallSelectView : *selectView; }

    void SetCollectionText(std::string text) {
        sideButtons->Find("Collection")->GetBelow<Text>()->text = std::move(text);
    }
    /// What is said below a seat that is free: the artist may have cards that could take it.
    void ShowFreeSeat(bool hasCards);
    void Show() override;
    void Hide() override;
    void ShowDefaultLayout() { Apply(STATE::ShowDefaultLayout); }
    void ShowMainLayout(bool isSelectedItem);
    void ShowEquipLayout() { Apply(STATE::ShowEquipLayout); }
    void ShowIntensifyLayout() { Apply(STATE::ShowIntensifyLayout); }
    /// After a notice for which it was hidden.
    void ShowBeforeStateLayout();

    void OnBack();

private:
    void Apply(STATE state);

    STATE currentState_ = STATE::Invaild;
};

}
