// A panel of 500 sprites of which 20 move, fade and change their picture in each frame.

#include "benchmarks/support/Measure.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "widgets/glint/GlintTools.h"
#include "widgets/glint/UIPanel.h"
#include "widgets/glint/UIRoot.h"
#include "widgets/glint/sprites/UISprite.h"

using namespace glint;

int main() {
    const Laboratory laboratory;
    Time::UseSteps(1 / 60.f);
    Camera& camera = Scene::Root().AddChild("Camera").Add<Camera>();
    GameObject& root = Scene::Root().AddChild("Root").Add<UIRoot>().Object();
    UIAtlas& atlas = root.Add<UIAtlas>();
    std::vector<UIAtlas::Art> pictures;
    // A hundred pictures for 500 sprites, so each one is used five times at the start.
    for (int i = 0; i < 100; ++i) pictures.push_back({"picture" + std::to_string(i), Picture(24, 24, {})});
    atlas.Fill(pictures);

    UIPanel& panel = root.AddChild("Panel").Add<UIPanel>();
    panel.fixedRendering = true;
    std::vector<Ref<UISprite>> sprites;
    // Lays out 20 rows of 25: the last sprite, 499, stands at x = 24 * 40 - 500 = 460 and y = 19 *
    // 30 - 300 = 270.
    for (int i = 0; i < 500; ++i) {
        sprites.emplace_back(GlintTools::AddSprite(panel.Object(), atlas, pictures[i % 100].name));
        sprites.back()->GetTransform().SetLocalPosition({i % 25 * 40.f - 500, i / 25 * 30.f - 300});
    }

    int frame = 0;
    Batch batch;
    const auto run = [&] {
        ++frame;
        for (int i = 0; i < 20; ++i) {
            // The 20 sprites are 25 apart and so never the same one twice in a frame: frame 1
            // takes 1, 26, 51 and so on up to 476. After 25 frames every sprite has had its turn.
            UISprite& sprite = *sprites[(frame + i * 25) % sprites.size()];
            sprite.GetTransform().SetY(frame % 600 - 300);
            sprite.SetAlpha(frame % 60 / 60.f);
            // When a sprite's turn comes again, this sum has grown by 24 or 44, so it does get
            // another picture.
            sprite.SetSpriteName(pictures[(frame + i) % 100].name);
        }
        Frame::Run();
        batch.Begin({0, Screen::Size(), Screen::Size()});  // the device's share: DrawBenchmark
        camera.Draw(batch);
    };
    // Ten frames go unreported, so that first-time work and growing buffers do not count as
    // allocations of a normal frame.
    Measure(10, run);
    const Cost cost = Measure(2000, run);
    Report("500 sprites, 20 of them changed: a frame", cost.milliseconds, "ms", "below 0.2 ms");
    Report("quads", batch.Quads(), "", "500");
    Report("allocations in a frame", cost.allocations, "", "none");
}
