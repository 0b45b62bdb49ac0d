#pragma once

#include "app/view/View.h"
#include "features/play/rules/IngameCard.h"
#include "orrery/canvas/Image.h"
#include "orrery/canvas/RawImage.h"
#include "orrery/draw/Atlas.h"

namespace kestrava {

class IngameCards;

/// The cards of a stage, each put together once with its frame and its stars, so that all are one draw call.
class IngameCardFaces {
public:
    IngameCardFaces(const IngameCards& cards, const Ptr<Texture>& jacket);

    const Sprite& Of(int member) const;
    const Sprite& Jacket() const { return jacket_; }
    bool IsSharp() const;  // the screen still has the size that they were made for

private:
    float scale_;
    Atlas atlas_;
    std::map<int, Sprite> faces_;
    Sprite jacket_;
};

/// One card beside the lanes, or in the theme bonus.
class IngameCardObject : public NView {
public:
    Bound<RawImage> face{this, "face"};
    Bound<Image> glow{this, "glow"};

    static void Show(RawImage& image, const Sprite& sprite);
    void Refresh(const Sprite& sprite) { Show(*face, sprite); }
    void ShowGlow(Color color);
};

}
