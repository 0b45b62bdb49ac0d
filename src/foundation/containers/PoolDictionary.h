#pragma once

#include "foundation/Prelude.h"

#include <algorithm>
#include <list>
#include <memory>
#include <stdexcept>
#include <unordered_map>
#include <vector>

namespace Ext {

/// A cache that counts who uses each entry. Entries that nobody uses stay until their room is needed, within a budget
/// of entries and one of weight; then those that were released first go first. Entries in use never go.
template <class TKey, class TValue>
class PoolDictionary : public Target {
public:
    enum class FLAG { Null, Committed, Uncommitted };

    struct RefData {
        TKey Key;
        TValue Value;
        int64_t Weight = 0;
        int RefCount = 0;
        int ForegroundGeneration = 0;  // how often it has come into use
    };

    /// A weight capacity below 1 is no limit.
    PoolDictionary(int capacity, int64_t weightCapacity) { Initialize(capacity, weightCapacity); }
    void Initialize(int capacity, int64_t weightCapacity) {
        Purge();
        capacity_ = capacity;
        weightCapacity_ = weightCapacity;
    }

    int Count() const { return int(places_.size()); }
    int CommitCount() const { return int(committed_.size()); }
    int UncommitCount() const { return int(released_.size()); }
    int Capacity() const { return capacity_; }
    int64_t WeightCapacity() const { return weightCapacity_; }
    int64_t WeightCurrent() const { return weight_; }

    /// Those in use, then the others from the one released last.
    std::vector<Ptr<RefData>> Entries() const {
        std::vector<Ptr<RefData>> entries(committed_.begin(), committed_.end());
        entries.insert(entries.end(), released_.begin(), released_.end());
        return entries;
    }
    Ptr<RefData> Find(const TKey& key) const {
        const auto found = places_.find(key);
        return found == places_.end() ? nullptr : *found->second;
    }
    int GetReferenceCount(const TKey& key) const { return Contains(key) ? Find(key)->RefCount : -1; }
    bool Contains(const TKey& key) const { return places_.contains(key); }
    bool IsCommitted(const TKey& key) const { return GetReferenceCount(key) > 0; }
    bool IsUncommitted(const TKey& key) const { return GetReferenceCount(key) == 0; }
    FLAG QueryState(const TKey& key) const {
        return !Contains(key) ? FLAG::Null : IsCommitted(key) ? FLAG::Committed : FLAG::Uncommitted;
    }

    /// Throws when room is needed and all entries are in use. When the released ones run out, it goes over budget.
    Ptr<RefData> Add(TKey key, TValue value, int64_t weight, bool isCommit = true) {
        if (IsCommitted(key)) throw std::logic_error("PoolDictionary Error: the key is in use");
        Remove(key);
        if (!HasRoom(weight) && released_.empty() && !committed_.empty())
            throw std::overflow_error("PoolDictionary Error: overflow");
        MakeRoom(weight, nullptr);
        const auto entry = New<RefData>(std::move(key), std::move(value), std::max<int64_t>(weight, 0));
        places_[entry->Key] = released_.insert(released_.begin(), entry);
        weight_ += entry->Weight;
        return isCommit ? Commit(entry->Key) : entry;
    }

    /// One more user. Absent when there is no such key.
    Ptr<RefData> Commit(const TKey& key) {
        const Ptr<RefData> entry = Find(key);
        if (entry && entry->RefCount++ == 0) {
            ++entry->ForegroundGeneration;
            committed_.splice(committed_.end(), released_, places_.at(key));
        }
        return entry;
    }
    /// One user less, or with `force` none at all. False when it was not in use.
    bool Decommit(const TKey& key, bool force = false) {
        if (!IsCommitted(key)) return false;
        const auto place = places_.at(key);
        (*place)->RefCount = force ? 0 : (*place)->RefCount - 1;
        if ((*place)->RefCount == 0) released_.splice(released_.begin(), committed_, place);
        return true;
    }
    bool DecommitWithGeneration(const TKey& key, int generation) {
        return Contains(key) && Find(key)->ForegroundGeneration == generation && Decommit(key);
    }
    void DecommitForceAll() {
        while (!committed_.empty()) Decommit(committed_.front()->Key, true);
    }

    bool Remove(const TKey& key) {
        const Ptr<RefData> entry = Find(key);
        if (!entry) return false;
        (std::exchange(entry->RefCount, 0) > 0 ? committed_ : released_).erase(places_.at(key));
        places_.erase(entry->Key);
        weight_ -= entry->Weight;
        return true;
    }
    void RemoveUnusedAll() {
        while (!released_.empty()) Remove(released_.back()->Key);
    }
    void Purge() {
        DecommitForceAll();
        RemoveUnusedAll();
    }

