#include "features/lobby/news/EventBannersView.h"

#include "app/view/Pictures.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<EventBannersItem> eventBannersItem{"EventBannersItem", {{"OnClick", &EventBannersItem::OnClick}}};
static const Register<EventBannersAreaView> eventBannersAreaView{"EventBannersAreaView"};
static const Register<EventBannersView> eventBannersView{"EventBannersView"};

void EventBannersItem::SetItem(const Param& param, Listener onClick) {
    objectID_ = param.objectID;
    onClick_ = std::move(onClick);
    Object().name = std::to_string(objectID_);
    ShowOrStandIn(*image, param.productPath);
    newBadgeObj->SetActive(param.newBadge);
    popularBadgeObj->SetActive(param.popularBadge);
    limitedBadgeObj->SetActive(param.deadLimitedBadge);
    endDayLab->text = param.termDayTxt;
    endDayLab->color = param.termDayColor.a > 0 ? param.termDayColor : Color();  // without a colour it would be unseen
    endDayLab->Object().Parent()->SetActive(!param.termDayTxt.empty());
}

void EventBannersAreaView::RefreshAreaView(const std::vector<EventBannersItem::Param>& banners,
                                           const EventBannersItem::Listener& onClick) {
    gridArea->SetActive(!banners.empty());
    nottingMessage->SetActive(banners.empty());
    bannerItems.Fill(banners, [&](EventBannersItem& item, const auto& banner) { item.SetItem(banner, onClick); });
}

void EventBannersView::Show(const Param& banners, const EventBannersItem::Listener& onClick) {
    eventAreaView->RefreshAreaView(banners.eventParam, onClick);
    noticeAreaView->RefreshAreaView(banners.noticeParam, onClick);
    scrollRect->SetOffset({});
}

}
