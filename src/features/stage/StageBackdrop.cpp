#include "features/stage/StageBackdrop.h"

#include "app/view/Pictures.h"
#include "features/cardbook/GroupControl.h"
#include "features/livetheme/LiveThemeTables.h"
#include "features/music/MusicEntry.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<StageBackdrop> stageBackdrop{"StageBackdrop"};

/// Only the live themes have pictures of the artists without a background.
static Ptr<DownloadPath> FigureOf(const ArtistEntry& artist) {
    for (const auto& [code, card] : LiveThemeCardDataControl::Map())
        if (card->ArtistID() == artist.Code() && !card->model->removeBGImageLarge.empty())
            return card->RemoveBGImageLarge;
    return nullptr;
}

Ptr<ArtistEntry> StageBackdrop::LeadArtistOf(const MusicEntry& music) {
    if (!music.Group || music.Group->ArtistList.empty()) return nullptr;
    const auto& members = music.Group->ArtistList;
    const auto writer = std::ranges::find(members, music.Composers().at(0), &ArtistEntry::ArtistName);
    return writer == members.end() ? members.front() : *writer;
}

void StageBackdrop::ShowSong(const MusicEntry& music, const Ptr<ArtistEntry>& artist) {
    ShowOrStandIn(*ground, music.ImagePath);
    ShowOrStandIn(*figure, artist ? FigureOf(*artist) : nullptr);
}

}
