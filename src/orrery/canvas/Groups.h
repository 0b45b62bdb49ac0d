#pragma once

#include "orrery/canvas/Element.h"

namespace orrery {

/// Room inside a rectangle's edges: `pad="16"`, `pad="24 20"` (sides, top and bottom), `pad="8 4 8 12"`.
struct Padding {
    float left = 0, top = 0, right = 0, bottom = 0;

    float Before(Axis axis) const { return axis == Across ? left : top; }
    float Both(Axis axis) const { return axis == Across ? left + right : top + bottom; }
};
void FromText(std::string_view text, Padding& padding);

/// Places its active children. With `width="fit"` or `height="fit"` it takes the room that they need.
class LayoutGroup : public Element {
public:
    Field<Padding> padding{this, "pad"};

    bool PlacesChildren() const override { return true; }

protected:
    /// The rectangle of that child, if it takes part.
    Rect* Placed(size_t index) const;
};

/// One after the other. Along the line, a child takes its own size, else what its contents need, and by `grow` what
/// is left; texts give way when the room is short. Across the line, a child without a size fills it.
class Line : public LayoutGroup {
public:
    enum class Edge { Start, Center, End };

    explicit Line(Axis along) : along_(along) { items = along == Across ? Edge::Center : Edge::Start; }

    Field<float> gap{this, "gap"};
    Field<Edge> justify{this, "justify"};  // along the line
    Field<Edge> items{this, "items"};      // across it

    std::optional<float> Measure(Axis axis) const override;
    void Arrange(Axis axis) override;

private:
    void ArrangeAlong();
    void ArrangeAcross(Axis axis);

    const Axis along_;
};

void FromText(std::string_view text, Line::Edge& edge);

/// `<row gap="8" justify="center">`
class Row : public Line {
public:
    Row() : Line(Across) {}
};

/// `<column gap="16" pad="24 20" height="fit">`
class Column : public Line {
public:
    Column() : Line(Upright) {}
};

/// A column of sections that fold out. The sections read how.
class Accordion : public Column {
public:
    Field<bool> tweens{this, "tweens", true};
    Field<float> duration{this, "duration", 0.3f};
};

/// Cells of one size, line by line: `<grid cell="92 130" gap="8" columns="5">`.
class Grid : public LayoutGroup {
public:
    Field<Vec2> cell{this, "cell", {100, 100}};
    Field<Vec2> gap{this, "gap"};
    Field<int> columns{this, "columns"};     // 0: as many as there is room for
    Field<bool> centered{this, "centered"};  // each line in the middle, a short last one too

    std::optional<float> Measure(Axis axis) const override;
    void Arrange(Axis axis) override;

private:
    int Count() const;
    int Columns() const;
};

}
