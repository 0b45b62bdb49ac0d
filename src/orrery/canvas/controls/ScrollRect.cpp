#include "orrery/canvas/controls/ScrollRect.h"

#include "orrery/base/time/Time.h"
#include "orrery/draw/Material.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<ScrollRect> scroll{"scroll"};

namespace {

constexpr Vec2 toOffset{-1, 1};  // the content moves left and up as the offset grows
constexpr float notch = 96;      // design pixels
constexpr float settling = 16;   // how quickly the wheel and the spring get there, per second
constexpr float resting = 1;     // design pixels a second

}

void ScrollRect::OnBuild() {
    GetRect().clips = true;
    if (const Ref<Scrollbar> bar = Bar()) bar->Dragged.Add(Method<&ScrollRect::OnBarDragged>(this));
}

Rect& ScrollRect::Content() const { return Rect::Of(Object().Child(0)); }

std::optional<float> ScrollRect::Measure(Axis axis) const {
    if (!GetRect().Fits(axis)) return {};
    return Content().Fits(axis) ? Content().PreferredSize(axis) : Content().Size()[axis];
}

Ref<Scrollbar> ScrollRect::Bar() const {
    for (size_t i = Object().ChildCount(); i-- > 1;)
        if (const Ref<Scrollbar> bar = Object().Child(i).Get<Scrollbar>()) return bar;
    return {};
}

Vec2 ScrollRect::Offset() const {
    const Box view = GetRect().Bounds(), content = Content().Bounds();
    const Vec2 place = Content().LocalPosition().XY();
    return {view.x - place.x - content.x, place.y + content.Max().y - view.Max().y};
}

void ScrollRect::SetOffset(Vec2 offset) {
    const Vec2 way = (offset - Offset()) * toOffset * Vec2{float(horizontal), float(vertical)};
    SetContentAnchoredPosition(Content().AnchoredPosition() + way);
}

void ScrollRect::SetContentAnchoredPosition(Vec2 position) { Content().SetAnchoredPosition(position); }

void ScrollRect::Displace(float way) {
    SetOffset(Offset() + Vec2{way, way});
    offsetBefore_[MainAxis()] += way;
}

Vec2 ScrollRect::Range() const {
    const Vec2 overhang = Content().Size() - GetRect().Size();
    return {std::max(0.f, overhang.x), std::max(0.f, overhang.y)};
}

float ScrollRect::NormalizedPosition(Axis axis) const {
    const float share = Range()[axis] > 0 ? Offset()[axis] / Range()[axis] : 0;
    return axis == Across ? share : 1 - share;
}

void ScrollRect::SetNormalizedPosition(Axis axis, float position) {
    StopMovement();
    GetRect().Rebuild();
    Vec2 offset = Offset();
    offset[axis] = Range()[axis] * (axis == Across ? position : 1 - position);
    SetOffset(offset);
}

void ScrollRect::StopMovement() {
    velocity = {};
    wheeled_ = 0;
}

void ScrollRect::OnDisable() {
    dragging_ = false;
    ScrollRect::StopMovement();  // a list's jump goes on when it wakes
}

void ScrollRect::OnBeginDrag(const Pointer&) {
    if (!draggable) return;
    StopMovement();
    dragging_ = true;
    BeganDrag();
}

void ScrollRect::OnDrag(const Pointer& pointer) {
    if (!dragging_) return;
    const Vec2 range = Range(), now = Offset();
    const Vec2 way = GetRect().WorldToLocal().Vector({pointer.delta.x, pointer.delta.y, 0}).XY() * toOffset;
    Vec2 offset = now + way;
    for (const Axis axis : {Across, Upright}) {
        const float inside = std::clamp(offset[axis], 0.f, range[axis]);
        if (inside != offset[axis]) offset[axis] = elastic && range[axis] > 0 ? now[axis] + way[axis] / 3 : inside;
    }
    SetOffset(offset);
}

void ScrollRect::OnEndDrag(const Pointer&) { dragging_ = false; }

