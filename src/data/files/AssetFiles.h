#pragma once

#include "data/files/AssetFolders.h"
#include "orrery/base/time/DateTime.h"
#include "orrery/scene/Task.h"

#include <span>

namespace kestrava {

/// Names the downloaded media on disk, and keeps them from piling up. A deletion ends at the first file that will not
/// go, with a warning; links are never followed.
class AssetFiles : public AssetFolders {
public:
    struct CopyResult {
        enum class RESULT { UNKNOWN, EXIST, CREATE, REQUEST_ERROR };

        RESULT result = RESULT::UNKNOWN;
        std::string fileName, outputPath, error;
    };
    using FileList = std::vector<Path>;
    using DoneCallback = Delegate<void(bool)>;
    using CopyCallback = Delegate<void(const std::vector<CopyResult>&)>;

    static std::string MakeSeqEasyFilePath(int code);
    static std::string MakeSeqNormalFilePath(int code);
    static std::string MakeSeqHardFilePath(int code);
    static std::string MakeSoundFilePath(int code);
    static std::string MakeSoundPreviewFilePath(int code);
    static std::string MakeLiveThemeSoundFilePath(int code);
    static std::string MakeVideoFilePath(int code);
    static std::string MakeLocaleImageFilePath(const std::string& localeId, const std::string& language);
    static std::string MakeGemNotePath(int type, int index);
    static std::string MakeGemIconPath(int type);

    /// For a file that can't be played: one that was downloaded goes, to be fetched again.
    static void DiscardDamaged(const Path& file);

    // What must not outlive a run.
    static void DeleteMusicFile(const Path& folder);  // where songs may only be streamed
    static void DeleteFileVideo(const Path& folder);
    static void DeleteFileSound(const Path& folder);
    static void DeleteLiveThemeFolder(const Path& folder);

    static void DeleteFile(const Path& folder);  // its own files, not those of its folders
    static void DeleteFile(const FileList& files);
    static Task DeleteFile(FileList first, FileList second, DoneCallback callback);

    /// Those that are older than so many whole days.
    static void DeleteFilePeriod(const Path& folder, int days);
    /// The oldest, after the first `start` of them. Always an even number: each has its version file.
    static void DeleteFileOld(const Path& folder, int start, int keep);
    static FileList GetFileInfoOld(const Path& folder, int start, int keep);
    static Task DeleteMusicOld(DoneCallback callback);
    static Task DeleteNewsOld(DoneCallback callback);

    static int64_t GetDirSize(const Path& folder);
    static Task GetDirSize(Path folder, Delegate<void(int64_t)> callback);
    static int64_t GetFileSize(const FileList& files);

    /// Marks a file as used. The first failure is thrown, and switches this off for good.
    static void SetLastWriteTime(const Path& file, DateTime time);
    static bool EnableLastWriteTime();
    static void SetEnableLastWriteTime(bool enable);

    // These two throw FileError. The folders stay.
    static void EmptyAllFilesUnder(const Path& folder, bool recursive);
    static void EmptyAllCaches() { EmptyAllFilesUnder(PATH_FOLDER_DOCUMENT, true); }
    /// Forgets the preferences and everything that was downloaded.
    static void Uninstall();

    /// Whether the packed files lie in an expansion file, out of which they must be copied. Never on a desktop.
    static bool IsAndroidOBBPath() { return false; }
    static void CopyToPersistentDataPathFromStreamingAsset(std::span<const char* const> names, CopyCallback callback);

private:
    static Task ExtractObbDatasets(std::vector<std::string> names, CopyCallback callback);
};

}
