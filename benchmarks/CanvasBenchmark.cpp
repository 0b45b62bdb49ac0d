// What a popup of some 300 elements costs: to open, and in each frame while it is open.

#include "benchmarks/support/Measure.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "orrery/canvas/graphics/Text.h"
#include "orrery/draw/Renderer.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"

using namespace orrery;

namespace {

/// Sixteen rows in a frame. With another `round` all its texts are new ones.
std::string WriteLayout(int round) {
    std::string xml = R"(<layout with="group" anchor="center" width="912" height="608">
        <use kit="PopupFrame" icon="mail" title="Messages"/><grid x="20" right="20" y="76" cell="432 60" gap="6">)";
    // The first number is unique over all rounds: row 3 of round 1 gives 3 + 16 = 19, so its title
    // is "Reward 19" and its button says "190".
    for (int row = 0; row < 16; ++row)
        xml += Format(R"(<use kit="Row" icon="gift" title="Reward {0}" note="From round {1} of league {0}">
            <use kit="Button" anchor="right" x="12" width="112" size="S" look="gold" currency="diamond" text="{0}0"/>
            <use kit="New"/><use kit="Gauge" x="68" y="50" width="200" height="6" value=".5"/></use>)",
                      row + round * 16, round);
    // Each round gets a file name of its own. The path returned lacks the ".xml" that is added for
    // writing, and Layout::Open is given it in that form.
    const Path path = Folders::Home() / Format("Popup{0}", round);
    Files::Write(path.string() + ".xml", xml + "</grid></layout>");
    return path;
}

}

int main() {
    const Laboratory laboratory;
    Time::UseSteps(1 / 60.f);
    Screen::SetDrawing(true);
    GameObject& canvas = Scene::Root().AddChild("Canvas");
    canvas.Add<Canvas>();
    // One drawn frame with a text in it comes before the first measurement, so that bringing up
    // the device and the fonts is not counted as part of opening the popup.
    canvas.AddChild("Label").Add<Text>().text = "The device and the fonts are ready";
    Frame::Run();

    int round = 0;
    std::string layout = WriteLayout(round);
    Ref<GameObject> popup;
    // Includes the first frame, so the cost covers whatever opening leaves for that frame to do.
    const auto open = [&] {
        popup = Layout::Open(layout, canvas);
        Frame::Run();
    };
    const auto close = [&] { DestroyImmediate(popup); };
    // Runs between the measured openings: the next one finds a file and texts not seen before, and
    // writing the file stays out of the cost.
    const auto closeAndRewrite = [&] {
        close();
        layout = WriteLayout(++round);
    };
    Report("opening, the first time ever: its skins are drawn", Measure(1, open, closeAndRewrite).milliseconds, "ms");
    Report("opening and first frame, a new file with new texts", Measure(20, open, closeAndRewrite).milliseconds, "ms",
           "below 16");
    // By now 21 rewrites have happened, so all 50 openings read Popup21, which is new to the first
    // of them alone.
    Report("opening and first frame, again", Measure(50, open, close).milliseconds, "ms", "below 16");

    // The last measurement ended with close, so the popup has to be opened once more for its
    // elements and frames to be looked at.
    open();
    Report("its elements", double(popup->GetAllBelow<Rect>().size()), "");
    const Cost drawn = Measure(300, Frame::Run);
    Report("a frame while it is open, with the driver's share", drawn.milliseconds, "ms");
    Report("  draw calls", Renderer::DrawCalls(), "");
    Screen::SetDrawing(false);
    const Cost idle = Measure(300, Frame::Run);
    Report("a frame without drawing", idle.milliseconds, "ms");
    Report("  allocations", idle.allocations, "", "none");
}
