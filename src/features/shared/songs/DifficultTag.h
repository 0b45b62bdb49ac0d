#pragma once

#include "app/view/View.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/Text.h"
#include "world/schema/Enumerations.h"

namespace kestrava {

/// The name of a difficulty with its lanes, in its colour. Its layout is "Widgets/DifficultTag".
class DifficultTag : public View {
public:
    Bound<Graphic> face{this, "face"};
    Bound<Text> label{this, "label"};
    Bound<Image> lanes{this, "lanes"};

    void ShowDifficult(Difficult difficult);
};

}
