#pragma once

#include "foundation/Prelude.h"

#include <optional>

namespace kestrava {

class MiniAudioCS;
class MusicEntry;

/// Plays a piece of the chosen song round and round: softly while an artist speaks, and fading when it is left.
class MusicPreviewAssist {
public:
    static constexpr float fadeSeconds = 0.7f;

    /// The one that is playing already goes on.
    void PlayPreview(const Ptr<MusicEntry>& music);
    void PlayPreview() { PlayPreview(Ptr(musicData_)); }  // that which was asked for last
    void StopPreview();
    void StopPreviewWithFadeOut(float seconds = fadeSeconds);
    void PausePreview();
    void ResumePreview();
    bool IsPlayingPreview(const Ptr<MusicEntry>& music) const;

    void UpdateStopPreviewVolume();  // each frame

private:
    struct Ramp {
        float Share() const;  // of its time that has passed

        double start;
        float seconds, volume;
    };

    Ramp RampFromHere(float seconds) const;

    Ptr<MusicEntry> musicData_;
    int16_t previewMusicCode_ = -1;
    std::string previewPath_;
    Ptr<MiniAudioCS> previewHandle_;
    std::optional<Ramp> fadeOut_, rise_;
    bool volumeDownCauseVoice_ = false;
};

}
