#pragma once

#include "data/tables/TableControl.h"
#include "world/schema/AppRows.h"

namespace Ext {
class DownloadPath;
}

namespace kestrava {

/// The entries of the guide at which screens open it. Its table may have more.
enum class GuideType : int16_t {
    GamePlay,
    WeeklyLeague,
    Inventory,
    Grade,
    LevelUp,
    GradeUp,
    MyInfo,
    Mission,
    BackgroundStore,
    LiveTheme,
    CardBook,
    MyRecord,
    WorldRecord,
    GeneralSetting,
    SoundSetting,
    VisualSetting,
    SelectTheme
};

/// One entry of the guide: paragraphs, each below its picture.
class GuideEntry : public TableEntry<HelpData> {
public:
    struct Contents {
        std::string image;
        int64_t description = 0;
        RECORD(image, description)
    };

    explicit GuideEntry(Ptr<HelpData> row);

    int Group() const { return model->group; }
    int Index() const { return model->index; }
    std::string GroupName() const;
    std::string TabTitle() const;
    std::string ContentTitle() const;

    // In the player's language.
    const std::vector<Contents>& ContentsList() const { return InUse().contents; }
    const std::vector<Ptr<DownloadPath>>& ContentsImagePath() const { return InUse().paths; }
    int ContentsCount() const { return int(ContentsList().size()); }

private:
    struct Slot {
        std::vector<Contents> contents;
        std::vector<Ptr<DownloadPath>> paths;
    };

    Slot Read(const std::string& text, const char* suffix) const;
    const Slot& InUse() const;

    Slot chinese_, others_;
};

/// The manual of the game: its entries, and the groups of its menu.
class GuideControl {
public:
    using Data = GuideEntry;
    using Contents = GuideEntry::Contents;

    static inline PerRun<OrderedMap<int16_t, Ptr<Data>>> Map;
    static inline PerRun<std::vector<int>> MenuList;           // the groups, in the table's order
    static inline PerRun<std::vector<Ptr<Data>>> DisplayList;  // the entries of one of them

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static Ptr<Data> Find(int code) { return Map.value_or(int16_t(code)); }
    static void UpdateDisplayList(int group);

private:
    static inline PerRun<bool> isOpened_;
};

}
