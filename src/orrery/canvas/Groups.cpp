#include "orrery/canvas/Groups.h"

#include "orrery/scene/Register.h"
#include "orrery/scene/Scene.h"

namespace orrery {

static const Register<Row> row{"row"};
static const Register<Column> column{"column"};
static const Register<Accordion> accordion{"accordion"};
static const Register<Grid> grid{"grid"};

namespace {

bool IsPliant(const Rect& child, Axis axis) { return child.Fits(axis) || child.Stretches(axis); }

float Wanted(const Rect& child, Axis axis) {
    if (!IsPliant(child, axis)) return child.Size()[axis];
    return child.Needed(axis).value_or(child.minSize.value[axis]);
}

float Lead(Line::Edge edge, float spare) { return spare * float(edge) / 2; }

}

void FromText(std::string_view text, Padding& padding) {
    std::vector<float> sides;
    FromText(text, sides);
    if (sides.empty() || 4 % sides.size())
        throw std::invalid_argument("'" + std::string(text) + "' is not 1, 2 or 4 numbers");
    padding = {sides[0], sides[1 % sides.size()], sides[2 % sides.size()], sides[3 % sides.size()]};
}

void FromText(std::string_view text, Line::Edge& edge) { edge = Line::Edge(OneOf(text, {"start", "center", "end"})); }

Rect* LayoutGroup::Placed(size_t index) const {
    const GameObject& child = Object().Child(index);
    Rect* const rect = child.IsActive() && !child.IsTemplate() && !Scene::IsDoomed(child) ? Rect::Find(child) : nullptr;
    return rect && !rect->free ? rect : nullptr;
}

std::optional<float> Line::Measure(Axis axis) const {
    float needed = 0;
    int count = 0;
    for (size_t i = 0; i < Object().ChildCount(); ++i)
        if (const Rect* child = Placed(i)) {
            const float wanted = Wanted(*child, axis);
            needed = axis == along_ ? needed + wanted + (count++ ? gap.value : 0) : std::max(needed, wanted);
        }
    return needed + padding.value.Both(axis);
}

void Line::Arrange(Axis axis) { axis == along_ ? ArrangeAlong() : ArrangeAcross(axis); }

// Children that grow share what is left or missing. Without such, those that follow their contents give way.
void Line::ArrangeAlong() {
    const auto base = [&](const Rect& child) {
        return child.grow > 0 && !GetRect().Fits(along_) ? child.minSize.value[along_] : Wanted(child, along_);
    };
    float spare = GetRect().Size()[along_] - padding.value.Both(along_) + gap, growth = 0, pliant = 0;
    for (size_t i = 0; i < Object().ChildCount(); ++i)
        if (const Rect* child = Placed(i)) {
            const float size = base(*child);
            spare -= size + gap;
            growth += child->grow;
            if (IsPliant(*child, along_)) pliant += size;
        }

    const bool grows = growth > 0 && (spare > 0 || GetRect().Fits(along_));
    const float squeeze = !grows && spare < 0 && pliant > 0 && (along_ == Across || GetRect().Fits(along_))
                              ? std::max(0.f, 1 + spare / pliant)
                              : 1;
    const auto sizeOf = [&](const Rect& child) {
        const float size = base(child) * (IsPliant(child, along_) ? squeeze : 1);
        if (!grows || child.grow <= 0) return size;
        return std::clamp(size + spare * child.grow / growth, 0.f, child.maxSize.value[along_]);
    };
    float left = GetRect().Size()[along_] - padding.value.Both(along_) + gap;
    for (size_t i = 0; i < Object().ChildCount(); ++i)
        if (const Rect* child = Placed(i)) left -= sizeOf(*child) + gap;

    float at = padding.value.Before(along_) + Lead(justify, left);
    for (size_t i = 0; i < Object().ChildCount(); ++i)
        if (Rect* child = Placed(i)) {
            const float size = sizeOf(*child);
            child->Place(along_, at, size);
            at += size + gap;
        }
}

void Line::ArrangeAcross(Axis axis) {
    const float room = GetRect().Size()[axis] - padding.value.Both(axis);
    for (size_t i = 0; i < Object().ChildCount(); ++i)
        if (Rect* child = Placed(i)) {
            float size = child->Stretches(axis) ? room : Wanted(*child, axis);
            if (child->Fits(axis) && axis == Across) size = std::min(size, room);
            child->Place(axis, padding.value.Before(axis) + Lead(items, room - size), size);
        }
}

int Grid::Count() const {
    int count = 0;
    for (size_t i = 0; i < Object().ChildCount(); ++i) count += Placed(i) != nullptr;
    return count;
}

int Grid::Columns() const {
    if (columns > 0) return columns;
    const float room = GetRect().Width() - padding.value.Both(Across) + gap.value.x;
    return std::max(1, int((room + 0.01f) / (cell.value.x + gap.value.x)));
}

std::optional<float> Grid::Measure(Axis axis) const {
    const int across = columns > 0 ? std::min<int>(columns, Count()) : Count();
    const int cells = axis == Across ? across : (Count() + Columns() - 1) / Columns();
    return std::max(0.f, float(cells) * (cell.value + gap)[axis] - gap.value[axis]) + padding.value.Both(axis);
}

void Grid::Arrange(Axis axis) {
    const int count = Count(), perLine = Columns();
    const float pitch = (cell.value + gap)[axis], room = GetRect().Width() - padding.value.Both(Across);
    int index = 0;
    for (size_t i = 0; i < Object().ChildCount(); ++i) {
        Rect* const child = Placed(i);
        if (!child) continue;
        float at = padding.value.Before(axis) + pitch * float(axis == Across ? index % perLine : index / perLine);
        const int inLine = std::min(perLine, count - index / perLine * perLine);
        if (centered && axis == Across) at += (room - float(inLine) * pitch + gap.value.x) / 2;
        child->Place(axis, at, cell.value[axis]);
        ++index;
    }
}

}
