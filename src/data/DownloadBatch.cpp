#include "data/DownloadBatch.h"

#include "data/URLsControl.h"
#include "foundation/DebugX.h"

namespace kestrava {

static void LogFailure(const Ptr<WWWFile::Result>& result) {
    if (const WWWFile::Data& data = *result->Value(); !data.IsSucceed)
        DebugX::LogWarning("DOWNLOAD_FAILED:{0}, ERR:{1}, URL:{2}, FILE:{3}", data.Except, data.Error, data.Url(),
                           data.FilePath);
}

void DownloadBatch::Add(WWWFile::TYPE type, const DownloadPath& path, WWWFile::LocationList locations) {
    constexpr unsigned options = WWWFile::OPTION_SAVE_ONLY | WWWFile::OPTION_AUTO_DELETE | WWWFile::OPTION_PROGRESS;
    const Ptr<WWWFile::Result> result = URLsControl::LoadFrom_File_or_Location(
        type, path.FilePath(), path.Version(), std::move(locations), options, WWWFile::ORDER::Default, &LogFailure);
    loads_.push_back(result->Value());
    group_->Add(result);
}

bool DownloadBatch::HasFailed() const {
    return std::ranges::any_of(loads_, [](const Ptr<WWWFile::Data>& data) { return data->IsDone && !data->IsSucceed; });
}

}
