#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The store's own music takes over from what was playing, and hands back to it.
class StoreMusic {
public:
    static void Begin();
    static void End();
    /// After the sound device was given back: what played before is gone, and the store's music begins anew.
    static void ResetAudio();

    /// Keeps the music low until that sound has ended or `isOver` says so, which stops it. Then it calls `done`.
    static void PlayOver(int playId, Delegate<bool()> isOver, Delegate<void()> done);
};

}
