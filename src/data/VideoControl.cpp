#include "data/VideoControl.h"

#include "data/files/AssetFiles.h"
#include "foundation/SceneType.h"
#include "foundation/Setting.h"
#include "foundation/text/MakeFileUri.h"
#include "orrery/base/files/Files.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<VideoControl> videoControl{"VideoControl"};

static Ref<VideoControl> instance;

const Ref<VideoControl>& VideoControl::Instance() { return instance; }

void VideoControl::OnBuild() { instance = this; }

void VideoControl::StartVideoPlayer() {
    for (int type = int(MOVIE_TYPE::Main); type <= int(MOVIE_TYPE::Title); ++type)
        AddUri(type, AssetFiles::MakeVideoFilePath(type));
    for (const auto& player : mediaPlayer) player->Events.Add(Method<&VideoControl::OnVideoEvent>(this));
}

void VideoControl::SetURI(int titleEnable, const std::string& path) {
    if (titleEnable == 1 && Files::Exists(path)) SetDefaultURI();
    else uriDefault_ = AssetFolders::VIDEO_BUILTIN_TITLE.Text();
    Open(MOVIE_TYPE::Title);
}

void VideoControl::SetDefaultURI() { uriDefault_ = AssetFolders::VIDEO_BUILTIN.Text(); }

bool VideoControl::ReplaceUri(int key, const std::string& uri) {
    if (!uris_.contains(key)) return false;
    AddUri(key, uri);
    return true;
}

std::optional<std::string> VideoControl::FindUri(int key) const {
    return uris_.contains(key) ? std::optional(uris_.at(key)) : std::nullopt;
}

void VideoControl::ClearUris() {
    uris_.clear();
    uriDefault_.clear();
}

void VideoControl::Open(MOVIE_TYPE type) {
    if (isForcedSetVideo || !isInit_) CheckPauseState();
    isInit_ = true;
    if (int(type) == focused_) {
        Show();
        return CheckPauseState();
    }
    const std::string& uri = uris_.at(int(type));
    if (IsOpened() && uri == uriOpen_) return;
    uriOpen_ = uri;
    focused_ = int(type);
    isForcedSetVideo = false;
    const std::string file = MakeFileUri::ToPath(uri);
    mediaPlayer.at(1 - currentMediaIndex_)->Open(Files::Exists(file) ? file : MakeFileUri::ToPath(uriDefault_));
}

void VideoControl::Show() {
    if (!IsOpened()) return;
    display->Object().SetActive(true);
    if (!Setting::IsLowQuality()) Current().Play();
}

void VideoControl::Hide() {
    if (IsOpened()) Current().Pause();
}

void VideoControl::Close() {
    if (!IsOpened()) return;
    Stop(currentMediaIndex_);
    display->Object().SetActive(false);
    isInit_ = false;
    focused_ = -1;
}

void VideoControl::Resume(size_t activeIndex) {
    if (IsOpened()) mediaPlayer.at(activeIndex)->Play();
}

void VideoControl::Stop(size_t activeIndex) {
    if (IsOpened()) mediaPlayer.at(activeIndex)->Stop();
}

void VideoControl::OnVideoEvent(VideoPlayer& player, VideoPlayer::Event event) {
    const std::string standIn = MakeFileUri::ToPath(uriDefault_);
    if (event == VideoPlayer::Event::Error && player.File() != standIn) {
        failed_ = player.File();
        return player.Open(standIn);
    }
    if (event != VideoPlayer::Event::FirstFrameReady) return;
    if (!failed_.empty()) AssetFiles::DiscardDamaged(std::exchange(failed_, {}));  // others play, so it is damaged
    display->Show(player);
    display->Object().SetActive(true);
    if (&player != &Current()) {
        Current().Pause();
        currentMediaIndex_ = 1 - currentMediaIndex_;
    }
    if (IsOpened()) CheckPauseState();
    else player.Stop();  // it was closed before its first picture came
}

void VideoControl::CheckPauseState() {
    const bool shallPlay = !Setting::IsLowQuality();
    for (const auto& player : mediaPlayer) {
        if (player->IsPlaying() == shallPlay) continue;
        player->Rewind();
        shallPlay ? player->Play() : player->Pause();
    }
}

}
