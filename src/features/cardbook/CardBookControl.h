#pragma once

#include "foundation/NotBuilt.h"

namespace kestrava {

class GroupEntry;

/// The collection of all cards that a player has ever had.
class CardBookControl {
public:
    struct GroupItem {
        Ptr<GroupEntry> Group;
        std::vector<Ptr<GroupItem>> SubGroupList;
        int Grade = 0;
        bool IsGradeup = false;                          // and the player has not been told yet

        bool IsSubGroup() const { return !SubGroupList.empty(); }
    };
    struct Info {
        std::vector<Ptr<GroupItem>> GroupList;

        void Sort() { NotBuilt("The card book"); }
    };

    static inline bool IsCollectionNewMark = false, IsGroupNewMark = false;
    static inline Ptr<Info> MyInfo = New<Info>();
    static inline Ptr<Info> SharedInfo;                  // what the scene shows: it may be another player's
};

}
