#pragma once

#include <functional>

namespace orrery {

/// Work for which no frame waits: storing, reading, decoding. It is begun in the order in which it comes, on a few
/// lasting threads, and must come to an end. Whoever ends the program calls `Finish` before: `Startup::ShutDown` does
/// so. Later the work would still be awaited, but without the static objects that it may need.
class Background {
public:
    /// What it throws is logged. Where the system has no thread for it, it is done when this returns.
    static void Do(std::function<void()> work);
    /// Returns when all that was begun is done.
    static void Finish();
};

}
