#include "native/MiniAudioCS.h"

#include "foundation/MakeFileUri.h"
#include "orrery/base/Format.h"
#include "orrery/sound/Mixer.h"

#include <atomic>

namespace kestrava {

namespace {

std::atomic<int> generation = 0;                         // sounds that were opened in an earlier one are inert
std::atomic<int> nextBuffer = 1 << 30;                   // far from the play ids: no handle names another's voice
std::vector<Ptr<MiniAudioCS>> oneshots;

bool IsUnderWay(int playId) {
    const int state = MiniAudioCS::GetState(playId);
    return state == MINA_STATE_PLAYING || state == MINA_STATE_PAUSED;
}

float ShareOf(int playId, float Mixer::Status::*share) {
    const Mixer::Status status = Mixer::GetStatus(playId);
    return status.state == Mixer::State::Gone ? MINA_ERR_PLAY_NOT_PLAYING : status.*share;
}

MiniAudioCS::BufferInfo Describe(const Sound& sound) {
    const Sound::Format& format = sound.GetFormat();
    const int frameSize = format.channels * int(sizeof(int16_t));
    return {int(format.frames * frameSize), format.rate, format.channels, format.bitrate, float(sound.Seconds()),
            format.rate * frameSize};
}

}

void MiniAudioCS::StartUp() {
    Reset();
    InitMina();
}

void MiniAudioCS::CleanUp() { TerminateMina(); }

void MiniAudioCS::Update() {
    std::erase_if(oneshots, [](const Ptr<MiniAudioCS>& sound) { return !IsUnderWay(sound->Handle()); });
}

bool MiniAudioCS::IsActivate() { return Mixer::IsOpen(); }
void MiniAudioCS::InitMina() { Mixer::Open(); }
void MiniAudioCS::Restore() { Mixer::Restore(); }

void MiniAudioCS::TerminateMina() {
    Reset();
    Mixer::Close();
}

void MiniAudioCS::Reset() {
    ++generation;
    StopAll();
}

void MiniAudioCS::StopAll() {
    oneshots.clear();
    Mixer::ReleaseAll();
}

Ptr<MiniAudioCS> MiniAudioCS::OpenOneshot(const std::string& uri, bool streaming) {
    Ptr<MiniAudioCS> sound = New<MiniAudioCS>();
    return sound->Open(uri, streaming) ? sound : nullptr;
}

bool MiniAudioCS::Open(const std::string& uri, bool streaming) {
    std::string address = uri;                           // it may be our own
    Close();
    generation_ = generation;
    try {
        const std::filesystem::path file = MakeFileUri::ToPath(address);
        std::shared_ptr<Sound> sound = streaming ? Sound::Stream(file) : Sound::Decode(file);
        handle_ = streaming ? Mixer::Reserve(sound) : nextBuffer++;
        if (handle_ == Mixer::noVoice) return false;
        sound_ = std::move(sound);
    } catch (const std::exception& error) {
        Log::Warning(Format("MINA_ERROR(mina_buffer_load_from_ov_{0}_from_uri)_URI:{1}, RET:{2}",
                            streaming ? "streaming" : "oneshot", address, error.what()));
        return false;
    }
    uri_ = std::move(address);
    playType_ = streaming ? PLAYTYPE::PCMStreaming : PLAYTYPE::PCMFull;
    info_ = Describe(*sound_);
    return true;
}

bool MiniAudioCS::Close() {
    if (!sound_) return false;
    const bool hasRunOut = playType_ == PLAYTYPE::PCMStreaming && IsValid() && !IsUnderWay(handle_);
    if (sound_.use_count() > 1) Mixer::ReleaseAll(*sound_);               // a worker may drop one that never played
    sound_.reset();
    handle_ = MINA_INVALID_ID;
    uri_.clear();
    playType_ = PLAYTYPE::None;
    info_.reset();
    return !hasRunOut;
}

bool MiniAudioCS::IsValid() const {
    if (playType_ == PLAYTYPE::PCMStreaming) return mina_is_valid(handle_, UniqueKey()) == MINA_OK;
    return playType_ == PLAYTYPE::PCMFull && generation_ == generation;
}

int MiniAudioCS::Play(float vol, float pan, float secOffset, bool looping) {
    return Play({.volume = vol, .pan = pan, .start = secOffset, .loop = looping});
}

int MiniAudioCS::PlaySong(float vol, float secOffset) {
    return Play({.volume = vol, .start = secOffset, .heardAfter = songDelay});
}

int MiniAudioCS::Play(const Playback& playback) {
    if (!sound_) return MINA_INVALID_ID;
    const bool isStream = playType_ == PLAYTYPE::PCMStreaming;
    if (!IsValid()) {
        Log::Warning((isStream ? "MINA_WARNING_PLAY_STREAMING_INVALID_OBJECT_URI:"
                               : "MINA_WARNING_PLAY_PCM_INVALID_OBJECT_URI:") + uri_);
        Close();
        return MINA_INVALID_ID;
    }
    if (!isStream) return Mixer::Play(sound_, playback);
    Mixer::Start(handle_, playback);
    return handle_;
}

MiniAudioCS::REWIND_STREAMING_RESULT MiniAudioCS::RewindStreaming(bool reused) {
    using enum REWIND_STREAMING_RESULT;
    if (playType_ != PLAYTYPE::PCMStreaming) return Failed;
    if (reused && GetState(handle_) == MINA_ERR_STREAMING_NOT_PLAYING) return Succeed_Initial;
    if (reused && Pause(handle_) && SetSecTime(handle_, 0)) return Succeed_Seek;
    return Open(uri_, true) ? Succeed_Open : Failed;
}

int MiniAudioCS::OpenAndPlayOneshotStreaming(const std::string& uri, float vol, float pan, float secOffset) {
    Ptr<MiniAudioCS> sound = OpenOneshot(uri, true);
    const int playId = sound ? sound->Play(vol, pan, secOffset, false) : MINA_INVALID_ID;
    if (playId != MINA_INVALID_ID) oneshots.push_back(std::move(sound));
    return playId;
}

int MiniAudioCS::StopOneshotPlayings() {
    const int count = int(oneshots.size());
    oneshots.clear();
    return count;
}

int MiniAudioCS::GetState(int playId) {
    switch (Mixer::GetStatus(playId).state) {
    case Mixer::State::Ready: return MINA_ERR_STREAMING_NOT_PLAYING;
    case Mixer::State::Playing: return MINA_STATE_PLAYING;
    case Mixer::State::Paused: return MINA_STATE_PAUSED;
    case Mixer::State::Ended: return MINA_STATE_STOPPED;
    default: return MINA_ERR_PLAY_NOT_PLAYING;
    }
}

// What is gone has stopped as well.
bool MiniAudioCS::Stop(int playId) {
    Mixer::Stop(playId);
    return true;
}

bool MiniAudioCS::Pause(int playId) { return Mixer::Pause(playId); }
bool MiniAudioCS::Resume(int playId) { return Mixer::Resume(playId); }
bool MiniAudioCS::SetVolume(int playId, float vol) { return Mixer::SetVolume(playId, vol); }
bool MiniAudioCS::SetPanning(int playId, float pan) { return Mixer::SetPan(playId, pan); }
bool MiniAudioCS::SetLoop(int playId, bool loop) { return Mixer::SetLoop(playId, loop); }
bool MiniAudioCS::IsLoop(int playId) { return Mixer::GetStatus(playId).loop; }
bool MiniAudioCS::SetSecTime(int playId, float sec) { return Mixer::Seek(playId, sec); }
float MiniAudioCS::GetSecTime(int playId) { return float(Mixer::GetStatus(playId).position); }
float MiniAudioCS::GetSecTimeTotal(int playId) { return float(Mixer::GetStatus(playId).length); }
float MiniAudioCS::GetVolume(int playId) { return ShareOf(playId, &Mixer::Status::volume); }
float MiniAudioCS::GetPanning(int playId) { return ShareOf(playId, &Mixer::Status::pan); }

bool MiniAudioCS::SetNormalizedTime(int playId, float fraction) {
    return SetSecTime(playId, fraction * GetSecTimeTotal(playId));
}

float MiniAudioCS::GetNormalizedTime(int playId) {
    const Mixer::Status status = Mixer::GetStatus(playId);
    return status.length > 0 ? float(status.position / status.length) : 0;
}

// An id is never given out twice, so it is its own key.
int MiniAudioCS::GetUniqueKey(int playId) {
    return Mixer::GetStatus(playId).state == Mixer::State::Gone ? MINA_ERR_PLAY_NOT_PLAYING : playId;
}

int MiniAudioCS::mina_is_valid(int playId, int uniqueKey) {
    return uniqueKey >= 0 && GetUniqueKey(playId) == uniqueKey ? MINA_OK : MINA_ERR_PLAY_NOT_PLAYING;
}

}
