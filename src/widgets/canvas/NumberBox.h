#pragma once

#include "orrery/canvas/Rect.h"
#include "orrery/scene/Bound.h"
#include "widgets/canvas/SpritesComponent.h"
#include "widgets/canvas/UICache.h"

namespace Ext {

/// Not used by this game. A row of prepared cells, laid out from the right edge leftwards, that is aligned as a whole
/// in its rectangle.
class AlignedBox : public ManagedComponent {
public:
    using Needs = Rect;

    enum class ALIGN { Left, Center, Right, Fixed };

    Optional<SpritesComponent> sprites{this, "sprites"};
    Field<ALIGN> align{this, "align"};
    Optional<Rect> alignBase{this, "alignBase"};  // holds the cells
    List<UICache> elems{this, "elems"};           // the first is the rightmost
    Field<float> spacing{this, "spacing"};

    virtual int Count() const = 0;  // of the cells in use
    virtual float GetWidth(int index) const;
    virtual float ActualWidth() const;
    virtual void UpdateAlignment();
    void ShowElems(int count, bool value);

    void OnEnable() override { ShowElems(Count(), true); }
    void OnDisable() override { ShowElems(Count(), false); }
};

void FromText(std::string_view text, AlignedBox::ALIGN& align);

/// A number in pictures of digits. One that has more digits than there are cells shows as nines.
class NumberBox : public AlignedBox {
public:
    Field<int> fillZero{this, "fillZero"};  // the least number of places
    List<UICache> commas{this, "commas"};
    Field<float> commaSpacingBefore{this, "commaSpacingBefore"};
    Field<float> commaSpacingAfter{this, "commaSpacingAfter"};
    Field<int> commaVisibleTerm{this, "commaVisibleTerm", 3};
    List<UICache> signs{this, "signs"};
    Field<float> signPadding{this, "signPadding"};
    Field<int> selectedSign{this, "selectedSign", -1};  // takes effect with the next value

    static int CalcDigitCount(int value);  // a negative number has none

    uint32_t Value() const { return value_; }
    void SetValue(uint32_t value);
    int ValueCount() const { return valueCount_; }
    int ZeroCount() const { return zeroCount_; }
    float NumberWidth() const { return GetWidth(0); }
    const UICache* SelectedSignObject() const;  // null without a sign

    int Count() const override { return valueCount_ + zeroCount_; }
    float ActualWidth() const override;

protected:
    virtual void SetSprite(const UICache& cell, int digit);

private:
    void ShowDigits();
    void UpdateEtc();

    uint32_t value_ = 0;
    int valueCount_ = 0;
    int zeroCount_ = 0;
};

}
