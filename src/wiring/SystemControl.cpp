#include "native/SystemControl.h"

#include "app/frame/DebugControl.h"
#include "app/frame/Restart.h"
#include "app/frame/SceneControl.h"
#include "app/view/overlays/BackgroundVideo.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/TopViewControl.h"
#include "app/view/popups/StandardPopups.h"
#include "client/Cipher.h"
#include "client/Client.h"
#include "client/NetworkControl.h"
#include "data/AssetControl.h"
#include "data/TimeControl.h"
#include "data/VersionControl.h"
#include "data/VideoControl.h"
#include "data/WWWFile.h"
#include "data/tables/ConfigControl.h"
#include "data/texts/LocaleControl.h"
#include "features/cardbook/ArtistControl.h"
#include "features/cardbook/GroupControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/music/MusicControl.h"
#include "features/player/UserControl.h"
#include "features/services/TrackingControl.h"
#include "features/signin/PlatformSignIn.h"
#include "features/stage/GameControl.h"
#include "foundation/BusKeys.h"
#include "foundation/OrreryExtension.h"
#include "foundation/text/MakeFileUri.h"
#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/stage/Input.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

static constexpr const char* titleBgAssetKey = "grjiergjfdg";

// A new day brings new tables. What a stage has earned is still the player's, and so is the hidden stage after it.
static bool IsBetweenStageAndSongs() {
    const SCENE_TYPE scene = SceneControl::SceneId;
    return scene == SCENE_TYPE::Ingame || scene == SCENE_TYPE::Result ||
           (scene == SCENE_TYPE::IngameLoading && GameControl::SelectedHiddenGame);
}

int SystemControl::TitleBgAsset() { return Preferences::GetInt(titleBgAssetKey); }
void SystemControl::SetTitleBgAsset(int asset) { Preferences::SetInt(titleBgAssetKey, asset); }

void SystemControl::Open() {
    Close();
    isOpened_ = true;
    LocaleControl::Open();
    ConfigControl::Open();
    LocaleControl::ApplyConfig();
    MusicControl::SetBuiltIn();
    GroupControl::SetBuiltIn();
    ArtistControl::SetBuiltIn();
    TopViewControl::Instance()->Open();
    TrackingControl::Open(VersionControl::VersionString());
    VideoControl::Instance()->SetURI(TitleBgAsset(),
                                     AssetControl::MakeVideoFilePath(int(VideoControl::MOVIE_TYPE::Title)));
    OpenFramework();
    VersionControl::Open();
    WWWFile::Location::BuiltInVersion = VersionControl::VersionBuiltIn();
    DebugControl::Open();
    VoiceControl::Open();
    NetworkControl::Open();
    SceneControl::Open();
    SceneControl::ChangingListener = [] {
        Client::toleratesOldTables = IsBetweenStageAndSongs();
        NetworkControl::CheckTimeSync();
    };
    Platform::foundNoProgram = [](const std::string& address) { StandardPopups::OpenNoProgramPopup(address); };
}

void SystemControl::OpenFramework() {
    Cipher::open();
    CipherSimple::open();
    MiniAudioCS::OnDamaged = AssetControl::DiscardDamaged;
    MiniAudioCS::StartUp();
    BgmPlayer::Create(MakeFileUrl::Rebuild(AssetControl::PATH_BUILTIN_BGM.Text(), true));
    SoundFx::Create(MakeFileUrl::Rebuild(AssetControl::PATH_BUILTIN_SOUNDFX.Text(), true));
    WWWFile::Capacity = 2048;
    WWWFile::MemoryCapacity = 64 << 20;
}

void SystemControl::Close() {
    if (!isOpened_) return;
    if (AssetControl::IsOpened()) AssetControl::DeleteMusicFile(AssetControl::PATH_FOLDER_SOUND);
    AssetControl::DeleteFileVideo(AssetControl::PATH_FOLDER_LIVETHEME_VIDEO);
    AssetControl::DeleteFileSound(AssetControl::PATH_FOLDER_LIVETHEME_SOUND);
    isOpened_ = isPaused_ = ForcedRestart = false;

    if (AssetControl::IsOpened()) AssetControl::Close();
    else AssetControl::CloseAssetStorages();
    SceneControl::Close();
    NetworkControl::Close();
    LocaleControl::Close();
    CloseFramework();
    TrackingControl::Close();
    VoiceControl::Close();
    DebugControl::Close();
}

void SystemControl::CloseFramework() {
    WWWFile::Terminate();
    SoundFx::Destroy();
    BgmPlayer::Destroy();
    MiniAudioCS::StopAll();
    MiniAudioCS::CleanUp();
    Cipher::close();
    CipherSimple::close();
}

void SystemControl::Start(SCENE_TYPE sceneType) {
    const Ref<GameObject> film = BackgroundVideo::instance->Object();
    film->Hide();  // or it would flash up before the logos stand in front of it
    SceneControl::OpenScene(sceneType, [film] { film->Show(); });
}

void SystemControl::Update() {
    TimeControl::Update();
    if (!isOpened_) return;
    try {
        NoticeSleep();
        MiniAudioCS::Update();
        if (SceneControl::SceneId != SCENE_TYPE::Ingame) {  // nothing may take time from a song
            WWWFile::Update();
            BgmPlayer::Update();
            UserControl::UpdateHeadphone(false);
        }
        AppleLoginControl::Update();
        SceneControl::Update();
    } catch (const std::exception& error) {
        Log::Warning("the tick of " + std::string(NameOf(SceneControl::SceneId)) + ": " + error.what());
    }
    if (Input::IsBackPressed()) SceneControl::Back();
}

void SystemControl::Reset() {
    LoadingIndicator::Complete();
    MainBus::RemoveAll();
    Popup::CloseAll(true);
    Restart::Open();
}

void SystemControl::Quit() { OrreryExtension::Quit(); }

}
