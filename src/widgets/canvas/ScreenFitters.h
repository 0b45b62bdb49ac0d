#pragma once

#include "foundation/ManagedComponent.h"
#include "orrery/canvas/Rect.h"
#include "orrery/scene/Bound.h"

namespace Ext {

/// Not used by this game. Base of what follows the shape of the screen: when it is built, and whenever the window
/// changes.
class EditorResolutionChecker : public Component {
public:
    virtual void OnScreenChanged() {}

    void OnBuild() override;
};

/// Pins its object to an edge or a corner of the screen.
class KVSAnchor : public EditorResolutionChecker {
public:
    enum class AnchorPoint { Top, Top_Left, Top_Right, Left, Center, Right, Bottom_Left, Bottom, Bottom_Right };

    Field<AnchorPoint> anchorPosition{this, "anchorPosition", AnchorPoint::Center};  // "top left", "center"
    Field<Vec2> offset{this, "offset"};

    void Excute();
    void OnScreenChanged() override { Excute(); }
};

void FromText(std::string_view text, KVSAnchor::AnchorPoint& point);

/// Gives its object the size of the screen: a rectangle as its size, anything else as its scale.
class ResolutionInspection : public EditorResolutionChecker {
public:
    enum class ChangeType {
        Invalid,
        Auto,
        Fixed_All,
        Fixed_Width,
        Fixed_Height,
        HalfSize_Auto,
        HalfSize_Fixed,
        MaxSize
    };

    Field<ChangeType> changeType{this, "changeType"};

    void Inspection();
    void OnScreenChanged() override { Inspection(); }

private:
    Vec2 Apply(Vec2 size, Vec2 screen) const;
};

void FromText(std::string_view text, ResolutionInspection::ChangeType& type);

/// Keeps its rectangle clear of a notch, by the same margin on both sides.
class CanvasPadding : public EditorResolutionChecker {
public:
    using Needs = Rect;

    static Box GetSafeArea();  // in pixels
    void Check();
    void OnScreenChanged() override { Check(); }
};

/// Stretches a rectangle to the shape of the screen.
class AutoResizer : public ManagedComponent {
public:
    Optional<Rect> target{this, "target"};

    void UpdateScreenSize();
    void OnEnable() override { UpdateScreenSize(); }
};

/// Lets a frame grow around what it holds.
class TargetImageSizeConvert : public Component {
public:
    Optional<Rect> targetTransform{this, "targetTransform"};
    Optional<Rect> convertTransform{this, "convertTransform"};  // the frame
    Field<bool> widthConvert{this, "widthConvert"};
    Field<bool> heightConvert{this, "heightConvert"};
    Field<Vec2> padding{this, "padding"};
    Field<Vec2> defaultSize{this, "defaultSize"};  // up to here the frame stays as it is

    void ConvertImageSize(const Ref<Rect>& target = {});
};

}
