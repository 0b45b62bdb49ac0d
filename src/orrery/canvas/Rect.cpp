#include "orrery/canvas/Rect.h"

#include "orrery/base/Log.h"
#include "orrery/canvas/Canvas.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Rect> group{"group"};

namespace {

/// Shares from the left and from the top. A direction that is not named is centred.
Vec2 ReadEdges(std::string_view edges) {
    Vec2 share{0.5f, 0.5f};
    for (const std::string_view word : Words(edges)) {
        const int edge = OneOf(word, {"left", "right", "top", "bottom", "center"});
        if (edge < 4) share[edge / 2] = float(edge % 2);
    }
    return share;
}

}

void FromText(std::string_view text, Length& length) {
    length = {0, text == "fit"};
    if (!length.fits) FromText(text, length.value);
}

// Asked for each object in each frame, where a dynamic_cast would be felt.
Rect* Rect::Find(const GameObject& object) {
    Transform* const transform = object.FindTransform();
    return transform && &transform->GetClass() == &Class::Of<Rect>() ? static_cast<Rect*>(transform) : nullptr;
}

Rect& Rect::Of(const GameObject& object) {
    Rect* const rect = Find(object);
    if (!rect) ThrowMissing(typeid(Rect), object.Path() + " is no part of a canvas");
    return *rect;
}

void Rect::Change(Vec2& part, Vec2 value) {
    if (std::exchange(part, value) != value) NoteMove();
}

void Rect::SetAnchors(Vec2 min, Vec2 max) {
    Change(shape_.value.anchorMin, min);
    Change(shape_.value.anchorMax, max);
}

Vec2 Rect::OffsetMin() const { return AnchoredPosition() - SizeDelta() * Pivot(); }
Vec2 Rect::OffsetMax() const { return OffsetMin() + SizeDelta(); }

void Rect::SetOffsets(Vec2 min, Vec2 max) {
    SetSizeDelta(max - min);
    SetAnchoredPosition(min + (max - min) * Pivot());
}

Box Rect::ParentBounds() const {
    const Transform* const parent = Parent();
    if (const Rect* rect = parent ? Find(parent->Object()) : nullptr) return rect->Bounds();
    return Box::Between(Canvas::ScreenSize() / -2, Canvas::ScreenSize() / 2);
}

Vec2 Rect::Size() const {
    const Vec2 spread = AnchorMax() - AnchorMin();
    if (spread == Vec2()) return SizeDelta();
    if (std::exchange(sizeAt_, Moves()) != Moves()) size_ = ParentBounds().Size() * spread + SizeDelta();
    return size_;
}

void Rect::Resize(Axis axis, float size) {
    Vec2 delta = SizeDelta();
    const float spread = (AnchorMax() - AnchorMin())[axis];
    delta[axis] = spread == 0 ? size : size - ParentBounds().Size()[axis] * spread;
    SetSizeDelta(delta);
}

void Rect::SetSize(Axis axis, float size) {
    shape_.value.fits[axis] = shape_.value.stretches[axis] = false;
    spans_.value[axis].size = size;  // or a clip that moves it would bring the old size back
    Resize(axis, size);
}

void Rect::SetSize(Vec2 size) {
    SetSize(Across, size.x);
    SetSize(Upright, size.y);
}

Box Rect::Bounds() const {
    const Vec2 size = Size();
    return {-Pivot().x * size.x, -Pivot().y * size.y, size.x, size.y};
}

Box Rect::WorldBounds() const { return LocalToWorld().Around(Bounds()); }

Vec2 Rect::FromCorner(Vec2 world) const {
    const Vec3 local = WorldToLocal().Point({world.x, world.y, Position().z});
    return {local.x - Bounds().x, Bounds().Max().y - local.y};
}

bool Rect::Contains(Vec2 world) const {
    return WorldBounds().Contains(world) && Box::Between({}, Size()).Grown(0.01f).Contains(FromCorner(world));
}

Vec3 Rect::LocalPosition() const {
    const Box parent = ParentBounds();
    const Vec2 place =
        parent.Min() + parent.Size() * (AnchorMin() + (AnchorMax() - AnchorMin()) * Pivot()) + AnchoredPosition();
    return {place.x, place.y, Transform::LocalPosition().z};
}

void Rect::SetLocalPosition(Vec3 position) {
    SetAnchoredPosition(position.XY() - (LocalPosition().XY() - AnchoredPosition()));
    if (position.z != Transform::LocalPosition().z) SetZ(position.z);
}

const std::vector<Element*>& Rect::Elements() const {
    const auto& components = Object().Components();
    for (; componentsSeen_ < components.size(); ++componentsSeen_)
        if (auto* element = dynamic_cast<Element*>(components[componentsSeen_].get())) elements_.push_back(element);
    return elements_;
}

std::optional<float> Rect::Needed(Axis axis) const {
    std::optional<float> needed;
    for (const Element* element : Elements())
        if (const auto one = element->Measure(axis)) needed = std::max(*one, needed.value_or(0));
    if (needed) needed = std::max(std::min(*needed, maxSize.value[axis]), minSize.value[axis]);
    return needed;
}

float Rect::PreferredSize(Axis axis) const { return Needed(axis).value_or(Size()[axis]); }

