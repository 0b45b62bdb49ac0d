#include "features/play/BluetoothAssist.h"
#include "features/play/IngameView.h"
#include "features/play/TestPlay.h"
#include "native/SeqSequencer.h"
#include "tools/gallery/Sample.h"
#include "tools/session/KeyboardPlayer.h"

namespace kestrava {

namespace {

using STATE = IngameView::STATE;

IngameView& Open(Easel& easel, const std::string& song, const std::string& difficulty, STATE until) {
    TestPlay::Open(song, difficulty);
    easel.pilot.WaitUntil([until] { return IngameView::Instance() && IngameView::Instance()->State() >= until; });
    return *IngameView::Instance();
}

void Play(Easel& easel, const std::string& song, const std::string& difficulty, float untilSec) {
    const IngameView& view = Open(easel, song, difficulty, STATE::Running);
    KeyboardPlayer player(view.Stage(), 0.09);
    while (view.State() == STATE::Running && view.Stage().Sequencer().Sec() < untilSec) {
        player.Play(Pilot::frameSeconds);
        easel.pilot.Frames();
    }
}

const Sample samples[] = {
    {"Scenes/IngameScene", [](Easel& easel) { Play(easel, "crimson-noise", "hard", 24); }},
    {"Scenes/IngameScene#game over", [](Easel& easel) {
        Open(easel, "crimson-noise", "hard", STATE::Running);
        easel.pilot.WaitFor("GameOver/Frame", 30);
    }},
    {"Overlays/IngameHud", [](Easel& easel) { Play(easel, "tailwind-letters", "easy", 12); }},
    {"Overlays/IngamePaused", [](Easel& easel) { Open(easel, "ninefold-sky", "normal", STATE::Running).OnBack(); }},
    {"Overlays/IngameThemeBonus", [](Easel& easel) {
        Open(easel, "lantern-thirteen", "normal", STATE::Intro);
        easel.pilot.Advance(0.5f);
    }},
    {"Overlays/IngameTutorial", [](Easel& easel) { Play(easel, "tutorial", "", 21); }},
    {"Overlays/IngameAutoSync", [](Easel& easel) { Open(easel, "calibration", "", STATE::ReadyToStart); }},
    {"Custom/Popup_TestPlayResult", [](Easel& easel) {
        Play(easel, "quiet-festival", "easy", 1000);
        easel.pilot.WaitFor("Counts");
    }},
    {"Custom/Popup_BluetoothTiming", [](Easel&) { BluetoothAssist::Open(nullptr); }},
};

}

}
