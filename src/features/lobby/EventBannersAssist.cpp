#include "features/lobby/EventBannersAssist.h"

#include "app/frame/SceneControl.h"
#include "app/frame/UriExecuteControl.h"
#include "app/view/popups/PopupRoot.h"
#include "data/TimeControl.h"
#include "features/lobby/NewsControl.h"
#include "foundation/BusKeys.h"

namespace kestrava {

namespace {

std::string PeriodOf(const NewsEntry& news) {
    const Term& term = news.DisplayTerm;
    if (!news.model->endAtuse) return {};
    if (!news.model->startAtuse) return TimeControl::EndTimeFormat(term.EndAt());
    return TimeControl::TermFormat(term.StartAt(), term.EndAt());
}

EventBannersItem::Param BannerOf(const NewsEntry& news) {
    const bool endsSoon =
        news.model->deadlineIconUse && (news.DisplayTerm.EndAt() - TimeControl::CurrentTime()).TotalHours() < 24;
    return {.objectID = news.ObjectID(),
            .productPath = news.ImagePath,
            .newBadge = news.model->newIconUse && !endsSoon,
            .popularBadge = news.PopularIconUse() && !endsSoon,
            .deadLimitedBadge = endsSoon,
            .termDayTxt = PeriodOf(news),
            .termDayColor = news.TextColor()};
}

EventBannersView::Param CurrentBanners() {
    using enum EventBannersItem::BannerType;
    EventBannersView::Param banners;
    for (const Ptr<NewsEntry>& news : NewsControl::BannerDisplayList) {
        const auto type = EventBannersItem::BannerType(news->model->bannerPosition);
        if (type == EVENT) banners.eventParam.push_back(BannerOf(*news));
        if (type == NOTICE) banners.noticeParam.push_back(BannerOf(*news));
    }
    return banners;
}

}

void EventBannersAssist::CloseOthers() {
    if (PopupRoot::Instance) PopupRoot::Instance->ClosePopupForce_Except<EventBannersPopup>();
}

void EventBannersAssist::Open(Callback callback) {
    Start(std::move(callback), &EventBannersAssist::Fetch, &EventBannersAssist::OpenBanners);
}

void EventBannersAssist::Fetch(void (EventBannersAssist::*next)()) {
    NewsControl::GetNewsData(Answer([this, next] {
        NewsControl::UpdateDisplayList();
        AssetControl::PathList pictures;
        for (const auto& news : NewsControl::BannerDisplayList) AssetControl::AddPathSafe(pictures, news->ImagePath);
        LoadPictures(pictures, next);
    }));
}

void EventBannersAssist::OpenBanners() {
    constexpr PopupTexts texts{.icon = 21705002, .title = 21705003};
    auto params = texts.ToParams<EventBannersPopup::Params>();
    params.banners = CurrentBanners();
    params.onClickListener = Answer(&EventBannersAssist::OnNewsItem);
    popup_ = OpenPopup<EventBannersPopup>("Custom/Popup_EventBanners", params, &EventBannersAssist::OnBannersClosed);
    UntilEnd([] { MainBus::Notify(BusKey::NewsUpdate); });
}

// Whatever the link opens covers the banners. They are not hidden, since some links never answer.
void EventBannersAssist::OnNewsItem(int64_t id) {
    constexpr int overPopup = 70;
    const Ptr<NewsEntry> news = NewsControl::Find(id);
    if (!news || news->DisplayTerm.EndAt() <= TimeControl::CurrentTime())
        return void(Own(ViewControl::OpenLocalePopup(overPopup, Answer(&EventBannersAssist::RenewBanners))));
    if (!news->IsOpenPopupBannerURI())
        UriExecuteControl::OpenUri(news->Link(), news->External(), Answer(&EventBannersAssist::OnFollowed));
}

void EventBannersAssist::OnFollowed() {
    if (SceneControl::SceneId != SCENE_TYPE::Lobby) Complete();
}

void EventBannersAssist::RenewBanners() {
    NewsControl::MakeDue();
    Fetch(&EventBannersAssist::UpdateBanner);
}

void EventBannersAssist::UpdateBanner() { popup_->UpdateBanner(CurrentBanners()); }

}
