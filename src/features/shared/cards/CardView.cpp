#include "features/shared/cards/CardView.h"

#include "app/view/Pictures.h"
#include "features/cards/CardItem.h"
#include "foundation/Setting.h"

namespace kestrava {

void CardView::Hide() {
    for (GameObject* layer : {&photo->Object(), &*photoTexture, &tier->Object(), starLevel->Object().Parent(),
                              numberLevel->Object().Parent(), &*effect, &*reflection})
        layer->SetActive(false);
    useReflection_ = false;
}

void CardView::Refresh(const Params& params, Delegate<void()> photoShown) {
    Hide();
    grade_ = params.tier;
    isMaterialCard_ = params.isMaterialCard;
    photo->Object().SetActive(true);
    photo->GetRect().SetSizeDelta(isMaterialCard_ ? MaterialSize.value - BasicSize.value : Vec2());
    ShowOrStandIn(*photo, params.photoPath, photoTexture, std::move(photoShown));
    if (!params.photoPath || isMaterialCard_) return;

    ShowFrame(params);
    SetLevel(params);
    SetEffectVisible(params.isRCard && !Setting::IsLowQuality());
    useReflection_ = params.useReflection && !Setting::IsLowQuality();
}

void CardView::ShowFrame(const Params& params) {
    const std::string letter = LetterOf(params.tier);
    if (letter.empty() && !params.tierPath) return;
    tierTexture->sprite = Skin::Named(tierSkin.value + (letter.empty() ? "C" : letter));
    tier->Object().SetActive(true);
    ShowOrStandIn(*tier, params.tierPath, tierTexture->Object());
}

void CardView::SetLevel(const Params& params) {
    const std::string letter = LetterOf(params.tier);
    if (params.level <= 0 || letter.empty()) return;
    if (params.isRCard) {
        numberLevel->text = std::to_string(params.level);
        return numberLevel->Object().Parent()->SetActive(true);
    }
    constexpr float stars = 5;
    starLevel->sprite = Skin::Named("stars-" + letter);
    starLevel->fillAmount = std::ceil(stars * float(params.level) / float(std::max(params.maxLevel, 1))) / stars;
    starLevel->Object().Parent()->SetActive(true);
}

}