void Rect::Rebuild() {
    for (const Axis axis : {Across, Upright}) {
        if (Fits(axis)) Resize(axis, PreferredSize(axis));
        Arrange(axis);
    }
}

void Rect::Arrange(Axis axis) {
    bool placed = false;
    for (size_t i = 0; i < Elements().size(); ++i) {
        Element& element = *elements_[i];
        if (!element.IsEnabled()) continue;
        element.Arrange(axis);
        placed |= element.PlacesChildren();
    }
    ArrangeChildren(Object(), axis, placed);
}

void Rect::ArrangeChildren(const GameObject& parent, Axis axis, bool placed) {
    for (size_t i = 0; i < parent.ChildCount(); ++i) {
        const GameObject& object = parent.Child(i);
        if (!object.IsAwake()) continue;
        Rect* const child = Find(object);
        try {
            if (child && child->Fits(axis) && (!placed || child->free)) child->Resize(axis, child->PreferredSize(axis));
            if (child) child->Arrange(axis);
            else ArrangeChildren(object, axis, false);
        } catch (...) {
            Log::Caught("the layout of " + object.Path());
        }
    }
}

void Rect::Place(Axis axis, float start, float size) {
    Vec2 min = AnchorMin(), max = AnchorMax(), position = AnchoredPosition();
    min[axis] = max[axis] = axis == Across ? 0 : 1;
    position[axis] = axis == Across ? start + size * Pivot().x : -start - size * (1 - Pivot().y);
    SetAnchors(min, max);
    Resize(axis, size);
    SetAnchoredPosition(position);
}

float Rect::Presence(const Mood& mood) const {
    const Reaction& reaction = reaction_.value;
    if (!(reaction.needs | reaction.shuns)) return 1;
    float presence = 1;
    for (size_t state = 0; state < mood.levels.size(); ++state) {
        if (reaction.needs >> state & 1) presence *= mood.levels[state];
        if (reaction.shuns >> state & 1) presence *= 1 - mood.levels[state];
    }
    return presence;
}

Vec2 Rect::Shift(const Mood& mood) const { return reaction_.value.shift * mood[reaction_.value.shiftsBy]; }

void Rect::SetWhen(const std::string& states) {
    Reaction& reaction = reaction_.value;
    reaction.needs = reaction.shuns = 0;
    for (const std::string_view word : Words(states)) {
        const bool denied = word.starts_with('!');
        (denied ? reaction.shuns : reaction.needs) |= uint8_t(1 << int(StateNamed(word.substr(denied))));
    }
}

void Rect::SetShift(const std::string& shift) {
    const size_t blank = std::min(shift.find(' '), shift.size());
    reaction_.value.shiftsBy = StateNamed(std::string_view(shift).substr(0, blank));
    FromText(std::string_view(shift).substr(blank), reaction_.value.shift);
    reaction_.value.shift.y *= -1;
}

// Turns what the layout has said of one axis into anchors, pivot, position and size.
void Rect::Resolve(Axis axis) {
    const Span& span = spans_.value[axis];
    Shape& shape = shape_.value;
    const float near = span.near.value_or(0), far = span.far.value_or(0);
    float from = 0, to = 1, delta = -near - far, pivot = span.pivot.value_or(0.5f), position = near + delta * pivot;
    if (span.size) {
        const bool byFarEdge = span.far && !span.near;
        from = to = byFarEdge ? 1 : span.anchor.value_or(0);
        delta = shape.fits[axis] ? shape.sizeDelta[axis] : *span.size;
        pivot = span.pivot.value_or(from);
        position = (byFarEdge ? -far : from == 1 ? -near : near) + delta * (pivot - from);
    }
    const bool flipped = axis == Upright;
    shape.anchorMin[axis] = flipped ? 1 - to : from;
    shape.anchorMax[axis] = flipped ? 1 - from : to;
    shape.pivot[axis] = flipped ? 1 - pivot : pivot;
    shape.position[axis] = flipped ? -position : position;
    shape.sizeDelta[axis] = delta;
    NoteMove();
}

void Rect::SetX(float x) {
    spans_.value[Across].near = x;
    Resolve(Across);
}
void Rect::SetY(float y) {
    spans_.value[Upright].near = y;
    Resolve(Upright);
}
void Rect::SetRight(float right) {
    spans_.value[Across].far = right;
    Resolve(Across);
}
void Rect::SetBottom(float bottom) {
    spans_.value[Upright].far = bottom;
    Resolve(Upright);
}
void Rect::SetWidthAs(Length width) { SetLength(Across, width); }
void Rect::SetHeightAs(Length height) { SetLength(Upright, height); }

void Rect::SetLength(Axis axis, Length length) {
    spans_.value[axis].size = length.value;
    shape_.value.fits[axis] = length.fits;
    shape_.value.stretches[axis] = false;
    if (length.fits) shape_.value.sizeDelta[axis] = 0;
    Resolve(axis);
}

void Rect::SetAnchorAs(const std::string& edges) {
    for (const Axis axis : {Across, Upright}) {
        spans_.value[axis].anchor = ReadEdges(edges)[axis];
        Resolve(axis);
    }
}

void Rect::SetPivotAs(const std::string& edges) {
    for (const Axis axis : {Across, Upright}) {
        spans_.value[axis].pivot = ReadEdges(edges)[axis];
        Resolve(axis);
    }
}

}
