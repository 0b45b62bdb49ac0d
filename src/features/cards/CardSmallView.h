#pragma once

#include "app/view/View.h"
#include "features/cards/CardViewParams.h"
#include "orrery/canvas/Image.h"
#include "orrery/canvas/RawImage.h"

namespace kestrava {

/// A small card in the frame of its grade, with a star for each level. Its layout is "Widgets/CardSmallView".
class CardSmallView : public View {
public:
    using Params = CardSmallViewParams;  // without a photo, the place is empty

    Bound<GameObject> face{this, "face"};
    Bound<RawImage> photo{this, "photo"};
    Bound<Image> frame{this, "frame"};
    List<Bound<Image>> stars{this, "stars"};

    using View::Refresh;
    void Refresh(const Params& params);
};

/// "C" to "R"; empty for what is no grade.
std::string LetterOf(CardGrade grade);

}
