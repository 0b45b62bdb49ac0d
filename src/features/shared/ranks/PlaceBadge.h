#pragma once

#include "foundation/Prelude.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/scene/Bound.h"

namespace kestrava {

/// A place: in a laurel for the first three, else in words. Its layout is Kit/Leagues/Place.xml.
class PlaceBadge : public Component {
public:
    Field<std::vector<Skin>> laurels{this, "laurels"};
    Bound<Image> laurel{this, "laurel"};
    Bound<Text> laurelPlace{this, "laurelPlace"};
    Bound<Text> words{this, "words"};

    /// `rank` counts from 0; `text` stands for every other.
    void Show(int rank, std::string text);
    bool HasLaurel() const { return laurel->Object().IsActive(); }
};

}
