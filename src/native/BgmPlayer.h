#pragma once

#include "native/MiniAudioCS.h"

namespace kestrava {

/// The music behind the menus: a list of named tracks, and the player's sound settings.
/// Asking for a track that is listed neither starts it anew nor changes its volume.
class BgmPlayer {
public:
    struct PlayData {
        std::string LastPlayBgmName;
        bool isPreview = false;
    };

    static inline PerRun<bool> IsBgmSound{true};
    static inline PerRun<bool> IsEffectSound{true};
    static inline PerRun<float> BgmSound_volume{0.7f};
    static inline PerRun<float> BgmSound_begin_volume{0.1f};  // where fades begin, and music stays under a voice line
    static inline PerRun<float> BgmSound_add_volume{0.04f};   // a fade's step in one frame
    static inline PerRun<bool> IsBluetoothSync;               // the earphones' delay is being measured
    static inline PerRun<bool> IsNotResumePlayBgm;            // a video with a sound of its own is playing

    static inline PerRun<std::optional<PlayData>> LastPlayData;
    static inline PerRun<std::optional<PlayData>> LastTempPlayData;  // the request before it

    static void Create(const std::string& bgmFolder);  // throws when it exists already
    static void Destroy();
    static void Update();  // each frame: forgets the tracks that have ended

    // Each gives the track's sound, or none.
    static Ptr<MiniAudioCS> Play(std::string name, bool loop = true, float volume = 0.7f, bool isStreaming = true,
                                 bool useBaseFolder = true, bool isPreview = false);
    /// A scene's music: it is remembered, also while music is off, and all other tracks stop.
    static Ptr<MiniAudioCS> PlaySingle(const std::string& name, bool loop = true, float volume = 0.7f,
                                       bool isStreaming = true);
    static Ptr<MiniAudioCS> PlaySaveBgm(float volume = 0.7f);
    static bool Preload(const std::string& name, bool isStreaming = true, bool useBaseFolder = true);

    static bool Stop(const std::string& name);
    static void StopAll();
    static void StopAllBgm();  // all but a song's preview
    static void StopAllWithoutSelectedBgm(const std::string& without);
    static void PauseAll();
    static void ResumeAll(bool playRestart = false);
    static void SetVolume(float volume);

    static int FindIndex(const std::string& name);  // -1 when it is not listed
    static bool IsPlaying(const std::string& name) { return FindIndex(name) >= 0; }
    static int Count();
    static Ptr<MiniAudioCS> GetAt(int idx);

    static const std::string& PreviewPath();
    static void ClearPreviewPath();
};

}
