#include "features/play/rules/IngameSong.h"

#include "data/files/FileJob.h"
#include "native/MiniAudioCS.h"

namespace kestrava {

namespace {

constexpr float allowedDrift = 0.05f;
constexpr int framesOfPatience = 20;

}

void IngameSong::Take(Ptr<MiniAudioCS> audio) {
    Stop();
    audio_ = std::move(audio);
    uri_ = audio_ ? audio_->Uri() : "";
}

void IngameSong::Start(float startSec, float sec) {
    if (std::exchange(isStarted_, true)) return;
    startSec_ = startSec;
    Resume(sec);
}

void IngameSong::Pause(float sec) {
    if (!IsPlaying()) return;
    MiniAudioCS::Pause(handle_);
    MiniAudioCS::SetSecTime(handle_, AudioSyncSec(sec));
}

void IngameSong::Resume(float sec) {
    if (!isStarted_ || !audio_ || IsPlaying() || AudioSyncSec(sec) >= audio_->SecTimeTotal()) return;
    if (MiniAudioCS::GetState(handle_) != MINA_STATE_PAUSED) {
        handle_ = audio_->PlaySong(1, AudioSyncSec(sec));
        return;
    }
    MiniAudioCS::SetSecTime(handle_, AudioSyncSec(sec));
    MiniAudioCS::Resume(handle_);
}

void IngameSong::Stop() {
    if (handle_ >= 0) MiniAudioCS::Stop(std::exchange(handle_, -1));
    isStarted_ = false;
}

void IngameSong::UpdateAudioSync(float sec) {
    const float lag = IsPlaying() && sec > 0 ? AudioSyncSec(sec) - MiniAudioCS::GetSecTime(handle_) : 0;
    driftFrames_ = std::abs(lag) >= allowedDrift ? driftFrames_ + 1 : 0;
    if (driftFrames_ <= framesOfPatience) return;
    driftFrames_ = 0;
    // A song that has fallen behind is likely to do so again.
    MiniAudioCS::SetSecTime(handle_, AudioSyncSec(sec) + std::max(lag / 2, 0.f));
}

void IngameSong::Suspend() {
    if (audio_) audio_->Close();
    handle_ = -1;
}

Task IngameSong::Reopen() {
    if (!audio_ || audio_->IsValid()) co_return;
    Ptr<MiniAudioCS> opened;
    Ext::FileJob decoding([&opened, uri = uri_] { opened = MiniAudioCS::OpenOneshot(uri, false); });
    co_await decoding.Await();
    if (opened) audio_ = opened;
    else Log::Error("the song can't be opened again: " + uri_);
}

std::optional<double> IngameSong::HeardSec(float sec) const {
    if (!IsPlaying()) return {};
    return AudioSyncSec(sec) - MiniAudioCS::songDelay;
}

bool IngameSong::IsPlaying() const { return handle_ >= 0 && MiniAudioCS::GetState(handle_) == MINA_STATE_PLAYING; }

}
