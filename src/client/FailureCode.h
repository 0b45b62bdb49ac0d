#pragma once

#include "client/NetworkHandler.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

/// For a call that has brought no result: its code, which is no success even when the server has called it one.
inline int FailureCode(const NetworkHandler& handle) {
    return handle.isSucceed() ? ResponseCode::EXCEPT : handle.code();
}

}
