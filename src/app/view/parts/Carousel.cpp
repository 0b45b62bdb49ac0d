#include "app/view/parts/Carousel.h"

#include "data/AssetSounds.h"
#include "native/SoundFx.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"
#include "orrery/stage/Input.h"

namespace kestrava {

static const Register<Carousel> carousel{"Carousel", {{"Turn", &Carousel::Turn}, {"OnDot", &Carousel::OnDot}}};

void Carousel::OnBuild() {
    scroller->SetDelegate(*this);
    scroller->Snapped.Add(Method<&Carousel::Arrive>(this));
}

void Carousel::SetPages(size_t count, MakePage makePage) {
    makePage_ = std::move(makePage);
    count_ = int(count);
    scroller->draggable = count > 1;
    scroller->loops = loops && count > 1;
    arrows->SetActive(count > 1);
    dots.Resize(count);
    pageIndex_ = 0;
    Reload();
}

void Carousel::Reload() {
    width_ = std::max(1.f, scroller->ScrollRectSize());
    scroller->ReloadData();
    JumpToDataIndex(pageIndex_, false);
}

CellView& Carousel::GetCellView(Scroller& list, int dataIndex, int) {
    CellView& cell = *Ref(makePage_(list, dataIndex));
    cell.Object().name = std::to_string(dataIndex);
    return cell;
}

void Carousel::JumpToDataIndex(int index, bool isTween) {
    if (count_ == 0) return;
    const int page = index < 0 ? count_ - 1 : index >= count_ ? 0 : index;
    Aim(page);
    if (!isTween) pageIndex_ = page;
    const auto arrive = [this, page] { Arrive(page); };
    scroller->JumpToDataIndex(page, 0.5f, 0.5f, Curve::Out, isTween ? pageTime.value : 0, {this, arrive});
}

void Carousel::Aim(int page) {
    aim_ = page;
    rested_ = 0;
    for (int index = 0; Toggle & dot : dots) dot.SetOnWithoutNotify(index++ == page);
}

void Carousel::Arrive(int page) {
    if (page != aim_) SoundFx::Play(AssetSounds::SOUND_SLIDEGROUPLIST);  // after a swipe
    Aim(page);
    if (std::exchange(pageIndex_, page) != page) PageJumpComplete(page);
}

void Carousel::Turn(int pages) {
    SoundFx::Play(AssetSounds::SOUND_SLIDEGROUPLIST);
    JumpToDataIndex(aim_ + pages);
}

void Carousel::OnDot(Toggle& dot) {
    if (dot.IsOn()) Turn(dots.IndexOf(dot) - aim_);
}

bool Carousel::IsTouched() const { return scroller->IsDragging() || !Input::Touches().empty(); }

void Carousel::OnUpdate() {
    if (count_ == 0) return;
    if (std::abs(std::max(1.f, scroller->ScrollRectSize()) - width_) > 0.5f) Reload();  // a row has sized it since
    if (refreshTime <= 0 || isHeld()) return;
    rested_ = IsTouched() ? 0 : rested_ + Time::UnscaledDelta();
    if (rested_ > refreshTime) JumpToDataIndex(aim_ + 1);  // without a sound: nobody has touched it
}

}