    bool ModifyWeight(const TKey& key, int64_t weight) {
        const Ptr<RefData> entry = Find(key);
        if (!entry) return false;
        weight_ -= std::exchange(entry->Weight, 0);
        if (weight > 0) MakeRoom(weight, entry);
        entry->Weight = std::max<int64_t>(weight, 0);
        weight_ += entry->Weight;
        return true;
    }

    /// For handles: gives a reference back, unless the entry has been replaced or released by force since.
    void GiveBack(const Ptr<RefData>& entry, int generation) {
        if (Find(entry->Key) == entry) DecommitWithGeneration(entry->Key, generation);
    }
    /// The same at the next `UpdateGarbages`.
    void GiveBackLater(Ptr<RefData> entry, int generation) { garbage_.emplace_back(std::move(entry), generation); }
    void UpdateGarbages() {
        if (garbage_.empty()) return;
        for (const auto& [entry, generation] : std::exchange(garbage_, {})) GiveBack(entry, generation);
    }

private:
    using Chain = std::list<Ptr<RefData>>;

    bool HasRoom(int64_t weight) const {
        return Count() < capacity_ && (weight < 1 || weightCapacity_ < 1 || weight_ + weight < weightCapacity_);
    }
    void MakeRoom(int64_t weight, const Ptr<RefData>& spared) {
        while (!HasRoom(weight)) {
            const auto oldest = std::find_if(released_.rbegin(), released_.rend(),
                                             [&](const Ptr<RefData>& entry) { return entry != spared; });
            if (oldest == released_.rend()) return;
            Remove((*oldest)->Key);
        }
    }

    Chain committed_;
    Chain released_;  // the one released last comes first
    std::unordered_map<TKey, typename Chain::iterator> places_;
    std::vector<std::pair<Ptr<RefData>, int>> garbage_;
    int capacity_ = 0;
    int64_t weightCapacity_ = 0;
    int64_t weight_ = 0;
};

/// Holds one reference to one entry. `Close` gives it back at once; a handle that is just dropped, within a frame.
template <class TKey, class TValue>
class PoolDictionaryAutoObj {
public:
    using Cache = PoolDictionary<TKey, TValue>;

    PoolDictionaryAutoObj() = default;
    PoolDictionaryAutoObj(const PoolDictionaryAutoObj&) = delete;
    PoolDictionaryAutoObj& operator=(const PoolDictionaryAutoObj&) = delete;
    virtual ~PoolDictionaryAutoObj() {
        if (cache_) cache_->GiveBackLater(entry_, generation_);
    }

    TKey Key() const { return entry_ ? entry_->Key : TKey(); }
    TValue Value() const { return entry_ ? entry_->Value : TValue(); }
    int Generation() const { return entry_ ? entry_->ForegroundGeneration : -1; }
    int RefCount() const { return cache_ ? cache_->GetReferenceCount(entry_->Key) : -2; }

    /// Adds an entry and holds it. Without a cache the entry belongs to this handle alone.
    void Open(TKey key, TValue value, int64_t weight, const Ref<Cache>& cache) {
        Close();
        if (cache) Hold(cache->Add(std::move(key), std::move(value), weight), cache);
        else entry_ = New<typename Cache::RefData>(std::move(key), std::move(value), weight);
    }
    void ForceSet(TKey key, TValue value, int64_t weight) { Open(std::move(key), std::move(value), weight, nullptr); }
    /// Holds an entry that the cache already has. False when it has none.
    bool Commit(const TKey& key, const Ref<Cache>& cache) {
        const auto entry = cache->Commit(key);
        Close();
        if (entry) Hold(entry, cache);
        return bool(entry);
    }
    void Close() {
        if (cache_) cache_->GiveBack(entry_, generation_);
        cache_ = nullptr;
        entry_ = nullptr;
    }
    virtual bool ModifyWeight(int64_t weight) {
        return cache_ && cache_->Find(entry_->Key) == entry_ && cache_->ModifyWeight(entry_->Key, weight);
    }

private:
    void Hold(Ptr<typename Cache::RefData> entry, const Ref<Cache>& cache) {
        entry_ = std::move(entry);
        generation_ = entry_->ForegroundGeneration;
        cache_ = cache;
    }

    Ref<Cache> cache_;
    Ptr<typename Cache::RefData> entry_;
    int generation_ = 0;
};

}
