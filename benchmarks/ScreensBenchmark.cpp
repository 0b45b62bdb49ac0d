// What it costs to reach each scene and the large popups from the lobby: all that their first frames take beyond
// those in which nothing happens, with the driver's share.

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/Popup.h"
#include "benchmarks/support/Drawing.h"
#include "benchmarks/support/Measure.h"
#include "orrery/scene/Frame.h"

#include <numeric>

using namespace kestrava;

namespace {

struct Opening {
    double work = 0;
    double longestFrame = 0;
};

Opening Open(const std::string& link) {
    std::vector<double> frames;
    Screen::SetDrawing(true);
    const auto step = [&] {
        if (frames.empty()) UriExecuteControl::OpenUri(link);
        Frame::Run();
    };
    while (frames.size() < 120) frames.push_back(Measure(1, step).milliseconds);
    Screen::SetDrawing(false);

    std::ranges::sort(frames);
    const double idle = frames.at(frames.size() / 4) * double(frames.size());
    return {std::accumulate(frames.begin(), frames.end(), -idle), frames.back()};
}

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
        const Opening again = Open("kv://" + link);
        Return(game);
        Report(link + ", the first time", first.work, "ms", "below 100");
        Report("  its longest frame", first.longestFrame, "ms");
        Report("  again", again.work, "ms", "below 100");
    }
}
