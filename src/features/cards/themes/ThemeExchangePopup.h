#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/cards/CardLargeView.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// A card before its theme is swapped. It then spins, and comes to rest as the new card.
class ThemeExchangePopup : public Popup {
public:
    struct Params : Popup::Params {
        CardLargeView::Params cardParam;
        std::string btnExchangeText;
        Delegate<void()> onExchange;
    };

    Bound<CardLargeView> beforeCard{this, "beforeCard"};
    Bound<CardLargeView> afterCard{this, "afterCard"};
    Bound<Animation> resultAnim{this, "resultAnim"};
    Bound<Rect> resultCardBase{this, "resultCardBase"};  // it turns
    Bound<GameObject> resultCardFront{this, "resultCardFront"};
    Bound<GameObject> resultCardRear{this, "resultCardRear"};
    ButtonCache btnExchange{this, "btnExchange"};

    /// Turns to the new card, after which only OK is left.
    void RefreshCard(const CardLargeView::Params& card, const std::string& theme);

    void OnExhange() { GetParam<Params>().onExchange(); }
    void OnLateUpdate() override;

protected:
    void OnBuildContents() override;

private:
    void ShowSide(bool isFront);
};

}
