#include "features/music/MusicEntry.h"

#include "client/records/StageRecords.h"
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/TimeControl.h"
#include "data/tables/ListInCell.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/leagues/RecordControl.h"
#include "features/music/MusicControl.h"
#include "features/shared/songs/Difficulties.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "world/schema/Anniversary.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

namespace {

Ptr<DownloadPath> Bytes(const std::string& address, std::string file) {
    return AssetPathControl::ToFilePath(WWWFile::TYPE::Bytes, address, std::move(file));
}

Ptr<DownloadPath> PictureOf(const MusicData& song, const std::string& address, const AssetPath& folder) {
    return AssetPathControl::ToImagePath(address, folder, std::to_string(song.code));
}

Color ColorOr(std::string_view hex, Color standIn) {
    if (hex.starts_with("0x")) hex.remove_prefix(2);
    return Color::Parse("#" + std::string(hex)).value_or(standIn);
}

}

MusicEntry::MusicEntry(Ptr<MusicData> row)
    : TableEntry(std::move(row)), Group(GroupControl::Find(model->group)),
      AlbumColorBg(ColorOr(model->albumBgColor, Color::Of({34, 31, 71, 255}))),
      AlbumColorFont(ColorOr(model->albumFontColor, {})),
      AlbumImagePath(PictureOf(*model, model->album, AssetPathControl::PATH_FOLDER_IMAGE_ALBUM)),
      SoundPreviewDownloadPath(Bytes(model->previewSound, AssetControl::MakeSoundPreviewFilePath(Code()))),
      ImagePath(PictureOf(*model, model->image, AssetPathControl::PATH_FOLDER_IMAGE_MUSIC)),
      SoundDownloadPath(Bytes(model->sound, AssetControl::MakeSoundFilePath(Code()))),
      SeqDownloadPaths{Bytes(model->seqEasy, AssetControl::MakeSeqEasyFilePath(Code())),
                       Bytes(model->seqNormal, AssetControl::MakeSeqNormalFilePath(Code())),
                       Bytes(model->seqHard, AssetControl::MakeSeqHardFilePath(Code()))} {}

std::string MusicEntry::MusicName() const { return LocaleControl::GetString(model->localeName); }

std::string MusicEntry::DisplayGroupName() const { return LocaleControl::GetString(model->localeDisplayGroupName); }

std::string MusicEntry::AlbumName() const { return LocaleControl::GetString(model->albumName); }

std::vector<std::string> MusicEntry::MusicType() const { return Strings::Split(model->musicType, ','); }

Ptr<MusicEntry> MusicEntry::Link() const { return LinkCode() ? MusicControl::Find(*LinkCode()) : nullptr; }

bool MusicEntry::IsAchievement() const { return RecordControl::IsAchievement(Code()); }

std::vector<std::string> MusicEntry::Composers() const { return Strings::Split(Composer(), ','); }

bool MusicEntry::IsContainsComposer(std::string_view name) const {
    return !name.empty() && std::ranges::count(Composers(), name) > 0;
}

Ptr<DownloadPath> MusicEntry::SeqDownloadPath(Difficult difficult) const {
    return size_t(difficult) < SeqDownloadPaths.size() ? SeqDownloadPaths[size_t(difficult)] : nullptr;
}

std::vector<Ptr<DownloadPath>> MusicEntry::InstallPaths() const {
    return {ImagePath, SoundDownloadPath, SeqDownloadPaths[0], SeqDownloadPaths[1], SeqDownloadPaths[2]};
}

bool MusicEntry::IsInstalledAll() const {
    return std::ranges::all_of(InstallPaths(), [](const Ptr<DownloadPath>& path) { return path->IsInstalled(); });
}

bool MusicEntry::IsInstalled(Difficult difficult) const {
    const auto has = [this](std::string_view what, const Ptr<DownloadPath>& path) {
        if (!path || path->IsInstalled()) return true;
        Log::Warning(Format("RESOURCE_NOT_FOUND:{0}:{1}, NEED:{2}", what, Code(), path->ToString()));
        return false;
    };
    return has("IMAGE", ImagePath) && has("SOUND", SoundDownloadPath) &&
           has(NameOf(difficult), SeqDownloadPath(difficult));
}

double MusicEntry::Anniversaries::ReleaseValue() const { return release ? double(GameControl::ReleaseBonusValue) : 0; }

double MusicEntry::Anniversaries::BirthdayValue() const {
    return double(birthdayArtists.size()) * GameControl::BirthdayBonusValue;
}

double MusicEntry::TimeAnniversaryBonusValue() const {
    const DateTime start = GameControl::CurrentGameStartTime;
    const Anniversaries& then = start == DateTime::MinValue() ? Today() : CheckAnniversary(start);
    return then.ReleaseValue() + then.BirthdayValue();
}

std::string MusicEntry::AnniversaryPeriod() const {
    if (!IsReleaseBonus()) return "";
    const TimeSpan days = TimeSpan::FromDays(GameControl::ReleaseBonusDays);
    return TimeControl::Period(*Today().release - days, *Today().release + days);
}

const MusicEntry::Anniversaries& MusicEntry::Today() const { return CheckAnniversary(TimeControl::CurrentTime()); }

const MusicEntry::Anniversaries& MusicEntry::CheckAnniversary(DateTime now) const {
    if (anniversaries_.day == now.Date()) return anniversaries_;
    const DateTime release = TimeExtension::MsToDateTime(ReleaseDate());
    anniversaries_ = {now.Date(), AnniversaryNear(release, now, GameControl::ReleaseBonusDays)};
    if (anniversaries_.release && anniversaries_.release->Day() != release.Day())
        anniversaries_.release.reset();  // unlike a singer, a song of 29 February waits for a leap year
    for (const int code : ListInCell<int>(model->artistCode)) {
        const Ptr<ArtistEntry> artist = ArtistControl::Find(code);
        if (!artist) continue;
        const auto birthday = DateTime::TryParseExact(artist->BonusBirthday(), "yyyy-MM-dd");
        if (birthday && artist->BirthdayAnniversaryDate(now, *birthday) != DateTime())
            anniversaries_.birthdayArtists.push_back(artist);
    }
    return anniversaries_;
}

}
