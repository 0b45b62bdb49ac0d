#include "features/stage/result/GiveHeadphonePopup.h"

#include "features/shared/ranks/RankingItem.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<GiveHeadphonePopup> giveHeadphonePopup{"GiveHeadphonePopup"};

void GiveHeadphonePopup::OnBuildContents() {
    using TYPE = RankingItemParams::TYPE;
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    headphone->text = Format("+{0:N0}", params.headphone);
    items.Fill(params.itemParams, [](GameObject& row, const RankingItemParams& member) {
        row.Find("Up")->SetActive(member.type == TYPE::My);
        row.Find("Down")->SetActive(member.type == TYPE::Degrade);
        row.GetBelow<RankingItem>()->Refresh(member);
    });

    const auto mine = std::ranges::find(params.itemParams, TYPE::My, &RankingItemParams::type);
    if (mine == params.itemParams.end()) return;
    contentsBase.rectTransform->Rebuild();
    const float rowsAbove = float(mine - params.itemParams.begin()) - 1;
    const float pitch = list->Content().Height() / float(items.size());
    list->SetOffset({0, std::clamp(rowsAbove * pitch, 0.f, list->Range().y)});
}

}
