#include "data/files/AssetFiles.h"

#include "client/NetworkControl.h"
#include "data/WWWFile.h"
#include "foundation/ChangeFolderName.h"
#include "foundation/DebugX.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/SystemControl.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

namespace {

using FileList = AssetFiles::FileList;

constexpr const char* writeTimeKey = "enable_last_write_time";

/// Tidying up is never worth stopping the game for.
void Attempt(const auto& work) {
    try {
        work();
    } catch (const FileError& error) {
        DebugX::LogWarning(error.what());
    }
}

/// With its last slash, the path of a link would name what it leads to.
Path Itself(const Path& folder) { return folder.has_filename() ? folder : folder.parent_path(); }

void DeleteTree(const Path& folder) {
    if (Files::FolderExists(folder)) Attempt([&] { Files::DeleteFolder(Itself(folder)); });
}

/// None in a folder that is a link: what lies behind that is not ours.
FileList OwnFiles(const Path& folder, std::string_view pattern = "*", Files::Depth depth = Files::Depth::Folder) {
    std::error_code ignored;
    if (is_symlink(Itself(folder), ignored)) return {};
    return Files::List(folder, pattern, depth);
}

void DeleteMatching(const Path& folder, std::string_view pattern) {
    Attempt([&] { AssetFiles::DeleteFile(OwnFiles(folder, pattern)); });
}

/// From the oldest: the files after the first `start`, as many as there are beyond `spared`, made even.
FileList Oldest(const Path& folder, int start, int spared) {
    FileList picked;
    Attempt([&] {
        std::vector<std::pair<DateTime, Path>> files;
        for (const Path& file : OwnFiles(folder)) files.emplace_back(Files::WriteTime(file), file);
        std::ranges::sort(files);
        const int surplus = int(files.size()) - spared, count = surplus + surplus % 2;
        if (start + count > int(files.size())) return;
        for (int index = start; index < start + count; ++index) picked.push_back(files.at(index).second);
    });
    return picked;
}

AssetFiles::CopyResult CopyPacked(const std::string& name) {
    AssetFiles::CopyResult copy{.fileName = name};
    copy.outputPath = OrreryPath::DocumentPath() + ChangeFolderName::Conversion(name, true);
    try {
        Files::Write(copy.outputPath, Files::Read(AssetFiles::PATH_FOLDER_BUILTIN + name));
        copy.result = AssetFiles::CopyResult::RESULT::CREATE;
    } catch (const FileError& error) {
        copy.error = error.what();
    }
    return copy;
}

std::string Named(const AssetPath& folder, int code, const char* ending) {
    return folder + (std::to_string(code) + ending);
}

}

std::string AssetFiles::MakeSeqEasyFilePath(int code) { return Named(PATH_FOLDER_SEQ, code, "_4.seq"); }
std::string AssetFiles::MakeSeqNormalFilePath(int code) { return Named(PATH_FOLDER_SEQ, code, "_7.seq"); }
std::string AssetFiles::MakeSeqHardFilePath(int code) { return Named(PATH_FOLDER_SEQ, code, "_13.seq"); }
std::string AssetFiles::MakeSoundFilePath(int code) { return Named(PATH_FOLDER_SOUND, code, ".a.bytes"); }
std::string AssetFiles::MakeVideoFilePath(int code) { return Named(PATH_FOLDER_VIDEO, code, ".a.webm"); }

std::string AssetFiles::MakeSoundPreviewFilePath(int code) {
    return Named(PATH_FOLDER_SOUND_PREVIEW, code, ".a.bytes");
}

std::string AssetFiles::MakeLiveThemeSoundFilePath(int code) {
    return Named(PATH_FOLDER_LIVETHEME_SOUND, code, ".a.bytes");
}

std::string AssetFiles::MakeLocaleImageFilePath(const std::string& localeId, const std::string& language) {
    return PATH_FOLDER_IMAGE_LOCALE + Format("{0}/{1}.i.bytes", language, Strings::ToLower(localeId));
}

std::string AssetFiles::MakeGemNotePath(int type, int index) {
    return PATH_FOLDER_GEM + Format("ns{0}{1}.i.bytes", type + 1, index + 1);
}

std::string AssetFiles::MakeGemIconPath(int type) { return PATH_FOLDER_GEM + Format("nsi{0}.i.bytes", type + 1); }

void AssetFiles::DiscardDamaged(const Path& file) {
    if (file.string().starts_with(PATH_FOLDER_DOCUMENT.Text())) WWWFile::RemoveFile(file);
}

void AssetFiles::DeleteMusicFile(const Path& folder) {
    if (NetworkControl::IsOpened && NetworkControl::CheckDownloadable) DeleteFile(folder);
}

