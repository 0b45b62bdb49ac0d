#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Graphic.h"
#include "widgets/canvas/UICache.h"

namespace kestrava {

/// Fills what a screen of another shape has beyond the design: with plain bars, or with a frame made for that shape.
class Bezel : public View {
public:
    static inline Ref<Bezel> Instance;

    Field<Box> screenSize{this, "screenSize", {-568, -320, 1136, 640}};
    Optional<Graphic> left{this, "leftBar"};
    Optional<Graphic> top{this, "topBar"};
    Optional<Graphic> right{this, "rightBar"};
    Optional<Graphic> bottom{this, "bottomBar"};
    UICache ratio3v2{this, "ratio3v2"};
    UICache ratio4v3{this, "ratio4v3"};
    UICache ratio16v10{this, "ratio16v10"};
    UICache ratioSide{this, "ratioSide"};

    void UpdateScreenSize();
    /// Without `isEnableBezel`, a known shape gets its frame instead of the bars.
    void CheckBezelImage(bool isEnableBezel);
    void SetBezelImage();

    void OnBuild() override;

private:
    void ShowFrame(const UICache* shown);  // null: the bars
    void OnResized() { CheckBezelImage(!usesFrames_); }

    bool usesFrames_ = false;
};

}
