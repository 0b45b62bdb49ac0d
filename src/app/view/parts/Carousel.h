#pragma once

#include "app/view/parts/Clones.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/controls/Toggle.h"

namespace kestrava {

/// Pages side by side, one at a time. They turn by a swipe, the wheel, dots and arrows, and by themselves; after the
/// last comes the first. Its layout is Kit/Carousel.xml; the template of a page, a CellView, belongs to its owner.
///
///     news->SetPages(banners.size(), *page, [this](BannerCell& cell, int index) { cell.Show(banners[index]); });
class Carousel : public Component, public ScrollerDelegate {
public:
    /// Takes a cell from the list, of whichever template, and fills it.
    using MakePage = Delegate<CellView*(Scroller& list, int index)>;

    Bound<Scroller> scroller{this, "scroller"};
    Clones<Toggle> dots{this, "dots"};
    Optional<GameObject> arrows{this, "arrows"};
    Field<float> refreshTime{this, "refreshTime"};  // seconds until it turns by itself; 0: it never does
    Field<float> pageTime{this, "pageTime", 0.32f};
    Field<bool> loops{this, "loops", true};  // no: from the last page it goes all the way back

    Listeners<void(int page)> PageJumpComplete;  // another page has come to rest
    Delegate<bool()> isHeld;                     // while this says so, it does not turn by itself

    /// Begins with the first. Each cell is named by its index.
    void SetPages(size_t count, MakePage makePage);
    template <class Cell, class Show>
    void SetPages(size_t count, Cell& pattern, Show show) {
        SetPages(count, [pattern = Ref(pattern), show](Scroller& list, int index) -> CellView* {
            Cell& cell = list.GetCellView(*pattern);
            show(cell, index);
            return &cell;
        });
    }

    int PageIndex() const { return pageIndex_; }
    int PageCount() const { return count_; }
    /// Below 0 is the last page, beyond the last the first. Without a tween nobody is told.
    void JumpToDataIndex(int index, bool isTween = true);
    void Turn(int pages);
    void OnDot(Toggle& dot);

    int GetNumberOfCells(Scroller&) override { return count_; }
    float GetCellViewSize(Scroller&, int) override { return width_; }
    CellView& GetCellView(Scroller& list, int dataIndex, int cellIndex) override;

    void OnBuild() override;
    void OnUpdate() override;

private:
    void Reload();
    void Aim(int page);
    void Arrive(int page);
    bool IsTouched() const;

    MakePage makePage_;
    int count_ = 0;
    int pageIndex_ = 0;
    int aim_ = 0;  // the page that is shown or on its way
    float width_ = 0;
    float rested_ = 0;  // seconds
};

}
