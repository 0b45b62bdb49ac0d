/*
 * Opens the sound engine with its music and effects for a test, moves them on frame by frame, and
 * closes them when the object goes out of scope.
 */
#pragma once

#include "native/BgmPlayer.h"
#include "native/SoundFx.h"
#include "orrery/base/files/Folders.h"
#include "tests/support/Ear.h"

namespace kestrava {

/// The sound engine with its players, as the game opens them.
struct Speakers {
    Speakers() {
        Frames(1);
        MiniAudioCS::StartUp();
        BgmPlayer::Create("file://" + (Folders::Assets() / "bgm").string());
        SoundFx::Create(Folders::Assets() / "soundfx");
    }
    ~Speakers() {
        // These switches are static and outlive the players, so a test that turned one off would
        // silence the next.
        BgmPlayer::IsBgmSound = BgmPlayer::IsEffectSound = true;
        BgmPlayer::Destroy();
        MiniAudioCS::CleanUp();
    }

    void Run(int frames) const {
        for (; frames > 0; --frames) {
            Frames(1);
            MiniAudioCS::Update();
            BgmPlayer::Update();
        }
    }

    const std::string cheer = Folders::Assets() / "soundfx/rave1.a.bytes";  // 1.58 s
};

}
