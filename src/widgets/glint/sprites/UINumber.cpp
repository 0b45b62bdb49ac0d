#include "widgets/glint/sprites/UINumber.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/GlintTools.h"
#include "widgets/glint/sprites/UISprite.h"
#include "widgets/glint/sprites/UITexture.h"

namespace glint {

static const Register<UINumber> uiNumber{"UINumber"};
static const Register<UINumberTexture> uiNumberTexture{"UINumberTexture"};

void FromText(std::string_view text, UINumber::PivotType& value) {
    value = UINumber::PivotType(OneOf(text, {"left", "center", "right", "fixed", "fixed left", "fixed center"}));
}

// What stays where it is must not have all places of the scene worked out anew.
static void Move(Transform& part, Vec3 place) {
    if (part.LocalPosition() != place) part.SetLocalPosition(place);
}

void UINumber::RequireInit() {
    if (!initialised_) Init();
}

void UINumber::Init() {
    initialised_ = true;
    for (int digit = 0; digit < 10; ++digit) spriteNames_[digit] = NumberSpriteNamePrefix.value + char('0' + digit);
    FindDigits();
    if (digitOrigins_.value.empty())
        for (const UICache& digit : digits_) digitOrigins_.value.push_back(digit.transform->LocalPosition());
    if (commaOrigins_.value.empty())
        for (const Link<GameObject>& comma : Commas)
            commaOrigins_.value.push_back(comma->GetTransform().LocalPosition());
    if (!digits_.empty()) CalculateBounds();
    Refresh();
}

void UINumber::FindDigits() {
    digits_.clear();
    for (size_t i = 0; i < Object().ChildCount(); ++i) {
        const UICache child(Object().Child(i));
        if (!IsDigit(child) || Commas.Contains(child.gameObject) || Signs.Contains(child.gameObject)) continue;
        if (!TryParseNumber<int>(child.gameObject->name))
            throw std::invalid_argument(Describe() + ": wanted a digit named by its place, found '" +
                                        child.gameObject->name + "'");
        digits_.push_back(child);
    }
    std::ranges::stable_sort(digits_, {},
                             [](const UICache& digit) { return ParseNumber<int>(digit.gameObject->name); });
}

void UINumber::CalculateBounds() {
    if (digits_.front().sprite) digits_.front().sprite->GetSprite();  // it may take its size from it
    cellWidth_ = digits_.front().widget->Size().x;
    if (ManualPosLeft == unset) ManualPosLeft = digits_.back().transform->LocalPosition().x - cellWidth_ / 2;
    if (ManualPosRight == unset) ManualPosRight = digits_.front().transform->LocalPosition().x + cellWidth_ / 2;
    pitch_ = digits_.size() < 2 ? cellWidth_ : (ManualPosRight - ManualPosLeft - cellWidth_) / (digits_.size() - 1);
}

uint32_t UINumber::Value() {
    RequireInit();
    return value_;
}

void UINumber::SetValue(uint32_t value) {
    if (value != Value()) ForceSetValue(value);
}

void UINumber::ForceSetValue(uint32_t value) {
    RequireInit();
    const int places = digits_.size();
    if (CalcDigitCount(value) > places) {
        value = 0;
        for (int i = 0; i < places; ++i) value = value * 10 + 9;
    }
    value_ = value;
    valueLength_ = std::min(CalcDigitCount(value), places);
    zeroLength_ = std::clamp(FillZero.value, valueLength_, places) - valueLength_;
    for (int place = 0; place < Length(); ++place, value /= 10) SetSprite(digits_[place], value % 10);
    SwitchDigits();
    UpdatePivotPosition();
    UpdateCommas();
    UpdateSigns();
}

void UINumber::SwitchDigits() {
    for (int place = 0; const UICache& digit : digits_) digit.SetActive(place++ < Length() && IsRunning());
}

void UINumber::SetSprite(const UICache& element, int digit) { element.sprite->SetSpriteName(spriteNames_[digit]); }

void UINumber::PlaceRow(int count, float emptyPlaces) {
    for (int place = 0; place < count; ++place) {
        const Vec3 before = digits_[place].transform->LocalPosition();
        Move(*digits_[place].transform,
             {ManualPosRight - cellWidth_ / 2 - pitch_ * (emptyPlaces + place), before.y, before.z});
    }
}

void UINumber::CleanPivotPosition() {
    RequireInit();
    if (!IsFixed()) PlaceRow(digits_.size(), 0);
}

void UINumber::UpdatePivotPosition() {
    const int unused = digits_.size() - Length();
    if (!IsFixed()) return PlaceRow(Length(), unused * int(Pivot.value) / 2.f);
    if (Pivot == PivotType::Fixed) return;

    const std::vector<Vec3>& origins = digitOrigins_.value;
    Vec3 shift;
    if (Pivot == PivotType::Fixed_LeftAlign && unused > 0) shift.x = origins.at(Length()).x;
    if (Pivot == PivotType::Fixed_Center && Length() > 0) shift.x = (origins.at(0).x + origins.at(Length() - 1).x) / 2;
    for (size_t i = 0; i < digits_.size(); ++i) Move(*digits_[i].transform, origins.at(i) - shift);
    for (size_t i = 0; i < Commas.size(); ++i) Move(Commas.at(i)->GetTransform(), commaOrigins_.value.at(i) - shift);
}

void UINumber::UpdateCommas() {
    if (!IsFixed()) return;
    for (int count = 1; const Link<GameObject>& comma : Commas)
        GlintTools::SetActiveSelf(comma.Get(), count++ * CommaDigitDistance < Length());
}

void UINumber::UpdateSigns() {
    if (SelectedSign >= std::ssize(Signs)) return;
    for (int index = 0; const Link<GameObject>& sign : Signs)
        GlintTools::SetActiveSelf(sign.Get(), index++ == SelectedSign);
    if (SelectedSign < 0 || Length() == 0) return;

    const UIWidget& highest = *digits_[Length() - 1].widget;
    Transform& sign = Signs.at(SelectedSign)->GetTransform();
    const Vec3 before = sign.LocalPosition();
    sign.SetPosition(highest.GetTransform().Position());
    const float edge = sign.LocalPosition().x - PivotShare(highest.GetPivot()).x * highest.Size().x;
    sign.SetLocalPosition({edge - SignPadding, before.y, before.z});
}

void UINumberTexture::SetSprite(const UICache& element, int digit) {
    if (!textures_.value.empty()) element.texture->SetMainTexture(textures_.value.at(digit));
}

}
