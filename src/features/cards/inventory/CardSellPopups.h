#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/cards/CardLargeView.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// Shows a card and what it brings, and asks whether to sell it.
class CardSellPopup : public Popup {
public:
    struct Params : Popup::Params {
        CardLargeView::Params cardParam;
        int price = 0;
    };

    Bound<CardLargeView> card{this, "card"};
    Bound<Text> price{this, "price"};

protected:
    void OnBuildContents() override;
};

/// Asks which cards are to be sold at once. It begins with the most careful choices.
class CardSellBundlePopup : public Popup {
public:
    List<Bound<Toggle>> gradeToggle{this, "gradeToggle"};
    List<Bound<Toggle>> limitedToggle{this, "limitedToggle"};
    List<Bound<Toggle>> levelToggle{this, "levelToggle"};

    int GradeIndex() const { return Chosen(gradeToggle); }      // the highest grade
    int LimitedIndex() const { return Chosen(limitedToggle); }  // 1: limited themes too
    int LevelIndex() const { return Chosen(levelToggle); }      // 0: only level 1

protected:
    void OnBuildContents() override;

private:
    static int Chosen(const List<Bound<Toggle>>& toggles);
};

}
