#pragma once

#include "app/view/View.h"
#include "features/shared/cards/CardViewParams.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// What every face of a card has: the photo, the frame of its grade, and its level as stars or as a number.
/// ViewData turns a card into what it shows. The pictures come when they have loaded; the latest ones win.
class CardView : public View {
public:
    using Params = CardViewParams;  // without a photo, the place is empty

    Bound<RawImage> photo{this, "photo"};
    Bound<GameObject> photoTexture{this, "photoTexture"};  // stands in for it
    Bound<RawImage> tier{this, "tier"};
    Bound<Image> tierTexture{this, "tierTexture"};  // likewise
    Field<std::string> tierSkin{this, "tierSkin"};  // its name, without the grade's letter
    Bound<Image> starLevel{this, "starLevel"};      // in a row of unlit stars
    Bound<Text> numberLevel{this, "numberLevel"};   // on its plate
    Optional<GameObject> effect{this, "effect"};    // of an R card
    Optional<GameObject> reflection{this, "reflection"};
    Field<Vec2> BasicSize{this, "BasicSize"};
    Field<Vec2> MaterialSize{this, "MaterialSize"};

    using View::Refresh;
    void Refresh(const Params& params, Delegate<void()> photoShown = {});
    /// It stays where it is, and only its layers go.
    void Hide() override;

    /// A passing shine, for the grades that have one.
    void ShowReflection() { reflection->SetActive(useReflection_); }
    void HideReflection() { reflection->SetActive(false); }
    void SetEffectVisible(bool visible) { effect->SetActive(visible); }

    bool StarLevelVisible() const { return starLevel->Object().Parent()->IsActive(); }
    bool NumberLevelVisible() const { return numberLevel->Object().Parent()->IsActive(); }
    bool IsMaterialCard() const { return isMaterialCard_; }
    CardGrade Grade() const { return grade_; }

private:
    void ShowFrame(const Params& params);
    void SetLevel(const Params& params);

    CardGrade grade_ = CardGrade::NON;
    bool useReflection_ = false;
    bool isMaterialCard_ = false;
};

}
