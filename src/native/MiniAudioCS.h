#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/time/DateTime.h"

#include <optional>
#include <string>
#include <vector>

namespace orrery {
class Sound;
struct Playback;
}

namespace kestrava {

// What `GetState` answers, and the codes of a play that is not there.
inline constexpr int MINA_OK = 0;
inline constexpr int MINA_INVALID_ID = -1;
inline constexpr int MINA_STATE_PLAYING = 101;
inline constexpr int MINA_STATE_PAUSED = 102;
inline constexpr int MINA_STATE_STOPPED = 103;
inline constexpr int MINA_ERR_LOAD_BUFFER_FULL = -10101;
inline constexpr int MINA_ERR_PLAY_FULL = -10201;
inline constexpr int MINA_ERR_PLAY_NOT_PLAYING = -10205;  // it is gone, or never was
inline constexpr int MINA_ERR_PLAY_TYPE_MISSMATCH = -10207;
inline constexpr int MINA_ERR_PLAY_BAD_CONTEXT = -10208;       // the engine is shut down
inline constexpr int MINA_ERR_STREAMING_NOT_PLAYING = -10310;  // a stream before its first start

// What `GetPlayType` answers.
inline constexpr int MINA_TYPE_PLAY = 1;
inline constexpr int MINA_TYPE_STREAMING = 2;

/// One opened sound, and the game's way to the mixer. A sound that can't be had is silence, never an exception.
/// Play ids are never given out twice, and every call is allowed at any time, also while the engine is shut down.
class MiniAudioCS {
public:
    enum class PLAYTYPE { None, PCMFull, PCMStreaming };
    enum class REWIND_STREAMING_RESULT { Succeed_Initial, Succeed_Seek, Succeed_Open, Failed };

    struct BufferInfo {
        int pcmSize = 0;
        int frequency = 0;
        int channelCount = 0;
        int bitrate = 0;
        float secTimeLength = 0;
        int pcmSizePerSec = 0;

        std::string ToString() const;
    };

    /// An opening or a play that found no room. The log says nothing of these.
    struct ErrLogData {
        enum class State { Open, Play };

        State state = State::Open;
        int ret = 0;
        PLAYTYPE playType = PLAYTYPE::None;
        int handle = 0;
        std::string uri;
        DateTime time;
        std::string msg;
    };

    /// Notes reach the line 0.08 s after their event and are judged 0.1 s after it: the beat is heard in between.
    static constexpr double songDelay = 0.09;
    /// How long before its second 0 the song of a stage must be played, or its first beat is lost on the way to the
    /// ear.
    static double SongLead();

    /// Hears of a file that cannot be played, on any thread.
    static inline PerRun<Delegate<void(const std::filesystem::path& file)>> OnDamaged;

    // The engine.
    static void StartUp();
    static void CleanUp();
    static void Update();  // each frame: closes the one-shot sounds that have ended
    static bool IsActivate();
    static void TerminateMina();        // gives the device back; every opened sound turns inert
    static void InitMina();             // with the device and the limits that it had last
    static void Restore();              // looks for a device again, when there is none
    static void Reset();                // every opened sound turns inert
    static void CloseAll();             // the same, and they no longer say so when they are played
    static void UpdateLock(bool lock);  // holds the device's thread, and with it all plays

    /// The first is the system's default, whichever that is at the time.
    static std::vector<std::string> GetDeviceList();
    /// For an engine that is shut down. The limits count decoded sounds and voices.
    static void InitAdvanced(int deviceIdx, int bufferMax, int playMax);
    static void Init(int bufferMax, int playMax) { InitAdvanced(0, bufferMax, playMax); }

    // All plays.
    static void PauseAll(bool pause);
    static void StopAll();
    static void StopPCMAll();   // those of decoded sounds
    static int GetPlayCount();  // an opened stream has its voice, playing or not
    static int GetPlayMax();
    static int QueryIdleCount() { return GetPlayMax() - GetPlayCount(); }
    static int GetPlayLimit();  // the most that `playMax` can be

