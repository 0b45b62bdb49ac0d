#include "foundation/Lifetimes.h"

#include "foundation/containers/Table.h"

#include <map>

namespace Ext {

static std::map<int, orrery::Delegate<void()>>& AllResets() {
    static PerProcess<std::map<int, orrery::Delegate<void()>>> resets;
    return resets;
}

Run::Kept::Kept(orrery::Delegate<void()> reset) {
    static PerProcess<int> latest = 0;
    AllResets().emplace(number_ = ++latest, std::move(reset));
}

Run::Kept::~Kept() {
    if (number_ > 0) AllResets().erase(number_);
}

void Run::BeginAnew() {
    kestrava::DisposeMap::DisposeAll();
    for (const auto& [number, reset] : AllResets()) reset();
}

}
