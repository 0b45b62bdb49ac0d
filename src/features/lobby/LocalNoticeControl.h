#pragma once

#include "client/records/EventRecords.h"

#include <deque>
#include <set>

namespace kestrava {

/// The missions that have just been completed, until the player has been told.
class LocalNoticeControl {
public:
    using TitleType = MISSION_CATEGORY_TYPE;

    struct Data {
        TitleType type;
        std::string content;
        std::set<int> weeks;  // of the pass, whose missions share their titles
    };
    struct Notcie {
        std::string title, content;
    };

    static constexpr int mostAtOnce = 3;

    static inline PerRun<std::deque<Data>> LocalNotices;  // the oldest first

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static void SwitchNotice();  // shows them, or not, as the player's setting says (ticker/LocalNotice.cpp)
    /// Unless the player wants none. What several weeks of the pass have in common is told at once.
    static void AddLocalNotice(TitleType type, const std::string& content, int week = 0);
    static void DeleteLocalNotice();  // the oldest
    static bool IsLocalNotice() { return !LocalNotices.empty(); }
    static int GetLocalNoticeCount() { return int(LocalNotices.size()); }
    static Notcie GetLocalNotice(int index);
    static std::vector<Notcie> GetNotice();  // as many as are shown at once

private:
    static inline PerRun<bool> isOpened_;
};

}
