#pragma once

#include "features/shared/cards/CardView.h"
#include "orrery/canvas/controls/Button.h"

namespace kestrava {

/// The face for decks and lists, 92 x 130. Its layout is "Widgets/CardSmallView".
class CardSmallView : public CardView {
public:
    using Params = CardSmallViewParams;

    Bound<Image> mark{this, "mark"};

    using View::Refresh;
    void Refresh(const Params& params);
    /// With the first that holds of: equipped, locked, material, new.
    void RefreshWithMark(const Params& params);

    bool MarkVisible() const { return mark->Object().IsActive(); }
};

/// A small face that can be picked as a reward. Its layout is "Widgets/CardPointRewardView".
class CardPointRewardView : public CardSmallView {
public:
    using Params = CardPointRewardViewParams;

    Bound<Button> button{this, "button"};
    int16_t CardCode = 0;
    bool IsValid = false;  // else it is grey

    using View::Refresh;
    void Refresh(const Params& params) { CardSmallView::Refresh(Take(params)); }
    void RefreshWithMark(const Params& params) { CardSmallView::RefreshWithMark(Take(params)); }

private:
    CardSmallViewParams Take(const Params& params);
};

}
