#include "app/view/popups/InstallAssist.h"
#include "features/cardbook/ArtistPackDataControl.h"
#include "features/music/MusicControl.h"
#include "features/services/settings/CacheClearPopup.h"
#include "features/stage/GameControl.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

static const Sample downloadsSamples[] = {
    {"Custom/Popup_Download_Confirm",
     [](Easel&) {
    GameControl::SetSelectedMusicCode(std::prev(MusicControl::Map().end(), 3)->first);
    InstallMusicAssist::Open(nullptr);
}},
    {"Custom/Popup_Download_Confirm#artist pack",
     [](Easel&) { InstallArtistPackAssist::Open(ArtistPackDataControl::Map().begin()->first, nullptr); }},
    {"Custom/Popup_CacheClear", [](Easel&) { CacheClearPopup::OpenStandard(); }},
};

}
