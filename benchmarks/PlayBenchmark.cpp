// The densest chart, played on the keys: what a running frame costs, and how well song and notes stay together.
// Then a stage as a player reaches it: from the song screen, with a deck of their own.

#include "benchmarks/support/Measure.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/draw/Device.h"
#include "orrery/draw/Renderer.h"
#include "orrery/stage/Screen.h"
#include "orrery/video/VideoDisplay.h"
#include "tests/support/Concert.h"
#include "tools/session/Tour.h"

#include <GLES3/gl3.h>

using namespace kestrava;

namespace {

const std::string song = "crimson-noise";
// Seconds. The simulated player is given this lateness, and ReportSync expects to measure the same
// one, so both must use this constant.
constexpr double heardLate = 0.09;
constexpr int frames = 600;

/// The quads of some frames, kept as the device got them, to be drawn again with nothing else to do.
class Recording {
public:
    // Watches the device for exactly one frame. The vertices are copied, because a span does not
    // own them, and the watcher is taken off before its reference to the local list ends.
    void Take() {
        std::vector<Call>& calls = frames_.emplace_back();
        Device::watcher = [&](const Surface& surface, const Ptr<Texture>& texture, const Material& material,
                              std::span<const Vertex> vertices) {
            surface_ = surface;
            calls.push_back({texture, material, {vertices.begin(), vertices.end()}});
        };
        Frame::Run();
        Device::watcher = nullptr;
    }

    // Replays the recorded frames in order and starts over after the last. At least one must have
    // been taken, as the index is a remainder by their number.
    void DrawNext() {
        batch_.Begin(surface_);
        batch_.Clear(Renderer::background);
        for (const Call& call : frames_.at(next_++ % frames_.size())) {
            batch_.SetMaterial(call.material);
            batch_.DrawQuads(call.texture, call.vertices);
        }
        batch_.Flush();
    }

private:
    struct Call {
        // Shared ownership keeps the texture alive for the replay, even if the game has let go of
        // it.
        Ptr<Texture> texture;
        Material material;
        std::vector<Vertex> vertices;
    };

