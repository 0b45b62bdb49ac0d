#include "features/livetheme/LiveThemeTables.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/tables/ListInCell.h"
#include "data/texts/LocaleControl.h"
#include "foundation/OrreryExtension.h"

namespace kestrava {

namespace {

Ptr<LiveThemeCardEntry> FindCardWith(std::optional<int16_t> LiveThemeCardData::* item, int code) {
    for (const auto& [cardCode, card] : LiveThemeCardDataControl::Map())
        if ((*card->model).*item == code) return card;
    return nullptr;
}

}

LiveThemeEntry::LiveThemeEntry(Ptr<LiveThemeData> row)
    : TableEntry(std::move(row)), Group(GroupControl::Find(GroupID())) {
    if (!IsLiveThemeBackgroundVideo()) return;
    VideoDownloadPath = AssetPathControl::ToVideoPath(
        model->liveThemeEffect, AssetPathControl::PATH_FOLDER_LIVETHEME_BACKGROUND_VIDEO, std::to_string(Code()));
    AssetControl::AddDownloadPath(VideoDownloadPath);
}

std::string LiveThemeEntry::LocaleName() const { return LocaleControl::GetString(model->localeName); }
std::string LiveThemeEntry::SaleLocaleName() const { return LocaleControl::GetString(model->saleLocaleName); }

Color32 LiveThemeEntry::LiveThemeAuraColor() const {
    try {
        if (!model->liveThemeAuraColor.empty()) return OrreryExtension::ToColor32(model->liveThemeAuraColor);
    } catch (...) {
        Log::Caught("the aura of live theme " + std::to_string(Code()));
    }
    return OrreryExtension::ToColor32(0xB8FFF12C);
}

LiveThemeCardEntry::LiveThemeCardEntry(Ptr<LiveThemeCardData> row)
    : TableEntry(std::move(row)), LiveTheme(LiveThemeDataControl::Find(LiveThemeID())),
      ArtistData(ArtistControl::Find(ArtistID())) {
    const auto queued = [this](const std::string& address, const char* suffix) -> Ptr<DownloadPath> {
        if (address.empty()) return nullptr;
        const auto path = AssetPathControl::ToImageReversePath(
            address, AssetPathControl::PATH_FOLDER_IMAGE_LIVETHEME_CARD, std::to_string(Code()), suffix);
        AssetControl::AddDownloadPath(path);
        return path;
    };
    EmptyImageSmall = queued(model->emptyImageSmall, "_es");
    EmptyImageLarge = queued(model->emptyImageLarge, "_el");
    LiveThemeImageSmall = queued(model->liveThemeImageSmall, "_s");
    LiveThemeImageLarge = queued(model->liveThemeImageLarge, "_l");
    ArtistBgImage = queued(model->artistBgImage, "_bg");
    RemoveBGImageLarge = queued(model->removeBGImageLarge, "_rl");
    LiveThemeSignLargeImage = queued(model->liveThemeSignLarge, "_sign_l");
    LiveThemeSignSmallImage = queued(model->liveThemeSignSmall, "_sign_s");
}

LiveThemeSoundEntry::LiveThemeSoundEntry(Ptr<LiveThemeSoundData> row)
    : TableEntry(std::move(row)),
      SoundPreviewDownloadPath(AssetPathControl::ToFilePath(WWWFile::TYPE::Bytes, model->liveThemeSound,
                                                            AssetControl::MakeLiveThemeSoundFilePath(Code()))) {}

bool LiveThemeSoundEntry::IsExistSoundFile() const { return WWWFile::DownloadPathExists(SoundPreviewDownloadPath); }

LiveThemeGifEntry::LiveThemeGifEntry(Ptr<LiveThemeGifData> row)
    : TableEntry(std::move(row)),
      VideoDownloadPath(AssetPathControl::ToVideoReversePath(
          model->liveThemeGif, AssetPathControl::PATH_FOLDER_LIVETHEME_VIDEO, std::to_string(Code()))) {}

bool LiveThemeGifEntry::IsExistVideoFile() const { return WWWFile::DownloadPathExists(VideoDownloadPath); }

std::vector<int16_t> LiveThemePackageEntry::LiveThemeCardList() const {
    return ListInCell<int16_t>(model->liveThemeID);
}

std::vector<int16_t> LiveThemePackageEntry::LiveThemeSoundList() const {
    return ListInCell<int16_t>(model->liveThemeSoundID);
}

std::vector<int16_t> LiveThemePackageEntry::LiveThemeLivePhotoList() const {
    return ListInCell<int16_t>(model->liveThemeGifID);
}

void LiveThemeDataControl::UpdateDisplayLiveThemeList(bool isAll, int groupID) {
    DisplayLiveThemeList.clear();
    for (const auto& [code, theme] : Map())
        if (isAll || theme->GroupID() == int16_t(groupID)) DisplayLiveThemeList.push_back(theme);
    std::ranges::stable_sort(DisplayLiveThemeList, {}, &Data::OrderIndex);
}

Ptr<LiveThemeEntry> LiveThemeDataControl::GetDisplayData(int index) {
    return IsOpened() && size_t(index) < DisplayLiveThemeList.size() ? DisplayLiveThemeList[size_t(index)] : nullptr;
}

Ptr<LiveThemeCardEntry> LiveThemeCardDataControl::FindAsSoundID(int soundID) {
    return FindCardWith(&LiveThemeCardData::liveThemeSoundID, soundID);
}

Ptr<LiveThemeCardEntry> LiveThemeCardDataControl::FindAsVideoID(int videoID) {
    return FindCardWith(&LiveThemeCardData::liveThemeGifID, videoID);
}

}
