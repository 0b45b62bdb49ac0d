#pragma once

#include "orrery/canvas/controls/Button.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"
#include "widgets/canvas/SpritesComponent.h"

namespace kestrava {

/// Not used by this game. A button put together from parts that code chooses: its colour, an icon beside its caption, a
/// price tag.
class ExpandButton : public Button {
public:
    enum class ButtonType { Blue, Gray, Pink, Purple, Cyan, Sky, None };
    enum class LayoutType { None, Icon, Text, Both };
    enum class AlignmentType { IconAndLabel, LabelAndIcon };
    enum class PriceType { Headphone, RhythmPoint, Diamond, Ruby, None };
    /// Normal: all of it pales, or is tinted. Cover: a cover takes its place, or only its base is tinted.
    enum class Look { Normal, Cover };

    Field<ButtonType> buttonType{this, "buttonType"};
    Optional<Image> basics{this, "basics"};
    Optional<SpritesComponent> basicsSprites{this, "basicsSprites"};  // by ButtonType
    Field<LayoutType> layoutType{this, "layoutType", LayoutType::Text};
    Optional<Image> icon{this, "icon"};
    Optional<Text> label{this, "label"};
    Field<Color> labelNormalColor{this, "labelNormalColor"};
    Field<bool> isAlignment{this, "isAlignment"};  // icon and caption are set side by side
    Field<AlignmentType> alignmentType{this, "alignmentType"};
    Field<float> padding{this, "padding"};
    Field<Look> pressedType{this, "pressedType"};
    Field<Look> disabledType{this, "disabledType"};
    Optional<Image> disabled{this, "disabled"};
    Field<PriceType> priceType{this, "priceType", PriceType::None};
    Field<Color> priceBaseColor{this, "priceBaseColor"};
    Optional<Image> priceBase{this, "priceBase"};
    Optional<Image> priceIcon{this, "priceIcon"};
    Optional<SpritesComponent> priceIconSprites{this, "priceIconSprites"};  // by PriceType
    Optional<Text> priceLabel{this, "priceLabel"};
    Optional<GameObject> selectEffect{this, "selectEffect"};
    List<Bound<Graphic>> followers{this, "followers"};

    bool IsIcon() const { return layoutType == LayoutType::Icon || layoutType == LayoutType::Both; }
    bool IsText() const { return layoutType == LayoutType::Text || layoutType == LayoutType::Both; }
    bool UsePriceTag() const { return priceType != PriceType::None; }

    // Those of a part that is not in use do nothing, and read as empty.
    std::string GetText() const { return IsText() && label ? label->text.value : ""; }
    void SetText(const std::string& text);
    std::string Price() const { return UsePriceTag() && priceLabel ? priceLabel->text.value : ""; }
    void SetPrice(const std::string& price);
    void SetIconSprite(const Skin& sprite);
    void SetBasicsSprite(const Skin& sprite);

    // `None` only takes the parts away: the type stays.
    void SetLayoutType(LayoutType type, bool forceUpdate = false);
    void SetButtonType(ButtonType type, bool forceUpdate = false);
    void SetPriceType(PriceType type, bool forceUpdate = false);
    void ResetPosition();

protected:
    void DoStateTransition(Selection selection, bool instant) override;

private:
    void ShowCover(bool enabled);

    bool isEnabled_ = false;  // what the look was last made for
};

void FromText(std::string_view text, ExpandButton::ButtonType& type);
void FromText(std::string_view text, ExpandButton::LayoutType& type);
void FromText(std::string_view text, ExpandButton::AlignmentType& type);
void FromText(std::string_view text, ExpandButton::PriceType& type);
void FromText(std::string_view text, ExpandButton::Look& look);

}
