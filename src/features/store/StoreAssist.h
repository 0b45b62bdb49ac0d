#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

/// The store, from opening it to closing it.
class StoreAssist {
public:
    enum class TYPE { NewBanner, Recommend, Diamond, RhythmPoint = 4, Headphone, Special = 7 };

    static inline bool IsViewingStore = false;
    static inline bool IsStarted = false;

    static void Open(TYPE, const Delegate<void()>& callback, int16_t /*menuCode*/ = -1) {
        NotBuilt("The store", callback);
    }
    static void ResetAudio() { NotBuilt("The store"); }
    static void OpenPointRewardSelectPopup(bool, const Delegate<void()>& callback) { NotBuilt("The store", callback); }
};

}
