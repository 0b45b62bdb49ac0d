#pragma once

#include "features/cards/CardControl.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/scene/Bound.h"

namespace kestrava {

/// On a card that can be picked: the best grade in which the player has it already. It is "Kit/Cards/Owned".
class OwnedMark : public Component {
public:
    Bound<Image> grade{this, "grade"};

    void Show(const CardEntry& card);
};

}
