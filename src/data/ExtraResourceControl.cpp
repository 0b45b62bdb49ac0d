#include "data/ExtraResourceControl.h"

#include "app/frame/LocaleControl.h"
#include "app/frame/URLsControl.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/Storage.h"
#include "native/VideoControl.h"
#include "world/schema/AppRows.h"

namespace kestrava {

using Paths = AssetPathControl;

ExtraResourceControl::Data::Data(Ptr<ExtraResourceData> model) : model_(std::move(model)) {
    if (IsVideo()) {
        AssetControl::AddDownloadPath(VideoDownloadPath());
        if (const Ref<VideoControl> videos = VideoControl::Instance())
            videos->ReplaceUri(Code(), DownloadPath::GetFileInstalledUri(VideoDownloadPath(), false));
    } else if (Code() != AUTO_SYNC_IMAGE) {  // that one is fetched when it is shown
        AssetControl::AddDownloadPath(GetDownloadPath());
    }
}

int16_t ExtraResourceControl::Data::Code() const { return model_->code; }

const std::string& ExtraResourceControl::Data::Url() const { return model_->url; }

bool ExtraResourceControl::Data::IsValid() const { return !IsVideo() || AssetFolders::VIDEO_PATHS[Code()]; }

const Ptr<DownloadPath>& ExtraResourceControl::Data::GetDownloadPath() {
    if (!downloadPath_ && !IsVideo()) downloadPath_ = MakePicturePath();
    return downloadPath_;
}

const Ptr<DownloadPath>& ExtraResourceControl::Data::VideoDownloadPath() {
    if (!videoDownloadPath_)
        videoDownloadPath_ = Paths::ToFilePath(WWWFile::TYPE::Video, Url(), AssetControl::MakeVideoFilePath(Code()));
    return videoDownloadPath_;
}

Ptr<DownloadPath> ExtraResourceControl::Data::MakePicturePath() const {
    const std::string name = std::to_string(Code()), url = URLsControl::FindUrl(Url());
    if (Code() == AUTO_SYNC_IMAGE) return Paths::ToFilePath(WWWFile::TYPE::Texture, url, Paths::PATH_FOLDER_AUTO_SYNC);
    if (IsIcon()) return Paths::ToImagePath(url, Paths::PATH_FOLDER_IMAGE_ICON, name);
    if (url.find(".png?v=") == url.npos) return nullptr;
    if (!IsLanguagePath()) return Paths::ToImagePath(url, Paths::PATH_FOLDER_IMAGE_EXTRA_RESOURCE, name);

    const bool isChinese = LocaleControl::LanguageCode() == Language::zhTW;
    return Paths::ToImagePath(Paths::ConvertImageURL(url, isChinese ? "koKR" : "enUS"),
                              Paths::PATH_FOLDER_IMAGE_EXTRA_RESOURCE, name, isChinese ? "_ko" : "_en");
}

void ExtraResourceControl::Open() {
    Close();
    isOpened_ = true;
    for (const auto& [code, row] : Storage<int16_t, ExtraResourceData>::KeyValues()) map_[code] = New<Data>(row);
}

void ExtraResourceControl::Close() {
    isOpened_ = false;
    map_.clear();
}

Ptr<ExtraResourceControl::Data> ExtraResourceControl::Find(int code) {
    const auto found = map_.find(code);
    return found == map_.end() ? nullptr : found->second;
}

Ptr<DownloadPath> ExtraResourceControl::FindPath(int code) {
    const Ptr<Data> resource = Find(code);
    return resource ? resource->GetDownloadPath() : nullptr;
}

}
