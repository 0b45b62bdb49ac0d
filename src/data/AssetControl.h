#pragma once

#include "data/AssetSounds.h"
#include "data/files/AssetFiles.h"
#include "foundation/tasks/CancellableSignal.h"
#include "orrery/scene/Tasks.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

struct AssetContext;

/// Brings the game's tables and media up to date while the title shows a gauge. The title calls `Open`, watches
/// `State` and `Progress`, and after `Done` calls `StartResourceDownload` and watches again.
class AssetControl : public AssetFiles, public AssetSounds {
public:
    enum class STATE {
        None,
        Network,
        OpenStorage,
        OpenContents,
        RejectDownload,
        Download,
        Done,
        Except,
        UpdatedClientVersion
    };
    enum class OPEN_STORAGE_ASYNC_RESULT { Ok, Except };

    using PathList = std::vector<Ptr<DownloadPath>>;
    using Signal = Ptr<CancellableSignal>;
    using OpenStorageCallback = Delegate<void(OPEN_STORAGE_ASYNC_RESULT)>;
    using InstallCallback = Delegate<void(float progress, bool isDone, bool isFailed)>;

    static constexpr const char* DisposeTag = "Asset";

    static inline PerRun<STATE> State{STATE::None};
    static inline PerRun<bool> IsRequireTryDownload;  // transfers wait until the player allows this connection
    static inline PerRun<bool> IsDownloading;         // something has to come from the network
    static inline PerRun<bool> IsConfirmedDownload;
    static inline PerRun<bool> IsResourceDownloadComplete;
    static inline PerRun<bool> IsReturnTitle;     // the title is shown again, and the tables are still open
    static inline PerRun<double> DownloadedSize;  // the bytes of media that are still to come
    static inline PerRun<std::string> CdnAddress;
    static inline PerRun<Ptr<AssetContext>> Bundle;

    // Manifest and tables (AssetControl.cpp).

    static void Open(bool requireTryDownload);
    static void Close();
    static void CloseAssetStorages();
    static bool IsOpened() { return isOpened_; }
    static void TryDownload() { IsRequireTryDownload = false; }

    /// The version of the data whose media are all there; 0 before the first download has ended.
    static int InstalledAssetVersion();
    static void SetInstalledAssetVersion(int version);
    static bool IsUpdating();

    /// From 0 to 1, and never backwards: each step moves it through a range that begins where the last one ended.
    static float Progress() { return progress_; }
    static void SetProgressRange(float end);
    static void SetSubProgress(float share);
    static void ClearProgress() { progress_ = progressBegin_ = progressEnd_ = 0; }

    /// Opens the table of a row type from a JSON array. One that cannot be read is logged, and the table is empty.
    template <class Row>
    static bool OpenStorage(std::string_view jsonText) {
        return OpenStorage(typeid(Row), jsonText);
    }
    /// The same in a later frame, unless the signal is cancelled by then.
    template <class Row>
    static void OpenStorageAsync(Signal signal, std::string jsonText, OpenStorageCallback callback) {
        OpenStorageAsync(typeid(Row), std::move(signal), std::move(jsonText), std::move(callback));
    }

    // What the player sees of it (app/frame/AssetQuestions.cpp).

    static void HideLoading();
    static void OnDownloadConfirm();  // asks whether it may, also again after `RejectDownload`
    static Task SayThatNothingIsConnected();

    // The media that every screen may need (AssetControlMedia.cpp).

    /// Controllers name their pictures here while they open.
    static void AddDownloadPath(const Ptr<DownloadPath>& path);
    static void ClearDownloadPaths();
    static PathList GetDownloadList();  // those that are not known to be on disk
    static bool DownloadUrlChecker(const std::string& url);
    /// Puts megabytes with one decimal in the place of "{0}".
    static std::string FormatSize(const std::string& message, double bytes);

    /// Asks the player when it is much, and ends in `Done` or `Except`.
    static void StartResourceDownload(Signal signal = {});
    static void StopResourceDownload();

    static void AddPathSafe(PathList& list, const Ptr<DownloadPath>& path) {
        if (path) list.push_back(path);
    }
    /// Brings pictures into memory before a screen opens. It calls back whether they came or not.
    static void PreloadTexture(const PathList& paths, Delegate<void()> callback);

    // The media that are fetched when they are first needed. They report every frame until they are done, have
    // failed, or the signal that they give is cancelled.
    static Signal DownloadMusic(const PathList& files, InstallCallback callback);
    static Signal DownloadLiveTheme(const PathList& files, InstallCallback callback);
    static Signal DownloadArtistPack(const PathList& files, InstallCallback callback);

private:
    static bool OpenStorage(const std::type_info& row, std::string_view jsonText);
    static void OpenStorageAsync(const std::type_info& row, Signal signal, std::string jsonText,
                                 OpenStorageCallback callback);
    static Task OnOpen();
    /// Looks at each file once, for which a slow disk needs many frames.
    static Task FindMissing();
    static Task ResourceDownload();

    static void Fail() { State = STATE::Except; }
    /// Whoever watches the state would wait for ever for steps that throw.
    static Task OrFail(Task steps);

    static inline PerRun<bool> isOpened_;
    static inline PerRun<float> progress_, progressBegin_, progressEnd_;
    static inline Ref<RunningTask> opening_;
    static inline Ref<RunningTask> downloading_;
};

}
