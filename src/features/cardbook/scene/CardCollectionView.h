#pragma once

#include "features/shared/cards/CardSmallView.h"
#include "orrery/canvas/controls/Button.h"

namespace kestrava {

class CardEntry;
struct CardBookSlot;

/// A card of the book: grey and faint while it is missing. Its layout is "Widgets/CardCollectionView".
class CardCollectionView : public CardSmallView {
public:
    struct Params : CardSmallViewParams {
        bool isValid = false;  // it has been collected

        static Params Of(CardBookSlot& slot, bool isMe);
        static Params Of(const CardEntry& card, CardGrade grade);
    };

    Bound<Button> button{this, "button"};
    Bound<Image> shield{this, "shield"};
    Bound<GameObject> missingRim{this, "missingRim"};

    bool IsValid = false;

    using View::Refresh;
    void Refresh(const Params& params) { Draw(params, &CardSmallView::Refresh); }
    void RefreshWithMark(const Params& params) { Draw(params, &CardSmallView::RefreshWithMark); }

private:
    void Draw(const Params& params, void (CardSmallView::*draw)(const CardSmallViewParams&));
};

}
