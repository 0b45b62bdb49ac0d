/*
 * Gives the player every live theme card, opens the book and turns its pages back and forth,
 * looking at a card between turns. It reports the time of a turn, and what the process holds after
 * 50 of them compared with before: threads, open video players, cached pictures and allocated
 * memory.
 */
#include "app/frame/SceneControl.h"
#include "benchmarks/support/Measure.h"
#include "data/WWWFile.h"
#include "features/livetheme/LiveThemeControl.h"
#include "features/services/HelpAssist.h"
#include "orrery/base/files/Files.h"
#include "orrery/video/VideoPlayer.h"
#include "tools/session/Session.h"

#include <malloc.h>

using namespace kestrava;

namespace {

struct Held {
    double threads, decoders, pictures, megabytes;
};

Held CountHeld() {
    const auto players = Scene::Root().GetAllBelow<VideoPlayer>();
    // Linux lists one folder here for each thread of the process.
    return {double(Files::ListFolders("/proc/self/task").size()),
            double(std::ranges::count_if(players, [](const auto& player) { return player->IsOpen(); })),
            double(WWWFile::RamCacheMap()->Count()), double(mallinfo2().uordblks) / (1 << 20)};
}

}

// Leafs through the book of live themes and opens a card on every spread, most of them with a film.
int main() {
    const Laboratory laboratory;
    Session game({.player = serving::Sample::Rich});
    for (const auto& theme : LiveThemeControl::AllLiveThemeList)
        for (const auto& card : theme->ThemeCardItemList) LiveThemeControl::AddLiveThemeCard(card, card->CardID());
    HelpAssist::SetCompleted(HelpControl::STATE::LiveTheme, true);
    SceneControl::OpenScene(SCENE_TYPE::LiveThemeBook);
    game.WaitFor("Page/Next");

    bool goesOn = true;
    const auto turn = [&] {
        // At either end of the book the button for going on is missing, which turns the direction
        // round.
        if (!game.Sees(goesOn ? "Page/Next" : "Page/Previous")) goesOn = !goesOn;
        game.Press(goesOn ? Key::PageDown : Key::PageUp);
        game.Frames(1);
    };
    // Runs between the measured turns, so opening the card and its film is not part of a turn's
    // cost.
    const auto lookAtCard = [&] {
        game.Advance(0.5f);
        game.Tap("Left/Seats/0/Card");
        game.WaitFor("Page/Panel");
        game.Press(Key::Escape);
        game.Advance(0.3f);
    };
    Measure(10, turn, lookAtCard);  // there and back: every picture has been seen
    // Counted after the first ten turns, so that what is loaded once and kept does not look left
    // behind.
    const Held before = CountHeld();
    Report("turning a page", Measure(50, turn, lookAtCard).milliseconds, "ms", "below 16 ms");
    const Held after = CountHeld();
    Report("threads left behind by 50 pages", after.threads - before.threads, "", "0");
    Report("decoders left behind", after.decoders - before.decoders, "", "0");
    Report("pictures left behind", after.pictures - before.pictures, "", "0");
    Report("memory left behind", after.megabytes - before.megabytes, "MB");
}