    std::vector<std::vector<Call>> frames_;
    size_t next_ = 0;
    Surface surface_;
    Batch batch_;
};

// Ten seconds in the last fever level, the same ones each time.
void PlayChorus(Concert& game, const Delegate<void()>& frame) {
    // The first 3,600 frames just lead up to the chorus; the last 600 are handed to the caller.
    // Drawing begins 60 frames earlier, at 3,540, so that the first measured frame is not also the
    // first one drawn.
    KeyboardPlayer player(game.Open(song, "hard").Stage(), heardLate);
    for (int count = 0; count < 60 * 60 + frames; ++count) {
        player.Play(Pilot::frameSeconds);
        Screen::SetDrawing(count >= 59 * 60);
        if (count < 60 * 60) Frame::Run();
        else frame();
    }
    Screen::SetDrawing(false);
}

// Takes a copy, since sorting changes the order. Each figure is sorted on its own, so the medians
// of two figures may come from different frames. An empty list throws in at().
double MedianOf(std::vector<Cost> costs, double Cost::* figure) {
    std::ranges::sort(costs, {}, figure);
    return costs.at(costs.size() / 2).*figure;
}

// All but the device's share.
void ReportOwnCode(const std::string& what, const IngameView& view, int songFrames) {
    KeyboardPlayer player(view.Stage(), heardLate);
    Batch batch;
    // Runs between the measured frames, which keeps the cost of the simulated player out of the
    // game's.
    const auto play = [&] { player.Play(Pilot::frameSeconds); };
    const auto frame = [&] {
        Frame::Run();
        // The view's vertices go into a batch that is never flushed here, so they are computed but
        // not sent to the device by this code.
        batch.Begin({0, Screen::Size(), Screen::Size()});
        Painter(batch, 0).Paint(view.Object());
    };
    Measure(60, frame, play);
    const Cost own = Measure(songFrames, frame, play);
    Report(what + ": our own code, game and vertices", own.milliseconds, "ms", "below 0.3");
    Report("  the longest", own.worst, "ms");
    // Multiplied back to a total, because a rare allocation would vanish in the average: 6 in
    // 6,000 frames are 0.001 a frame.
    Report("  allocations in all of them", own.allocations * songFrames, "", "none");
}

// By turns, so that whatever else the machine does hits both alike.
void ReportDrawing(Concert& game) {
    // Needs two runs of the chorus: the first records its 600 frames, the second measures each
    // live frame and right after it the recorded one of the same number. This works because
    // PlayChorus plays the same frames each time.
    Recording recording;
    PlayChorus(game, [&] { recording.Take(); });
    std::vector<Cost> whole, bare;
    PlayChorus(game, [&] {
        // glFinish is inside both measurements, so that neither leaves drawing to be paid for by
        // the other.
        whole.push_back(Measure(1, [] { Frame::Run(), glFinish(); }));
        bare.push_back(Measure(1, [&] { recording.DrawNext(), glFinish(); }));
    });

    Report("  draw calls", Renderer::DrawCalls(), "", "at most 7");
    Report("  quads", Renderer::Quads(), "");
    Report("until its picture is finished", MedianOf(whole, &Cost::wall), "ms");
    Report("the same quads in a bare loop", MedianOf(bare, &Cost::wall), "ms");
    Report("frame against bare loop", MedianOf(whole, &Cost::wall) / MedianOf(bare, &Cost::wall), "times",
           "1.1 or better");
    Report("  on the main thread alone", MedianOf(whole, &Cost::milliseconds) / MedianOf(bare, &Cost::milliseconds),
           "times");
}

void ReportSync(Concert& game) {
    game.SilenceEffects();
    // The distance from the expected lateness, in either direction: 0.093 s heard against 0.09 s
    // gives 3 ms.
    const auto apart = [&] { return std::abs(game.HeardLate(song) - heardLate) * 1000; };
    game.Open(song, "hard");
    game.Advance(0.5f);
    Report("song and notes apart: at the start", apart(), "ms", "below 5");

    game.View().Pause();
    // The length of the pause must not show up in the distance measured after resuming.
    game.Advance(1.234f);
    game.View().Resume();
    Report("  on resuming after a pause", apart(), "ms", "below 5");

    game.Play(heardLate, 20);
    // One single frame takes a step of 300 ms; the usual step is restored before the song is
    // measured again.
    Time::UseSteps(0.3f);
    Frame::Run();
    Time::UseSteps(Pilot::frameSeconds);
    Report("  after a frame of 300 ms", apart(), "ms", "below 5");

    game.Play(heardLate, 100);
    Report("  after 100 s", apart(), "ms", "below 5");
}

void ReportOwnDeck(Session& game) {
    const Tour tour{game};
    tour.OpenSongs();
    game.Tap("Play/Start");
    ReportOwnCode("with the player's deck", tour.WaitForStage(), 40 * 60);
    Screen::SetDrawing(true);
    game.Frames(2);
    const auto films = Scene::Root().GetAllBelow<VideoDisplay>();  // the stage has closed that of the menus
    // Films that exist but are hidden are not counted.
    const auto isShown = [](const Ref<VideoDisplay>& film) { return film->Object().IsSeen(); };
    Report("  draw calls", Renderer::DrawCalls(), "", "at most 7");
    Report("  films behind it", double(std::ranges::count_if(films, isShown)), "", "none");
}

}

int main() {
    const Laboratory laboratory;
    {
        // The block ends the concert before the next session is set up.
        Concert game;
        ReportOwnCode("a running frame", game.Open(song, "hard"), 100 * 60);
        ReportDrawing(game);
        ReportSync(game);
    }
    Session game({.player = serving::Sample::Rich});
    ReportOwnDeck(game);
}
