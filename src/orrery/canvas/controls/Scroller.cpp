#include "orrery/canvas/controls/Scroller.h"

#include "orrery/base/Log.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace orrery {

static const Register<Scroller> list{"list"};
static const Register<CellView> cellView{"CellView"};

namespace {

constexpr int laps = 3;           // a list that loops is there three times, and stays in the middle
constexpr float snapSpeed = 240;  // design pixels a second, below which it settles on a cell
constexpr float snapSeconds = 0.25f;

Rect& Outermost(Rect& rect) {
    Rect* found = &rect;
    for (const Transform* above = rect.Parent(); above; above = above->Parent())
        if (Rect* outer = Rect::Find(above->Object())) found = outer;
    return *found;
}

}

void Scroller::OnBuild() {
    if (!Object().Find("Container")) {
        auto container = std::make_unique<GameObject>("Container");
        Rect& rect = container->Add<Rect>();
        MainAxis() == Across ? rect.SetWidthAs({0}) : rect.SetHeightAs({0});
        Object().Adopt(std::move(container), 0);
    }
    if (const Ref<Scrollbar> bar = Bar()) bar->Dragged.Add({this, [this](float) { GiveWay(); }});
    ScrollRect::OnBuild();
}

CellView& Scroller::GetCellView(CellView& prototype) {
    std::erase(spare_, nullptr);
    const auto found =
        std::ranges::find(spare_, Ref(prototype), [](const Ref<CellView>& cell) { return cell->template_; });
    Ref<CellView> cell;
    if (found != spare_.end()) {
        cell = *found;
        spare_.erase(found);
    } else {
        cell = prototype.Object().Copy(Content().Object()).Get<CellView>();
        cell->template_ = prototype;
    }
    lent_.push_back(cell);
    cell->Object().SetActive(true);
    return *cell;
}

void Scroller::ReloadData(float position) {
    stale_ = true;
    reloadAt_ = position;
    errand_ = nullptr;
    Load();
}

/// Does the reload that is due. False when that, and all else, must wait.
bool Scroller::Load() {
    if (busy_ || !Object().IsAwake()) return false;
    if (!std::exchange(stale_, false)) return true;
    const float share = std::exchange(reloadAt_, 0);
    StopMovement();
    busy_ = true;
    for (const Ref<CellView>& cell : std::exchange(active_, {})) Recycle(cell);
    MeasureCells();
    busy_ = false;
    MoveTo(loops ? LapLength() * (1 + share) : Range()[MainAxis()] * Clamp01(share));
    return true;
}

void Scroller::MeasureCells() try {
    const Axis axis = MainAxis();
    count_ = 0;
    Content().SetSize(axis, 0);
    const int count = delegate_ ? std::max(0, delegate_->GetNumberOfCells(*this)) : 0;
    std::vector<float> starts{padding.value.Before(axis)};
    for (int i = 0; i < count * (loops ? laps : 1); ++i)
        starts.push_back(starts.back() + delegate_->GetCellViewSize(*this, i % count) + gap);
    starts_ = std::move(starts);
    count_ = count;
    Content().SetSize(axis, starts_.back() - starts_.front() - (count_ ? gap.value : 0) + padding.value.Both(axis));
    Outermost(GetRect()).Rebuild();  // in a row or a column, it may have no size of its own yet
} catch (...) {
    Log::Caught("loading " + Describe());
}

void Scroller::RefreshActiveCellViews() {
    for (const Ref<CellView>& cell : std::deque(active_))
        if (cell) cell->RefreshCellView();
}

int Scroller::StartDataIndex() const { return count_ ? first_ % count_ : 0; }
int Scroller::EndDataIndex() const { return count_ ? (first_ + std::max(0, int(active_.size()) - 1)) % count_ : 0; }
float Scroller::SizeOf(int cellIndex) const {
    return starts_[size_t(cellIndex) + 1] - starts_[size_t(cellIndex)] - gap;
}
float Scroller::LapLength() const { return starts_[size_t(count_)] - starts_.front(); }

int Scroller::CellAt(float position) const {
    return std::clamp(int(std::ranges::upper_bound(starts_, position) - starts_.begin()) - 1, 0, CellCount() - 1);
}

void Scroller::SetScrollPosition(float position) {
    errand_ = nullptr;
    if (Load()) MoveTo(position);
    else errand_ = [this, position] { SetScrollPosition(position); };
}

void Scroller::MoveTo(float position) {
    const float inside = std::clamp(position, 0.f, Range()[MainAxis()]);
    SetOffset({inside, inside});
    ShowCells();
}

void Scroller::JumpToDataIndex(int dataIndex, float scrollerOffset, float cellOffset, Curve curve, float seconds,
                               Delegate<void()> done) {
    errand_ = nullptr;
    if (!Load()) {
        errand_ = [=, this] { JumpToDataIndex(dataIndex, scrollerOffset, cellOffset, curve, seconds, done); };
        return;
    }
    if (count_ == 0) return done();
    int cellIndex = std::clamp(dataIndex, 0, count_ - 1);
    if (loops) {  // the nearest of its three places
        const int here = CellAt(ScrollPosition() + ScrollRectSize() * scrollerOffset);
        cellIndex += count_ * std::clamp(int(std::lround(float(here - cellIndex) / float(count_))), 0, laps - 1);
    }
    StopMovement();
    jump_ = {ScrollPosition(), PositionOf(cellIndex, scrollerOffset, cellOffset), seconds, 0, curve, std::move(done)};
    if (seconds <= 0) StepJump();
}

float Scroller::PositionOf(int cellIndex, float scrollerOffset, float cellOffset) const {
    const float inCell = SizeOf(cellIndex) * cellOffset, inView = ScrollRectSize() * scrollerOffset;
    return std::clamp(starts_[size_t(cellIndex)] + inCell - inView, 0.f, Range()[MainAxis()]);
}

