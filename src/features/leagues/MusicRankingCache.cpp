#include "features/leagues/MusicRankingControl.h"

#include "data/files/AssetFolders.h"
#include "features/player/UserControl.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using SavedList = MusicRankingControl::Data;

struct JsonCache {
    int16_t code = 0;
    MusicRank rankDataRaw;
    RECORD(code, rankDataRaw)
};

Path CacheFileOf(int16_t code) {
    return Format("{0}{1}/{2}.json", AssetFolders::PATH_FOLDER_DATA.Text(), UserControl::ObjectID(), code);
}

void ReportCacheTrouble(const std::exception& error) {
    Log::Warning(std::string("MUSICRANK_CONTROL_SAVE_EXCEPT:") + error.what());
}

Task SaveList(MusicRankingControl::Signal signal, Path file, JsonCache cache, Delegate<void()> callback) {
    co_yield NextFrame();  // not in the frame that shows the list
    if (CancellableSignal::IsCanceled(signal)) co_return;
    try {
        Files::Write(file, ToJson(cache).ToString());
    } catch (const FileError& error) {
        ReportCacheTrouble(error);
    }
    callback();
}

Ptr<SavedList> ReadList(int16_t code) {
    if (MusicRankingControl::Get(code)) return nullptr;
    try {
        auto cache = FromJson<JsonCache>(Json::Parse(Files::ReadText(CacheFileOf(code))));
        return MusicRankingControl::Map[code] = New<SavedList>(code, std::move(cache.rankDataRaw));
    } catch (const std::runtime_error& error) {
        ReportCacheTrouble(error);
        return nullptr;
    }
}

Task LoadList(MusicRankingControl::Signal signal, int16_t code, Delegate<void(Ptr<SavedList>)> callback) {
    co_yield NextFrame();
    if (!CancellableSignal::IsCanceled(signal)) callback(ReadList(code));
}

}

void MusicRankingControl::Data::SaveCacheAsync(Signal signal, Delegate<void()> callback) const {
    CoroutineTaskManager::AddTask(SaveList(std::move(signal), CacheFileOf(Code), {Code, Raw}, std::move(callback)));
}

void MusicRankingControl::Data::LoadCacheAsync(Signal signal, int16_t code, Delegate<void(Ptr<Data>)> callback) {
    if (!Files::Exists(CacheFileOf(code))) return callback(nullptr);
    CoroutineTaskManager::AddTask(LoadList(std::move(signal), code, std::move(callback)));
}

void MusicRankingControl::Data::DeleteCache(int16_t code) {
    try {
        Files::Delete(CacheFileOf(code));
    } catch (const FileError& error) {
        ReportCacheTrouble(error);
    }
    Map.erase(code);
}

}
