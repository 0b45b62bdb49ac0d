#include "client/Client.h"
#include "data/AssetControl.h"
#include "data/DownloadBatch.h"
#include "data/FrameSlice.h"
#include "data/URLsControl.h"
#include "data/VideoControl.h"
#include "data/files/FileJob.h"
#include "data/texts/LocaleControl.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "foundation/text/StringExtension.h"
#include "native/NetworkStatusCheck.h"
#include "orrery/base/SideBySide.h"
#include "orrery/base/text/Strings.h"

#include <atomic>

namespace kestrava {

namespace {

using PathList = AssetControl::PathList;

constexpr double megabyte = 1 << 20;
constexpr size_t batchSize = 100;

/// By the rows that own them. One that is known to be on disk is null, and only keeps its share of the gauge.
PerRun<PathList> registered;

/// Ends early when a file fails.
Task FetchMissing(PathList paths, DownloadBatch& batch) {
    std::unordered_set<std::string> seen;
    FrameSlice slice;
    for (const Ptr<DownloadPath>& path : paths) {
        if (!path) continue;
        while (slice.IsOver()) co_yield NextFrame();
        const std::string url = StringExtension::RemoveInPlaceCharArray(path->Url());
        const auto status = path->CheckStatus(url, AssetControl::DownloadUrlChecker, &seen);
        if (status != DownloadPath::STATUS::NotInstalled || path->IsBuiltIn()) continue;

        AssetControl::IsDownloading = true;
        while (AssetControl::IsRequireTryDownload) co_yield NextFrame();
        batch.Add(path->IsReversed() ? path->Type() : WWWFile::TYPE::Bytes, *path,
                  WWWFile::Location::CreateNet(url, path->Version().empty()));
    }
    for (batch.Start(); !batch.IsDone() && !batch.HasFailed();) {
        AssetControl::SetSubProgress(batch.Progress());
        co_yield NextFrame();
    }
}

/// The gauge glides to its end instead of jumping there.
Task FinishProgress() {
    const int frames = AssetControl::Progress() < 1 ? int(30 - 15 * AssetControl::Progress()) : 0;
    for (int frame = 0; frame < frames; ++frame) {
        AssetControl::SetSubProgress(float(frame) / float(frames));
        co_yield NextFrame();
    }
    AssetControl::SetSubProgress(1);
    co_yield NextFrame();
}

Task Install(WWWFile::TYPE type, PathList files, AssetControl::InstallCallback callback) {
    DownloadBatch batch;
    for (const Ptr<DownloadPath>& file : files)
        if (file) batch.Add(type, *file, file->Locations());
    for (batch.Start(); !batch.IsDone() && !batch.HasFailed();) {
        callback(batch.Progress(), false, false);
        co_yield NextFrame();
    }
    callback(1, true, batch.HasFailed());
}

Task Unless(AssetControl::Signal canceled, Task task) {
    while (!CancellableSignal::IsCanceled(canceled) && task.Step()) co_yield task.Waiting();
}

AssetControl::Signal StartInstall(WWWFile::TYPE type, const PathList& files, AssetControl::InstallCallback callback) {
    const auto signal = New<CancellableSignal>([] { return !AssetControl::IsOpened(); });
    CoroutineTaskManager::AddTask(Unless(signal, Install(type, files, std::move(callback))));
    return signal;
}

}

void AssetControl::AddDownloadPath(const Ptr<DownloadPath>& path) {
    if (!path) return;
    if (const auto record = URLsControl::FindExisting(path->Url())) path->SetUrl(record->Url(), record->Version());
    registered.push_back(path);
}

void AssetControl::ClearDownloadPaths() { registered.clear(); }

// Beside the frames, and several at a time: a slow disk takes long for each.
Task AssetControl::FindMissing() {
    constexpr size_t hands = 8;
    constexpr double seconds = 0.1;  // after which the gauge moves, and for which a restart waits at most
    const PathList paths = registered;
    std::vector<char> isHere(paths.size());
    for (std::atomic<size_t> next = 0; next < paths.size();) {
        FileJob job([&] {
            const double end = Time::Real() + seconds;
            SideBySide(hands, [&](size_t) {
                for (size_t index = 0; Time::Real() < end && (index = next++) < paths.size();)
                    isHere[index] = paths[index]->IsInstalled();
            }, hands);
        });
        co_await job.Await();
        SetSubProgress(float(next) / float(paths.size()));
    }
    for (size_t index = 0; index < paths.size(); ++index)
        if (isHere[index]) registered.at(index) = nullptr;
}

PathList AssetControl::GetDownloadList() {
    PathList missing;
    for (const Ptr<DownloadPath>& path : registered) AddPathSafe(missing, path);
    return missing;
}

bool AssetControl::DownloadUrlChecker(const std::string& url) {
    const std::string address = Strings::ToLower(url);
    return address.find(':') != address.npos && (address.starts_with("http") || address.starts_with("ftp"));
}

std::string AssetControl::FormatSize(const std::string& message, double bytes) {
    return FormatOrLog(Strings::Replace(message, "{0}", "{0:F1}"), bytes / megabyte);
}

void AssetControl::StartResourceDownload(Signal signal) {
    StopResourceDownload();
    downloading_ = CoroutineTaskManager::AddTask(Unless(std::move(signal), OrFail(ResourceDownload())));
}

void AssetControl::StopResourceDownload() { CoroutineTaskManager::RemoveTask(downloading_); }

Task AssetControl::ResourceDownload() {
    if (float(DownloadedSize / megabyte) > 0.1f) OnDownloadConfirm();
    else IsConfirmedDownload = true;
    while (!IsConfirmedDownload) co_yield NextFrame();
    while (DownloadedSize > 0 && !NetworkStatusCheck::CheckStatus()) co_await SayThatNothingIsConnected();

    ClearProgress();
    if (registered.empty()) SetProgressRange(1);
    else State = STATE::Download;
    for (size_t start = 0; start < registered.size(); start += batchSize) {
        const size_t end = std::min(start + batchSize, registered.size());
        SetProgressRange(float(end) / float(registered.size()));
        const PathList paths(registered.begin() + start, registered.begin() + end);
        DownloadBatch batch;
        co_await FetchMissing(paths, batch);
        if (batch.HasFailed()) co_return Fail();
    }
    ClearDownloadPaths();
    co_await FinishProgress();

    DownloadedSize = 0;
    IsResourceDownloadComplete = true;
    SetInstalledAssetVersion(Client::assetVersion());
    State = STATE::Done;
    if (VideoControl::Instance()) VideoControl::Instance()->SetDefaultURI();
}

void AssetControl::PreloadTexture(const PathList& paths, Delegate<void()> callback) {
    const auto group = New<WWWFileWaiting>();
    for (const Ptr<DownloadPath>& path : paths)
        if (path)
            group->Add(URLsControl::LoadFrom_Ram_or_File_or_Location(path->TextureType(), path->Url(), path->FilePath(),
                                                                     path->Version(), path->Locations(), 0,
                                                                     WWWFile::ORDER::Default, nullptr));
    group->Callback = [callback](WWWFileWaiting&) { callback(); };
    group->Start();
}

AssetControl::Signal AssetControl::DownloadMusic(const PathList& files, InstallCallback callback) {
    return StartInstall(WWWFile::TYPE::Bytes, files, std::move(callback));
}

AssetControl::Signal AssetControl::DownloadLiveTheme(const PathList& files, InstallCallback callback) {
    return StartInstall(WWWFile::TYPE::ReverseVideo, files, std::move(callback));
}

AssetControl::Signal AssetControl::DownloadArtistPack(const PathList& files, InstallCallback callback) {
    return StartInstall(WWWFile::TYPE::Bytes, files, std::move(callback));
}

}
