#include "tools/gallery/Sample.h"

#include "orrery/canvas/Canvas.h"
#include "orrery/canvas/Layout.h"
#include "orrery/canvas/graphics/Image.h"
#include "orrery/stage/Screen.h"

namespace kestrava {

static std::vector<const Sample*>& Samples() {
    static std::vector<const Sample*> samples;  // filled before main, in any order
    return samples;
}

GameObject& Easel::Open(const std::string& layout) { return Layout::Open(layout, canvas_); }

GameObject& Easel::Centre(GameObject& widget, float width, std::optional<float> height) {
    Rect& rect = Rect::Of(widget);
    const Vec2 size{width, height.value_or(rect.Height())};
    rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    rect.SetPivot({0.5f, 0.5f});
    rect.SetAnchoredPosition({});
    rect.SetSize(size);
    return widget;
}

void Easel::CloseUp(std::string_view name) {
    constexpr float foremost = 10'000, zoom = 2;
    pilot.Advance(0.5f);
    GameObject& widget = pilot.WaitFor(name);
    const Vec2 size = Rect::Of(widget).Size();
    GameObject& table = canvas_.AddChild("CloseUp");
    table.Add<Canvas>().depth = foremost;
    table.Add<Image>().color = Palette::Named("dusk");
    widget.SetParent(table);
    Rect::Of(Centre(widget, size.x, size.y)).SetScale(zoom);
}

void Easel::Resize(Vec2 size) {
    Screen::SetSize(int(size.x), int(size.y));
    Canvas::UseDesign(size);
}

Sample::Sample(std::string name, Delegate<void(Easel&)> show) : name(std::move(name)), show(std::move(show)) {
    Samples().push_back(this);
}

const std::vector<const Sample*>& Sample::All() { return Samples(); }

}
