// What the first two seconds of each scene and of the large popups cost when the player comes from the lobby, with
// whatever moves there, and the driver's share.

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/Popup.h"
#include "benchmarks/support/Drawing.h"
#include "benchmarks/support/Measure.h"
#include "orrery/scene/Frame.h"

#include <numeric>

using namespace kestrava;

namespace {

// Milliseconds on the processor, not on the wall: the sum over the frames, and the largest of
// them.
struct Opening {
    double work = 0;
    double longestFrame = 0;
};

// Follows the link within the first of 120 measured frames, so that the cost of the call itself
// counts too. Drawing is switched off at the end, so the way back in Return is not drawn.
Opening Open(const std::string& link) {
    std::vector<double> frames;
    Screen::SetDrawing(true);
    const auto step = [&] {
        if (frames.empty()) UriExecuteControl::OpenUri(link);
        Frame::Run();
    };
    while (frames.size() < 120) frames.push_back(Measure(1, step).milliseconds);
    Screen::SetDrawing(false);

    return {std::accumulate(frames.begin(), frames.end(), 0.0), std::ranges::max(frames)};
}

// Closes the popups first and gives them a second to go. The lobby is opened only if the player
// has left it, so a link that showed a mere popup does not load the scene again.
void Return(Session& game) {
    Popup::CloseAll(true);
    game.Advance(1);
    if (SceneControl::SceneId != SCENE_TYPE::Lobby) SceneControl::OpenScene(SCENE_TYPE::Lobby);
    game.Advance(2);
}

}

int main() {
    const Laboratory laboratory;
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Rich});
    game.Advance(2);
    BeginDrawing(game);
    for (const std::string link : {"inventory", "cardbook", "livethemebook", "selectmusic", "kestrava", "mylobby",
                                   "store", "lobbybgstore", "postbox", "starpass", "event", "popupbanner"}) {
        const Opening first = Open("kv://" + link);
        Return(game);
        // Both openings start from the lobby, so what sets them apart is what the first has left
        // behind.
        const Opening again = Open("kv://" + link);
        Return(game);
        Report(link + ", the first time", first.work, "ms");
        Report("  its longest frame", first.longestFrame, "ms", "below 33");
        Report("  again", again.work, "ms");
    }
}
