#pragma once

#include "foundation/Lifetimes.h"
#include "orrery/base/Delegate.h"
#include "orrery/base/Listeners.h"
#include "orrery/base/Log.h"
#include "orrery/base/Ptr.h"

// The game speaks the engine's words without a prefix. This is the one place that says so.

namespace Ext {
using namespace orrery;
}

namespace glint {
using namespace Ext;
}

namespace kestrava {
using namespace Ext;
}
