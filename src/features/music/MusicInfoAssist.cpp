#include "features/music/MusicInfoAssist.h"

#include "app/view/Pictures.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/music/MusicControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "orrery/scene/Register.h"
#include "world/schema/TimeExtension.h"

namespace kestrava {

static const Register<MusicInfoPopup> musicInfoPopup{"MusicInfoPopup"};

static std::string GenresOf(const MusicEntry& music) {
    constexpr int firstGenreText = 10400000;
    std::vector<std::string> genres;
    for (const std::string& type : music.MusicType())
        genres.push_back(LocaleControl::GetString(firstGenreText + TryParseNumber<int16_t>(type).value_or(0)));
    return LocaleControl::InList(genres);
}

void MusicInfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    ShowOrStandIn(*albumImage, params.albumImage);
    music->SetText(params.music);
    album->SetText(params.album);
    track->SetText(params.track);
    release->SetText(params.release);
    genre->SetText(params.genre);
}

void MusicInfoAssist::Begin(int16_t musicCode) {
    music_ = MusicControl::Find(musicCode);
    if (!music_) return Complete(false);
    LoadPictures({music_->AlbumImagePath}, &MusicInfoAssist::ShowInfo);
}

void MusicInfoAssist::ShowInfo() {
    constexpr int infoPopup = 2051;
    MusicInfoPopup::Params params;
    params.title = LocaleControl::GetString(infoPopup, LocaleType::Title);
    params.btnOkText = LocaleControl::GetString(infoPopup, LocaleType::Button);
    params.albumImage = music_->AlbumImagePath;
    params.music = music_->MusicName();
    params.album = music_->AlbumName();
    params.track = std::to_string(music_->TrackNumber());
    params.release = TimeControl::LongDate(TimeExtension::MsToDateTime(music_->ReleaseDate()));
    params.genre = GenresOf(*music_);
    OpenPopup("Custom/Popup_MusicInfo", params, &MusicInfoAssist::OnSeen);
}

}
