#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Task.h"

#include <optional>

namespace kestrava {

class MiniAudioCS;

/// The song of a stage. It follows the chart's clock, never the other way round: every second here is the chart's.
class IngameSong {
public:
    void Take(Ptr<MiniAudioCS> audio);

    /// The chart has reached the song's start event, which lies at `startSec`. Only the first call counts.
    void Start(float startSec, float sec);
    void Pause(float sec);
    void Resume(float sec);
    void Stop();
    /// Each frame. A safety net: a song that is off for a third of a second is put back.
    void UpdateAudioSync(float sec);

    /// While the game is away, it holds no sound.
    void Suspend();
    /// Decodes the song again on another thread. Afterwards it is silent until Resume.
    Task Reopen();

    /// The second of the song that is heard just now.
    std::optional<double> HeardSec(float sec) const;
    const Ptr<MiniAudioCS>& Audio() const { return audio_; }
    int AudioHandle() const { return handle_; }

private:
    bool IsPlaying() const;
    float AudioSyncSec(float sec) const { return sec - startSec_; }  // where the song should be

    Ptr<MiniAudioCS> audio_;
    std::string uri_;
    int handle_ = -1;
    bool isStarted_ = false;
    float startSec_ = 0;
    int driftFrames_ = 0;
};

}
