#include "features/cards/SampleCardRotate.h"

#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace kestrava {

static const Register<SampleCardRotate> sampleCardRotate{"SampleCardRotate"};

void SampleCardRotate::OnEnable() { isMultiTouch_ = std::exchange(Input::multiTouchEnabled, false); }
void SampleCardRotate::OnDisable() { Input::multiTouchEnabled = isMultiTouch_; }

void SampleCardRotate::SetMainImage(bool isFront) {
    isFrontImage_ = isFront;
    mainImage->texture = isFront ? frontTexture : backTexture;
    mainImage->uv = isFront ? Box{0, 0, 1, 1} : Box{1, 0, -1, 1};  // the back is seen from behind
    mainImage->GetRect().SetSize(isFront ? frontScale.value : backScale.value);
    for (const auto& part : frontParts) part->SetActive(isFront);
}

void SampleCardRotate::SetMainImage(Ptr<Texture> texture) {
    frontTexture = std::move(texture);
    SetMainImage(isFrontImage_);
}

void SampleCardRotate::OnUpdate() {
    if (IsPauseRotate || !rotateTarget) return;
    const Direction swipe = ReadSwipe();
    const float angle = rotateTarget->LocalEulerAngles().y;
    if (const bool isFront = angle >= 270 || angle <= 90; isFront != isFrontImage_) SetMainImage(isFront);

    if (swipe != Direction::NONE) {
        if (beforeDirection_ == Direction::NONE) beforeDirection_ = swipe;
        Turn(swipe, ignoreMovePower ? 1 : movedPower_);
    } else if (isEscalating && movedPower_ > 0) {
        Coast();
    } else {
        movedPower_ = 0;
    }
}

SampleCardRotate::Direction SampleCardRotate::ReadSwipe() {
    if (Input::Touches().empty()) return Direction::NONE;
    const Touch& touch = Input::Touches().front();
    if (touch.phase == TouchPhase::Began) {
        movedPower_ = stackTime_ = startPower_ = 0;
        beforeDirection_ = Direction::NONE;
    }
    if (touch.phase != TouchPhase::Moved) return Direction::NONE;
    movedPower_ = touch.delta.x * touch.delta.x;
    return touch.delta.x > 0 ? Direction::RIGHT : touch.delta.x < 0 ? Direction::LEFT : Direction::NONE;
}

void SampleCardRotate::Turn(Direction direction, float power) {
    const float degrees = speed * Time::Delta() * power;
    rotateTarget->SetRotationY(rotateTarget->LocalEulerAngles().y +
                               (direction == Direction::LEFT ? degrees : -degrees));
}

void SampleCardRotate::Coast() {
    Turn(beforeDirection_, movedPower_);
    if (startPower_ == 0) startPower_ = movedPower_ * Time::Delta();
    const float reduction = startPower_ * (1 - Ease(escalatingCurve, Clamp01(stackTime_ / escalatingPercent)));
    movedPower_ = reduction > 0 ? movedPower_ - reduction : 0;
    stackTime_ += Time::Delta();
}

}
