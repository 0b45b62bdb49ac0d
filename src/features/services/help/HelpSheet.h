#pragma once

#include "app/view/View.h"
#include "features/services/HelpControl.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// One page of the help: words, and beside them the picture. A picture without words has the sheet to itself.
class HelpSheet : public View {
public:
    Bound<GameObject> beside{this, "beside"};
    Bound<Text> heading{this, "heading"};
    Bound<Text> text{this, "text"};
    Bound<RawImage> picture{this, "picture"};
    Bound<RawImage> whole{this, "whole"};

    void SetPage(const HelpPage& page);
    void Clear();
};

}
