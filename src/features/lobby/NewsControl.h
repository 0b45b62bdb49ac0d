#pragma once

#include "client/records/LobbyRecords.h"
#include "orrery/base/Color.h"
#include "orrery/base/OrderedMap.h"
#include "world/schema/Term.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// Whether an announcement for that language is for this player. Chinese reads those for Korean, and both Japanese
/// and English those for English.
bool IsForPlayersLanguage(Language target);

/// A banner that leads somewhere.
class NewsEntry {
public:
    enum class NEWS_TYPE { EVENTPOPUP, LOBBY };

    explicit NewsEntry(Ptr<News> record);

    int64_t ObjectID() const { return model->ObjectID; }
    int Index() const { return model->index; }
    Language TargetLanguage() const;
    NEWS_TYPE BannerLocate() const { return NEWS_TYPE(model->bannerLocate); }
    bool IsDisplayed(DateTime now) const { return DisplayTerm.Contains(now); }

    const std::string& Link() const { return ExtraUri.empty() ? model->uri : ExtraUri; }
    bool External() const { return model->external > 0; }
    bool IsOpenPopupBannerURI() const;  // it leads to all the other banners

    bool UseTextColor() const { return !model->textColor.empty(); }
    Color TextColor() const;
    bool IsMusicBanner() const { return BannerLocate() == NEWS_TYPE::LOBBY && !UseTextColor(); }
    bool IsBannerPopup() const { return BannerLocate() == NEWS_TYPE::LOBBY && IsOpenPopupBannerURI(); }
    bool PopularIconUse() const { return model->popularIconUse && !model->newIconUse; }

    const Ptr<News> model;
    const Term DisplayTerm;
    Ptr<DownloadPath> ImagePath;
    std::string ExtraUri;  // of the yearly news that it stands for
};

/// The banners of the lobby's strip and of the list of events and news.
class NewsControl {
public:
    using Data = NewsEntry;
    using NEWS_TYPE = NewsEntry::NEWS_TYPE;
    using NewsList = std::vector<Ptr<Data>>;

    // The game's configuration replaces these.
    static inline PerRun<int> RefreshTime{300};  // seconds for which a page of the strip stays
    static inline PerRun<bool> LobbyEventIcon{true};

    static inline PerRun<bool> IsOpened;
    static inline PerRun<DateTime> LastTime;  // of the last download
    static inline PerRun<OrderedMap<int64_t, Ptr<Data>>> Map;
    static inline PerRun<NewsList> DisplayList, LobbyDisplayList, BannerDisplayList;

    static void Open() { Close(); }
    static void Close();

    /// Under the loading indicator, and at most once a minute.
    static void GetNewsData(Delegate<void(int code)> callback);
    static bool IsUpdate();
    static void MakeDue();  // the next request downloads
    static void UpdateDisplayList();
    static Ptr<Data> Find(int64_t id) { return Map.value_or(id); }
};

}
