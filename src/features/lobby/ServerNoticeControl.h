#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The ticker with the server's notices.
class ServerNoticeControl {
public:
    static inline bool IsOn = false;
    static inline int ServerNoticeVersion = 0;  // of the notices that it holds

    static void StopServerNotice() { IsOn = false; }
};

}
