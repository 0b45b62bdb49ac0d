#pragma once

#include "widgets/canvas/UICache.h"

namespace orrery {
class Button;
class Image;
class Text;
}

namespace Ext {

/// A button with the parts that it has of these, found by name below it or below its child "Base":
/// "Box", "Disabled", "Text", "Price", "Price/Text", "Sweep".
class ButtonCache : public UICache {
public:
    ButtonCache() = default;
    ButtonCache(Members* owner, const char* name) : UICache(owner, name) {}
    explicit ButtonCache(const Ref<GameObject>& object) { ButtonCache::Assign(object); }

    void Assign(Ref<GameObject> object) override;

    bool Interactable() const;
    void SetInteractable(bool interactable) const;
    std::string GetText() const;
    void SetText(std::string text) const;
    std::string Price() const;
    void SetPrice(std::string price) const;
    bool IsSweep() const;
    void SetSweep(bool sweeps) const;

    Ref<Button> button;
    Ref<Image> box, disabled, priceBox;
    Ref<Text> label, priceLabel;
    Ref<Animation> sweep;
};

}
