#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The ticker with the server's notices.
class ServerNoticeControl {
public:
    static inline bool IsOn = false;

    static void StopServerNotice() { IsOn = false; }
};

}
