#pragma once

#include "features/cardbook/GroupControl.h"
#include "orrery/base/Color.h"
#include "world/schema/CardRows.h"

namespace kestrava {

/// A set of cards, one for each member of a group, that may have a film behind it and an aura around it.
class LiveThemeEntry : public TableEntry<LiveThemeData> {
public:
    explicit LiveThemeEntry(Ptr<LiveThemeData> row);

    int16_t GroupID() const { return model->groupID; }
    int OrderIndex() const { return model->orderIndex; }
    std::string LocaleName() const;
    std::string SaleLocaleName() const;
    const std::string& AnalyticsData() const { return model->analyticsData; }

    bool IsLiveThemeBackgroundVideo() const { return !model->liveThemeEffect.empty(); }
    bool IsLiveThemeAura() const { return model->liveThemeAuraPreset.has_value(); }
    int LiveThemeAuraPreset() const { return model->liveThemeAuraPreset.value_or(0); }
    Color32 LiveThemeAuraColor() const;

    const Ptr<GroupEntry> Group;
    Ptr<DownloadPath> VideoDownloadPath;  // absent without a film
};

/// The card of one artist in such a set. A link is absent when its row is, and a picture when the card has none.
class LiveThemeCardEntry : public TableEntry<LiveThemeCardData> {
public:
    explicit LiveThemeCardEntry(Ptr<LiveThemeCardData> row);

    int16_t LiveThemeID() const { return model->liveThemeID; }
    int16_t ArtistID() const { return model->artistID; }
    int16_t GroupCode() const { return LiveTheme ? LiveTheme->GroupID() : 0; }
    const std::string& AnalyticsData() const { return model->analyticsData; }

    bool IsLiveThemeSign() const { return !model->liveThemeSignLarge.empty(); }
    bool IsLiveThemeSound() const { return model->liveThemeSoundID.has_value(); }
    bool IsLiveThemeGif() const { return model->liveThemeGifID.has_value(); }
    int16_t LiveThemeSoundID() const { return model->liveThemeSoundID.value_or(0); }
    int16_t LiveThemeGifID() const { return model->liveThemeGifID.value_or(0); }

    const Ptr<LiveThemeEntry> LiveTheme;
    const Ptr<ArtistEntry> ArtistData;
    Ptr<DownloadPath> EmptyImageSmall, EmptyImageLarge;  // while it is not owned
    Ptr<DownloadPath> LiveThemeImageSmall, LiveThemeImageLarge;
    Ptr<DownloadPath> ArtistBgImage;       // wide, behind a song
    Ptr<DownloadPath> RemoveBGImageLarge;  // the artist alone, to stand before the theme's film
    Ptr<DownloadPath> LiveThemeSignLargeImage, LiveThemeSignSmallImage;
};

/// A short recording that belongs to one card. Its file is fetched once the player owns it.
class LiveThemeSoundEntry : public TableEntry<LiveThemeSoundData> {
public:
    explicit LiveThemeSoundEntry(Ptr<LiveThemeSoundData> row);

    bool IsExistSoundFile() const;

    const Ptr<DownloadPath> SoundPreviewDownloadPath;
};

/// The same for a live photo: a short film of the card.
class LiveThemeGifEntry : public TableEntry<LiveThemeGifData> {
public:
    explicit LiveThemeGifEntry(Ptr<LiveThemeGifData> row);

    bool IsVideoSound() const { return model->gifSound; }
    bool IsExistVideoFile() const;

    const Ptr<DownloadPath> VideoDownloadPath;
};

/// Cards, sounds and live photos that are sold as one.
class LiveThemePackageEntry : public TableEntry<LiveThemePackageData> {
public:
    using TableEntry::TableEntry;

    std::vector<int16_t> LiveThemeCardList() const;
    std::vector<int16_t> LiveThemeSoundList() const;
    std::vector<int16_t> LiveThemeLivePhotoList() const;
};

class LiveThemeDataControl : public TableControl<LiveThemeEntry> {
public:
    static inline PerRun<std::vector<Ptr<Data>>> DisplayLiveThemeList;

    /// Of all groups or of one, in their order.
    static void UpdateDisplayLiveThemeList(bool isAll, int groupID);
    static Ptr<Data> GetDisplayData(int index);
};

class LiveThemeCardDataControl : public TableControl<LiveThemeCardEntry> {
public:
    // The card that has it; of several, the first.
    static Ptr<Data> FindAsSoundID(int soundID);
    static Ptr<Data> FindAsVideoID(int videoID);
};

class LiveThemeSoundDataControl : public TableControl<LiveThemeSoundEntry> {};
class LiveThemeGifDataControl : public TableControl<LiveThemeGifEntry> {};
class LiveThemePackageDataControl : public TableControl<LiveThemePackageEntry> {};

}
