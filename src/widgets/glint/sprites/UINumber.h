#pragma once

#include "widgets/glint/Link.h"
#include "widgets/glint/UICache.h"

namespace orrery {
class Texture;
}

namespace glint {

/// Shows a number with sprites that exist beforehand: its children named "0" (the ones), "1" (the tens) and so on.
/// A number that is too long for them shows as nines.
class UINumber : public Component {
public:
    using Needs = Transform;

    /// Which way the digits grow. Commas are shown only with the last three.
    enum class PivotType {
        Left,  // leftwards, from the right end of the row
        Center,
        Right,            // rightwards, from its left end
        Fixed,            // each stays where the layout has put it
        Fixed_LeftAlign,  // the same, shifted so that the first unused place is at x 0
        Fixed_Center,     // or so that the shown digits lie around it
    };

    static constexpr float unset = std::numeric_limits<float>::max();

    Field<std::string> NumberSpriteNamePrefix{this, "NumberSpriteNamePrefix"};  // before "0" to "9"
    Field<PivotType> Pivot{this, "Pivot"};
    Field<int> InitValue{this, "InitValue"};
    Field<int> FillZero{this, "FillZero"};                     // at least so many digits
    Field<float> ManualPosLeft{this, "ManualPosLeft", unset};  // the row's ends; else those of its children
    Field<float> ManualPosRight{this, "ManualPosRight", unset};
    Links<GameObject> Commas{this, "Commas"};  // the lowest first
    Field<int> CommaDigitDistance{this, "CommaDigitDistance", 3};
    Links<GameObject> Signs{this, "Signs"};
    Field<float> SignPadding{this, "SignPadding"};
    Field<int> SelectedSign{this, "SelectedSign", -1};  // shown with the next value; -1 for none

    uint32_t Value();
    void SetValue(uint32_t value);
    void ForceSetValue(uint32_t value);  // even when it is the one shown
    void Refresh() { ForceSetValue(InitValue); }
    int ValueLength() const { return valueLength_; }
    int ZeroLength() const { return zeroLength_; }
    int Length() const { return valueLength_ + zeroLength_; }
    static int CalcDigitCount(uint32_t value) { return value < 10 ? 1 : 1 + CalcDigitCount(value / 10); }

    void Init();  // runs by itself when first needed
    bool IsInit() const { return initialised_; }
    const std::vector<UICache>& NumberSprites() const { return digits_; }
    /// Puts all digits back on evenly spaced places.
    void CleanPivotPosition();

    void OnStart() override { RequireInit(); }
    void OnEnable() override { SwitchDigits(); }
    void OnDisable() override { SwitchDigits(); }

protected:
    virtual bool IsDigit(const UICache& child) const { return bool(child.sprite); }
    virtual void SetSprite(const UICache& element, int digit);

private:
    void RequireInit();
    void FindDigits();
    void CalculateBounds();
    void SwitchDigits();
    bool IsFixed() const { return Pivot.value >= PivotType::Fixed; }
    void PlaceRow(int count, float emptyPlaces);
    void UpdatePivotPosition();
    void UpdateCommas();
    void UpdateSigns();

    std::vector<UICache> digits_;
    std::array<std::string, 10> spriteNames_;
    Kept<std::vector<Vec3>> digitOrigins_{this};
    Kept<std::vector<Vec3>> commaOrigins_{this};
    float cellWidth_ = 0;
    float pitch_ = 0;
    uint32_t value_ = 0;
    int valueLength_ = 0;
    int zeroLength_ = 0;
    bool initialised_ = false;
};

void FromText(std::string_view text, UINumber::PivotType& value);  // left … fixed, "fixed left", "fixed center"

/// The same with texture widgets for children.
class UINumberTexture : public UINumber {
public:
    void SetCache(std::vector<Ptr<Texture>> digits) { textures_.value = std::move(digits); }  // those of 0 to 9

protected:
    bool IsDigit(const UICache& child) const override { return bool(child.texture); }
    void SetSprite(const UICache& element, int digit) override;

private:
    Kept<std::vector<Ptr<Texture>>> textures_{this};
};

}
