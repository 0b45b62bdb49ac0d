#include "foundation/Lifetimes.h"

#include "foundation/containers/Table.h"

#include <vector>

namespace Ext {

static std::vector<orrery::Delegate<void()>>& AllResets() {
    static PerProcess<std::vector<orrery::Delegate<void()>>> resets;
    return resets;
}

void Run::AtBegin(orrery::Delegate<void()> reset) { AllResets().push_back(std::move(reset)); }

void Run::BeginAnew() {
    kestrava::DisposeMap::DisposeAll();
    for (const auto& reset : AllResets()) reset();
}

}
