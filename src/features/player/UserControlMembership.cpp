#include "client/records/StoreRecords.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/player/UserControl.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

int Number(const std::string& text) { return TryParseNumber<int>(text).value_or(0); }
bool Runs(const MembershipInfo& info) { return UserControl::RemainingDays(*info.membership) > 0; }

}

int UserControl::RemainingDays(const MembershipReward& reward) {
    return Number(reward.totalCount) - Number(reward.code) + 1;
}

std::string UserControl::DaysLeftText(const MembershipReward& reward) {
    return FormatOrLog(LocaleControl::GetString(70001005), RemainingDays(reward));
}

void UserControl::AddMembershipReward(Ptr<MembershipReward> reward) {
    Item.membershipReward.push_back({TimeControl::CurrentTime(), std::move(reward)});
}

int UserControl::GetMembershipRewardCount() { return int(std::ranges::count_if(Item.membershipReward, Runs)); }

Ptr<MembershipReward> UserControl::GetMembershipReward(int index) {
    for (const MembershipInfo& info : Item.membershipReward)
        if (Runs(info) && index-- == 0) return info.membership;
    return nullptr;
}

Ptr<MembershipReward> UserControl::FindMembershipReward(int product) {
    for (const MembershipInfo& info : Item.membershipReward)
        if (Number(info.membership->product) == product) return Runs(info) ? info.membership : nullptr;
    return nullptr;
}

bool UserControl::IsRemainMembership() {
    for (const MembershipInfo& info : Item.membershipReward) {
        const int days = RemainingDays(*info.membership);
        if (days > 1 || (days == 1 && TimeControl::IsToday(info.setTime))) return true;
    }
    ClearMembershipReward();
    MainBus::Notify(BusKey::UserMembership);
    return false;
}

}
