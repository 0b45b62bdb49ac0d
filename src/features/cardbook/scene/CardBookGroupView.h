#pragma once

#include "app/view/parts/Clones.h"
#include "features/shared/cards/CardBookStatusView.h"
#include "features/shared/players/Emblem.h"
#include "orrery/canvas/Animation.h"

namespace kestrava {

/// A group with the grade of its collection, or a label. Its layout is "Widgets/CardBookGroupCellView".
class CardBookGroupCellView : public View {
public:
    struct Param {
        Ptr<DownloadPath> emblemPath, sceneryPath;
        std::string groupName;
        CardBookStatusView::Param statusParams;
        bool isNew = false, isMajor = false;

        static Param Of(const Ptr<CardBookPage>& page, bool isMe);
    };

    Bound<RawImage> scenery{this, "scenery"};
    Bound<CardBookStatusView> status{this, "status"};
    Bound<Emblem> emblem{this, "emblem"}, majorEmblem{this, "majorEmblem"};
    List<Bound<GameObject>> majorFrame{this, "majorFrame"};  // its parts before and behind the picture
    Bound<Rect> badges{this, "badges"};
    Bound<Text> groupName{this, "groupName"};
    Bound<GameObject> newMark{this, "newMark"};

    using View::Refresh;
    void Refresh(const Param& param);

    void OnLateUpdate() override;  // a narrow cell shows all smaller
};

/// The groups of the card book, in pages of eight.
class CardBookGroupView : public View {
public:
    enum class EVENT { SelectGroupItem, LeftPage, RightPage };

    struct Param {
        std::vector<CardBookGroupCellView::Param> groupList;
        int page = 0, pageMax = 0;
    };

    static constexpr int GROUP_SLOT_MAX = 8;

    Bound<GameObject> arrowLeftBtn{this, "arrowLeftBtn"}, arrowRightBtn{this, "arrowRightBtn"};
    Bound<Text> pageText{this, "pageText"};
    Clones<CardBookGroupCellView> cardBookGroupCellSlot{this, "cells"};
    Bound<Animation> slide{this, "slide"};

    int NowPage() const { return nowPage_; }
    void SetGroupPageSlot(const Param& param);

    void OnLeft() { DoEvent(EVENT::LeftPage, nowPage_); }
    void OnRight() { DoEvent(EVENT::RightPage, nowPage_); }
    void OnSelectGroupItem(GameObject& cell) { DoEvent(EVENT::SelectGroupItem, cardBookGroupCellSlot.IndexOf(cell)); }

private:
    int nowPage_ = 0;
};

}
