#include "foundation/containers/Pool.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace Ext {

static const Register<Pool> poolClass{"Pool"};
static const Register<PoolCache> poolCache{"PoolCache"};

std::string PoolCache::ToString() const {
    return Format("{{Type:{0}, Index:{1}, UniqueKey:{2}, Used:{3}}}", GetClass().name, index_, uniqueKey_, use_);
}

Ref<PoolCache> Pool::operator[](int index) const {
    if (index < 0 || index >= Count()) return {};
    return pool.at(size_t(index));
}

std::string Pool::ToString() const {
    return Format("{{Type:{0}, Name:{1}, Count:{2}, Remain:{3}}}", GetClass().name, Object().name, Count(),
                  RemainCount());
}

int Pool::NextIndex() {
    for (int tries = Count(); tries > 0; --tries, ++nextIndex_) {
        nextIndex_ %= Count();
        if (!(*this)[nextIndex_]->Use()) return nextIndex_;
    }
    Log::Warning(Format("GRAHPIC_POOL_WARN:TOO_MANY_USING_CACHE:{0}, POOL_COUNT:{1}", GetClass().name, Count()));
    return -1;
}

Ref<PoolCache> Pool::ShowCache(int index) {
    static PerProcess<int64_t> lastKey = 0;
    const Ref<PoolCache> cache = (*this)[index];
    if (!cache) return {};
    cache->Show();
    if (!std::exchange(cache->use_, true)) {
        cache->uniqueKey_ = ++lastKey;
        visibledList_.AddLast(cache);
    }
    return cache;
}

bool Pool::HideCache(int index) {
    const Ref<PoolCache> cache = (*this)[index];
    if (!cache) return false;
    cache->Hide();
    return std::exchange(cache->use_, false) && visibledList_.Remove(cache);
}

void Pool::HideAll() {
    for (int index = 0; index < Count(); ++index)
        if ((*this)[index]->Use()) HideCache(index);
}

void Pool::OnBuild() {
    visibledList_.Reserve(Count());
    for (int index = 0; index < Count(); ++index) {
        (*this)[index]->pool_ = this;
        (*this)[index]->index_ = index;
        HideCache(index);
    }
}

}
