#pragma once

#include "foundation/containers/PoolDictionary.h"

#include <optional>

namespace orrery {
class Texture;
}

namespace Ext {

class DownloadPath;

/// The one loader of everything that is downloaded. It looks in memory, then on disk, then on the network, and keeps
/// what it fetched in both caches. Files are read, decoded and stored off the main thread. An empty text is none.
class WWWFile {
public:
    /// What becomes of the bytes. A `Video` is only stored; the reversed kinds are stored from back to front.
    enum class TYPE { Ignore = -1, Bytes, Texture, Video, ReverseVideo, ReverseTexture };
    /// Behind those that wait, before them, or at once.
    enum class ORDER { Default, Foremost, Solo };

    static constexpr unsigned OPTION_RAM_ONLY = 1;
    static constexpr unsigned OPTION_SAVE_ONLY = 2;  // nothing is built, and a failed store is a failure
    static constexpr unsigned OPTION_AUTO_DELETE = 16;
    static constexpr unsigned OPTION_PROGRESS = 32;
    static constexpr unsigned OPTION_GET_FILE_SIZE = 64;

    struct Location;
    using LocationList = std::vector<Location>;

    /// One place to fetch from.
    struct Location {
        std::string url;
        bool isLastVersion = false;  // else its ".ver" is asked first
        bool noSave = false;
        bool isPacked = false;  // only these may be files

        /// The versions from "b=0" up to this one name files that are packed with the game.
        static inline PerRun<int> BuiltInVersion;
        static constexpr std::string_view BuiltInVersionPrefix = "b=";
        static bool IsBuiltIn(const std::string& version);

        /// Addresses come from the server, which must not make the game read the player's files.
        static bool IsWebAddress(const std::string& url);
        static constexpr const char* notOnTheWeb = "wanted an http or https address";

        static LocationList CreateSimple(const std::vector<std::string>& urls);
        static LocationList CreateBuiltIn(std::string url) { return {{std::move(url), true, true, true}}; }
        static LocationList CreateNet(std::string url, bool noSave) { return {{std::move(url), true, noSave}}; }
        static LocationList CreateAuto(const std::string& filePath, std::string url, const std::string& version);
    };

    /// How a load stands. All requests with the same key for the memory cache share one.
    struct Data {
        TYPE Type = TYPE::Bytes;
        std::string FilePath;
        LocationList Locations;
        unsigned Options = 0;

        bool IsDone = false;
        bool IsSucceed = false;
        bool IsCanceled = false;  // its last holder has stopped it
        int SucceedLocation = 0;  // -1: the file
        int ConnectionCount = 1;
        float Progress = 0;
        int64_t FileSize = 0;
        std::string Except, Error;

        std::optional<std::string> Bytes;
        Ptr<orrery::Texture> Texture;

        bool IsLoaded() const { return Bytes || Texture; }
        bool HasOption(unsigned bits) const { return Options & bits; }
        bool IsUsingProgress() const { return HasOption(OPTION_PROGRESS); }
        int64_t MemorySize() const;
        std::string Url() const;  // that served it; after a failure, the first

        // The bytes as a text; empty without any. Those "without" skip the mark's length, whatever is there.
        std::string Ascii() const;
        std::string Utf8() const { return Bytes.value_or(""); }
        std::string Utf16() const;
        std::string Utf8WithoutBom() const;
        std::string Utf16WithoutBom() const;
    };

    using RamCache = PoolDictionary<std::string, Ptr<Data>>;

    /// A caller's hold on a load. Dropping it stops nothing; what it held then stays in memory while there is room.
    class Result {
    public:
        /// Shares the data that the cache has under the key; else `fresh` is entered there.
        Result(const Ref<RamCache>& cache, std::string key, Ptr<Data> fresh);
        ~Result();

        const Ptr<Data>& Value() const { return data_; }
        const std::string& Key() const { return key_; }
        bool IsNotCanceled() const { return isNotCanceled_; }

        /// Its callback is not called any more. When it was the last holder the data fails, and with `isValueCancel`
        /// the transfer stops too; without, that goes on to the disk.
        void Cancel(bool isValueCancel);

    private:
        friend class FileLoad;

        bool IsCached() const;
        void Abandon();

