#pragma once

#include "features/play/IngameView.h"
#include "features/play/TestPlay.h"
#include "native/BgmPlayer.h"
#include "native/SeqSequencer.h"
#include "orrery/base/files/Folders.h"
#include "orrery/sound/Sound.h"
#include "tests/support/Ear.h"
#include "tools/session/KeyboardPlayer.h"
#include "tools/session/Session.h"

namespace kestrava {

/// The game with a signed-in player, on its way to a stage.
struct Concert : Session {
    using STATE = IngameView::STATE;

    Concert() : Session({.player = serving::Sample::Week}) {}
    ~Concert() { BgmPlayer::IsEffectSound = true; }

    static void SilenceEffects() { BgmPlayer::IsEffectSound = false; }  // HeardLate needs the song alone

    IngameView& Open(const std::string& song, const std::string& difficulty = "", STATE until = STATE::Running) {
        const Ref<IngameView> before = IngameView::Instance();
        TestPlay::Open(song, difficulty);
        return WaitForStage(before, until);
    }
    IngameView& WaitForStage(Ref<IngameView> before, STATE until = STATE::Running) {
        WaitUntil([&] { return !before && IngameView::Instance() && View().State() >= until; }, "the stage");
        return View();
    }
    static IngameView& View() { return *IngameView::Instance(); }
    static float Sec() { return View().Stage().Sequencer().Sec(); }

    /// On the keys, each note `lateSec` after its event, until that second or the chart's end.
    void Play(double lateSec, float until = 1000) {
        constexpr float step = 0.05f;
        KeyboardPlayer player(View().Stage(), lateSec);
        Time::UseSteps(step);
        while (View().State() == STATE::Running && !View().IsPaused() && Sec() < until) {
            player.Play(step);
            Frame::Run();
        }
        Time::UseSteps(frameSeconds);
    }

    /// Listens: how long after the chart's clock has passed a second of the song does that second reach the ear?
    double HeardLate(const std::string& song) {
        const double second = Sec() + 0.25, passed = Mixer::Now() + 0.25;
        const Ear ear;
        Advance(0.5f);
        return ear.WhenHeard(*Sound::Stream(Folders::World() / "songs" / (song + ".ogg")), second, 1) - passed;
    }
};

}
