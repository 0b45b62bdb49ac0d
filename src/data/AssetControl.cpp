#include "data/AssetControl.h"

#include "client/Client.h"
#include "client/commands/Platform.h"
#include "data/AssetContents.h"
#include "data/URLsControl.h"
#include "data/tables/TableLoader.h"
#include "foundation/DebugX.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

namespace {

constexpr const char* installedVersionKey = "ver_asset_i";

/// The server counts on our keeping what it has sent: it sends a version only once.
bool SaveManifest(const AssetContext& manifest) {
    try {
        Files::Write(AssetControl::PATH_FILE_ASSETCONTEXT, ToJson(manifest).ToString());
        return true;
    } catch (const FileError& error) {
        DebugX::LogError(error.what());
        return false;
    }
}

Ptr<AssetContext> ReadSavedManifest() {
    try {
        const Json saved = Json::Parse(Files::Read(AssetControl::PATH_FILE_ASSETCONTEXT));
        const auto manifest = FromJson<Ptr<AssetContext>>(saved);
        if (!manifest || manifest->context.empty()) throw std::runtime_error("wanted a list of tables, found none");
        return manifest;
    } catch (const std::exception& error) {
        DebugX::LogWarning("LOAD_ASSET_CONTEXT_FROM_FILECONTROL_FAILED:{0}", error.what());
        Client::SetAssetVersion(0);
        return nullptr;
    }
}

/// Leaves `Bundle` absent when neither the server nor the disk has a manifest.
Task AskForManifest() {
    const auto succeeded = std::make_shared<std::optional<bool>>();
    const std::weak_ptr awaited = succeeded;
    command::Platform::checkAssetBundle([awaited](const NetworkHandler& handler, const Ptr<AssetContext>& manifest) {
        AssetControl::HideLoading();
        if (awaited.expired()) return false;  // closed meanwhile
        *awaited.lock() = handler.isSucceed();
        if (!handler.isSucceed()) return false;
        AssetControl::Bundle = manifest;
        return !manifest || SaveManifest(*manifest);
    });
    while (!succeeded->has_value()) co_yield NextFrame();
    if (**succeeded && !AssetControl::Bundle) AssetControl::Bundle = ReadSavedManifest();
}

/// The server sends a version only once. When what it has sent is lost, it has to be asked for all of it.
Task FetchManifest() {
    const bool hadVersion = Client::assetVersion() != 0;
    co_await AskForManifest();
    if (!AssetControl::Bundle && hadVersion && Client::assetVersion() == 0) co_await AskForManifest();
}

std::string TakeCdnAddress(AssetContext& manifest) {
    const AssetContext::Context entry = manifest.context.value_or(AssetContext::cdnEntry);
    if (manifest.context.erase(AssetContext::cdnEntry)) return entry.file;
    DebugX::LogWarning("CDN_ADDRESS_NOT_FOUND!");
    return AssetControl::nowhere;
}

const TableKind& KindOf(const std::type_info& row) {
    for (const TableKind& kind : TableKind::All())
        if (kind.rowType == row) return kind;
    throw std::invalid_argument("wanted the row type of a table, found " + TypeName(row));
}

}

void AssetControl::Open(bool requireTryDownload) {
    Close();
    isOpened_ = true;
    IsRequireTryDownload = requireTryDownload;
    IsDownloading = IsResourceDownloadComplete = IsReturnTitle = false;

    DeleteMusicFile(PATH_FOLDER_SOUND);
    DeleteFileVideo(PATH_FOLDER_LIVETHEME_VIDEO);
    DeleteFileSound(PATH_FOLDER_LIVETHEME_SOUND);
    DeleteLiveThemeFolder(PATH_FOLDER_LIVETHEME_SOUND_OLD);
    DeleteLiveThemeFolder(PATH_FOLDER_LIVETHEME_VIDEO_OLD);
    DeleteLiveThemeFolder(PATH_FOLDER_IMAGE_LIVETHEME_CARD_PREV_REMOVE);
    opening_ = CoroutineTaskManager::AddTask(OrFail(OnOpen()));
}

void AssetControl::Close() {
    if (std::exchange(isOpened_, false)) {
        CoroutineTaskManager::RemoveTask(opening_);
        StopResourceDownload();
        ClearDownloadPaths();
        AssetContents::Close();
        CloseAssetStorages();
        ClearProgress();
        Bundle = nullptr;
        DownloadPath::ClearShared();
    }
    State = STATE::None;
}

void AssetControl::CloseAssetStorages() { DisposeMap::DisposeAllByTag(DisposeTag); }

Task AssetControl::OrFail(Task steps) {
    try {
        co_await std::move(steps);
    } catch (...) {
        Log::Caught("getting tables and media");
        Fail();
    }
}

Task AssetControl::OnOpen() {
    SetProgressRange(0.01f);
    State = STATE::Network;
    co_await FetchManifest();
    if (!Bundle) co_return Fail();

    SetProgressRange(0.9f);
    State = STATE::OpenStorage;
    CdnAddress = TakeCdnAddress(*Bundle);
    TableLoader tables(*Bundle);
    co_await tables.Run();
    SetSubProgress(1);
    co_yield NextFrame();
    if (tables.HasFailed()) co_return Fail();

    SetProgressRange(0.95f);
    State = STATE::OpenContents;
    co_await AssetContents::Open();
    SetProgressRange(1);
    co_await FindMissing();
    DownloadedSize = double(URLsControl::GetFileSize(GetDownloadList()));
    State = STATE::Done;
}

int AssetControl::InstalledAssetVersion() { return Preferences::GetInt(installedVersionKey); }

void AssetControl::SetInstalledAssetVersion(int version) { Preferences::SetInt(installedVersionKey, version); }

bool AssetControl::IsUpdating() { return Client::assetVersion() != InstalledAssetVersion(); }

void AssetControl::SetProgressRange(float end) { progress_ = progressBegin_ = std::exchange(progressEnd_, end); }

void AssetControl::SetSubProgress(float share) {
    progress_ = std::max<float>(progress_, std::lerp(progressBegin_, progressEnd_, std::clamp(share, 0.f, 1.f)));
}

bool AssetControl::OpenStorage(const std::type_info& row, std::string_view jsonText) {
    const TableKind& kind = KindOf(row);
    const std::optional<TableFile::Rows> rows = TableFile::Parse(kind, jsonText, "OPEN_ASSET_EXCEPT");
    TableFile::Open(kind, rows.value_or(TableFile::Rows()));
    return rows.has_value();
}

void AssetControl::OpenStorageAsync(const std::type_info& row, Signal signal, std::string jsonText,
                                    OpenStorageCallback callback) {
    const auto open = [](const std::type_info& row, Signal signal, std::string json, OpenStorageCallback done) -> Task {
        co_yield NextFrame();
        if (CancellableSignal::IsCanceled(signal)) co_return;
        done(OpenStorage(row, json) ? OPEN_STORAGE_ASYNC_RESULT::Ok : OPEN_STORAGE_ASYNC_RESULT::Except);
    };
    if (jsonText.empty()) jsonText = "[]";
    CoroutineTaskManager::AddTask(open(row, std::move(signal), std::move(jsonText), std::move(callback)));
}

}
