#pragma once

#include "app/view/parts/Clones.h"
#include "app/view/parts/FlowTitle.h"
#include "app/view/popups/Popup.h"
#include "features/cardbook/CardBookPages.h"
#include "features/cardbook/scene/CardCollectionView.h"
#include "features/shared/players/Emblem.h"
#include "orrery/canvas/Animation.h"
#include "orrery/canvas/controls/Scroller.h"

namespace kestrava {

/// A row of a list of the card book, with as many lines of cards as it needs.
class CardBookRowView : public CellView {
public:
    using Slots = std::vector<Ptr<CardBookSlot>>;

    Clones<CardCollectionView> cards{this, "cards"};

    Delegate<void(const Ptr<CardBookSlot>&)> onClickCard;

protected:
    void SetCards(Slots slots, bool isMe, void (CardCollectionView::*draw)(const CardCollectionView::Params&));

private:
    Slots slots_;
};

/// One theme of a group.
class CardBookDetailCellView : public CardBookRowView {
public:
    Bound<Text> themeName{this, "themeName"};
    Bound<RawImage> scenery{this, "scenery"};
    Bound<Animation> themeUpdatedAni{this, "themeUpdatedAni"};
    Clones<Button> badges{this, "badges"};
    Bound<GameObject> line{this, "line"};

    Delegate<void()> onClickBadge;

    void SetItem(const CardBookPage& page, bool isMe);
    void OnClickBadge() { onClickBadge(); }
};

/// All cards of one group.
class CardBookAllCellView : public CardBookRowView {
public:
    Bound<Emblem> emblem{this, "emblem"};
    Bound<Text> groupName{this, "groupName"};
    Bound<Text> count{this, "count"};

    void SetItem(const CardBookPage& page, bool isMe);
};

/// What the book's two popups share: a list whose rows grow by lines of cards.
class CardBookListPopup : public Popup, public ScrollerDelegate {
public:
    Bound<Scroller> list{this, "list"};
    Field<float> defaultSpace{this, "defaultSpace", 198};    // of a row with one line,
    Field<float> cellIntervalY{this, "cellIntervalY", 137};  // and of each further one
    Field<int> maxColumn{this, "maxColumn", 9};

protected:
    void OnBuildContents() override;
    void OnRefresh() override;
    float HeightFor(int cardCount) const;
};

/// The collection of one group. Its layout is "Custom/Popup_CardBook_Detail".
class CardBookDetailPopup : public CardBookListPopup {
public:
    struct Params : Popup::Params {
        Ptr<CardBookPage> page;
        bool isMe = true;
        Delegate<void(const Ptr<CardBookSlot>&)> onClickEventHandler;
        Delegate<void()> callbackClickBadge;
    };
    struct GradeInfo : Members {
        Bound<Image> image{this, "image"};
        Bound<GameObject> maxLevel{this, "maxLevel"};
        Bound<Text> level{this, "level"};  // on its plate

        void Set(CardGrade grade, bool isRGrade, bool isMaxLevel, int number) const;
    };

    Bound<Emblem> emblem{this, "emblem"};
    Bound<FlowTitle> groupName{this, "groupName"};
    Bound<RawImage> scenery{this, "scenery"};
    List<GradeInfo> grades{this, "grades"};  // the present one, and the next
    Bound<Image> gauge{this, "gauge"};
    Bound<Rect> tail{this, "tail"};
    Bound<Text> count{this, "count"};
    Bound<Text> countedThings{this, "countedThings"};
    List<Bound<Text>> gradePoint{this, "gradePoint"};  // from R down
    Bound<Text> themePoint{this, "themePoint"};
    Bound<GameObject> favoriteBtn{this, "favoriteBtn"};
    Bound<Image> favoriteStar{this, "favoriteStar"};
    Bound<Animation> favoritePop{this, "favoritePop"};
    Bound<CardBookDetailCellView> cell{this, "cell"};

    void OnMyFavoriteGroupFIVE();

    int GetNumberOfCells(Scroller&) override { return int(Page().ThemeList.size()); }
    float GetCellViewSize(Scroller&, int) override;
    CellView& GetCellView(Scroller&, int dataIndex, int) override;

protected:
    void OnRefresh() override;

private:
    CardBookPage& Page() const { return *GetParam<Params>().page; }
    void SetGauge(float fill);
    void SetPointArea();
    void SetFavoriteToggle();
};

/// Every card there is, group by group. Its layout is "Custom/Popup_CardBook_All".
class CardBookAllPopup : public CardBookListPopup {
public:
    struct Params : Popup::Params {
        Ptr<CardBookContents> book;
        Delegate<void(const Ptr<CardBookSlot>&)> onClickEventHandler;  // only missing cards can be clicked
    };

    Bound<Text> count{this, "count"};
    Bound<CardBookAllCellView> cell{this, "cell"};

    int GetNumberOfCells(Scroller&) override { return int(Pages().size()); }
    float GetCellViewSize(Scroller&, int dataIndex) override;
    CellView& GetCellView(Scroller&, int dataIndex, int) override;

protected:
    void OnRefresh() override;

private:
    CardBookPage::List Pages() const { return GetParam<Params>().book->Pages(); }
};

}
