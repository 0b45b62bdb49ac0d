#pragma once

#include "app/view/popups/Popup.h"
#include "features/shared/cards/LiveThemeCardView.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// A live card that the player has just got. Its layout is "Custom/Popup_LiveThemeCard_Get".
/// For a card with a film the opener leaves the loading indicator on: it ends here, when the film is ready.
class LiveThemeCardGetPopup : public Popup {
public:
    struct Params : Popup::Params {
        LiveThemeCardLargeViewParams cardParam;
    };

    Bound<LiveThemeCardLargeView> card{this, "card"};
    Bound<Animation> entrance{this, "entrance"};

protected:
    void OnBuildContents() override;
    void OnClose() override;

private:
    void Reveal();

    bool waitsForVideo_ = false;
};

}