void AssetFiles::DeleteFileVideo(const Path& folder) {
    if (NetworkControl::IsOpened) DeleteMatching(folder, "*.mp4");
}

void AssetFiles::DeleteFileSound(const Path& folder) {
    if (NetworkControl::IsOpened) DeleteMatching(folder, "*.rs");
}

void AssetFiles::DeleteLiveThemeFolder(const Path& folder) { DeleteTree(folder); }

void AssetFiles::DeleteFile(const Path& folder) { DeleteMatching(folder, "*"); }

void AssetFiles::DeleteFile(const FileList& files) {
    Attempt([&] {
        for (const Path& file : files) Files::Delete(file);
    });
}

Task AssetFiles::DeleteFile(FileList first, FileList second, DoneCallback callback) {
    co_yield NextFrame();
    DeleteFile(first);
    DeleteFile(second);
    callback(true);
}

void AssetFiles::DeleteFilePeriod(const Path& folder, int days) {
    if (days <= 0) return;
    Attempt([&, now = DateTime::Now()] {
        for (const Path& file : OwnFiles(folder))
            if ((now - Files::WriteTime(file)).Days() > days) Files::Delete(file);
    });
}

void AssetFiles::DeleteFileOld(const Path& folder, int start, int keep) { DeleteFile(Oldest(folder, start, keep)); }

FileList AssetFiles::GetFileInfoOld(const Path& folder, int start, int keep) {
    return Oldest(folder, start, start + keep);
}

Task AssetFiles::DeleteMusicOld(DoneCallback callback) {
    co_yield NextFrame();
    for (const AssetPath* folder : {&PATH_FOLDER_SOUND, &PATH_FOLDER_IMAGE_MUSIC})
        DeleteFileOld(*folder, 4, 2 * SystemControl::SaveSoundFile);
    callback(true);
}

Task AssetFiles::DeleteNewsOld(DoneCallback callback) {
    co_yield NextFrame();
    for (const AssetPath* folder : {&PATH_FOLDER_IMAGE_NEWS, &PATH_FOLDER_IMAGE_UPDATE_NOTICE,
                                    &PATH_FOLDER_IMAGE_CASH_PURCHASE_EVENT, &PATH_FOLDER_IMAGE_STORE_RECOMMNEND})
        DeleteFilePeriod(*folder, SystemControl::SaveNewsFile);
    callback(true);
}

int64_t AssetFiles::GetDirSize(const Path& folder) {
    int64_t size = 0;
    Attempt([&] { size = GetFileSize(Files::List(folder, "*", Files::Depth::Tree)); });
    return size;
}

Task AssetFiles::GetDirSize(Path folder, Delegate<void(int64_t)> callback) {
    co_yield NextFrame();
    callback(GetDirSize(folder));
}

int64_t AssetFiles::GetFileSize(const FileList& files) {
    int64_t size = 0;
    Attempt([&] {
        for (const Path& file : files) size += int64_t(Files::Size(file));
    });
    return size;
}

void AssetFiles::SetLastWriteTime(const Path& file, DateTime time) {
    if (!EnableLastWriteTime() || !Files::Exists(file)) return;
    try {
        Files::SetWriteTime(file, time);
    } catch (const FileError& error) {
        SetEnableLastWriteTime(false);
        DebugX::LogWarning("{0} - {1}", file, error.what());
        throw;
    }
}

bool AssetFiles::EnableLastWriteTime() { return Preferences::GetInt(writeTimeKey, 1) == 1; }

void AssetFiles::SetEnableLastWriteTime(bool enable) { Preferences::SetInt(writeTimeKey, enable); }

void AssetFiles::EmptyAllFilesUnder(const Path& folder, bool recursive) {
    for (const Path& file : OwnFiles(folder, "*", recursive ? Files::Depth::Tree : Files::Depth::Folder))
        Files::Delete(file);
}

void AssetFiles::Uninstall() {
    Preferences::DeleteAll();
    DeleteTree(PATH_FOLDER_TEMP);
    DeleteTree(PATH_FOLDER_DOCUMENT);
}

void AssetFiles::CopyToPersistentDataPathFromStreamingAsset(std::span<const char* const> names, CopyCallback callback) {
    CoroutineTaskManager::AddTask(ExtractObbDatasets({names.begin(), names.end()}, std::move(callback)));
}

Task AssetFiles::ExtractObbDatasets(std::vector<std::string> names, CopyCallback callback) {
    if (ChangeFolderName::CheckRootFolderName(OrreryPath::DocumentPath(), true))
        ChangeFolderName::RecursiveChangeFolderName(OrreryPath::DocumentPath(), true);
    std::vector<CopyResult> results;
    for (const std::string& name : names) {
        results.push_back(CopyPacked(name));
        co_yield NextFrame();
    }
    callback(results);
}

}
