#include "orrery/canvas/Canvas.h"

#include "orrery/base/Log.h"
#include "orrery/canvas/Events.h"
#include "orrery/canvas/graphics/Painter.h"
#include "orrery/draw/Renderer.h"
#include "orrery/draw/SharedAtlas.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Screen.h"

namespace orrery {

static const Register<Canvas> canvasClass{"canvas"};

namespace {

std::vector<Canvas*> running;
Vec2 designNow = Canvas::design;

GameObject* Hit(GameObject& object, Vec2 world) {
    const Rect* const rect = Rect::Find(object);
    if (rect && !rect->touchable) return nullptr;
    if (rect && rect->clips && !rect->Contains(world)) return nullptr;
    for (size_t i = object.ChildCount(); i-- > 0;)
        if (Canvas::Includes(object.Child(i)))
            if (GameObject* hit = Hit(object.Child(i), world)) return hit;

    const auto catches = [](const Element* element) { return element->IsRunning() && element->CatchesPointer(); };
    const bool solid = rect && (rect->blocks || std::ranges::any_of(rect->Elements(), catches));
    return solid && rect->Contains(world) ? &object : nullptr;
}

}

struct Canvas::Layer : Pass {
    explicit Layer(Canvas& canvas) : canvas(canvas) {}

    float Depth() const override { return canvas.depth; }
    bool CoversAll() const override { return cover && cover->HidesScreen(); }

    void Draw(Batch& batch) override {
        if (!canvas.Object().IsSeen()) return;
        SharedAtlas::Tidy(batch, Scale());
        Painter painter(batch, canvas.perspective);
        painter.Paint(canvas.Object());
        cover = painter.cover;
    }

    Canvas& canvas;
    Ref<Graphic> cover;
};

Canvas::Canvas() : layer_(std::make_unique<Layer>(*this)) {}
Canvas::~Canvas() { std::erase(running, this); }

float Canvas::Scale() { return std::min(Screen::Size().x / designNow.x, Screen::Size().y / designNow.y); }
Vec2 Canvas::ScreenSize() { return Screen::Size() / Scale(); }
float Canvas::ScaleToFill(Vec2 size) { return std::min(ScreenSize().x / size.x, ScreenSize().y / size.y); }
Vec2 Canvas::ToWorld(Vec2 screen) { return (screen - Screen::Size() / 2) / Scale(); }
Vec2 Canvas::ToScreen(Vec2 world) { return world * Scale() + Screen::Size() / 2; }

void Canvas::UseDesign(Vec2 size) {
    designNow = size;
    Transform::NoteMove();
}

bool Canvas::Includes(const GameObject& object) {
    if (!object.IsAwake() || object.IsHidden()) return false;
    const Rect* const rect = Rect::Find(object);
    const auto isCanvas = [](const Element* element) { return &element->GetClass() == &Class::Of<Canvas>(); };
    return !rect || std::ranges::none_of(rect->Elements(), isCanvas);
}

void Canvas::OnEnable() {
    if (static bool joined = false; !std::exchange(joined, true)) {
        Frame::Input.Add(Method<&Events::Update>());
        Frame::Layout.Add(Method<&Canvas::ArrangeAll>());
        Screen::Resized.Add(Method<&Transform::NoteMove>());
    }
    running.push_back(this);
    Renderer::Add(*layer_);
}

void Canvas::OnDisable() {
    std::erase(running, this);
    Renderer::Remove(*layer_);
}

void Canvas::ArrangeAll() {
    for (size_t i = 0; i < running.size(); ++i) {
        const Canvas& canvas = *running[i];
        if (canvas.Object().Parent()->GetAbove<Canvas>()) continue;  // it is reached from above
        try {
            canvas.GetRect().Rebuild();
        } catch (...) {
            Log::Caught("the layout of " + canvas.Object().Path());
        }
    }
}

Ref<GameObject> Canvas::HitTest(Vec2 world) {
    GameObject* foremost = nullptr;
    float depth = 0;
    for (Canvas* canvas : running) {
        if ((foremost && canvas->depth < depth) || !canvas->Object().IsSeen()) continue;
        if (GameObject* hit = Hit(canvas->Object(), world)) {
            foremost = hit;
            depth = canvas->depth;
        }
    }
    return foremost;
}

}
