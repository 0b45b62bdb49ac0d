#pragma once

#include "foundation/Prelude.h"

#include <string>

namespace kestrava {

class MiniAudioCS;

/// Clicks, chimes and voice lines: each is played once and forgotten.
class SoundFx {
public:
    static void Create(const std::string& baseFolder);
    static void Destroy();
    static const std::string& BaseFolder();

    static void Play(const std::string& name, float vol = 0.7f);         // while effects are on
    static void Play(const std::string& name, float vol, float offset);  // always
    static void playBluetoothSync(const std::string& name, float vol);   // while the earphones' delay is measured
    static int PlayVoice(const std::string& path, float vol = 1, float offset = 0);  // always; the play id or -1
    static void StopAll();  // every one-shot stream, whoever started it
    static Ptr<MiniAudioCS> Optimize(const std::string& name, bool streaming);  // opened, to be played later
};

}
