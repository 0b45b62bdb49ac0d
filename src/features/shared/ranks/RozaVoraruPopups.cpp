#include "features/shared/ranks/RozaVoraruPopups.h"

#include "data/texts/LocaleControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RewardItems> rewardItems{"RewardItems"};
static const Register<RozaVoraruRewardPopup> rozaVoraruRewardPopup{"RozaVoraruRewardPopup"};
static const Register<RozaVoraruRankingPopup> rozaVoraruRankingPopup{"RozaVoraruRankingPopup"};
static const Register<RozaVoraruFeePlayPopup> rozaVoraruFeePlayPopup{"RozaVoraruFeePlayPopup"};

void RewardItems::Refresh(const StarRewardEntry& band) {
    place->Show(band.GradeMax() - 1, LocaleControl::GetString(band.model->localeName));
    items.Resize(std::min(size_t(band.GetItemCount()), band.model->iconCode.size()));
    for (int index = 0; RewardIcon & item : items) {
        item.Show(band.GetIconPath(index), band.GetRewardValue(index));
        item.count->text = Format("X {0:N0}", band.GetRewardValue(index));
        ++index;
    }
}

void RozaVoraruRewardPopup::OnBuildContents() {
    Popup::OnBuildContents();
    note->text = GetParam().message;
    bands->Show<RewardItems>(KestravaLeagueRewardControl::Map().size(), [](RewardItems& row, int index) {
        const Ptr<StarRewardEntry> band = KestravaLeagueRewardControl::Find(index);
        row.Object().SetActive(bool(band));
        if (band) row.Refresh(*band);
    });
}

void RozaVoraruRankingPopup::OnBuildContents() {
    Popup::OnBuildContents();
    item->Refresh(GetParam<Params>().itemParams);
}

void RozaVoraruFeePlayPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    using enum PaymentCash::TYPE;
    currency->sprite = Currency(params.isInPoints ? RhythmPoint : Diamond).Icon();
    price->text = Format("{0:N0}", params.price);
}

}
