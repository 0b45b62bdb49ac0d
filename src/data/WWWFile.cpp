#include "data/WWWFile.h"

#include "data/files/FileLoad.h"
#include "foundation/tasks/CoroutineTaskManager.h"

namespace Ext {

namespace {

/// Runs one load at a time, from the back of its queue.
struct LoadWorker {
    std::deque<Ptr<FileLoad>> queue;
    Ptr<FileLoad> running;
};

/// A request for what another one is already loading.
struct WaitInfo {
    Ptr<WWWFile::Result> result;
    WWWFile::OnResultCallback callback;
};

struct Loader {
    std::unique_ptr<WWWFile::RamCache> cache;
    std::vector<Ptr<LoadWorker>> workers;
    size_t turn = 0;
    std::vector<Ptr<FileLoad>> solos;
    std::vector<WaitInfo> waits;
};

Loader& loader = *new Loader;  // never destroyed: its textures would outlive the device

Task Work(Ptr<LoadWorker> worker) {
    // A restart drops this task. What it had still to do fails then, and the worker is free again.
    struct Shift {
        ~Shift() { worker = {}; }
        LoadWorker& worker;
    } const shift{*worker};

    while (!worker->queue.empty()) {
        worker->running = std::move(worker->queue.back());
        worker->queue.pop_back();
        co_await FileLoad::Run(worker->running);
    }
}

void Enqueue(Ptr<FileLoad> load, WWWFile::ORDER order) {
    if (order == WWWFile::ORDER::Solo) {
        loader.solos.push_back(load);
        CoroutineTaskManager::AddTask(FileLoad::Run(load));
        return;
    }
    while (loader.workers.size() < WWWFile::LoadSlotCapacity) loader.workers.push_back(New<LoadWorker>());
    const Ptr<LoadWorker> worker = loader.workers.at(loader.turn++ % loader.workers.size());
    if (order == WWWFile::ORDER::Foremost) worker->queue.push_back(std::move(load));
    else worker->queue.push_front(std::move(load));
    if (!worker->running) CoroutineTaskManager::AddTask(Work(worker));
}

}

WWWFile::Result::Result(const Ref<RamCache>& cache, std::string key, Ptr<Data> fresh)
    : cache_(cache), key_(std::move(key)) {
    if (cache && hold_.Commit(key_, cache)) ++hold_.Value()->ConnectionCount;
    else hold_.Open(key_, std::move(fresh), 0, cache);
    data_ = hold_.Value();
}

WWWFile::Result::~Result() {
    if (isNotCanceled_) --data_->ConnectionCount;
}

void WWWFile::Result::Cancel(bool isValueCancel) {
    if (!std::exchange(isNotCanceled_, false)) return;
    hold_.Close();
    if (--data_->ConnectionCount > 0) return;
    data_->IsCanceled = isValueCancel;
    Abandon();
}

bool WWWFile::Result::IsCached() const {
    const auto entry = cache_ ? cache_->Find(key_) : nullptr;
    return entry && entry->Value == data_;
}

void WWWFile::Result::Abandon() {
    if (IsCached()) cache_->Remove(key_);
    if (data_->IsSucceed) return;
    data_->IsDone = true;
    data_->Except = "";
    data_->Error = "Canceled";
    if (data_->IsUsingProgress()) data_->Progress = 1;
}

Ptr<WWWFile::Result> WWWFile::Load(TYPE type, std::string ramKey, std::string filePath, std::string version,
                                   LocationList locations, unsigned options, ORDER order, OnResultCallback callback) {
    if (!ramKey.empty() && !loader.cache) loader.cache = std::make_unique<RamCache>(Capacity, MemoryCapacity);
    const Ptr<Data> fresh = New<Data>(Data{type, std::move(filePath), std::move(locations), options});
    const Ptr<Result> result = New<Result>(ramKey.empty() ? nullptr : RamCacheMap(), ramKey, fresh);
    const bool isHit = result->Value() != fresh;

    if (!isHit && !ramKey.empty() && fresh->HasOption(OPTION_RAM_ONLY)) {
        fresh->IsDone = true;
        fresh->Except = "WWWFILE_RAMCACHE_NOT_FOUND";
    }
    if (result->Value()->IsDone) callback(result);
    else if (!isHit) Enqueue(New<FileLoad>(result, std::move(version), std::move(callback)), order);
    else if (callback) loader.waits.push_back({result, std::move(callback)});
    return result;
}

void WWWFile::Update() {
    for (size_t index = 0; index < loader.waits.size();) {  // callbacks add to the list, or empty it
        if (!loader.waits[index].result->Value()->IsDone) {
            ++index;
            continue;
        }
        const WaitInfo wait = std::move(loader.waits[index]);
        loader.waits.erase(loader.waits.begin() + index);
        wait.callback(wait.result);
    }
    std::erase_if(loader.solos, [](const Ptr<FileLoad>& load) { return load->IsDone(); });
    if (loader.cache) loader.cache->UpdateGarbages();
}

std::vector<int> WWWFile::GetWorkerLoadCounts() {
    std::vector<int> counts;
    for (const Ptr<LoadWorker>& worker : loader.workers) counts.push_back(worker->queue.size() + bool(worker->running));
    return counts;
}

int WWWFile::GetLoadWaitCount() {
    int count = int(loader.solos.size());
    for (const int ofWorker : GetWorkerLoadCounts()) count += ofWorker;
    return count;
}

void WWWFile::StopTasks() {
    for (const Ptr<LoadWorker>& worker : std::exchange(loader.workers, {})) {
        for (const Ptr<FileLoad>& load : std::exchange(worker->queue, {})) load->Cancel();
        if (worker->running) worker->running->Cancel();
    }
    loader.turn = 0;
    for (const Ptr<FileLoad>& load : std::exchange(loader.solos, {})) load->Cancel();
    for (const WaitInfo& wait : std::exchange(loader.waits, {})) wait.result->Cancel(false);
}

void WWWFile::Clear() {
    StopTasks();
    RemoveUnusedRamCacheAll();
}

void WWWFile::Terminate() {
    StopTasks();
    RemoveRamCacheAll();
}

Ref<WWWFile::RamCache> WWWFile::RamCacheMap() { return loader.cache.get(); }

int WWWFile::GetRamCacheRefCount(const std::string& ramKey) {
    return loader.cache ? loader.cache->GetReferenceCount(ramKey) : -1;
}

bool WWWFile::RemoveRamCache(const std::string& ramKey) { return loader.cache && loader.cache->Remove(ramKey); }

void WWWFile::RemoveUnusedRamCacheAll() {
    if (loader.cache) loader.cache->RemoveUnusedAll();
}

void WWWFile::RemoveRamCacheAll() { loader.cache.reset(); }

}
