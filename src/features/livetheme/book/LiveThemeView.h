#pragma once

#include "app/view/parts/Clones.h"
#include "features/shared/cards/LiveThemeCardView.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Scroller.h"
#include "orrery/canvas/graphics/Text.h"

namespace kestrava {

/// One page of the book: a live theme with a card for each member. Its layout is "Widgets/LiveThemeItemView".
class LiveThemeItemView : public View {
public:
    struct Params {
        Ptr<LiveThemeItem> theme;  // without one the page is blank
        bool isLeader = false;
        Ptr<ThemeCardItem> selected;
        Delegate<void(int seat)> callbackEvent;
        Delegate<void()> leaderCallbackEvent;
    };

    Bound<GameObject> onTheme{this, "onTheme"}, offTheme{this, "offTheme"};
    Bound<RawImage> groupImage{this, "groupImage"}, watermark{this, "watermark"};
    Bound<Image> tint{this, "tint"};
    Bound<Text> groupName{this, "groupName"}, themeSetName{this, "themeSetName"};
    Bound<Grid> seats{this, "seats"};
    Clones<LiveThemeCardSmallView> cards{this, "cards"};
    Bound<GameObject> leaderButton{this, "leaderButton"}, leaderOn{this, "leaderOn"}, leaderOff{this, "leaderOff"};
    Bound<Animation> move{this, "move"};
    // Up to `fewCards` are drawn large.
    Field<int> fewCards{this, "fewCards", 8};
    Field<Vec2> largeCell{this, "largeCell"}, smallCell{this, "smallCell"};

    using View::Refresh;
    void Refresh(Params params);

    void OnTouchLiveTheme(GameObject& card) { params_.callbackEvent(cards.IndexOf(card)); }
    void OnLeader() { params_.leaderCallbackEvent(); }

private:
    Params params_;
};

/// Two facing pages.
class LiveThemeCellView : public CellView {
public:
    /// Both pages; or one of them at the left, beside the panel of a card.
    enum class PAGE_TYPE { Normal, Left, Right };
    using OnEventListener = Delegate<LiveThemeItemView::Params(int displayIndex)>;

    Bound<LiveThemeItemView> leftItem{this, "leftItem"}, rightItem{this, "rightItem"};

    OnEventListener onEventListener;

    void RefreshCellView() override;
    void SetPageAnchor(PAGE_TYPE type);

private:
    PAGE_TYPE type_ = PAGE_TYPE::Normal;
};

/// The spreads of the book, with its arrows and its page number.
class LiveThemeView : public View, public ScrollerDelegate {
public:
    Bound<Text> page{this, "page"};
    Bound<Scroller> scroller{this, "scroller"};
    Bound<LiveThemeCellView> cell{this, "cell"};
    Field<float> pageTime{this, "pageTime", 0.32f};

    Ref<GameObject> leftButton, rightButton;  // the book's view answers them
    Delegate<void(int page)> PageJumpComplete;

    void SetData(int maxCount, LiveThemeCellView::OnEventListener listener);  // and to the first spread
    int CurrentPage() const { return currentPageIndex_; }
    void SetCurrentPage(int index);
    void SetPageAnchor(LiveThemeCellView::PAGE_TYPE type);  // only whole spreads can be turned
    void JumpToDataIndex(int dataIndex, bool isTween);      // beyond one end lies the other
    void Refresh() override { scroller->RefreshActiveCellViews(); }

    int GetNumberOfCells(Scroller&) override { return maxCount_; }
    float GetCellViewSize(Scroller& list, int) override { return list.ScrollRectSize(); }
    CellView& GetCellView(Scroller& list, int dataIndex, int) override;

    void OnBuild() override;

private:
    void CheckPageArrow();

    LiveThemeCellView::OnEventListener onEventListener_;
    LiveThemeCellView::PAGE_TYPE pageType_{};
    int maxCount_ = 0;
    int currentPageIndex_ = 0;
};

}
