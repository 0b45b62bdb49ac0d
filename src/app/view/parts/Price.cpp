#include "app/view/parts/Price.h"

#include "app/view/popups/Popup.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

namespace {

Image& CurrencyIconOf(GameObject& button) {
    GameObject& base = *button.Find("Base");
    if (const Ref<GameObject> known = base.Find("Icon")) return *known->Get<Image>();
    Image& icon = base.AddChild("Icon").Add<Image>();
    icon.Object().SetParent(base, 0);
    icon.SetSquare(std::round(base.Find("Text")->Get<Text>()->size * 1.4f));
    icon.SetColorWhen("disabled:white/40");
    return icon;
}

}

Skin Currency::Icon() const { return Popup::GetCashSprite(number); }

void ShowLook(GameObject& button, std::string_view look) {
    Image& face = *button.Find("Face")->Get<Image>();
    const std::string& before = face.sprite.value.Name();
    face.sprite = Skin::Named(before.substr(0, before.find('-') + 1).append(look));
    const Color ink = Palette::Named(look == "second" ? "text" : "plum");
    button.Find("Base/Text")->Get<Text>()->color = ink;
    const Ref<GameObject> icon = button.Find("Base/Icon");
    if (icon && icon->Get<Image>()->sprite.value.Name().starts_with("ic-")) icon->Get<Image>()->color = ink;
}

Delegate<void()> LookOf(GameObject& button) {
    const Ref<GameObject> face = button.Find("Face"), icon = button.Find("Base/Icon");
    if (!face || !button.Find("Base/Text")) return {};
    const std::string& skin = face->Get<Image>()->sprite.value.Name();
    return [&button, look = skin.substr(skin.find('-') + 1), hasIcon = icon && icon->IsActive()] {
        ShowLook(button, look);
        if (const Ref<GameObject> shown = button.Find("Base/Icon")) shown->SetActive(hasIcon);
    };
}

void ShowLabel(GameObject& button, std::string text, std::string_view look) {
    ShowLook(button, look);
    button.Find("Base/Text")->Get<Text>()->text = std::move(text);
    if (const Ref<GameObject> icon = button.Find("Base/Icon")) icon->SetActive(false);
}

void ShowAffordable(GameObject& button, bool isAffordable) {
    ShowLook(button, isAffordable ? "gold" : "second");
    const Ref<GameObject> besideWords = button.Find("Base/Price/Text");
    const Ref<GameObject> price = besideWords ? besideWords : button.Find("Base/Text");
    price->Get<Text>()->color = Palette::Named(isAffordable ? "plum" : "redhi");
}

void ShowPrice(GameObject& button, const Price& price) {
    ShowLabel(button, Format("{0:N0}", price.amount), "gold");
    ShowAffordable(button, price.isAffordable);
    Image& icon = CurrencyIconOf(button);
    icon.sprite = price.currency.Icon();
    icon.color = Color();
    icon.Object().SetActive(bool(icon.sprite.value));
}

}
