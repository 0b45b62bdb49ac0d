#include "foundation/Resets.h"

#include <vector>

namespace Ext {

static std::vector<Delegate<void()>>& AllResets() {
    static std::vector<Delegate<void()>> resets;
    return resets;
}

void Resets::Keep(Delegate<void()> reset) { AllResets().push_back(std::move(reset)); }

void Resets::RunAll() {
    for (const Delegate<void()>& reset : AllResets()) reset();
}

}
