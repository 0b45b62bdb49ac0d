#pragma once

#include "app/view/parts/Clones.h"
#include "foundation/Prelude.h"
#include "orrery/canvas/controls/ScrollRect.h"
#include "orrery/canvas/graphics/RawImage.h"
#include "orrery/canvas/graphics/Text.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// A banner with its badges and its days.
class EventBannersItem : public Component {
public:
    enum class BannerType { NOTICE, EVENT };

    struct Param {
        int64_t objectID = -1;
        Ptr<DownloadPath> productPath;
        bool newBadge = false, popularBadge = false, deadLimitedBadge = false;
        std::string termDayTxt;
        Color termDayColor;
    };
    using Listener = Delegate<void(int64_t id)>;

    Bound<RawImage> image{this, "image"};
    Bound<GameObject> newBadgeObj{this, "newBadgeObj"};
    Bound<GameObject> popularBadgeObj{this, "popularBadgeObj"};
    Bound<GameObject> limitedBadgeObj{this, "limitedBadgeObj"};
    Bound<Text> endDayLab{this, "endDayLab"};

    void SetItem(const Param& param, Listener onClick);
    void OnClick() { onClick_(objectID_); }

private:
    int64_t objectID_ = -1;
    Listener onClick_;
};

/// A heading, and below it a grid of banners or a word that there are none.
class EventBannersAreaView : public Component {
public:
    Clones<EventBannersItem> bannerItems{this, "bannerItems"};
    Bound<GameObject> gridArea{this, "gridArea"};
    Bound<GameObject> nottingMessage{this, "nottingMessage"};

    void RefreshAreaView(const std::vector<EventBannersItem::Param>& banners,
                         const EventBannersItem::Listener& onClick);
};

/// The events, and below them the news.
class EventBannersView : public Component {
public:
    struct Param {
        std::vector<EventBannersItem::Param> eventParam, noticeParam;
    };

    Bound<ScrollRect> scrollRect{this, "scrollRect"};
    Bound<EventBannersAreaView> eventAreaView{this, "eventAreaView"};
    Bound<EventBannersAreaView> noticeAreaView{this, "noticeAreaView"};

    void Show(const Param& banners, const EventBannersItem::Listener& onClick);
};

}
