#include "features/music/select/SelectMusicSlotView.h"

#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<SelectMusicSlotCellView> selectMusicSlotCellView{
    "SelectMusicSlotCellView", {{"OnClick", &SelectMusicSlotCellView::OnClick}}};
static const Register<SelectMusicSlotView> selectMusicSlotView{"SelectMusicSlotView"};

/// Shows the view when the cell's record is one for it.
template <class Params, class Shown>
static void ShowIfHeld(Shown& view, const SelectMusicSlotCellView::Param& param) {
    const Params* const held = std::get_if<Params>(&param);
    view.Object().SetActive(held);
    if (held) view.Refresh(*held);
}

void SelectMusicSlotCellView::OnBuild() {
    itemStar->changeMusic->Clicked.Add(Method<&SelectMusicSlotCellView::OnClick>(this));
}

void SelectMusicSlotCellView::SetSlot(SelectMusicSlotView& list, int index) {
    list_ = list;
    index_ = index;
    dropsAt_.reset();
    sorting->SetNormalizedTime(1);
    sorting->Sample();
    RefreshCellView();
    Glide(1);
}

void SelectMusicSlotCellView::RefreshCellView() {
    const Param param = list_->GetSource().paramAt(index_);
    ShowIfHeld<SelectMusicFoldingView::Param>(*folding, param);
    ShowIfHeld<SelectMusicItemView::Params>(*item, param);
    ShowIfHeld<SelectMusicStarItemView::Params>(*itemStar, param);
    button->interactable = folding->IsActivate() || item->IsActivate();
}

void SelectMusicSlotCellView::OnClick() { list_->DoEvent(list_->GetSource().eventClick, index_); }

void SelectMusicSlotCellView::Drop(float delay) {
    sorting->Stop();
    sorting->Sample();
    dropsAt_ = Time::Unscaled() + delay;
}

void SelectMusicSlotCellView::OnUpdate() {
    constexpr float glideSpeed = 16;
    if (!list_) return;
    Glide(1 - std::exp(-glideSpeed * Time::Delta()));
    if (!dropsAt_ || Time::Unscaled() < *dropsAt_) return;
    dropsAt_.reset();
    sorting->Play();
}

// All places keep their width. The chosen song grows beyond its own, and the others step aside.
void SelectMusicSlotCellView::Glide(float share) {
    const auto approach = [share](float& value, float target) {
        value = std::abs(target - value) < 0.004f ? target : value + (target - value) * share;
    };
    const int chosen = list_->chosenIndex;
    approach(grown_, index_ == chosen);
    approach(side_, chosen < 0 ? 0 : float((index_ > chosen) - (index_ < chosen)));
    item->Grow(grown_);
    const float room = (item->chosenSize.value.x - item->plainSize.value.x) / 2 + 4;
    contents->SetAnchoredPosition({side_ * room, 0});
}

void SelectMusicSlotView::SetSlot(Source source) {
    source_ = std::move(source);
    scroller->ReloadData();
}

void SelectMusicSlotView::JumpToDataIndex(int dataIndex, bool isTween) {
    if (dataIndex < 0 || dataIndex >= source_.count) return;
    scroller->JumpToDataIndex(dataIndex, 0.5f, 0.5f, Curve::Out, isTween ? 0.32f : 0);
}

void SelectMusicSlotView::DropCells() {
    constexpr float apart = 0.04f;
    for (int place = 0; const Ref<CellView>& shown : scroller->ActiveCells())
        if (shown) static_cast<Cell&>(*shown).Drop(apart * float(place++));
}

bool SelectMusicSlotView::IsDropping() const {
    return std::ranges::any_of(scroller->ActiveCells(), [](const Ref<CellView>& shown) {
        return shown && static_cast<const Cell&>(*shown).IsDropping();
    });
}

float SelectMusicSlotView::GetCellViewSize(Scroller&, int dataIndex) {
    if (dataIndex == largeCellIndex) return largeSpace;
    return source_.typeAt(dataIndex) == Cell::TYPE::Header ? folderSpace : space;
}

CellView& SelectMusicSlotView::GetCellView(Scroller&, int dataIndex, int) {
    Cell& made = scroller->GetCellView(*cell);
    made.Object().name = std::to_string(dataIndex);
    made.SetSlot(*this, dataIndex);
    return made;
}

}
