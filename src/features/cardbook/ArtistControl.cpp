#include "features/cardbook/ArtistControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/texts/LocaleControl.h"
#include "features/stage/GameControl.h"
#include "foundation/TypeUtility.h"
#include "orrery/base/text/Format.h"
#include "world/schema/Anniversary.h"

namespace kestrava {

namespace {

constexpr size_t yearLength = std::string_view("yyyy-").size();

/// "3月7日" for "03-07" in the languages that write it so; none in the others, and for what is no such text.
std::optional<std::string> InCharacters(std::string_view monthAndDay) {
    const Language language = LocaleControl::TextLanguage();
    if (monthAndDay.size() < 5 || (language != Language::jaJP && language != Language::zhTW)) return {};
    const auto month = TryParseNumber<int>(monthAndDay.substr(0, 2));
    const auto day = TryParseNumber<int>(monthAndDay.substr(3, 2));
    if (!month || !day) return {};
    return Format("{0}月{1}日", month, day);
}

}

ArtistEntry::ArtistEntry(Ptr<ArtistData> row) : TableEntry(std::move(row)) {
    using Paths = AssetPathControl;
    const std::string code = std::to_string(Code());
    artistNameImagePath_ = Paths::ToImagePath(model->nameImage, Paths::PATH_FOLDER_IMAGE_ARTIST_NAME, code);
    profileImagePath_ = Paths::ToImagePath(model->profileImage, Paths::PATH_FOLDER_IMAGE_ARTIST_PROFILE, code);
    smallEmptyImagePath_ =
        Paths::ToImagePath(model->emptyImageSmall, Paths::PATH_FOLDER_IMAGE_ARTIST_EMPTY, code, "_s");
    largeEmptyImagePath_ =
        Paths::ToImagePath(model->emptyImageLarge, Paths::PATH_FOLDER_IMAGE_ARTIST_EMPTY, code, "_l");
}

std::string ArtistEntry::Name() const { return LocaleControl::GetString(model->localeName); }

std::string ArtistEntry::GroupName() const {
    using Groups = Storage<int16_t, GroupData>;
    const Ptr<GroupData> group = Groups::IsOpened() ? Groups::Find(GroupCode()) : nullptr;
    return group ? LocaleControl::GetString(group->localeName) : "";
}

std::string ArtistEntry::Birthday() const {
    std::string date = BonusBirthday();
    if (date.find('-') != date.npos) date.erase(0, yearLength);
    return InCharacters(date).value_or(date);
}

std::string ArtistEntry::BonusBirthday() const { return LocaleControl::GetString(model->birthday); }

std::string ArtistEntry::Debut() const {
    const std::string date = LocaleControl::GetString(model->debut);
    const auto monthAndDay = InCharacters(std::string_view(date).substr(std::min(yearLength, date.size())));
    return monthAndDay ? date.substr(0, 4) + "年" + *monthAndDay : date;
}

std::string ArtistEntry::DebutAlbum() const { return LocaleControl::GetString(model->debutAlbum); }

DateTime ArtistEntry::BirthdayAnniversaryDate(DateTime now, DateTime birthday) {
    anniversaryBirthdayDate_ = AnniversaryNear(birthday, now, GameControl::BirthdayBonusDays).value_or(DateTime());
    return anniversaryBirthdayDate_;
}

std::string ArtistEntry::AnniversaryPeriod() const {
    if (anniversaryBirthdayDate_ == DateTime::MinValue()) return "";
    const TimeSpan days = TimeSpan::FromDays(GameControl::BirthdayBonusDays);
    return FormatOrLog(LocaleControl::GetString(120806008), anniversaryBirthdayDate_ - days,
                       anniversaryBirthdayDate_ + days);
}

void ArtistControl::Open() {
    TableControl::Open();
    for (const auto& [code, artist] : Map())
        for (const auto& path : {artist->ArtistNameImagePath(), artist->ProfileImagePath(),
                                 artist->SmallEmptyImagePath(), artist->LargeEmptyImagePath()})
            AssetControl::AddDownloadPath(path);
}

void ArtistControl::SetBuiltIn() {
    using Column = TypeUtility::CsvToJsonParseInfo;
    static constexpr Column columns[] = {{"code"}, {"emptyImageSmall", Column::String}};
    AssetControl::OpenStorage<ArtistData>(TypeUtility::BuiltInCsvToJson("Data/tutorial_artist_builtin", columns, 3, 2));
    TableControl::Open();
}

}
