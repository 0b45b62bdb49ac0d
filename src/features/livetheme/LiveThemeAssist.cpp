#include "features/livetheme/LiveThemeAssist.h"

#include "app/view/popups/InstallAssist.h"
#include "data/DownloadPath.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/livetheme/stage/LiveThemePopup.h"
#include "native/BgmPlayer.h"
#include "orrery/base/files/Files.h"
#include "orrery/video/VideoFile.h"

namespace kestrava {

namespace {

/// A sound or live photo that the player owns: its file on disk, and the copy that is played. Empty without one.
struct Medium {
    std::string cached, playable;

    void MakePlayable() const {
        if (cached.empty() || Files::Exists(playable)) return;
        std::string bytes = Files::Read(cached);
        std::ranges::reverse(bytes);
        Files::Write(playable, bytes);
    }
};

Medium LivePhotoOf(const ThemeCardItem& card) {
    const auto photo = LiveThemeGifDataControl::Find(card.LiveThemeCard->LiveThemeGifID());
    if (card.videoState != LiveThemeItemState::ON || !photo) return {};
    return {photo->VideoDownloadPath->FilePath(), photo->VideoDownloadPath->FilePath() + ".mp4"};
}

Medium SoundOf(const ThemeCardItem& card) {
    const auto sound = LiveThemeSoundDataControl::Find(card.LiveThemeCard->LiveThemeSoundID());
    if (card.soundState != LiveThemeItemState::ON || !sound) return {};
    const std::string& file = sound->SoundPreviewDownloadPath->FilePath();
    return {file, Path(file).replace_extension(".rs")};
}

bool HasSoundTrack(const ThemeCardItem& card) {
    const auto photo = LiveThemeGifDataControl::Find(card.LiveThemeCard->LiveThemeGifID());
    return photo && photo->IsVideoSound();
}

std::string SoundTrackOf(const ThemeCardItem& card) {
    return AssetControl::PATH_FOLDER_LIVETHEME_SOUND + std::to_string(card.LiveThemeCard->LiveThemeGifID()) + ".v.rs";
}

/// The mixer reads no films. Without the track the live photo is silent, and a damaged one is told of when it opens.
void SaveSoundTrack(const ThemeCardItem& card) try {
    const std::string film = LivePhotoOf(card).playable, track = SoundTrackOf(card);
    if (!film.empty() && HasSoundTrack(card) && !Files::Exists(track)) VideoFile::CopySound(film, track);
} catch (const std::runtime_error& error) {
    Log::Warning(error.what());
}

void DeletePlayables() {
    AssetControl::DeleteFileVideo(AssetControl::PATH_FOLDER_LIVETHEME_VIDEO);
    AssetControl::DeleteFileSound(AssetControl::PATH_FOLDER_LIVETHEME_SOUND);
}

}

void LiveThemeAssist::Open(const Ptr<ThemeCardItem>& liveThemeCard, Callback callback) {
    Start(std::move(callback), &LiveThemeAssist::Install, liveThemeCard);
}

void LiveThemeAssist::ClosePopup() {
    if (IsViewingLiveTheme()) Instance()->liveThemePopup_->Close();
}

bool LiveThemeAssist::IsViewingLiveTheme() { return Instance() && Instance()->liveThemePopup_; }

void LiveThemeAssist::StopPlayingSound() {
    if (Instance() && Instance()->IsSoundPlaying()) MiniAudioCS::Stop(Instance()->currentPlaySoundID_);
}

void LiveThemeAssist::Install(const Ptr<ThemeCardItem>& card) {
    currentliveThemeCard_ = card;
    DeletePlayables();  // that a run which has not ended well may have left
    UntilEnd([this] {
        Silence();
        DeletePlayables();
        WWWFile::RemoveUnusedRamCacheAll();
    });
    InstallLiveThemeAssist::Open(Answer(&LiveThemeAssist::OnInstalled));
}

void LiveThemeAssist::OnInstalled(bool isInstalled) {
    if (isInstalled) Prepare(currentliveThemeCard_);
    else Complete();
}

void LiveThemeAssist::Prepare(const Ptr<ThemeCardItem>& card) {
    try {
        LivePhotoOf(*card).MakePlayable();
        SoundOf(*card).MakePlayable();
        SaveSoundTrack(*card);
    } catch (const FileError& error) {
        Log::Warning(error.what());
        return void(Own(ViewControl::OpenLiveThemeLivePhotoLoadFailPopup(Answer(&LiveThemeAssist::OnUnplayable))));
    }
    Silence();
    currentliveThemeCard_ = card;
    AssetControl::PathList pictures;
    AssetControl::AddPathSafe(pictures, card->LiveThemeCard->ArtistBgImage);
    card->PreloadLarge(pictures);
    LoadPictures(pictures, &LiveThemeAssist::ShowCard);
}

// The card before it stays, if there was one.
void LiveThemeAssist::OnUnplayable() {
    if (!liveThemePopup_) Complete();
}

void LiveThemeAssist::ShowCard() {
    LiveThemePopup::Params opening;
    LiveThemePopup::Params& params = liveThemePopup_ ? liveThemePopup_->GetParam<LiveThemePopup::Params>() : opening;
    params.card = currentliveThemeCard_;
    params.theme = LiveThemeControl::FindToLiveThemeItem(params.card->LiveThemeCard->LiveThemeID());
    params.isLeader = LiveThemeControl::IsLiveThemeLeaderCode(params.theme->Code());
    params.videoFileUrl = LivePhotoOf(*params.card).playable;
    if (liveThemePopup_) return liveThemePopup_->Refresh();
    liveThemePopup_ = OpenPopup<LiveThemePopup>("Custom/Popup_LiveTheme", params, &LiveThemeAssist::Finish,
                                                Answer(&LiveThemeAssist::OnLoaded));
}

void LiveThemeAssist::OnLoaded(const Ref<Popup>& popup) {
    using Event = LiveThemePopup::EVENT;
    BgmPlayer::PlaySingle(AssetSounds::BGM_LIVETHEME);
    popup->BindEvent(Event::Sound, Delegate<void()>(Answer(&LiveThemeAssist::OnSoundPlay)));
    popup->BindEvent(Event::Video, Delegate<void()>(Answer(&LiveThemeAssist::OnVideoPlay)));
    popup->BindEvent(Event::VideoDamaged, Delegate<void()>(Answer(&LiveThemeAssist::OnVideoDamaged)));
    popup->BindEvent(Event::Card, Answer(&LiveThemeAssist::OnCard));
}

void LiveThemeAssist::OnCard(int seat) {
    const auto card = liveThemePopup_->GetParam<LiveThemePopup::Params>().theme->GetLiveThemeCard(seat);
    if (card && card->isHave && card != currentliveThemeCard_) Prepare(card);
}

void LiveThemeAssist::OnVideoDamaged() {
    Files::Delete(LivePhotoOf(*currentliveThemeCard_).cached);  // the next visit fetches it again
    Own(ViewControl::OpenLiveThemeLivePhotoLoadFailPopup(Answer(&LiveThemeAssist::Finish)));
}

void LiveThemeAssist::OnSoundPlay() {
    if (IsPlaying()) return;
    Silence();
    currentPlaySoundID_ =
        MiniAudioCS::OpenAndPlayOneshotStreaming(SoundOf(*currentliveThemeCard_).playable, 1, 0.5f, 0);
    liveThemePopup_->SetSoundPlaying(true);
    lowering_ = AddTask(LowerMusic());
}

void LiveThemeAssist::OnVideoPlay() {
    if (IsPlaying()) return;
    Silence();
    if (!liveThemePopup_->VideoPlay() || !HasSoundTrack(*currentliveThemeCard_)) return;
    BgmPlayer::IsNotResumePlayBgm = true;
    currentPlaySoundID_ = MiniAudioCS::OpenAndPlayOneshotStreaming(SoundTrackOf(*currentliveThemeCard_), 1, 0.5f, 0);
    lowering_ = AddTask(LowerMusic());
}

bool LiveThemeAssist::IsSoundPlaying() const {
    const int state = MiniAudioCS::GetState(currentPlaySoundID_);
    return state == MINA_STATE_PLAYING || state == MINA_STATE_PAUSED;
}

bool LiveThemeAssist::IsPlaying() const { return IsSoundPlaying() || liveThemePopup_->IsVideoPlaying(); }

Task LiveThemeAssist::LowerMusic() {
    BgmPlayer::SetVolume(BgmPlayer::BgmSound_begin_volume);
    while (IsPlaying()) co_yield NextFrame();
    liveThemePopup_->SetSoundPlaying(false);
    if (std::exchange(BgmPlayer::IsNotResumePlayBgm, false)) BgmPlayer::ResumeAll();
    for (float level = BgmPlayer::BgmSound_begin_volume; level < BgmPlayer::BgmSound_volume;
         level += BgmPlayer::BgmSound_add_volume) {
        BgmPlayer::SetVolume(level);
        co_yield NextFrame();
    }
    BgmPlayer::SetVolume(BgmPlayer::BgmSound_volume);
}

/// Ends sound and live photo, and gives the music its level back.
void LiveThemeAssist::Silence() {
    if (IsSoundPlaying()) MiniAudioCS::Stop(currentPlaySoundID_);
    if (liveThemePopup_ && liveThemePopup_->IsOpened()) {
        liveThemePopup_->VideoStop();
        liveThemePopup_->SetSoundPlaying(false);
    }
    if (!lowering_) return;
    lowering_->Cancel();
    BgmPlayer::IsNotResumePlayBgm = false;
    BgmPlayer::SetVolume(BgmPlayer::BgmSound_volume);
}

}
