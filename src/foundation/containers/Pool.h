#pragma once

#include "foundation/ManagedComponent.h"
#include "foundation/containers/CachedPool.h"
#include "orrery/scene/Bound.h"

namespace Ext {

class Pool;

/// One prepared object of a pool. It is shown by waking it, and hidden by letting it sleep.
class PoolCache : public ManagedComponent {
public:
    int Index() const { return index_; }
    const Ref<Pool>& GetPool() const { return pool_; }
    bool Use() const { return use_; }
    /// New each time it goes into use: a holder can tell that it has been given to another.
    int64_t UniqueKey() const { return uniqueKey_; }
    std::string ToString() const;

    void Show() override { Active(); }
    void Hide() override { Inactive(); }

private:
    friend class Pool;

    Ref<Pool> pool_;
    int index_ = -1;
    bool use_ = false;
    int64_t uniqueKey_ = 0;
};

/// A fixed number of prepared objects that are shown and hidden by index: `<group class="PoolCache" bind="pool[0]"/>`.
class Pool : public ManagedComponent {
public:
    Optional<Transform> cacheBase{this, "cacheBase"};
    List<Bound<PoolCache>> pool{this, "pool"};

    int Count() const { return int(pool.size()); }
    int VisibledCount() const { return visibledList_.Count(); }
    int RemainCount() const { return Count() - VisibledCount(); }
    /// In the order in which they were shown.
    const CachedList<Ref<PoolCache>>& VisibledList() const { return visibledList_; }
    Ref<PoolCache> operator[](int index) const;  // absent for a bad index
    std::string ToString() const;

    /// That of a free one, and the same until that is shown; -1 when all are in use.
    int NextIndex();
    Ref<PoolCache> ShowCache(int index);
    bool HideCache(int index);  // whether it was in use
    void HideAll();

    void OnBuild() override;  // takes in all of `pool`: call it again after adding to that

private:
    CachedList<Ref<PoolCache>> visibledList_;
    int nextIndex_ = 0;
};

}
