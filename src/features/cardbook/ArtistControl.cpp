#include "features/cardbook/ArtistControl.h"

#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/stage/GameControl.h"
#include "foundation/TypeUtility.h"
#include "orrery/base/text/Format.h"
#include "world/schema/Anniversary.h"

namespace kestrava {

namespace {

/// A date of the tables, "1999-03-07", as the player reads it; what is no date as it stands.
std::string DateIn(const std::string& text, std::string (*written)(DateTime)) {
    const auto date = DateTime::TryParseExact(text, "yyyy-MM-dd");
    return date ? written(*date) : text;
}

}

ArtistEntry::ArtistEntry(Ptr<ArtistData> row) : TableEntry(std::move(row)) {
    using Paths = AssetPathControl;
    const std::string code = std::to_string(Code());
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

std::string ArtistEntry::Birthday() const { return DateIn(BonusBirthday(), &TimeControl::Birthday); }

std::string ArtistEntry::BonusBirthday() const { return LocaleControl::GetString(model->birthday); }

std::string ArtistEntry::Debut() const {
    return DateIn(LocaleControl::GetString(model->debut), &TimeControl::LongDate);
}

std::string ArtistEntry::DebutAlbum() const { return LocaleControl::GetString(model->debutAlbum); }

DateTime ArtistEntry::BirthdayAnniversaryDate(DateTime now, DateTime birthday) {
    anniversaryBirthdayDate_ = AnniversaryNear(birthday, now, GameControl::BirthdayBonusDays).value_or(DateTime());
    return anniversaryBirthdayDate_;
}

std::string ArtistEntry::AnniversaryPeriod() const {
    if (anniversaryBirthdayDate_ == DateTime::MinValue()) return "";
    const TimeSpan days = TimeSpan::FromDays(GameControl::BirthdayBonusDays);
    return TimeControl::Period(anniversaryBirthdayDate_ - days, anniversaryBirthdayDate_ + days);
}

void ArtistControl::Open() {
    TableControl::Open();
    for (const auto& [code, artist] : Map())
        for (const auto& path :
             {artist->ProfileImagePath(), artist->SmallEmptyImagePath(), artist->LargeEmptyImagePath()})
            AssetControl::AddDownloadPath(path);
}

void ArtistControl::SetBuiltIn() {
    using Column = TypeUtility::CsvToJsonParseInfo;
    static constexpr Column columns[] = {{"code"}, {"emptyImageSmall", Column::String}};
    AssetControl::OpenStorage<ArtistData>(TypeUtility::BuiltInCsvToJson("Data/tutorial_artist_builtin", columns, 3, 2));
    TableControl::Open();
}

}
