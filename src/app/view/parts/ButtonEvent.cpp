#include "app/view/parts/ButtonEvent.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ButtonEvent> buttonEvent{"ButtonEvent"};

void ButtonEvent::Refresh(std::string text, const Skin& sprite, bool isRatingup) {
    button.SetText(std::move(text));
    for (const auto& box : boxs) box->sprite = sprite;
    sparkle->SetActive(isRatingup);
    effectTop->sprite = effectSprites->GetSprite(isRatingup ? 1 : 0);
}

}
