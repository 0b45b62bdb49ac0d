#include "features/cardbook/ChangeGroupAssist.h"

#include "client/records/PlayerRecords.h"
#include "features/cards/CardControl.h"
#include "features/player/UserControl.h"
#include "features/player/profile/ChangeProfileNewAssist.h"
#include "foundation/NotBuilt.h"

namespace kestrava {

// Without a leader card it is the first.
static int LeaderGroup() {
    const Ptr<LeaderCard>& leader = UserControl::Me->leaderCard;
    const auto card = leader ? CardControl::Find(leader->cardID) : nullptr;
    if (card && card->Group) return card->Group->Code();
    return GroupControl::Map().empty() ? -1 : GroupControl::Map().begin()->first;
}

void ChangeGroupAssist::Open(bool isCancellable, const Delegate<void(bool, int)>& callback) {
    NotBuilt("Choosing a group");
    const int before = UserControl::ProfileCode();
    ChangeProfileNewAssist::Open(LeaderGroup(), isCancellable, [=](bool, int) {
        callback(UserControl::ProfileCode() != before, UserControl::ProfileCode());
    });
}

}
