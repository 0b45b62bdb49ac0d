#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The whole body of an operation whose feature is still to come: it says so in the log.
inline void NotBuilt(std::string_view what) { Log::Info(std::string(what).append(" is not available yet")); }

/// The same for one that owes its caller an answer.
template <class Callback, class... Answer>
void NotBuilt(std::string_view what, const Callback& callback, Answer&&... answer) {
    NotBuilt(what);
    callback(std::forward<Answer>(answer)...);
}

}
