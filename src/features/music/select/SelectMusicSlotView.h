#pragma once

#include "features/music/select/SelectMusicItemViews.h"
#include "orrery/canvas/controls/Scroller.h"

#include <variant>

namespace kestrava {

class SelectMusicSlotView;

/// One place of the list, which shows whatever is there: a folder, a song, or a day of the star league.
class SelectMusicSlotCellView : public CellView {
public:
    enum class TYPE { Header, Music, MusicStar };
    using Param = std::variant<std::monostate, SelectMusicFoldingView::Param, SelectMusicItemView::Params,
                               SelectMusicStarItemView::Params>;

    Bound<Button> button{this, "button"};
    Bound<Rect> contents{this, "contents"};
    Bound<Animation> sorting{this, "sorting"};
    Bound<SelectMusicFoldingView> folding{this, "folding"};
    Bound<SelectMusicItemView> item{this, "item"};
    Bound<SelectMusicStarItemView> itemStar{this, "itemStar"};

    void SetSlot(SelectMusicSlotView& list, int index);
    void RefreshCellView() override;
    /// Falls into its place after that delay.
    void Drop(float delay);
    bool IsDropping() const { return dropsAt_ || sorting->IsPlaying(); }

    void OnClick();
    void OnBuild() override;
    void OnUpdate() override;

private:
    void Glide(float share);

    Ref<SelectMusicSlotView> list_;
    int index_ = -1;
    float grown_ = 0, side_ = 0;  // side: -1 before the chosen song, 1 behind it, for which it makes room
    std::optional<double> dropsAt_;
};

/// The row of songs and folders.
class SelectMusicSlotView : public View, public ScrollerDelegate {
public:
    using Cell = SelectMusicSlotCellView;
    enum class EVENT { Slot, Change };  // with the cell's index

    /// What stands in the list.
    struct Source {
        int count = 0;
        Delegate<Cell::TYPE(int index)> typeAt;
        Delegate<Cell::Param(int index)> paramAt;
        EVENT eventClick = EVENT::Slot;
    };

    Bound<Scroller> scroller{this, "scroller"};
    Bound<Cell> cell{this, "cell"};
    Field<float> space{this, "space"}, folderSpace{this, "folderSpace"}, largeSpace{this, "largeSpace"};

    int largeCellIndex = -1;  // today's in the star league
    int chosenIndex = -1;

    /// The list then stands at its beginning.
    void SetSlot(Source source);
    const Source& GetSource() const { return source_; }
    void Refresh() override { scroller->RefreshActiveCellViews(); }
    /// To the middle. Nothing for a negative index.
    void JumpToDataIndex(int dataIndex, bool isTween);

    /// The cells in view, one after the other.
    void DropCells();
    bool IsDropping() const;

    void OnBuild() override { scroller->SetDelegate(*this); }
    int GetNumberOfCells(Scroller&) override { return source_.count; }
    float GetCellViewSize(Scroller&, int dataIndex) override;
    CellView& GetCellView(Scroller&, int dataIndex, int cellIndex) override;

private:
    Source source_;
};

}
