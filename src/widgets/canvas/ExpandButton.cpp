#include "widgets/canvas/ExpandButton.h"

#include "orrery/scene/Register.h"
#include "widgets/canvas/UIExtension.h"

namespace kestrava {

static const Register<ExpandButton> expandButton{"ExpandButton"};

static constexpr float disabledAlpha = 0.3f;
static constexpr Color disabledLabel = Color::Of({119, 119, 119, 255});

void FromText(std::string_view text, ExpandButton::ButtonType& type) {
    type = ExpandButton::ButtonType(OneOf(text, {"blue", "gray", "pink", "purple", "cyan", "sky", "none"}));
}

void FromText(std::string_view text, ExpandButton::LayoutType& type) {
    type = ExpandButton::LayoutType(OneOf(text, {"none", "icon", "text", "both"}));
}

void FromText(std::string_view text, ExpandButton::AlignmentType& type) {
    type = ExpandButton::AlignmentType(OneOf(text, {"icon first", "label first"}));
}

void FromText(std::string_view text, ExpandButton::PriceType& type) {
    type = ExpandButton::PriceType(OneOf(text, {"headphone", "points", "diamond", "ruby", "none"}));
}

void FromText(std::string_view text, ExpandButton::Look& look) {
    look = ExpandButton::Look(OneOf(text, {"normal", "cover"}));
}

void ExpandButton::SetText(const std::string& text) {
    if (!IsText() || !label || label->text.value == text) return;
    label->text = text;
    ResetPosition();
}

void ExpandButton::SetPrice(const std::string& price) {
    if (UsePriceTag()) priceLabel->text = price;
}

void ExpandButton::SetIconSprite(const Skin& sprite) {
    if (!IsIcon() || !icon) return;
    icon->sprite = sprite;
    UIExtension::MakePixelPerfect(icon);
    ResetPosition();
}

void ExpandButton::SetBasicsSprite(const Skin& sprite) {
    if (UIExtension::TrySetSprite(basics, sprite)) basics->SetNativeSize();
}

void ExpandButton::SetLayoutType(LayoutType type, bool forceUpdate) {
    const bool showsAny = type != LayoutType::None;
    if (showsAny && type == layoutType && !forceUpdate) return;
    if (showsAny) layoutType = type;
    icon->Object().SetActive(showsAny && IsIcon());
    label->Object().SetActive(showsAny && IsText());
}

void ExpandButton::SetButtonType(ButtonType type, bool forceUpdate) {
    if (type == ButtonType::None || (type == buttonType && !forceUpdate)) return;
    buttonType = type;
    UIExtension::TrySetSprite(basics, basicsSprites->GetSprite(int(type)));
    selectEffect->SetActive(type == ButtonType::Cyan);
}

void ExpandButton::SetPriceType(PriceType type, bool forceUpdate) {
    if (buttonType == ButtonType::None || type == PriceType::None) return priceBase->Object().SetActive(false);
    if (type == priceType && !forceUpdate) return;
    priceType = type;
    priceBase->Object().SetActive(true);
    priceBase->color = priceBaseColor;
    if (UIExtension::TrySetSprite(priceIcon, priceIconSprites->GetSprite(int(type)))) priceIcon->SetNativeSize();
}

void ExpandButton::ResetPosition() {
    if (!isAlignment || layoutType != LayoutType::Both || !icon || !label) return;
    label->GetRect().Rebuild();
    const bool iconFirst = alignmentType == AlignmentType::IconAndLabel;
    Rect& left = iconFirst ? icon->GetRect() : label->GetRect();
    Rect& right = iconFirst ? label->GetRect() : icon->GetRect();
    UIExtension::SetAnchors(left, {0.5f, 0.5f});
    UIExtension::SetAnchors(right, {0.5f, 0.5f});
    left.SetPivot({1, 0.5f});  // they are placed by the edges that face each other
    right.SetPivot({0, 0.5f});
    const auto [posA, posB] = UIExtension::CalculateCenterLeftRight(left, right, padding);
    OrreryExtension::SetAnchoredPositionX(left, posA);
    OrreryExtension::SetAnchoredPositionX(right, posB);
}

void ExpandButton::DoStateTransition(Selection selection, bool instant) {
    Button::DoStateTransition(selection, instant);
    if (!tints) return;
    if (pressedType == Look::Normal)
        for (const auto& follower : followers)
            follower->CrossFadeColor(colors.Of(selection) * colors.multiplier, instant ? 0 : colors.fadeDuration);

    if (std::exchange(isEnabled_, interactable) == interactable) return;
    if (disabledType == Look::Cover) return ShowCover(isEnabled_);
    basics->SetAlpha(isEnabled_ ? 1 : disabledAlpha);
    for (const auto& follower : followers) follower->SetAlpha(isEnabled_ ? 1 : disabledAlpha);
}

void ExpandButton::ShowCover(bool enabled) {
    basics->Object().SetActive(enabled);
    disabled->Object().SetActive(!enabled);
    if (IsText()) label->color = enabled ? labelNormalColor : disabledLabel;
    if (layoutType == LayoutType::Both) icon->color = label->color;
    if (!UsePriceTag()) return;
    priceBase->SetAlpha(enabled ? 1 : disabledAlpha);
    priceIcon->SetAlpha(enabled ? 1 : disabledAlpha);
    priceLabel->Object().SetActive(enabled);
}

}
