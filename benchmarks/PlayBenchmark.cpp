// The densest chart, played on the keys: what a running frame costs, and how well song and notes stay together.

#include "benchmarks/support/Measure.h"
#include "orrery/canvas/Painter.h"
#include "orrery/draw/Device.h"
#include "orrery/draw/Renderer.h"
#include "orrery/stage/Screen.h"
#include "tests/support/Concert.h"

#include <GLES3/gl3.h>

using namespace kestrava;

namespace {

const std::string song = "crimson-noise";
constexpr double heardLate = 0.09;
constexpr int frames = 600;

/// The quads of some frames, kept as the device got them, to be drawn again with nothing else to do.
class Recording {
public:
    void Take() {
        std::vector<Call>& calls = frames_.emplace_back();
        Device::watcher = [&](const Surface& surface, const Ptr<Texture>& texture, const Material& material,
                              std::span<const Vertex> vertices) {
            surface_ = surface;
            calls.push_back({texture, material, {vertices.begin(), vertices.end()}});
        };
        Screen::SetDrawing(true);
        Frame::Run();
        Device::watcher = nullptr;
    }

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
        Ptr<Texture> texture;
        Material material;
        std::vector<Vertex> vertices;
    };

    std::vector<std::vector<Call>> frames_;
    size_t next_ = 0;
    Surface surface_;
    Batch batch_;
};

// Each measurement plays the same ten seconds, in the last fever level. All names and digits have been seen by then.
Cost MeasureChorus(Concert& game, const Delegate<void()>& frame) {
    KeyboardPlayer player(game.Open(song, "hard").Stage(), heardLate);
    const auto play = [&] { player.Play(Pilot::frameSeconds); };
    for (int count = 0; game.Sec() < 60; ++count) {
        play();
        Screen::SetDrawing(count % 10 == 0);
        Frame::Run();
    }
    Measure(30, frame, play);
    const Cost cost = Measure(frames, frame, play);
    Screen::SetDrawing(false);
    return cost;
}

void ReportFrames(Concert& game) {
    Batch batch;
    const Cost own = MeasureChorus(game, [&] {
        Screen::SetDrawing(false);
        Frame::Run();
        batch.Begin({0, Screen::Size(), Screen::Size()});
        Painter(batch, 0).Paint(game.View().Object());
    });
    const Cost whole = MeasureChorus(game, [] {
        Screen::SetDrawing(true);
        Frame::Run();
        glFinish();
    });
    const int calls = Renderer::DrawCalls(), quads = Renderer::Quads();
    Recording recording;
    MeasureChorus(game, [&] { recording.Take(); });
    const Cost bare = Measure(frames, [&] {
        recording.DrawNext();
        glFinish();
    });

    Report("a running frame: our own code, game and vertices", own.milliseconds, "ms", "below 0.3");
    Report("  the longest", own.worst, "ms");
    Report("  allocations", own.allocations, "", "none");
    Report("  draw calls", calls, "", "below 10");
    Report("  quads", quads, "");
    Report("until its picture is finished", whole.wall, "ms");
    Report("the same quads in a bare loop", bare.wall, "ms");
    Report("frame against bare loop", whole.wall / bare.wall, "times", "1.1 or better");
    Report("  on the main thread alone", whole.milliseconds / bare.milliseconds, "times");
}

void ReportSync(Concert& game) {
    game.SilenceEffects();
    const auto apart = [&] { return std::abs(game.HeardLate(song) - heardLate) * 1000; };
    game.Open(song, "hard");
    game.Advance(0.5f);
    Report("song and notes apart: at the start", apart(), "ms", "below 5");

    game.View().Pause();
    game.Advance(1.234f);
    game.View().Resume();
    Report("  on resuming after a pause", apart(), "ms", "below 5");

    game.Play(heardLate, 20);
    Time::UseSteps(0.3f);
    Frame::Run();
    Time::UseSteps(Pilot::frameSeconds);
    Report("  after a frame of 300 ms", apart(), "ms", "below 5");

    game.Play(heardLate, 100);
    Report("  after 100 s", apart(), "ms", "below 5");
}

}

int main() {
    const Laboratory laboratory;
    Concert game;
    ReportFrames(game);
    ReportSync(game);
}
