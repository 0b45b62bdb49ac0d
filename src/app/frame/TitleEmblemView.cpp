#include "app/frame/TitleEmblemView.h"

#include "app/view/Pictures.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<TitleEmblemView> titleEmblemView{"TitleEmblemView"};
static const Register<TitleEmblemCellView> titleEmblemCellView{"TitleEmblemCellView"};

void TitleEmblemView::OnBuild() { scroller->SetDelegate(*this); }

void TitleEmblemView::SetEmblem(Paths paths) {
    if (paths.empty()) return;
    paths_ = std::move(paths);
    scroller->Object().SetActive(false);
    PreloadPictures(paths_, Method<&TitleEmblemView::OnLoaded>(this));
}

void TitleEmblemView::OnLoaded() {
    scroller->Object().SetActive(true);
    // A round that is shorter than the strip would come to its end.
    const Paths round = paths_;
    while (space > 0 && space * float(paths_.size()) < scroller->ScrollRectSize())
        std::ranges::copy(round, std::back_inserter(paths_));
    scroller->ReloadData(0);
    Hide();  // for one frame, in which the cells find their places
    setupFrame_ = Time::Frame();
    isSetup_ = true;
}

void TitleEmblemView::OnUpdate() {
    if (!isSetup_ || Time::Frame() == setupFrame_) return;
    Show();
    scroller->SetScrollPosition(scroller->ScrollPosition() + scrollX * 60 * Time::Delta());
}

// The emblems fade towards both ends of the strip.
void TitleEmblemView::OnLateUpdate() {
    const Box strip = scroller->GetRect().WorldBounds();
    for (const Ref<CellView>& emblem : scroller->ActiveCells()) {
        if (!emblem) continue;
        Rect& place = Rect::Of(emblem->Object());
        const float inside = strip.width / 2 - std::abs(place.WorldBounds().Center().x - strip.Center().x);
        place.alpha = Clamp01(inside / space - 0.5f);
    }
}

CellView& TitleEmblemView::GetCellView(Scroller& list, int dataIndex, int) {
    TitleEmblemCellView& view = list.GetCellView(*cell);
    view.Object().name = std::to_string(dataIndex);
    ShowOrStandIn(*view.image, paths_.at(size_t(dataIndex)));
    return view;
}

}
