#include "features/cards/inventory/InvenCardView.h"

#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<InvenCardCellView> invenCardCellView{"InvenCardCellView",
                                                           {{"OnClick", &InvenCardCellView::OnClick}}};
static const Register<InvenCardLineView> invenCardLineView{"InvenCardLineView"};
static const Register<InvenCardView> invenCardView{"InvenCardView"};
static const Register<InvenSortView> invenSortView{"InvenSortView",
                                                   {{"OnHeader", &InvenSortView::OnHeader},
                                                    {"OnOrder", &InvenSortView::OnOrder},
                                                    {"OnSwitch", &InvenSortView::OnSwitch}}};

void InvenCardCellView::SetItem(int index, const std::optional<CardSmallView::Params>& card, bool isShowLight) {
    dataIndex_ = index;
    Object().name = std::to_string(index);
    Object().SetActive(card.has_value());
    if (!card) return;
    item->RefreshWithMark(*card);
    item->photo->SetAlpha(card->isMaterial ? 0.4f : 1);
    lightImage->SetActive(isShowLight && card->isMaterialCard);
}

void InvenCardLineView::RefreshCellView() { Object().GetAbove<InvenCardView>()->Fill(*this); }

void InvenCardView::OnBuild() {
    for (const Arrangement& each : arrangements) each.scroller->SetDelegate(*this);
}

void InvenCardView::SetCount(const std::string& text) { Strip().count->text = text; }

void InvenCardView::SetEmptyText(const std::string& text) {
    for (const Arrangement& each : arrangements) each.none->GetBelow<Text>()->text = text;
}

void InvenCardView::SetGroupBtnArea(bool isActive) {
    if (Strip().panel->IsActive() == isActive) return;
    Strip().panel->SetActive(isActive);
    Sheet().panel->SetActive(!isActive);
    Shown().scroller->ReloadData();
}

void InvenCardView::SetData(int maxCount, bool isShowLight, OnEventListener listener, bool isReload) {
    const bool isAsLong = std::exchange(maxCount_, maxCount) == maxCount;
    isShowLight_ = isShowLight;
    onEventListener_ = std::move(listener);
    Scroller& scroller = *Shown().scroller;
    Shown().none->SetActive(maxCount == 0);
    Sheet().count->text = std::to_string(maxCount);  // it holds only some of the cards
    if (isAsLong && !isReload) return scroller.RefreshActiveCellViews();
    const float position = scroller.ScrollPosition();
    scroller.ReloadData();
    if (!isReload) scroller.SetScrollPosition(position);
}

std::pair<int, int> InvenCardView::VisibleRange() const {
    const Arrangement& shown = Shown();
    return {std::max(shown.scroller->StartDataIndex(), 0) * shown.line->length,
            std::min((shown.scroller->EndDataIndex() + 1) * shown.line->length, maxCount_)};
}

int InvenCardView::GetNumberOfCells(Scroller& scroller) {
    const int length = std::max(Of(scroller).line->length.value, 1);
    return (maxCount_ + length - 1) / length;
}

CellView& InvenCardView::GetCellView(Scroller& scroller, int dataIndex, int) {
    InvenCardLineView& line = scroller.GetCellView(*Of(scroller).line);
    line.dataIndex = dataIndex;
    Fill(line);
    return line;
}

void InvenCardView::Fill(InvenCardLineView& line) const {
    line.cells.Resize(size_t(line.length.value));
    for (int index = line.dataIndex * line.length; InvenCardCellView & cell : line.cells) {
        cell.SetItem(index, index < maxCount_ ? std::optional(onEventListener_(index)) : std::nullopt, isShowLight_);
        ++index;
    }
}

void InvenSortView::Refresh(TYPE type, Switches switches) {
    for (size_t index = 0; index < sortButtons.size(); ++index) {
        Toggle& button = *sortButtons.at(index);
        button.SetOnWithoutNotify(TYPE(index) == type);
        if (button.IsOn()) sortText->text = button.Object().GetBelow<Text>()->Shown();
    }
    for (size_t index = 0; index < switchButtons.size(); ++index)
        switchButtons.at(index)->SetOnWithoutNotify(switches[index % switches.size()]);
}

void InvenSortView::PlaceOverStrip(bool isOverStrip) {
    const Vec2 place = isOverStrip ? placeOverStrip.value : placeOverSheet.value;
    GetRectTransform().SetX(place.x);
    GetRectTransform().SetY(place.y);
    shortcuts->SetActive(isOverStrip);
    switches->SetActive(!isOverStrip);
}

void InvenSortView::OnOrder(Toggle& button) {
    Close();
    RaiseAt(InvenEvent::SortOrder, int(button.Object().SiblingIndex()));
}

}