    // The records of failures. They are kept only while the switch is on; any thread may add one.
    static void SetUseErrLogDataList(bool use);
    static void AppendErrLogCustom(const std::string& text);
    static std::vector<ErrLogData> ErrLogBuffer();

    // One sound. `uri` is a file address or a plain path. A worker thread may open one that is not streamed.
    static Ptr<MiniAudioCS> OpenOneshot(const std::string& uri, bool streaming);  // none when it fails
    MiniAudioCS() = default;
    MiniAudioCS(const MiniAudioCS&) = delete;
    MiniAudioCS& operator=(const MiniAudioCS&) = delete;
    ~MiniAudioCS() { Close(); }

    bool Open(const std::string& uri, bool streaming);
    bool Close();  // silences it

    /// The play id, or -1. A decoded sound gets a new voice each time; a stream has one, which begins anew.
    int Play(float vol = 1, float pan = 0.5f, float secOffset = 0, bool looping = false);
    /// For the song of a stage: on any device it is heard `songDelay` after the position that `GetSecTime` tells,
    /// also after `SetSecTime`, `Pause` and `Resume`, and that position keeps step with the sequencer.
    int PlaySong(float vol, float secOffset);
    /// Leaves a stream silent at its beginning. With `reused` it keeps its play id, unless it has ended.
    REWIND_STREAMING_RESULT RewindStreaming(bool reused);

    int Handle() const { return handle_; }  // of a stream: its play id
    int UniqueKey() const { return handle_; }
    bool IsValid() const;  // open, and not inert
    const std::string& Uri() const { return uri_; }
    PLAYTYPE PlayType() const { return playType_; }
    const std::optional<BufferInfo>& Info() const { return info_; }
    float SecTimeTotal() const { return info_ ? info_->secTimeLength : 0; }
    const Sound* GetSound() const { return sound_.get(); }  // for what wants to look at the samples

    // Streams that close themselves.
    static int OpenAndPlayOneshotStreaming(const std::string& uri, float vol, float pan, float secOffset);
    static int StopOneshotPlayings();  // how many there were

    // One play, by its id.
    static int GetState(int playId);
    static bool Stop(int playId);
    static bool FadeOut(int playId);  // it is gone for its caller, and dies away by itself
    static bool Pause(int playId);
    static bool Resume(int playId);
    static bool SetVolume(int playId, float vol);
    static float GetVolume(int playId);  // MINA_ERR_PLAY_NOT_PLAYING when it is gone
    static bool SetPanning(int playId, float pan);
    static float GetPanning(int playId);  // the same
    static bool SetLoop(int playId, bool loop);
    static bool IsLoop(int playId);
    static bool SetSecTime(int playId, float sec);
    static float GetSecTime(int playId);  // 0 when it is gone
    static float GetSecTimeTotal(int playId);
    static bool SetNormalizedTime(int playId, float fraction);
    static float GetNormalizedTime(int playId);
    static bool SetTextTag(int playId, const std::string& tag);
    static std::optional<std::string> GetTextTag(int playId);  // none when it has none, or is gone
    static int GetPlayType(int playId);                        // these three: MINA_ERR_PLAY_NOT_PLAYING when it is gone
    static int GetPlayIdToBufferId(int playId);                // the handle of the decoded sound that it plays
    static int GetUniqueKey(int playId);
    static int mina_is_valid(int playId, int uniqueKey);  // MINA_OK while the play is there

private:
    int Play(Playback playback);
    void AppendErrLog(ErrLogData::State state, int code, PLAYTYPE playType, const std::string& uri) const;

    std::shared_ptr<Sound> sound_;
    int handle_ = MINA_INVALID_ID;
    int generation_ = 0;
    std::string uri_;
    PLAYTYPE playType_ = PLAYTYPE::None;
    std::optional<BufferInfo> info_;
};

}