void Scroller::StepJump() {
    jump_->passed += Time::UnscaledDelta();
    if (jump_->passed < jump_->seconds)
        return MoveTo(Mix(jump_->from, jump_->to, Ease(jump_->curve, jump_->passed / jump_->seconds)));
    const Jump ended = *std::exchange(jump_, std::nullopt);
    MoveTo(ended.to);
    if (ended.snapsTo) Snapped(*ended.snapsTo);
    ended.done();
}

// To the player's hand. Who waits for the jump must not wait for ever.
void Scroller::GiveWay() {
    if (jump_) std::exchange(jump_, std::nullopt)->done();
}

void Scroller::SnapTo(int cellIndex) {
    StopMovement();
    jump_ = {ScrollPosition(), PositionOf(cellIndex, 0.5f, 0.5f), snapSeconds, 0, Curve::Out, {}, cellIndex % count_};
}

void Scroller::Wrap() {
    const float lap = LapLength(), position = ScrollPosition();
    const int step = position < lap / 2 ? 1 : position > lap * 1.5f ? -1 : 0;
    if (step == 0 || position + float(step) * lap > Range()[MainAxis()]) return;
    first_ += step * count_;
    Displace(float(step) * lap);
    for (int index = first_; const Ref<CellView>& cell : active_) {
        if (cell && index >= 0 && index < CellCount()) PlaceCell(*cell, index);
        ++index;
    }
}

void Scroller::ShowCells() {
    if (count_ == 0 || !delegate_) return;
    busy_ = true;
    const int from = CellAt(ScrollPosition()), to = CellAt(ScrollPosition() + ScrollRectSize() - 0.01f);
    for (; !active_.empty() && first_ < from; active_.pop_front(), ++first_) Recycle(active_.front());
    for (; !active_.empty() && first_ + int(active_.size()) - 1 > to; active_.pop_back()) Recycle(active_.back());
    if (active_.empty()) first_ = from;
    for (; first_ > from; --first_) active_.push_front(MakeCell(first_ - 1));
    while (first_ + int(active_.size()) <= to) active_.push_back(MakeCell(first_ + int(active_.size())));
    busy_ = false;
}

Ref<CellView> Scroller::MakeCell(int cellIndex) try {
    lent_.clear();
    CellView& cell = delegate_->GetCellView(*this, cellIndex % count_, cellIndex);
    cell.Object().SetParent(Content().Object(), cellIndex < first_ ? 0 : GameObject::last);
    PlaceCell(cell, cellIndex);
    return cell;
} catch (...) {
    Log::Caught("cell " + std::to_string(cellIndex % count_) + " of " + Describe());
    for (const Ref<CellView>& cell : std::exchange(lent_, {})) Recycle(cell);
    return {};
}

void Scroller::PlaceCell(CellView& cell, int cellIndex) const {
    cell.dataIndex = cellIndex % count_;
    cell.cellIndex = cellIndex;
    const Axis along = MainAxis(), across = Axis(1 - along);
    Rect& rect = Rect::Of(cell.Object());
    rect.SetFits(along, false);
    rect.Place(along, starts_[size_t(cellIndex)], SizeOf(cellIndex));
    if (!rect.Stretches(across)) return rect.Place(across, padding.value.Before(across), rect.Size()[across]);

    // By its anchors, so that it follows a list that gets its own size later.
    Vec2 from = rect.AnchorMin(), to = rect.AnchorMax(), min = rect.OffsetMin(), max = rect.OffsetMax();
    from[across] = 0;
    to[across] = 1;
    min[across] = across == Across ? padding.value.left : padding.value.bottom;
    max[across] = min[across] - padding.value.Both(across);
    rect.SetAnchors(from, to);
    rect.SetOffsets(min, max);
}

void Scroller::Recycle(const Ref<CellView>& cell) {
    if (!cell) return;
    cell->Object().SetActive(false);
    spare_.push_back(cell);
}

void Scroller::StopMovement() {
    ScrollRect::StopMovement();
    jump_.reset();
    unsettled_ = false;
}

void Scroller::OnBeginDrag(const Pointer& pointer) {
    if (draggable) GiveWay();
    ScrollRect::OnBeginDrag(pointer);
    unsettled_ = IsDragging();
}

// A list that snaps goes one cell for each notch. A touchpad sends small parts of one.
void Scroller::OnWheel(float notches) {
    if (!draggable) return;
    if (snaps && std::abs(notches_ += notches) < 0.99f) return;
    const float aim = jump_ ? jump_->to : ScrollPosition();
    const int step = std::exchange(notches_, 0) > 0 ? -1 : 1;
    GiveWay();
    if (!snaps || count_ == 0) return ScrollRect::OnWheel(notches);
    SnapTo(std::clamp(CellAt(aim + ScrollRectSize() / 2) + step, 0, CellCount() - 1));
}

void Scroller::Reveal(const Box& world) {
    GiveWay();
    if (!snaps || count_ == 0) return ScrollRect::Reveal(world);
    SnapTo(std::clamp(CellAt(ScrollPosition() + GetRect().FromCorner(world.Center())[MainAxis()]), 0, CellCount() - 1));
}

void Scroller::OnLateUpdate() {
    Load();
    std::exchange(errand_, nullptr)();
    if (jump_) StepJump();
    ScrollRect::OnLateUpdate();
    if (count_ == 0) return;
    if (loops && !jump_) Wrap();
    if (snaps && unsettled_ && !IsDragging() && velocity.Length() < snapSpeed)
        SnapTo(CellAt(ScrollPosition() + ScrollRectSize() / 2));
    ShowCells();
}

}
