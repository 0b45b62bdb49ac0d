#pragma once

#include "orrery/base/Ref.h"

#include <map>

namespace SEQ {

/// Numbers the contexts, or the sequencers, that are open. No number is given out twice.
template <class T>
class SeqIds {
public:
    static int Add(T& opened) {
        std::erase_if(open_, [](const auto& entry) { return !entry.second; });
        open_.emplace(next_, opened);
        return next_++;
    }
    static void Remove(int id) { open_.erase(id); }
    static orrery::Ref<T> Find(int id) { return open_.contains(id) ? open_.at(id) : nullptr; }

private:
    static inline Ext::PerProcess<std::map<int, orrery::Ref<T>>> open_;
    static inline Ext::PerProcess<int> next_ = 0;
};

}