void ScrollRect::OnWheel(float notches) {
    if (!draggable) return;
    const float now = Offset()[MainAxis()];
    velocity = {};
    wheeled_ = std::clamp(now + wheeled_ - notches * notch, 0.f, Range()[MainAxis()]) - now;
}

void ScrollRect::Reveal(const Box& world) {
    constexpr float glimpse = 32;
    const Axis axis = MainAxis();
    const Box view = GetRect().Bounds(), part = GetRect().WorldToLocal().Around(world);
    const float slack = std::max(0.f, (view.Size()[axis] - part.Size()[axis]) / 2 - glimpse);
    const float offCentre = (view.Center() - part.Center())[axis] * toOffset[axis];
    const float now = Offset()[axis];
    StopMovement();
    wheeled_ = std::clamp(now + offCentre - std::clamp(offCentre, -slack, slack), 0.f, Range()[axis]) - now;
}

void ScrollRect::TurnPages(float pages) {
    constexpr float newShare = 0.85f;
    OnWheel(-pages * newShare * GetRect().Size()[MainAxis()] / notch);
}

void ScrollRect::OnBarDragged(float value) {
    SetNormalizedPosition(MainAxis(), MainAxis() == Across ? value : 1 - value);
}

void ScrollRect::Glide(float seconds) {
    const float pull = 1 - std::exp(-settling * seconds);
    const Vec2 range = Range(), before = Offset();
    const bool wasMoving = IsMoving();
    Vec2 offset = before + velocity * toOffset * seconds;
    const float turned = std::abs(wheeled_) < 0.5f ? wheeled_ : wheeled_ * pull;
    offset[MainAxis()] += turned;
    wheeled_ -= turned;

    for (const Axis axis : {Across, Upright}) {
        const float beyond = offset[axis] - std::clamp(offset[axis], 0.f, range[axis]);
        const bool springs = elastic && std::abs(beyond) > 0.5f;
        offset[axis] -= springs ? beyond * pull : beyond;
        velocity[axis] *= beyond == 0 ? std::pow(decelerationRate.value, seconds)
                          : springs   ? (1 - pull) * (1 - pull)
                                      : 0;
        if (!Scrolls(axis) || std::abs(velocity[axis]) < resting) velocity[axis] = 0;
        if (!Scrolls(axis)) offset[axis] = before[axis];
    }
    if (wasMoving || (offset - before).Length() > 0.01f) SetOffset(offset);
}

void ScrollRect::OnLateUpdate() {
    const float seconds = std::min(Time::UnscaledDelta(), 0.1f);
    if (seconds <= 0) return;
    if (dragging_) velocity = Lerp(velocity, (Offset() - offsetBefore_) * toOffset / seconds, seconds * 20);
    else Glide(seconds);
    if (std::exchange(offsetBefore_, Offset()) != Offset()) Scrolled();
}

// Where the content ends, it is whole.
void ScrollRect::Shape(Clipping& clipping, float scale) const {
    const Axis axis = MainAxis();
    const float range = Range()[axis], offset = Offset()[axis];
    if (range <= 0.5f) return;
    const auto opening = [&](float rest) { return (softness - std::clamp(rest, 0.f, softness.value)) * scale; };
    const float before = opening(offset), after = opening(range - offset);
    clipping.softness[axis] = softness * scale;
    const Box& box = clipping.box;
    if (axis == Across) clipping.fading = {box.x - before, box.y, box.width + before + after, box.height};
    else clipping.fading = {box.x, box.y - after, box.width, box.height + before + after};
}

void ScrollRect::Draw(Painter&) {
    const Ref<Scrollbar> bar = Bar();
    if (!bar) return;
    const Axis axis = MainAxis();
    const float range = Range()[axis];
    bar->GetRect().alpha = bar->GetRect().touchable = range > 0.5f;
    if (range <= 0.5f) return;
    bar->size = GetRect().Size()[axis] / Content().Size()[axis];
    bar->value = Offset()[axis] / range;
    bar->Arrange(axis);
}

}
