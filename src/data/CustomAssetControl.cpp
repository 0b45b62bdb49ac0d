#include "data/CustomAssetControl.h"

#include "data/WWWFile.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/web/WebRequest.h"

namespace kestrava {

namespace {

using Control = CustomAssetControl;

/// A text, or why there is none.
struct Outcome {
    bool isOk = false;
    std::string text;
};

bool IsCanceled(const Control::Signal& signal) { return CancellableSignal::IsCanceled(signal); }

template <class Result>
void Report(const Control::Callback<Result>& callback, const Outcome& outcome, Result ok = Result::Ok) {
    callback(outcome.isOk ? ok : Result::Except, outcome.text);
}

Task Fetch(std::string url, Outcome& outcome) {
    std::string error = WWWFile::Location::notOnTheWeb;
    if (WWWFile::Location::IsWebAddress(url)) {
        WebRequest request({.url = url, .sizeLimit = 1 << 20, .isDownload = true});  // its parsing holds up a frame
        while (!request.IsDone()) co_yield NextFrame();
        outcome = {request.IsSucceeded(), request.TakeBody()};
        if (outcome.isOk) co_return;
        error = request.Error();
    }
    outcome = {false, Format("URL:{0}, ERROR:{1}", url, error)};
}

Outcome Store(const Path& file, std::string_view text) {
    std::string step = Format("CREATE_DIRECTORY_FAILED:FILE:{0}, DIRECTORY:{1}", file, file.parent_path());
    try {
        Files::CreateFolder(file.parent_path());
        step = Format("WRITE_BACK_FAILED:FILE:{0}", file);
        Files::Write(file, text);
        return {true};
    } catch (const FileError& error) {
        return {false, step + ", EXCEPT:" + error.what()};
    }
}

Task OnDownload(Control::Signal signal, std::string url, Control::Callback<Control::DOWNLOAD_RESULT> callback) {
    if (IsCanceled(signal)) co_return;
    Outcome outcome;
    co_await Fetch(url, outcome);
    Report(callback, outcome);
}

Task OnWrite(Control::Signal signal, Path file, std::string text, Control::Callback<Control::WRITE_RESULT> callback) {
    if (IsCanceled(signal)) co_return;
    const Outcome outcome = Store(file, text);
    co_yield NextFrame();
    if (!IsCanceled(signal)) Report(callback, outcome);
}

Task OnCheckVersion(Control::Signal signal, std::string url, Path versionFile, Path dataFile,
                    Control::Callback<Control::CHECK_VERSION_RESULT> callback) {
    using enum Control::CHECK_VERSION_RESULT;
    if (IsCanceled(signal)) co_return;
    Outcome version;
    co_await Fetch(url, version);
    if (IsCanceled(signal)) co_return;
    Report(callback, version, Files::TryRead(versionFile) == version.text && Files::Exists(dataFile) ? Saved : New);
}

Task OnUpdate(Control::Signal signal, std::string versionUrl, Path versionFile, std::string dataUrl, Path dataFile,
              std::optional<std::string> newVersion, Control::Callback<Control::UPDATE_RESULT> callback) {
    if (IsCanceled(signal)) co_return;
    Outcome data, version{true, newVersion.value_or("")};
    co_await Fetch(dataUrl, data);
    if (data.isOk && !newVersion && !IsCanceled(signal)) co_await Fetch(versionUrl, version);
    if (IsCanceled(signal)) co_return;
    if (!data.isOk || !version.isOk) co_return Report(callback, data.isOk ? version : data);

    // The data first: cut short between the two, it still counts as old.
    Outcome stored = Store(dataFile, data.text);
    if (stored.isOk) stored = Store(versionFile, version.text);
    Report(callback, stored.isOk ? data : stored);
}

}

void CustomAssetControl::Download(Signal signal, std::string url, Callback<DOWNLOAD_RESULT> callback) {
    CoroutineTaskManager::AddTask(OnDownload(signal, url, callback));
}

bool CustomAssetControl::TryReadFile(const Path& filePath, std::string& rawText) {
    rawText.clear();
    if (!Files::Exists(filePath)) return false;
    try {
        rawText = Files::ReadText(filePath);
        return true;
    } catch (const FileError& error) {
        rawText = error.what();
        return false;
    }
}

void CustomAssetControl::Write(Signal signal, Path filePath, std::string rawText, Callback<WRITE_RESULT> callback) {
    CoroutineTaskManager::AddTask(OnWrite(signal, filePath, std::move(rawText), callback));
}

void CustomAssetControl::CheckVersion(Signal signal, std::string verUrl, Path verFilePath, Path dataFilePath,
                                      Callback<CHECK_VERSION_RESULT> callback) {
    CoroutineTaskManager::AddTask(OnCheckVersion(signal, verUrl, verFilePath, dataFilePath, callback));
}

void CustomAssetControl::Update(Signal signal, std::string verUrl, Path verFilePath, std::string dataUrl,
                                Path dataFilePath, std::optional<std::string> newVersion,
                                Callback<UPDATE_RESULT> callback) {
    CoroutineTaskManager::AddTask(OnUpdate(signal, verUrl, verFilePath, dataUrl, dataFilePath, newVersion, callback));
}

}
