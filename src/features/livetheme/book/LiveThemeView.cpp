#include "features/livetheme/book/LiveThemeView.h"

#include "app/view/Pictures.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LiveThemeItemView> liveThemeItemView{
    "LiveThemeItemView",
    {
        {"OnTouchLiveTheme", &LiveThemeItemView::OnTouchLiveTheme},
        {"OnLeader", &LiveThemeItemView::OnLeader},
    },
};
static const Register<LiveThemeCellView> liveThemeCellView{"LiveThemeCellView"};
static const Register<LiveThemeView> liveThemeView{"LiveThemeView"};

void LiveThemeItemView::Refresh(Params params) {
    params_ = std::move(params);
    const Ptr<LiveThemeItem>& theme = params_.theme;
    onTheme->SetActive(bool(theme));
    offTheme->SetActive(!theme);
    if (!theme) return;

    const Color color = Color::Of(theme->LiveTheme->LiveThemeAuraColor()).WithAlpha(1);
    tint->color = groupName->color = color;
    ShowOrStandIn(*groupImage, theme->Group->EmblemImagePath());
    ShowOrStandIn(*watermark, theme->Group->EmblemImagePath());
    groupName->text = theme->Group->Name();
    themeSetName->text = theme->LiveTheme->LocaleName();

    const auto& seated = theme->ThemeCardItemList;
    seats->cell = std::ssize(seated) <= fewCards ? largeCell : smallCell;
    cards.Fill(seated, [this](LiveThemeCardSmallView& view, const Ptr<ThemeCardItem>& card) {
        view.Refresh(card);
        view.Object().Parent()->Find("Selected")->SetActive(card && card == params_.selected);
    });
    leaderButton->SetActive(std::ranges::any_of(seated, [](const auto& card) { return card && card->isHave; }));
    leaderOn->SetActive(params_.isLeader);
    leaderOff->SetActive(!params_.isLeader);
}

void LiveThemeCellView::RefreshCellView() {
    leftItem->Refresh(onEventListener(dataIndex * 2));
    rightItem->Refresh(onEventListener(dataIndex * 2 + 1));
}

void LiveThemeCellView::SetPageAnchor(PAGE_TYPE type) {
    const bool wasAtLeft = std::exchange(type_, type) == PAGE_TYPE::Right, isAtLeft = type == PAGE_TYPE::Right;
    leftItem->Object().SetActive(!isAtLeft);
    rightItem->Object().SetActive(type != PAGE_TYPE::Left);
    if (wasAtLeft != isAtLeft) rightItem->move->Play(isAtLeft ? "toLeft" : "toRight");
}

void LiveThemeView::OnBuild() {
    scroller->SetDelegate(*this);
    scroller->Snapped.Add({this, [this](int dataIndex) { PageJumpComplete(dataIndex); }});
}

void LiveThemeView::SetData(int maxCount, LiveThemeCellView::OnEventListener listener) {
    maxCount_ = maxCount;
    onEventListener_ = std::move(listener);
    SetCurrentPage(0);
    scroller->ReloadData();
}

void LiveThemeView::SetCurrentPage(int index) {
    currentPageIndex_ = index;
    CheckPageArrow();
}

void LiveThemeView::CheckPageArrow() {
    const bool turns = pageType_ == LiveThemeCellView::PAGE_TYPE::Normal;
    leftButton->SetActive(turns && currentPageIndex_ > 0);
    rightButton->SetActive(turns && currentPageIndex_ + 1 < maxCount_);
    page->text = Format("{0} / {1}", currentPageIndex_ + 1, maxCount_);
}

void LiveThemeView::SetPageAnchor(LiveThemeCellView::PAGE_TYPE type) {
    using enum LiveThemeCellView::PAGE_TYPE;
    pageType_ = type;
    scroller->draggable = type == Normal;
    for (const Ref<CellView>& spread : scroller->ActiveCells())
        if (spread)
            dynamic_cast<LiveThemeCellView&>(*spread).SetPageAnchor(spread->dataIndex == currentPageIndex_ ? type
                                                                                                           : Normal);
    CheckPageArrow();
}

void LiveThemeView::JumpToDataIndex(int dataIndex, bool isTween) {
    if (maxCount_ == 0) return;
    const int target = dataIndex < 0 ? maxCount_ - 1 : dataIndex >= maxCount_ ? 0 : dataIndex;
    scroller->JumpToDataIndex(target, 0, 0, Curve::Out, isTween ? pageTime.value : 0);
    // At once, so that a second click during the slide turns a second page.
    if (isTween) PageJumpComplete(target);
    else SetCurrentPage(target);
}

CellView& LiveThemeView::GetCellView(Scroller& list, int dataIndex, int) {
    LiveThemeCellView& spread = list.GetCellView(*cell);
    spread.Object().name = std::to_string(dataIndex);
    spread.dataIndex = dataIndex;
    spread.onEventListener = onEventListener_;
    spread.RefreshCellView();
    spread.SetPageAnchor(dataIndex == currentPageIndex_ ? pageType_ : LiveThemeCellView::PAGE_TYPE::Normal);
    return spread;
}

}
