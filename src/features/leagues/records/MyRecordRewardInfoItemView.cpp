#include "features/leagues/records/MyRecordRewardInfoItemView.h"

#include "app/view/Pictures.h"
#include "features/leagues/WorldRecordControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MyRecordRewardInfoItemView> myRecordRewardInfoItemView{"MyRecordRewardInfoItemView"};

void MyRecordRewardInfoItemView::Refresh(const std::optional<Params>& params) {
    Object().SetActive(params.has_value());
    if (!params) return;
    ShowOrStandIn(*image, params->rewardPath, {}, {this, [this, autoSize = params->autoSize] {
        if (autoSize) image->SetNativeSize();
    }});
    quantity->text = params->quantity;
}

void MyRecordRewardInfoItemView::ShowReward(MyRecordRewardInfoItemView& view, const RecordReward& reward) {
    view.Refresh(Params{reward.icon, Format("{0:N0}", reward.quantity)});
}

}
