#include "native/MiniAudioCS.h"

#include "foundation/text/MakeFileUri.h"
#include "orrery/base/text/Format.h"
#include "orrery/sound/Mixer.h"
#include "orrery/sound/SoundDevice.h"

#include <atomic>
#include <map>
#include <mutex>

namespace kestrava {

namespace {

PerProcess<std::atomic<int>> generation;           // sounds that were opened in an earlier one are inert
PerProcess<std::atomic<int>> nextBuffer{1 << 30};  // far from the play ids: no handle names another's voice
PerProcess<std::atomic<int>> firstBuffer{
    nextBuffer.load()};  // those before it were there at the last reset, and are inert
PerProcess<std::atomic<int>> bufferCount;
PerProcess<std::atomic<int>> bufferLimit{512};
PerProcess<std::string> deviceName;
PerProcess<int> playLimit{Mixer::mostVoices};
PerProcess<std::vector<Ptr<MiniAudioCS>>> oneshots;
PerProcess<std::map<int, std::string>> tags;  // by play id

PerProcess<std::atomic<bool>> usesErrLog;
PerProcess<std::mutex> errLogMutex;
PerProcess<std::vector<MiniAudioCS::ErrLogData>> errLog;

void Remember(MiniAudioCS::ErrLogData record) {
    const std::lock_guard lock(errLogMutex);
    errLog.push_back(std::move(record));
}

int TakeBuffer() {
    if (++bufferCount <= bufferLimit) return nextBuffer++;
    --bufferCount;
    return MINA_INVALID_ID;
}

int WhyNoVoice() { return Mixer::IsOpen() ? MINA_ERR_PLAY_FULL : MINA_ERR_PLAY_BAD_CONTEXT; }
bool IsGone(int playId) { return Mixer::GetStatus(playId).state == Mixer::State::Gone; }

bool IsUnderWay(int playId) {
    const int state = MiniAudioCS::GetState(playId);
    return state == MINA_STATE_PLAYING || state == MINA_STATE_PAUSED;
}

float ShareOf(int playId, float Mixer::Status::* share) {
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

std::string MiniAudioCS::BufferInfo::ToString() const {
    return Format("{{pcmSize:{0}, frequency:{1}, chCnt:{2}, br:{3}, sec:{4}, pps:{5}}}", pcmSize, frequency,
                  channelCount, bitrate, secTimeLength, pcmSizePerSec);
}

void MiniAudioCS::StartUp() {
    CloseAll();
    Init(512, Mixer::mostVoices);
}

void MiniAudioCS::CleanUp() {
    CloseAll();
    Mixer::Close();
}

std::vector<std::string> MiniAudioCS::GetDeviceList() {
    std::vector<std::string> names = SoundDevice::Names();
    names.insert(names.begin(), "Default");
    return names;
}

void MiniAudioCS::InitAdvanced(int deviceIdx, int bufferMax, int playMax) {
    constexpr int MINA_ERR_INIT_ALREADY = -10001, MINA_ERR_INIT_INVALID_DEVICE_ID = -10002;
    const auto refuse = [](int code) { Log::Warning(Format("MINA_ERROR(mina_init_advanced)_RET:{0}", code)); };
    if (IsActivate()) return refuse(MINA_ERR_INIT_ALREADY);
    const std::vector<std::string> names = deviceIdx == 0 ? std::vector<std::string>(1) : GetDeviceList();
    if (deviceIdx < 0 || deviceIdx >= std::ssize(names)) return refuse(MINA_ERR_INIT_INVALID_DEVICE_ID);
    deviceName = names[deviceIdx];
    bufferLimit = bufferMax;
    playLimit = playMax;
    InitMina();
}

void MiniAudioCS::Update() {
    std::erase_if(oneshots, [](const Ptr<MiniAudioCS>& sound) { return !IsUnderWay(sound->Handle()); });
}

bool MiniAudioCS::IsActivate() { return Mixer::IsOpen(); }
void MiniAudioCS::InitMina() { Mixer::Open(deviceName, playLimit); }
void MiniAudioCS::Restore() { Mixer::Restore(); }
void MiniAudioCS::UpdateLock(bool lock) { Mixer::Hold(lock); }

void MiniAudioCS::TerminateMina() {
    Reset();
    Mixer::Close();
}

void MiniAudioCS::Reset() {
    firstBuffer = nextBuffer.load();
    bufferCount = 0;
    StopAll();
}

void MiniAudioCS::CloseAll() {
    Reset();
    ++generation;
}

void MiniAudioCS::StopAll() {
    oneshots.clear();
    Mixer::ReleaseAll();
}

void MiniAudioCS::PauseAll(bool pause) { Mixer::PauseAll(pause); }
void MiniAudioCS::StopPCMAll() { Mixer::ReleaseUnreserved(); }
int MiniAudioCS::GetPlayCount() { return Mixer::VoiceCount(); }
int MiniAudioCS::GetPlayMax() { return Mixer::VoiceLimit(); }
int MiniAudioCS::GetPlayLimit() { return IsActivate() ? Mixer::mostVoices : 0; }

void MiniAudioCS::SetUseErrLogDataList(bool use) { usesErrLog = use; }

void MiniAudioCS::AppendErrLog(ErrLogData::State state, int code, PLAYTYPE playType, const std::string& uri) const {
    if (usesErrLog) Remember({state, code, playType, sound_ ? handle_ : code, uri, DateTime::Now()});
}

void MiniAudioCS::AppendErrLogCustom(const std::string& text) {
    if (usesErrLog) Remember({.msg = text});
}

std::vector<MiniAudioCS::ErrLogData> MiniAudioCS::ErrLogBuffer() {
    const std::lock_guard lock(errLogMutex);
    return errLog;
}

Ptr<MiniAudioCS> MiniAudioCS::OpenOneshot(const std::string& uri, bool streaming) {
    Ptr<MiniAudioCS> sound = New<MiniAudioCS>();
    return sound->Open(uri, streaming) ? sound : nullptr;
}

bool MiniAudioCS::Open(const std::string& uri, bool streaming) {
    std::string address = uri;  // it may be our own
    Close();
    generation_ = generation;
    const PLAYTYPE playType = streaming ? PLAYTYPE::PCMStreaming : PLAYTYPE::PCMFull;
    try {
        const std::filesystem::path file = MakeFileUri::ToPath(address);
        std::shared_ptr<Sound> sound = streaming ? Sound::Stream(file) : Sound::Decode(file);
        handle_ = streaming ? Mixer::Reserve(sound) : TakeBuffer();
        if (handle_ == MINA_INVALID_ID) {
            const int code = streaming ? WhyNoVoice() : MINA_ERR_LOAD_BUFFER_FULL;
            AppendErrLog(ErrLogData::State::Open, code, playType, address);
            return false;
        }
        sound_ = std::move(sound);
    } catch (const std::exception& error) {
        Log::Warning(Format("MINA_ERROR(mina_buffer_load_from_ov_{0}_from_uri)_URI:{1}, RET:{2}",
                            streaming ? "streaming" : "oneshot", address, error.what()));
        OnDamaged(MakeFileUri::ToPath(address));
        return false;
    }
    uri_ = std::move(address);
    playType_ = playType;
    info_ = Describe(*sound_);
    return true;
}

bool MiniAudioCS::Close() {
    if (!sound_) return false;
    const bool hasRunOut = playType_ == PLAYTYPE::PCMStreaming && IsValid() && !IsUnderWay(handle_);
    if (playType_ == PLAYTYPE::PCMFull && handle_ >= firstBuffer) --bufferCount;
    if (sound_.use_count() > 1) Mixer::ReleaseAll(*sound_);  // a worker may drop one that never played
    sound_.reset();
    handle_ = MINA_INVALID_ID;
    uri_.clear();
    playType_ = PLAYTYPE::None;
    info_.reset();
    return !hasRunOut && generation_ == generation;
}

bool MiniAudioCS::IsValid() const {
    if (playType_ == PLAYTYPE::PCMStreaming) return mina_is_valid(handle_, UniqueKey()) == MINA_OK;
    return playType_ == PLAYTYPE::PCMFull && generation_ == generation && handle_ >= firstBuffer;
}

int MiniAudioCS::Play(float vol, float pan, float secOffset, bool looping) {
    return Play({.volume = vol, .pan = pan, .start = secOffset, .loop = looping});
}

int MiniAudioCS::PlaySong(float vol, float secOffset) {
    return Play({.volume = vol, .start = secOffset, .heardAfter = songDelay});
}

// A block may have just been taken when it comes. The next one may be late, and a sound server's is longer than the
// delay.
double MiniAudioCS::SongLead() {
    constexpr double delays = 2.5, reserve = 0.01;
    return std::max(0.0, delays * Mixer::deviceDelay + reserve - songDelay);
}

int MiniAudioCS::Play(Playback playback) {
    if (!sound_ || generation_ != generation) return MINA_INVALID_ID;
    const bool isStream = playType_ == PLAYTYPE::PCMStreaming;
    if (!IsValid()) {
        Log::Warning((isStream ? "MINA_WARNING_PLAY_STREAMING_INVALID_OBJECT_URI:"
                               : "MINA_WARNING_PLAY_PCM_INVALID_OBJECT_URI:") +
                     uri_);
        Close();
        return MINA_INVALID_ID;
    }
    playback.mark = handle_;
    if (isStream) return Mixer::Start(handle_, playback) ? handle_ : MINA_INVALID_ID;
    const int playId = Mixer::Play(sound_, playback);
    if (playId == Mixer::noVoice) AppendErrLog(ErrLogData::State::Play, WhyNoVoice(), playType_, uri_);
    return playId;
}

MiniAudioCS::REWIND_STREAMING_RESULT MiniAudioCS::RewindStreaming(bool reused) {
    using enum REWIND_STREAMING_RESULT;
    if (playType_ != PLAYTYPE::PCMStreaming || generation_ != generation) return Failed;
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

bool MiniAudioCS::FadeOut(int playId) { return Mixer::FadeOut(playId); }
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

bool MiniAudioCS::SetTextTag(int playId, const std::string& tag) {
    tags[playId] = tag;
    std::erase_if(tags, [](const auto& entry) { return IsGone(entry.first); });
    return tags.contains(playId);
}

std::optional<std::string> MiniAudioCS::GetTextTag(int playId) {
    return tags.contains(playId) && !IsGone(playId) ? std::optional(tags.at(playId)) : std::nullopt;
}

int MiniAudioCS::GetPlayType(int playId) {
    if (IsGone(playId)) return MINA_ERR_PLAY_NOT_PLAYING;
    return Mixer::GetStatus(playId).reserved ? MINA_TYPE_STREAMING : MINA_TYPE_PLAY;
}

int MiniAudioCS::GetPlayIdToBufferId(int playId) {
    if (IsGone(playId)) return MINA_ERR_PLAY_NOT_PLAYING;
    const Mixer::Status status = Mixer::GetStatus(playId);
    return status.reserved ? MINA_ERR_PLAY_TYPE_MISSMATCH : status.mark;
}

// An id is never given out twice, so it is its own key.
int MiniAudioCS::GetUniqueKey(int playId) { return IsGone(playId) ? MINA_ERR_PLAY_NOT_PLAYING : playId; }

int MiniAudioCS::mina_is_valid(int playId, int uniqueKey) {
    return uniqueKey >= 0 && GetUniqueKey(playId) == uniqueKey ? MINA_OK : MINA_ERR_PLAY_NOT_PLAYING;
}

}
