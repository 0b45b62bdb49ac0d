#pragma once

#include "app/view/popups/PopupAssist.h"
#include "features/cards/CardItem.h"
#include "features/cards/themes/SelectThemePopup.h"

namespace kestrava {

struct CardBookTheme;

/// Lets the player put a whole theme into a group's deck, or lock it. The caller learns whether the deck has changed.
class SelectThemeAssist : public PopupAssist<SelectThemeAssist, bool> {
public:
    static void Open(int groupCode, Callback callback) {
        Start(std::move(callback), &SelectThemeAssist::Begin, groupCode);
    }

    static CardItems GetCardListByGroup(int groupCode, int themeCode, int memberIndex);

private:
    struct Row {
        Ptr<CardBookTheme> theme;
        CardItems seats;  // each member's best card, or absent
    };

    void Begin(int groupCode);
    void OpenList();
    SelectThemeCellView::Param RowParam(int row) const;
    void OnListClosed() { Complete(isDeckChanged_); }

    void ShowCard(int row, int seat);
    void EquipRow(int row);
    void PutOn(int row);
    void LockRow(int row, bool isLock);
    void OnHelp();
    void Report(const StandardPopups::ListedNotice& failure);

    int groupCode_ = 0;
    std::vector<Row> rows_;
    Ref<SelectThemePopup> popup_;
    bool isDeckChanged_ = false;
};

}
