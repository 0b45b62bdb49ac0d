#include "features/shared/ranks/RankingItem.h"

#include "data/texts/LocaleControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "features/leagues/LeagueTuning.h"
#include "features/player/SpecialUserControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<RankingItem> rankingItem{"RankingItem", {{"OnClick", &RankingItem::OnClick}}};
static const Register<ZoneMark> zoneMark{"ZoneMark"};

void RankingItem::Refresh(const Params& params) {
    ShowPlace(params);
    profile->UpdateFace(params.profilePath);
    profile->UpdateTier(params.type == TYPE::My ? Profile::select : Profile::normal);
    emblem->Object().SetActive(bool(params.emblemPath));
    emblem->UpdateEmblem(params.emblemPath);
    nickname->SetNickName(SpecialUserControl::GetNickNameParam(params.nickname, params.specialUserCode));

    const bool hasScore = params.score > 0 || params.noRecord.empty();
    score->Object().SetActive(hasScore);
    score->text = Format("{0:N0}", params.score);
    noRecord->Object().SetActive(!hasScore);
    noRecord->text = params.noRecord;
    ShowCardOrReward(params);
}

void RankingItem::SetClicked(Delegate<void()> clicked) {
    clicked_ = std::move(clicked);
    button->Object().SetActive(bool(clicked_));
}

static bool IsToldAsShare(int rank, double rate) { return rate > 0 && rank > LeagueTuning::RankingSeparate; }

std::string RankingItem::ShareText(double rate) { return FormatOrLog(LocaleControl::GetString(631000020), rate); }

std::string RankingItem::PlaceText(int rank, double rate) {
    return IsToldAsShare(rank, rate) ? ShareText(rate) : Format("{0:N0}", int64_t(rank) + 1);
}

void RankingItem::ShowPlace(const Params& params) {
    constexpr int shareInTwoLines = 631000036;
    place->Show(params.rank, params.rank < 0 ? "-"
                             : IsToldAsShare(params.rank, params.rate)
                                 ? FormatOrLog(LocaleControl::GetString(shareInTwoLines), params.rate)
                                 : PlaceText(params.rank, params.rate));
    plate->sprite = place->HasLaurel() && params.type == TYPE::None ? podiumPlates.value.at(size_t(params.rank))
                                                                    : typePlates.value.at(size_t(params.type));
    firstEffect->SetActive(params.rank == 0 && params.is1stEffect);
}

void RankingItem::ShowCardOrReward(const Params& params) {
    const bool isWeekly = params.place == PLACE::LOBBY_RANK, isArena = params.place == PLACE::LOBBY_RANK_ARENA;
    card->Object().Parent()->SetActive(params.place == PLACE::WORLD_RECORD ? bool(params.cardParams.photoPath)
                                                                           : !isWeekly);
    if (!isWeekly) card->Refresh(params.cardParams);

    reward->Object().SetActive((isWeekly && params.rewardInfo) || (isArena && params.rewardArenaInfo));
    if (const auto& row = params.rewardInfo; isWeekly && row)
        ShowLeagueReward(*reward, ProvidableCash::GetProvidableCashType(row->ItemType()), row->Quantity());
    if (const auto& row = params.rewardArenaInfo; isArena && row)
        ShowLeagueReward(*reward, PaymentCash::GetPaymentCashType(row->ItemCategory()), row->RewardValue());
}

ZoneMark::Result ZoneMark::Of(int place, int places, int promote, int degrade) {
    if (place < 0) return Result::Keep;  // the class of who has not played
    return place < promote ? Result::Promo : place < places - degrade ? Result::Keep : Result::Degrade;
}

void ZoneMark::Show(Result zone) {
    for (int index = 0; const Bound<GameObject>& mark : marks) mark->SetActive(index++ == int(zone));
}

void ShowLeagueReward(RewardIcon& view, Currency currency, int quantity) {
    view.Show(currency, quantity);
    if (quantity > 0) view.count->text = Format("X {0:N0}", quantity);
}

}
