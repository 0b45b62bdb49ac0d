#pragma once

#include "app/view/View.h"
#include "orrery/canvas/Curve.h"
#include "orrery/canvas/graphics/RawImage.h"

namespace kestrava {

/// Lets the player spin a card by swiping anywhere, and shows its front or its back by the angle.
class SampleCardRotate : public View {
public:
    enum class Direction { NONE, LEFT, RIGHT };

    Optional<Transform> rotateTarget{this, "rotateTarget"};
    Bound<RawImage> mainImage{this, "mainImage"};
    List<Bound<GameObject>> frontParts{this, "frontParts"};  // seen with the front only
    Field<Vec2> frontScale{this, "frontScale"};              // the sizes of the two sides
    Field<Vec2> backScale{this, "backScale"};
    Field<float> speed{this, "speed", 0.05f};
    Field<bool> ignoreMovePower{this, "ignoreMovePower"};  // a fast swipe turns it no faster
    Field<bool> isEscalating{this, "isEscalating"};        // it runs on when it is let go
    Field<Curve> escalatingCurve{this, "escalatingCurve"};
    Field<float> escalatingPercent{this, "escalatingPercent", 4};  // seconds

    Ptr<Texture> frontTexture, backTexture;
    bool IsPauseRotate = false;

    bool IsFront() const { return isFrontImage_; }
    void SetMainImage(bool isFront);
    void SetMainImage(Ptr<Texture> texture);  // of the front

    void OnBuild() override { SetMainImage(true); }
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    Direction ReadSwipe();
    void Turn(Direction direction, float power);
    void Coast();

    Direction beforeDirection_ = Direction::NONE;
    float movedPower_ = 0, startPower_ = 0, stackTime_ = 0;
    bool isMultiTouch_ = false;
    bool isFrontImage_ = true;
};

}
