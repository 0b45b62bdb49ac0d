#pragma once

#include "app/view/View.h"
#include "widgets/glint/sprites/UISprite.h"

namespace kestrava {

class IngameCards;

/// The atlas of a stage's cards: "c00", "g00" and "s00" are photo, frame and signature of the first member, and so on.
/// What is missing is there too, and empty.
class IngameCardAtlas {
public:
    /// Draws all for the screen's size. An absent jacket or icon leaves an empty picture.
    static void Fill(glint::UIAtlas& atlas, const IngameCards& cards, const Ptr<Texture>& jacket,
                     const Ptr<Texture>& collectIcon);
};

/// One card beside the lanes, or in the theme bonus.
class IngameCardObject : public NView {
public:
    Bound<glint::UISprite> Fill{this, "Fill"}, Tier{this, "Tier"}, Signature{this, "Signature"};
    Bound<glint::UISprite> Glow{this, "Glow"};

    void Refresh(int member);
    void ShowGlow(Color color);
};

}
