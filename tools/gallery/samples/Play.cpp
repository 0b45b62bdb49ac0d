/*
 * Brings the play scene to a chosen moment of a song: the intro, the middle of play, a pause, game
 * over, the tutorial or the calibration. Open starts a test song and waits for a state; Play and
 * Calibrate then let a KeyboardPlayer hit the notes frame by frame, late by a set time. Samples
 * that need missed notes simply let time pass without a player.
 */
#include "features/play/IngameView.h"
#include "features/play/TestPlay.h"
#include "features/play/overlays/BluetoothAssist.h"
#include "native/SeqSequencer.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Layout.h"
#include "tools/gallery/Sample.h"
#include "tools/session/KeyboardPlayer.h"

namespace kestrava {

namespace {

using STATE = IngameView::STATE;

// The states must be declared in the order in which they are passed through: >= also catches one
// that came and went between two checks. The view does not exist at first, so Instance is tested
// before its state is read.
IngameView& Open(Easel& easel, const std::string& song, const std::string& difficulty, STATE until) {
    TestPlay::Open(song, difficulty);
    easel.pilot.WaitUntil([until] { return IngameView::Instance() && IngameView::Instance()->State() >= until; });
    return *IngameView::Instance();
}

// Ends at untilSec of the song, or earlier if the state leaves Running. Each turn plays one
// frame's time and then runs one frame, so player and song keep pace.
void Play(Easel& easel, const std::string& song, const std::string& difficulty, float untilSec) {
    const IngameView& view = Open(easel, song, difficulty, STATE::Running);
    KeyboardPlayer player(view.Stage(), 0.09);
    while (view.State() == STATE::Running && view.Stage().Sequencer().Sec() < untilSec) {
        player.Play(Pilot::frameSeconds);
        easel.pilot.Frames();
    }
    Time::UseSteps(Pilot::frameSeconds / 100);  // nobody plays on until the picture is taken
}

// The button must start the run, as the loop ends at once unless the state is Running after the
// tap. Without untilSec the limit is out of reach and the run goes on until the state changes.
void Calibrate(Easel& easel, const char* button, double lateSec, double untilSec = 1e9) {
    easel.pilot.Tap(button);
    const IngameView& view = *IngameView::Instance();
    KeyboardPlayer player(view.Stage(), lateSec);
    while (view.State() == STATE::Running && view.Stage().Sequencer().Sec() < untilSec) {
        player.Play(Pilot::frameSeconds);
        easel.pilot.Frames();
    }
}

void Measure(Easel& easel, double lateSec, const char* outcome) {
    // Stops at ReadyToStart, because here the run begins only with the tap in Calibrate.
    Open(easel, "calibration", "", STATE::ReadyToStart);
    Calibrate(easel, "Step1/Start", lateSec);
    easel.pilot.WaitFor(outcome);
}

void ShowDeckWithoutTheme(Easel& easel) {
    IngameView& view = Open(easel, "lantern-thirteen", "normal", STATE::Running);
    const IngameCards& dealt = view.Stage().Cards();
    // Copies of the dealt cards, so the stage keeps its own. The first stays as it was, the second
    // becomes a live theme card and the third is emptied.
    std::vector<IngameCard> cards{dealt.At(0), dealt.At(1), dealt.At(2)};
    cards[1].cardType = IngameCard::CardType::LiveTheme;
    cards[2].cardType = IngameCard::CardType::None;
    const IngameCards deck(cards, {0, 1, 2}, 4);

    auto& bonus = Layout::Open<IngameThemeBonus>("Overlays/IngameThemeBonus", *view.Root);
    bonus.Object().SetActive(false);
    view.hud->cardBase->SetActive(false);  // its cards are of another deck
    // The new deck's pictures go into the atlas before the overlay opens and uses them; until then
    // the overlay is inactive.
    IngameCardAtlas::Fill(*view.Root->Get<glint::UIAtlas>(), deck, nullptr, nullptr);
    bonus.Open(0, deck);
    bonus.Play();
    easel.pilot.Advance(0.3f);
}

const Sample playSamples[] = {
    {"Scenes/IngameScene", [](Easel& easel) { Play(easel, "crimson-noise", "hard", 24); }},
    {"Scenes/IngameScene#game over",
     [](Easel& easel) {
    // Nobody plays, so the missed notes end the game; the wait gets a limit of 30.
    Open(easel, "crimson-noise", "hard", STATE::Running);
    easel.pilot.WaitFor("GameOver/Frame", 30);
}},
    {"Overlays/IngameHud", [](Easel& easel) { Play(easel, "tailwind-letters", "easy", 12); }},
    {"Widgets/IngameCard",
     [](Easel& easel) {
    const IngameView& view = Open(easel, "ninefold-sky", "normal", STATE::Running);
    view.pauseButton->Object().SetActive(false);  // it would be off the screen
    // Enlarges the whole scene threefold and shifts it, so that a card fills the picture.
    view.Root->GetTransform().SetScale(3);
    view.Root->GetTransform().SetLocalPosition({1300, -300});
}},
    {"Overlays/IngamePaused", [](Easel& easel) { Open(easel, "ninefold-sky", "normal", STATE::Running).OnBack(); }},
    {"Overlays/IngamePaused#leaving",
     [](Easel& easel) {
    Open(easel, "ninefold-sky", "normal", STATE::Running).OnBack();
    easel.pilot.Tap("Menu/Leave");
}},
    {"Overlays/IngamePaused#no headphone",
     [](Easel& easel) {
    IngameView& view = Open(easel, "ninefold-sky", "normal", STATE::Running);
    view.OnBack();
    view.pausePopup->SetActive(IngamePaused::ACTIVE::ERRORPOPUP);
}},
    {"Overlays/IngameThemeBonus#no theme", ShowDeckWithoutTheme},
    {"Overlays/IngameThemeBonus",
     [](Easel& easel) {
    // The overlay belongs to the intro, so waiting for Running would be too late.
    Open(easel, "lantern-thirteen", "normal", STATE::Intro);
    easel.pilot.Advance(0.5f);
}},
    {"Overlays/IngameTutorial", [](Easel& easel) { Play(easel, "tutorial", "", 21); }},
    {"Overlays/IngameTutorial#nothing hit",
     [](Easel& easel) {
    Open(easel, "tutorial", "", STATE::Running);
    // The tutorial goes on without a hit, but slowly, hence the longer limit of 70.
    easel.pilot.WaitFor("Step5", 70);
    easel.pilot.Advance(0.5f);
}},
    {"Overlays/IngameAutoSync", [](Easel& easel) { Open(easel, "calibration", "", STATE::ReadyToStart); }},
    {"Overlays/IngameAutoSync#tapping",
     [](Easel& easel) {
    Open(easel, "calibration", "", STATE::ReadyToStart);
    // Stopped at second 8, in the middle of the run. The clock is then slowed to a hundredth, as
    // in Play.
    Calibrate(easel, "Step1/Start", 0.08, 8);
    Time::UseSteps(Pilot::frameSeconds / 100);
}},
    {"Overlays/IngameAutoSync#measured", [](Easel& easel) { Measure(easel, 0.15, "Step4_1"); }},
    {"Overlays/IngameAutoSync#failed", [](Easel& easel) { Measure(easel, 1, "Step4_2"); }},
    {"Overlays/IngameAutoSync#finished",
     [](Easel& easel) {
    Measure(easel, 0.15, "Step4_1");
    // Apply starts a second run, played just as late as the first; only after it does Step8
    // appear.
    Calibrate(easel, "Step4_1/Apply", 0.15);
    easel.pilot.WaitFor("Step8");
}},
    {"Custom/Popup_BluetoothTiming", [](Easel&) { BluetoothAssist::Open(nullptr); }},
};

}

}
