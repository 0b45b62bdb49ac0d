#pragma once

#include "world/schema/ResponseCode.h"

namespace serving {

using Code = kestrava::ResponseCode::Value;

/// Thrown to answer a call with a code. Nothing that the call has changed stays.
struct Refusal {
    Code code;
};

inline void Require(bool holds, Code otherwise) {
    if (!holds) throw Refusal{otherwise};
}

}
