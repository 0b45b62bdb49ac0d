#include "data/files/FileLoad.h"

#include "data/files/FileJob.h"
#include "foundation/DebugX.h"
#include "foundation/text/MakeFileUri.h"
#include "orrery/base/files/Files.h"
#include "orrery/draw/Texture.h"
#include "orrery/web/WebRequest.h"

namespace Ext {

static constexpr int64_t largestFile = 256 << 20;  // whatever size the server has announced

static std::string OrNull(const std::string& text) { return text.empty() ? "null" : text; }

FileLoad::FileLoad(Ptr<WWWFile::Result> result, std::string version, WWWFile::OnResultCallback callback)
    : result_(std::move(result)), data_(*result_->Value()), version_(data_.FilePath.empty() ? "" : std::move(version)),
      callback_(std::move(callback)) {}

FileLoad::~FileLoad() {
    if (!data_.IsDone) result_->Abandon();
}

Task FileLoad::Run(Ptr<FileLoad> load) {
    const WWWFile::Data& data = load->data_;
    if (!data.IsCanceled && !data.FilePath.empty()) {
        const bool isOnDisk = WWWFile::FileExists(data.FilePath, load->version_) &&
                              (data.Locations.empty() || WWWFile::IsWhole(data.FilePath, data.Locations.front().url));
        if (isOnDisk && data.IsDone) co_return;  // scrolled past while it waited: nobody would see it
        if (isOnDisk) co_await load->FromFile();
        else if (!WWWFile::Location::IsBuiltIn(load->version_)) WWWFile::RemoveFile(data.FilePath);
    }
    for (const WWWFile::Location& location : data.Locations) {
        if (load->isServed_ || data.IsCanceled) break;
        ++load->location_;
        co_await load->FromLocation(location);
    }
    if (!data.IsCanceled) load->Complete();
}

Task FileLoad::FromFile() {
    isServed_ = IsSaveOnly();
    if (isServed_) co_return;
    const std::string uri = MakeFileUri::Rebuild(data_.FilePath, true);
    FileJob job([&] { Read(uri); });
    co_await job.Await();
}

Task FileLoad::FromLocation(const WWWFile::Location& location) {
    if (!location.isPacked && !WWWFile::Location::IsWebAddress(location.url))
        co_return RecordError(location.url, WWWFile::Location::notOnTheWeb);

    if (!version_.empty() && !location.isLastVersion) {
        const WebRequest version(location.url + ".ver");
        while (!version.IsDone()) co_yield NextFrame();
        if (!version.IsSucceeded() || version.Body() != version_) co_return;
    }

    const int64_t size = WWWFile::SizeOf ? WWWFile::SizeOf(location.url) : 0;
    WebRequest::Options options{.url = location.url, .isDownload = true};
    if (size > 0) options.sizeLimit = size_t(std::min(size, largestFile));
    WebRequest request(std::move(options));
    co_await Await(request);
    if (data_.IsCanceled) co_return;
    if (!request.IsSucceeded()) co_return RecordError(location.url, request.Error());
    std::string body = request.TakeBody();
    if (size > 0 && int64_t(body.size()) != size)
        co_return RecordError(location.url, Format("wanted {0} bytes, found {1}", size, body.size()));
    FileJob job([&] { Accept(std::move(body), location); });
    co_await job.Await();
}

Task FileLoad::Await(const WebRequest& request) {
    while (!request.IsDone() && !data_.IsCanceled) {
        if (data_.IsUsingProgress() && !data_.IsDone) data_.Progress = 0.99f * request.Progress();
        co_yield NextFrame();
    }
}

void FileLoad::Complete() {
    data_.IsDone = true;
    data_.IsSucceed = isServed_;
    data_.Except = isServed_ ? "" : except_;
    data_.Error = isServed_ ? "" : error_;
    if (data_.IsUsingProgress()) data_.Progress = 1;
    if (isServed_) {
        data_.SucceedLocation = location_;
        data_.Bytes = std::move(bytes_);
        data_.Texture = std::move(texture_);
        if (data_.HasOption(WWWFile::OPTION_GET_FILE_SIZE))
            data_.FileSize = int64_t(Files::TrySize(data_.FilePath).value_or(0));
    }
    if (result_->IsCached()) result_->cache_->ModifyWeight(result_->Key(), data_.MemorySize());
    try {
        if (result_->IsNotCanceled()) callback_(result_);
    } catch (...) {
        Log::Caught("the receiver of " + data_.Url());  // the loads behind this one go on
    }
}

void FileLoad::Read(const std::string& source) {
    try {
        std::string bytes = Files::Read(data_.FilePath);
        if (WWWFile::IsReversed(data_.Type)) std::ranges::reverse(bytes);
        isServed_ = Build(std::move(bytes), source);
        if (!isServed_) DebugX::LogWarning("WWWFILE_FAILED_FROM_FILE:{0}", source);
    } catch (const FileError& error) {
        RecordError(source, error.what());
    }
}

void FileLoad::Accept(std::string bytes, const WWWFile::Location& location) {
    if (!IsSaveOnly() && !Build(bytes, location.url)) return;
    const bool isKept = data_.FilePath.empty() || location.noSave || Store(std::move(bytes), location.url);
    isServed_ = isKept || !IsSaveOnly();
}

bool FileLoad::Build(std::string bytes, const std::string& source) {
    using enum WWWFile::TYPE;
    if (data_.Type == Bytes || data_.Type == ReverseVideo) bytes_ = std::move(bytes);
    if (data_.Type != Texture && data_.Type != ReverseTexture) return bytes_.has_value();
    try {
        constexpr int64_t mostPixels = 1 << 22;  // 16 MB; the largest of the game's own has half as many
        texture_ = New<orrery::Texture>(Picture::Decode(bytes, mostPixels), source);
    } catch (const PictureError& error) {
        RecordException(source, error);
    }
    return bool(texture_);
}

bool FileLoad::Store(std::string bytes, const std::string& source) {
    try {
        if (WWWFile::IsReversed(data_.Type)) std::ranges::reverse(bytes);
        Files::Write(data_.FilePath, bytes);  // before its version, which vouches for it
        if (!version_.empty()) Files::Write(WWWFile::MakeVersionPath(data_.FilePath), version_);
        return true;
    } catch (const FileError& error) {
        DebugX::LogWarning("WWWFILE_FAILED_WRITE(WRITE):{0}, DEST:{1}", error.what(), data_.FilePath);
        RecordException(source, error);
        return false;
    }
}

void FileLoad::RecordError(const std::string& source, const std::string& error) {
    DebugX::LogWarning("WWWFILE_ERROR_LOCATION:{0}, PATH:{1}, ERROR:{2}", OrNull(source), OrNull(data_.FilePath),
                       error);
    error_ = error;
}

void FileLoad::RecordException(const std::string& source, const std::exception& error) {
    except_ = error_ = error.what();
    DebugX::LogWarning("WWWFILE_EXCEPT_LOCATION:{0}, PATH:{1}, ERROR:{2}", source, OrNull(data_.FilePath), except_);
}

}
