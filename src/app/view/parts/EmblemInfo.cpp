#include "app/view/parts/EmblemInfo.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "data/DownloadPath.h"
#include "data/URLsControl.h"
#include "foundation/ChangeFolderName.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "foundation/text/UriQuery.h"
#include "orrery/base/data/Csv.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using Signal = Ptr<CancellableSignal>;

PerRun<std::array<std::string, 3>> csvHeader;  // the lines before the rows, as they were last read
PerRun<bool> isFileBroken;                     // then its version says nothing

void SortByIndex(EmblemInfo::List& emblems) {
    std::ranges::stable_sort(emblems, {}, [](const Ptr<EmblemInfo>& emblem) { return emblem->index; });
}

Ptr<EmblemInfo> ReadRow(const Csv::Row& row) {
    if (row.size() < 4) return {};
    const auto emblem = New<EmblemInfo>(row[0], TryParseNumber<int>(row[1]).value_or(-1),
                                        TryParseNumber<int16_t>(row[2]).value_or(-1), row[3]);
    return emblem->IsValid() ? emblem : nullptr;
}

/// Takes over the list in that file, unless it holds no emblem.
bool ReadList(const Path& file) {
    const std::string text = Files::TryRead(file).value_or("");
    std::string_view rest = text;
    std::array<std::string, 3> header;
    for (std::string& line : header) {
        line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
    }

    EmblemInfo::List emblems;
    for (const Csv::Row& row : Csv::Parse(rest)) {
        if (const Ptr<EmblemInfo> emblem = ReadRow(row)) emblems.push_back(emblem);
        else if (!row.empty()) Log::Warning(Format("{0}: the row of '{1}' is no emblem", file, row[0]));
    }
    if (emblems.empty()) return false;

    SortByIndex(emblems);
    for (size_t i = 0; i < emblems.size(); ++i) emblems[i]->index = int(i);
    EmblemInfo::OrderList = std::move(emblems);
    csvHeader = std::move(header);
    return true;
}

void WriteList(const EmblemInfo::List& emblems, const std::string& version) {
    std::string text;
    for (const std::string& line : csvHeader) text += line + "\n";
    for (size_t i = 0; i < emblems.size(); ++i) {
        const EmblemInfo& emblem = *emblems[i];
        text += Csv::Line(Csv::Row{emblem.id, std::to_string(emblem.code), std::to_string(i),
                                   URLsControl::FindUrl(emblem.emblemImageUrl)});
    }
    try {
        Files::Write(EmblemInfo::PATH_INSTALL_CSV, text);
        Files::Write(WWWFile::MakeVersionPath(EmblemInfo::PATH_INSTALL_CSV), version);
        isFileBroken = false;
    } catch (const FileError& error) {
        Log::Warning(error.what());  // the list serves from memory, and is written next time
    }
}

/// Whatever goes wrong with the pictures, those who wait for them go on.
Task LoadPictures(Signal signal, Delegate<void()> done) {
    Task loader = LoadingIndicator::OnLoadEmblems(EmblemInfo::OrderList);
    for (bool goesOn = true; goesOn;) {
        co_yield NextFrame();
        if (CancellableSignal::IsCanceled(signal)) co_return;
        try {
            goesOn = loader.Step();
        } catch (...) {
            Log::Caught("loading the emblems");
            goesOn = false;
        }
    }
    done();
}

}

Path EmblemInfo::ImagePath() const {
    return IsValid() ? PATH_INSTALL_FOLDER / (std::to_string(code) + ".i.bytes") : Path();
}

const Ptr<DownloadPath>& EmblemInfo::GetDownloadPath() {
    if (!downloadPath_)
        downloadPath_ = New<DownloadPath>(WWWFile::TYPE::Texture, emblemImageUrl, ImagePath(),
                                          UriQuery::ExtractQueryText(emblemImageUrl).value_or(""), true);
    return downloadPath_;
}

void EmblemInfo::BuildEmblemsRuntime(Signal signal) {
    isLoaded_ = false;
    if (CancellableSignal::IsCanceled(signal)) return;
    const Path packed = OrreryExtension::ToBuiltInPath(PATH_INSTALL_CSV.native());
    isFileBroken = !ReadList(PATH_INSTALL_CSV);
    if (isFileBroken && !ReadList(packed))
        Log::Warning(Format("BUILTIN_EMBLEM_LOAD_FAILED:no emblems in {0}, EXCEPT:", packed));
    CoroutineTaskManager::AddTask(LoadPictures(std::move(signal), [] { isLoaded_ = true; }));
}

void EmblemInfo::UpdateNewEmblems(Signal signal, std::string csvVer, List newEmblems, Delegate<void()> callback) {
    if (CancellableSignal::IsCanceled(signal)) return;
    SortByIndex(newEmblems);
    if (isFileBroken || !WWWFile::FileExists(PATH_INSTALL_CSV, csvVer)) WriteList(newEmblems, csvVer);
    OrderList = std::move(newEmblems);
    CoroutineTaskManager::AddTask(LoadPictures(std::move(signal), std::move(callback)));
}

}
