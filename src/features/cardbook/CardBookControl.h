#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The collection of all cards that a player has ever had.
class CardBookControl {
public:
    struct Info {
        void Sort() { NotBuilt("The card book"); }
    };

    static inline Ptr<Info> MyInfo = New<Info>();
    static inline Ptr<Info> SharedInfo;                  // what the scene shows: it may be another player's
};

}
