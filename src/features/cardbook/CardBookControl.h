#pragma once

#include "client/ResponseCode.h"
#include "foundation/NotBuilt.h"
#include "orrery/base/OrderedMap.h"

namespace kestrava {

class GroupEntry;
struct User;

/// The collection of all cards that a player has ever had.
class CardBookControl {
public:
    struct GroupItem {
        Ptr<GroupEntry> Group;
        std::vector<Ptr<GroupItem>> SubGroupList;
        int Grade = 0, Level = 0;
        float Gauge = 0;  // towards the next grade or level
        bool IsMaxLevel = false;
        bool IsGradeup = false;  // and the player has not been told yet

        bool IsSubGroup() const { return !SubGroupList.empty(); }
    };
    struct Info {
        std::vector<Ptr<GroupItem>> GroupList;
        Ptr<GroupItem> BestCardBook;
        Ptr<User> Person;

        void Sort() { NotBuilt("The card book"); }
    };

    static inline bool IsCollectionNewMark = false, IsGroupNewMark = false;

    static void GetList(bool /*isMine*/, int64_t /*objectID*/, const Delegate<void(int code, Ptr<Info>)>& callback) {
        NotBuilt("The card book", callback, ResponseCode::EXCEPT, nullptr);
    }
    static void RegistWithCardItemMap(const OrderedMap<int64_t, Ptr<class CardItem>>&,
                                      const Delegate<void(int)>& callback, bool) {
        NotBuilt("The card book", callback, ResponseCode::OK);
    }
    static inline Ptr<Info> MyInfo = New<Info>();
    static inline Ptr<Info> SharedInfo;  // what the scene shows: it may be another player's
    static inline Ptr<Info> OthersInfo;  // the one that was fetched last
};

}
