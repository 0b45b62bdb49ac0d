#include "features/player/MembershipPopup.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "client/records/StoreRecords.h"
#include "data/texts/LocaleControl.h"
#include "features/cards/CardPackYearControl.h"
#include "features/player/UserControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MembershipPopup> membershipPopup{"MembershipPopup"};

Ref<Popup> MembershipPopup::OpenCurrent(Delegate<void()> callback) {
    Params params;
    params.icon = LocaleControl::GetString(70001003);
    params.title = LocaleControl::GetString(70001004);
    for (int index = 0; const Ptr<MembershipReward> reward = UserControl::GetMembershipReward(index); ++index) {
        const auto product = CardPackYearControl::Find(TryParseNumber<int>(reward->product).value_or(-1));
        if (!product) {
            Log::Warning("the membership '" + reward->product + "' is not among the yearly packs");
            continue;
        }
        params.entries.push_back({
            .name = product->DisplayName(),
            .remainDays = UserControl::DaysLeftText(*reward),
            .iconPath = product->IconPath(),
        });
    }
    return ViewControl::OpenPopup("Custom/Popup_Info_Membership", params, ViewControl::WhenClosed(callback));
}

void MembershipPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const std::vector<Entry>& entries = GetParam<Params>().entries;
    for (size_t index = 0; index < slots.size(); ++index) {
        Slot& slot = slots.at(index);
        slot.membership->SetActive(index < entries.size());
        if (index >= entries.size()) continue;
        slot.textName->text = entries[index].name;
        slot.textRemainDays->text = entries[index].remainDays;
        ShowOrStandIn(*slot.imageIcon, entries[index].iconPath);
    }
}

}
