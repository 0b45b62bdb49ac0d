#include "widgets/canvas/NumberBox.h"

#include "orrery/canvas/graphics/Graphic.h"
#include "orrery/scene/Register.h"
#include "widgets/canvas/UIExtension.h"

namespace Ext {

static const Register<NumberBox> numberBox{"NumberBox"};

void FromText(std::string_view text, AlignedBox::ALIGN& align) {
    align = AlignedBox::ALIGN(OneOf(text, {"left", "center", "right", "fixed"}));
}

float AlignedBox::GetWidth(int index) const {
    return index >= 0 && size_t(index) < elems.size() ? UIExtension::GetWidth(elems.at(size_t(index)).gameObject) : 0;
}

float AlignedBox::ActualWidth() const {
    float width = 0;
    for (int i = 0; i < Count(); ++i) width += GetWidth(i) + (i > 0 ? spacing : 0.f);
    return width;
}

void AlignedBox::UpdateAlignment() {
    if (align == ALIGN::Fixed || !alignBase) return;
    const float free = GetRectTransform().Width() - ActualWidth();
    const float share = align == ALIGN::Left ? 1 : align == ALIGN::Center ? 0.5f : 0;
    OrreryExtension::SetAnchoredPositionX(*alignBase, -free * share);
}

void AlignedBox::ShowElems(int count, bool value) {
    for (size_t i = 0; i < elems.size() && int(i) < count; ++i) elems.at(i).SetActive(value);
}

int NumberBox::CalcDigitCount(int value) {
    if (value < 0) return 0;
    int count = 1;
    for (; value >= 10; value /= 10) ++count;
    return count;
}

void NumberBox::SetValue(uint32_t value) {
    const int cells = int(elems.size());
    value_ = cells > 0 ? value : 0;
    valueCount_ = CalcDigitCount(int(value));
    if (valueCount_ > cells) {
        valueCount_ = cells;
        value_ = 0;
        for (int i = 0; i < cells; ++i) value_ = value_ * 10 + 9;
    }
    zeroCount_ = std::max(std::min<int>(fillZero, cells) - valueCount_, 0);
    ShowDigits();
    if (cells > 0) UpdateAlignment();
    UpdateEtc();
}

void NumberBox::ShowDigits() {
    uint32_t rest = valueCount_ > 0 ? value_ : 0;
    for (size_t i = 0; i < elems.size(); ++i, rest /= 10) {
        const UICache& cell = elems.at(i);
        if (int(i) >= Count()) {
            cell.SetActive(false);
            continue;
        }
        if (IsRunning() && cell.graphic && cell.graphic->IsEnabled()) cell.SetActive(true);
        SetSprite(cell, int(rest % 10));
    }
}

void NumberBox::SetSprite(const UICache& cell, int digit) {
    UIExtension::TrySetSprite(cell.gameObject, sprites->GetSprite(digit));
}

void NumberBox::UpdateEtc() {
    for (size_t i = 0; i < commas.size(); ++i) commas.at(i).SetActive(int(i + 1) * commaVisibleTerm < Count());
    const UICache* const selected = SelectedSignObject();
    for (const UICache& sign : signs) sign.SetActive(&sign == selected);
    if (!selected || !selected->rectTransform || Count() == 0) return;
    const float highest = elems.at(size_t(Count() - 1)).rectTransform->AnchoredPosition().x;
    OrreryExtension::SetAnchoredPositionX(*selected->rectTransform, highest - signPadding - NumberWidth());
}

const UICache* NumberBox::SelectedSignObject() const {
    return selectedSign >= 0 && size_t(selectedSign) < signs.size() ? &signs.at(size_t(selectedSign)) : nullptr;
}

float NumberBox::ActualWidth() const {
    if (Count() < 1) return 0;
    float width = NumberWidth() * float(Count()) + spacing * float(Count() - 1);
    if (!commas.empty() && commaVisibleTerm > 0) {
        const float comma = UIExtension::GetWidth(commas.at(0).gameObject) + commaSpacingBefore + commaSpacingAfter;
        width += float((Count() - 1) / commaVisibleTerm) * comma;
    }
    if (const UICache* sign = SelectedSignObject()) width += UIExtension::GetWidth(sign->gameObject) + signPadding;
    return width;
}

}
