#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/popups/Popup.h"
#include "features/shared/cards/CardSmallView.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// The player's best cards of one theme, a seat for each member.
class SelectThemeCellView : public CellView {
public:
    struct Param {
        std::string themeName;
        std::vector<CardSmallView::Params> cardParam;  // grey where the player has none
        bool isHaveCard = false, isAllEquip = false, isLock = false;
        Delegate<void(int badge)> callbackClickBadge;
    };

    Bound<Text> theme{this, "theme"};
    Bound<GameObject> equipButton{this, "equipButton"};
    Bound<Toggle> toggleLock{this, "toggleLock"};
    Bound<GameObject> allEquip{this, "allEquip"};
    Clones<CardSmallView> itemList{this, "itemList"};

    void RefreshCellView() override;

    void OnClickCard(GameObject& card);
    void OnClickEquip();
    void OnChangeLock();
    /// For a row that wears badges: each is named by its number.
    void OnClickBadge(GameObject& badge);

private:
    Delegate<void(int badge)> callbackClickBadge_;
};

/// A row for each theme of a group, to equip or to lock as a whole.
class SelectThemePopup : public Popup, public ScrollerDelegate {
public:
    struct Params : Popup::Params {
        int themeCount = 0, memberCount = 0;
        bool isHelpButton = false;
        Delegate<SelectThemeCellView::Param(int row)> eventCallback;
        Delegate<void(int row, int seat)> onClickEventHandler;
        Delegate<void(int row)> onClickEquipCallback;
        Delegate<void(int row, bool isLock)> onClickLockCallback;
        Delegate<void()> onHelp;
    };

    Bound<GameObject> helpButton{this, "helpButton"};
    Bound<Scroller> list{this, "list"};
    Bound<SelectThemeCellView> cell{this, "cell"};
    Field<int> defaultSpace{this, "defaultSpace", 174};
    Field<int> cellIntervalY{this, "cellIntervalY", 142};  // for each further line of cards
    Field<int> maxColumn{this, "maxColumn", 7};

    void OnHelp() { GetParam<Params>().onHelp(); }

    int GetNumberOfCells(Scroller&) override { return GetParam<Params>().themeCount; }
    float GetCellViewSize(Scroller&, int) override;
    CellView& GetCellView(Scroller& rows, int dataIndex, int cellIndex) override;

protected:
    void OnBuildContents() override;
    void OnRefresh() override;
};

}
