#pragma once

#include "foundation/Prelude.h"

namespace Ext {

/// A view whose contents arrive later. A scene waits for all of them before it shows itself.
class IWaitable {
public:
    virtual bool IsDone() const = 0;

protected:
    ~IWaitable() = default;
};

}
