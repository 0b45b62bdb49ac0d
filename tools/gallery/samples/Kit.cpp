#include "orrery/base/files/Folders.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/draw/Svg.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

// In the order in which the sheet has room for them.
constexpr const char* portraits[] = {
    "aurora-ilsabet-midnight-parade",  "lantern-hanselka-lantern-road",    "aurora-norriven-midnight-parade",
    "velvet-saffirene-rehearsal-room", "orchard-pomelline-rehearsal-room", "comet-emeriq-night-mail",
    "aurora-soleneva-first-light",     "aurora-tomavir-snowfield-radio",   "aurora-ysenne-midnight-parade",
};

void ShowSheet(Easel& easel) {
    easel.Resize({1600, 2736});
    GameObject& sheet = easel.Open("Kit/Sheet");
    for (size_t next = 0; const Ref<RawImage>& picture : sheet.GetAllBelow<RawImage>()) {
        const Path file = Folders::World() / "art/artists" / portraits[next++ % std::size(portraits)];
        picture->texture = New<Texture>(Svg::RenderFile(file.string() + ".svg", 226));
    }
    GameObject& icons = *easel.pilot.Find("Icons");
    for (const Skin skin : Skin::All())
        if (skin.Name().starts_with("ic-")) icons.AddChild(skin.Name()).Add<Image>().sprite = skin;
    easel.pilot.Tap("Typing");
    easel.pilot.Type("Orrin");
}

const Sample sheet{"Kit/Sheet", ShowSheet};

}

}
