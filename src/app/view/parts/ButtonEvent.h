#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Image.h"
#include "widgets/canvas/ButtonCache.h"
#include "widgets/canvas/SpritesComponent.h"

namespace kestrava {

/// The button that enhances a card. It sparkles while an event raises the chances.
class ButtonEvent : public View {
public:
    ButtonCache button{this, "button"};
    List<Optional<Image>> boxs{this, "boxs"};
    Bound<Image> effectTop{this, "effectTop"};
    Bound<GameObject> sparkle{this, "sparkle"};
    Bound<SpritesComponent> effectSprites{this, "effectSprites"};  // plain, raised

    using View::Refresh;
    void Refresh(std::string text, const Skin& sprite, bool isRatingup);
    void RefreshPrice(std::string text) { button.SetPrice(std::move(text)); }
};

}
