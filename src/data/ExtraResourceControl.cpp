/*
 * Gives the rows of a table their download paths. Building an entry hands its path to AssetControl
 * at once, and a video also tells VideoControl, if there is one, where its file is to be opened.
 * Paths are made at the first request and then kept, so later callers share one object.
 */
#include "data/ExtraResourceControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/URLsControl.h"
#include "data/VideoControl.h"
#include "data/texts/LocaleControl.h"

namespace kestrava {

using Paths = AssetPathControl;

ExtraResourceEntry::ExtraResourceEntry(Ptr<ExtraResourceData> row) : TableEntry(std::move(row)) {
    if (IsVideo()) {
        AssetControl::AddDownloadPath(VideoDownloadPath());
        if (const Ref<VideoControl> videos = VideoControl::Instance())
            videos->ReplaceUri(Code(), DownloadPath::GetFileInstalledUri(VideoDownloadPath(), false));
    } else if (Code() != ExtraResourceControl::AUTO_SYNC_IMAGE) {  // that one is fetched when it is shown
        AssetControl::AddDownloadPath(GetDownloadPath());
    }
}

bool ExtraResourceEntry::IsValid() const { return !IsVideo() || AssetFolders::VIDEO_PATHS[Code()]; }

const Ptr<DownloadPath>& ExtraResourceEntry::GetDownloadPath() {
    // A null result is not remembered as such: a row without a picture runs MakePicturePath again
    // at each call.
    if (!downloadPath_ && !IsVideo()) downloadPath_ = MakePicturePath();
    return downloadPath_;
}

const Ptr<DownloadPath>& ExtraResourceEntry::VideoDownloadPath() {
    if (!videoDownloadPath_)
        videoDownloadPath_ = Paths::ToFilePath(WWWFile::TYPE::Video, Url(), AssetControl::MakeVideoFilePath(Code()));
    return videoDownloadPath_;
}

Ptr<DownloadPath> ExtraResourceEntry::MakePicturePath() const {
    const std::string name = std::to_string(Code()), url = URLsControl::FindUrl(Url());
    if (Code() == ExtraResourceControl::AUTO_SYNC_IMAGE)
        return Paths::ToFilePath(WWWFile::TYPE::Texture, url, Paths::PATH_FOLDER_AUTO_SYNC);
    if (IsIcon()) return Paths::ToImagePath(url, Paths::PATH_FOLDER_IMAGE_ICON, name);
    // Icons have left by now, so this test binds the other codes alone: an address without
    // ".png?v=" is no picture, and FindPath then returns null for a code that does exist.
    if (url.find(".png?v=") == url.npos) return nullptr;
    if (!IsLanguagePath()) return Paths::ToImagePath(url, Paths::PATH_FOLDER_IMAGE_EXTRA_RESOURCE, name);

    const bool isChinese = LocaleControl::LanguageCode() == Language::zhTW;
    return Paths::ToImagePath(Paths::ConvertImageURL(url, isChinese ? "koKR" : "enUS"),
                              Paths::PATH_FOLDER_IMAGE_EXTRA_RESOURCE, name, isChinese ? "_ko" : "_en");
}

Ptr<DownloadPath> ExtraResourceControl::FindPath(int code) {
    const Ptr<Data> resource = Find(code);
    return resource ? resource->GetDownloadPath() : nullptr;
}

}