        Ref<RamCache> cache_;
        PoolDictionaryAutoObj<std::string, Ptr<Data>> hold_;
        std::string key_;
        Ptr<Data> data_;
        bool isNotCanceled_ = true;
    };

    /// Called before the request returns when memory already has the answer.
    using OnResultCallback = Delegate<void(const Ptr<Result>& result)>;

    // The budgets of the memory cache, in entries and bytes. They count from its next creation.
    static inline PerRun<int> Capacity{256};
    static inline PerRun<int64_t> MemoryCapacity{32 << 20};
    static constexpr int LoadSlotCapacity = 4;

    /// Throws only when the memory cache is full of entries that are all held.
    static Ptr<Result> Load(TYPE type, std::string ramKey, std::string filePath, std::string version,
                            LocationList locations, unsigned options, ORDER order, OnResultCallback callback);

    static Ptr<Result> LoadFrom_Ram(std::string ramKey, OnResultCallback callback) {
        return Load(TYPE::Ignore, ramKey, "", "", {}, OPTION_RAM_ONLY, ORDER::Default, callback);
    }
    static Ptr<Result> LoadFrom_File(TYPE type, std::string filePath, std::string version, unsigned options,
                                     ORDER order, OnResultCallback callback) {
        return Load(type, "", filePath, version, {}, options, order, callback);
    }
    static Ptr<Result> LoadFrom_Location(TYPE type, LocationList locations, unsigned options, ORDER order,
                                         OnResultCallback callback) {
        return Load(type, "", "", "", locations, options, order, callback);
    }
    static Ptr<Result> LoadFrom_Ram_or_File(TYPE type, std::string ramKey, std::string filePath, std::string version,
                                            unsigned options, ORDER order, OnResultCallback callback) {
        return Load(type, ramKey, filePath, version, {}, options, order, callback);
    }
    static Ptr<Result> LoadFrom_Ram_or_Location(TYPE type, std::string ramKey, LocationList locations, unsigned options,
                                                ORDER order, OnResultCallback callback) {
        return Load(type, ramKey, "", "", locations, options, order, callback);
    }
    static Ptr<Result> LoadFrom_File_or_Location(TYPE type, std::string filePath, std::string version,
                                                 LocationList locations, unsigned options, ORDER order,
                                                 OnResultCallback callback) {
        return Load(type, "", filePath, version, locations, options, order, callback);
    }
    static constexpr auto& LoadFrom_Ram_or_File_or_Location = Load;

    /// Once a frame: tells those who wait for another's load, and takes back the holds that were dropped.
    static void Update();
    static int GetLoadWaitCount();                  // loads that wait or run
    static std::vector<int> GetWorkerLoadCounts();  // the same for each worker, for reports

    /// Cancels every request. Transfers that run go on to the disk, and tell nobody.
    static void StopTasks();
    static void Clear();      // and drops what nobody holds
    static void Terminate();  // and drops everything

    static Ref<RamCache> RamCacheMap();                         // absent before the first request with a key
    static int GetRamCacheRefCount(const std::string& ramKey);  // -1 without such an entry
    static bool RemoveRamCache(const std::string& ramKey);
    static void RemoveUnusedRamCacheAll();
    static void RemoveRamCacheAll();

    // A file's version is the text of a second file beside it. Without a version any file will do.
    static std::string MakeVersionPath(const std::string& path) { return path + ".ver"; }
    static std::optional<std::string> ReadVersion(const std::string& versionPath);
    static bool VersionExists(const std::string& versionPath, const std::string& version);
    static bool FileExists(const std::string& filePath, const std::string& version, std::string versionPath = "");
    /// Whether it has the size that it has at that address, as far as that is known.
    static bool IsWhole(const std::string& filePath, const std::string& url);
    /// In bytes; 0 when it is not known. The address table answers.
    static inline int64_t (*SizeOf)(const std::string& url) = nullptr;
    static bool DownloadPathExists(const Ptr<DownloadPath>& path, std::string versionPath = "");
    static void RemoveFile(const std::string& filePath, std::string versionPath = "");

    static bool IsReversed(TYPE type) { return type == TYPE::ReverseVideo || type == TYPE::ReverseTexture; }

    // A key for those who guard pictures. The first that is made stays until it is deleted.
    static const std::string& InitFixKey();
    static const std::string& InitRandomKey();
    static void DeleteRandomKey();
};

}
