#include "widgets/canvas/ButtonCache.h"

#include "foundation/OrreryExtension.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {

using OrreryExtension::FindComponent;

void ButtonCache::Assign(Ref<GameObject> object) {
    UICache::Assign(object);
    const Ref<GameObject> base = OrreryExtension::FindObject(object, "Base");
    const Ref<GameObject> parts = base ? base : object;
    button = FindComponent<Button>(object);
    box = FindComponent<Image>(parts, "Box");
    disabled = FindComponent<Image>(parts, "Disabled");
    label = FindComponent<Text>(parts, "Text");
    priceBox = FindComponent<Image>(parts, "Price");
    priceLabel = FindComponent<Text>(parts, "Price/Text");
    sweep = FindComponent<Animation>(parts, "Sweep");
    SetSweep(false);
}

bool ButtonCache::Interactable() const { return button && button->interactable; }

void ButtonCache::SetInteractable(bool interactable) const {
    if (!button) return;
    button->interactable = interactable;
    if (box) box->Object().SetActive(interactable);
    if (disabled) disabled->Object().SetActive(!interactable);
}

std::string ButtonCache::GetText() const { return label ? label->text.value : ""; }

void ButtonCache::SetText(std::string text) const {
    if (label) label->text = std::move(text);
}

std::string ButtonCache::Price() const { return priceLabel ? priceLabel->text.value : ""; }

void ButtonCache::SetPrice(std::string price) const {
    if (priceLabel) priceLabel->text = std::move(price);
}

bool ButtonCache::IsSweep() const { return sweep && sweep->Object().IsActive(); }

void ButtonCache::SetSweep(bool sweeps) const {
    if (sweep) sweep->Object().SetActive(sweeps);
}

}
