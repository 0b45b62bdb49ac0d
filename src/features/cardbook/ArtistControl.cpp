#include "features/cardbook/ArtistControl.h"

#include "app/frame/LocaleControl.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "foundation/TypeUtility.h"
#include "orrery/base/Format.h"

namespace kestrava {

std::string ArtistEntry::Name() const { return LocaleControl::GetString(model->localeName); }

std::string ArtistEntry::Birthday() const {
    constexpr size_t year = std::string_view("yyyy-").size();
    std::string date = LocaleControl::GetString(model->birthday);
    if (date.find('-') != date.npos) date.erase(0, year);

    const Language language = LocaleControl::TextLanguage();
    if (date.size() < 5 || (language != Language::jaJP && language != Language::zhTW)) return date;
    const auto month = TryParseNumber<int>(date.substr(0, 2)), day = TryParseNumber<int>(date.substr(3, 2));
    return month && day ? Format("{0}月{1}日", month, day) : date;
}

const Ptr<DownloadPath>& ArtistEntry::ProfileImagePath() {
    if (!profileImagePath_)
        profileImagePath_ = AssetPathControl::ToImagePath(
            model->profileImage, AssetPathControl::PATH_FOLDER_IMAGE_ARTIST_PROFILE, std::to_string(Code()));
    return profileImagePath_;
}

void ArtistControl::SetBuiltIn() {
    using Column = TypeUtility::CsvToJsonParseInfo;
    static constexpr Column columns[] = {{"code"}, {"emptyImageSmall", Column::String}};
    AssetControl::OpenStorage<ArtistData>(TypeUtility::BuiltInCsvToJson("Data/tutorial_artist_builtin", columns, 3, 2));
    Open();
}

Ptr<DownloadPath> ArtistEntry::ArtistNameImagePath() const {
    return AssetPathControl::ToImagePath(model->nameImage, AssetPathControl::PATH_FOLDER_IMAGE_ARTIST_NAME,
                                         std::to_string(Code()));
}

Ptr<DownloadPath> ArtistEntry::SmallEmptyImagePath() const {
    return AssetPathControl::ToImagePath(model->emptyImageSmall, AssetPathControl::PATH_FOLDER_IMAGE_ARTIST_EMPTY,
                                         std::to_string(Code()), "_s");
}

Ptr<DownloadPath> ArtistEntry::LargeEmptyImagePath() const {
    return AssetPathControl::ToImagePath(model->emptyImageLarge, AssetPathControl::PATH_FOLDER_IMAGE_ARTIST_EMPTY,
                                         std::to_string(Code()), "_l");
}

}
