#include "tools/gallery/Sample.h"

#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

static std::vector<const Sample*>& Samples() {
    static std::vector<const Sample*> samples;           // filled before main, in any order
    return samples;
}

GameObject& Easel::Open(const std::string& layout) { return Layout::Open(layout, canvas_); }

void Easel::Resize(Vec2 size) {
    Screen::SetSize(int(size.x), int(size.y));
    Canvas::UseDesign(size);
}

Sample::Sample(std::string name, Delegate<void(Easel&)> show) : name(std::move(name)), show(std::move(show)) {
    Samples().push_back(this);
}

const std::vector<const Sample*>& Sample::All() { return Samples(); }

}
