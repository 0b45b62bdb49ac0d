#include "widgets/glint/input/UIDraggableCircularPanel.h"

#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"
#include "widgets/glint/GlintTools.h"

namespace glint {

static const Register<UIDraggableCircularPanel> uiDraggableCircularPanel{"UIDraggableCircularPanel"};

void FromText(std::string_view text, UIDraggableCircularPanel::LIST_ALGORITHM& value) {
    value = UIDraggableCircularPanel::LIST_ALGORITHM(OneOf(text, {"limit", "spring", "circular"}));
}

void FromText(std::string_view text, UIDraggableCircularPanel::DRAG_ALGORITHM& value) {
    value = UIDraggableCircularPanel::DRAG_ALGORITHM(OneOf(text, {"momentum", "page"}));
}

void FromText(std::string_view text, UIDraggableCircularPanel::ShowCondition& value) {
    value = UIDraggableCircularPanel::ShowCondition(OneOf(text, {"always", "needed", "dragging"}));
}

void UIDraggableCircularPanel::BuildItems() {
    items_.clear();
    for (size_t i = 0; i < BasePositionTransfrom->ChildCount(); ++i)
        if (GameObject& child = BasePositionTransfrom->Child(i); TryParseNumber<int>(child.name))
            items_.push_back({child});
    std::ranges::stable_sort(items_, {}, [](const Item& item) { return ParseNumber<int>(item.go->name); });
    for (int slot = 0; Item & item : items_) {
        item = {item.go, slot, OffsetOf(slot), 0, slot};
        item.go->name = std::to_string(slot++);
    }
    spare_.reserve(items_.size());
    due_.assign(items_.size(), false);
    UpdateItemPositions();
}

void UIDraggableCircularPanel::SetItemCount(int count, float scrollPosition, bool forceUpdate) {
    if (items_.empty()) BuildItems();
    itemCount_ = std::max(count, 0);
    maximum_ = CalcMaximumScrollBounds(count);
    if (maximum_ < 0) maximum_ = 0;
    else if (!IsCircular()) maximum_ += CurrentViewItemCount() * Pitch() - ViewSize;  // to see the last one whole

    if (count <= 0) {
        for (const Item& item : items_) GlintTools::SetActiveSelf(item.go, false);
        return;
    }
    next_ = page_ = {};
    SetScroll(scrollPosition, forceUpdate);
}

int UIDraggableCircularPanel::CalcIndex(int index) const {
    if (itemCount_ == 0) return 0;
    if (IsCircular()) return (index % itemCount_ + itemCount_) % itemCount_;
    if (ListAlgorithm == LIST_ALGORITHM::LimitSpring) return index;
    return index < 0 ? 0 : std::min(index, itemCount_ + ItemOffsetCount);
}

int UIDraggableCircularPanel::ToControlIndex(int index) const {
    const int slot = index - first_.now;
    return slot >= 0 && slot < std::ssize(items_) ? slot : -1;
}

bool UIDraggableCircularPanel::SendEventUpdateData(int index, bool isValid) {
    const int slot = ToControlIndex(index);
    if (!ContainsCurrentView(index) || slot < 0) return false;
    (isValid ? OnEventUpdateData : OnEventReleaseData)(items_[slot], slot);
    return true;
}

float UIDraggableCircularPanel::CalcScrollBounds(float position) {
    const float inside = CalcScrollBoundsDefault(position);
    if (ListAlgorithm == LIST_ALGORITHM::Limit) return inside;
    if (ListAlgorithm == LIST_ALGORITHM::LimitSpring) {
        springTarget_ = inside != position ? std::optional(inside) : std::nullopt;
        return position;
    }
    const float turn = maximum_ + CurrentViewItemCount() * Pitch();
    return position < 0 ? turn + std::fmod(position, turn) : position > turn ? std::fmod(position, turn) : position;
}

void UIDraggableCircularPanel::SetScroll(float position, bool force) {
    if (itemCount_ == 0 || (position == position_ && !force)) return;
    position_ = CalcScrollBounds(position);
    if (force) StopDragAnimation();
    UpdateItemIndexes(force);
    UpdateItemPositions();
    UpdateItemFinally();
    UpdateScrollbars();
}

void UIDraggableCircularPanel::SetScrollWithoutUpdate(float position) {
    if (itemCount_ > 0 && position != position_) position_ = CalcScrollBounds(position);
}

void UIDraggableCircularPanel::SetNormalizedPos(float share) {
    SetScroll(maximum_ * (share < 0 ? 1 + std::fmod(share, 1.f) : share > 1 ? std::fmod(share, 1.f) : share), false);
}

void UIDraggableCircularPanel::ScrollTo(float position, bool animation) {
    if (animation) SetAnimateScroll(CalcScrollBoundsDefault(position));
    else SetScroll(CalcScrollBoundsDefault(position), true);
}

void UIDraggableCircularPanel::SetAnimateScroll(float position) {
    Refresh();
    Coast(position - position_);
}

// A control whose index stays in view keeps it. The others take the new ones.
void UIDraggableCircularPanel::UpdateItemIndexes(bool force) {
    const int first = CalcIndex(FloatToInt(position_) / Pitch());
    if (std::exchange(first_.now, first) == first && !force) return;

    spare_ = items_;
    for (int slot = items_.size() - 1; slot >= 0; --slot) {
        const auto kept = std::ranges::find(spare_.rbegin(), spare_.rend(), CalcIndex(first + slot), &Item::index);
        due_[slot] = kept == spare_.rend();
        if (due_[slot]) continue;
        items_[slot] = *kept;
        spare_.erase(std::next(kept).base());
    }
    for (int slot = items_.size() - 1; slot >= 0; --slot) {
        Item& item = items_[slot];
        if (due_[slot]) {
            item = spare_.back();
            spare_.pop_back();
            item.index = CalcIndex(first + slot);
            if (item.go) item.go->name = std::to_string(item.index);
        }
        if (force) due_[slot] = true;
        item.offsetIndex = OffsetOf(item.index);
        GlintTools::SetActiveSelf(item.go, IsCircular() || Contains(item.offsetIndex));
    }
}

void UIDraggableCircularPanel::UpdateItemPositions() {
    for (int slot = 0; Item & item : items_) {
        item.position = slot++ * Pitch() - FloatToInt(position_) % Pitch();
        if (item.go) item.go->GetTransform().SetX(item.position);
    }
}

void UIDraggableCircularPanel::UpdateItemFinally() {
    const auto report = [](Reported& value, const Listeners<void(int)>& listeners) {
        if (std::exchange(value.told, value.now) != value.now) listeners(value.now);
    };
    CalcNextFirstIndex();
    report(first_, OnEventUpdateCurrentIndex);
    report(next_, OnEventUpdateNextIndex);
    if (IsPaged()) report(page_, OnEventUpdatePage);
    for (size_t slot = 0; slot < items_.size(); ++slot) {
        const Item item = items_[slot];  // a listener may scroll
        if (!due_[slot] || !item.go) continue;
        due_[slot] = false;
        (item.go->IsActive() ? OnEventUpdateData : OnEventReleaseData)(item, slot);
    }
    if (toldPosition_ != position_) OnEventUpdateScroll(std::exchange(toldPosition_, position_));
}

void UIDraggableCircularPanel::OnDestroy() {
    for (int slot = 0; const Item& item : std::exchange(items_, {})) {
        if (item.go && item.go->IsActive()) OnEventReleaseData(item, slot);
        ++slot;
    }
}

}
