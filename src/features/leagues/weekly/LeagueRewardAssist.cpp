#include "features/leagues/weekly/LeagueRewardAssist.h"

#include "app/view/popups/PopupHead.h"
#include "client/commands/Leagues.h"
#include "data/TimeControl.h"
#include "features/goods/ProvideControl.h"
#include "features/leagues/weekly/SettlementPopups.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/store/StoreAssist.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

constexpr int jumpUpOffer = 12, jumpUpQuestion = 13, noJumpUpTicket = 15;

RankingItem::TYPE StyleOf(const Ranking& row, int places) {
    using enum RankingItem::TYPE;
    constexpr RankingItem::TYPE byZone[] = {Promote, Degrade, None};
    if (row.IsMe()) return My;
    return byZone[int(ZoneMark::Of(row.Place(), places, LeagueControl::Promote(), LeagueControl::Degrade()))];
}

}

void LeagueRewardAssist::Close() {
    if (Instance()) Instance()->Complete(false);
}

void LeagueRewardAssist::FetchSettlement() {
    if (!LeagueControl::IsReward(TimeControl::CurrentTime())) return Complete(false);
    ShowLoading();
    LeagueControl::GetWeeklyReward(Answer(&LeagueRewardAssist::OnSettlement));
}

void LeagueRewardAssist::OnSettlement(int code, Ptr<LeagueControl::Reward> reward) {
    const auto tell = [this](const PopupTexts& texts) {
        OpenPopup("System/Popup_Notice_1Btn", texts.ToParams(), &LeagueRewardAssist::RefreshRank);
    };
    switch (code) {
    case ResponseCode::OK: break;
    case ResponseCode::HAVE_REWARD:
        return tell({.icon = 121231001, .title = 121232001, .message = 121233001, .ok = 121234001});
    case ResponseCode::NOT_REWARD_TIMING:
        return tell({.icon = 121211001, .title = 121212001, .message = 121213001, .ok = 121214001});
    case ResponseCode::REWARD_PREDIROD_OVER: return RefreshRank();
    default: return End();
    }
    reward_ = std::move(reward);
    targetClass_ = reward_->UpdateClass();
    AssetControl::PathList paths;
    for (const Ptr<Ranking>& row : reward_->RankingList) row->ExtractPath(paths);
    LoadPictures(paths, &LeagueRewardAssist::OpenRanking);
}

// The place is that of the settlement: others may have passed the player since the group was last fetched.
void LeagueRewardAssist::OpenRanking() {
    auto params =
        PopupTexts{.icon = 37101001, .title = 37102001, .ok = 37104001}.ToParams<LeagueRankingPopup::Params>();
    params.trophyIndex = LeagueControl::LeagueClass;
    params.myRank = reward_->MyRanking ? reward_->MyRanking->Rank : -1;
    params.promote = LeagueControl::Promote();
    params.degrade = LeagueControl::Degrade();
    for (const Ptr<Ranking>& row : reward_->RankingList) {
        const ViewData::RankingLook look{RankingItem::PLACE::RANKING_RESULT,
                                         StyleOf(*row, int(reward_->RankingList.size()))};
        params.itemParams.push_back(ViewData::GetRankingItemViewData(row, look, LeagueControl::LeagueClass));
    }
    OpenPopup("Custom/Popup_League_Ranking", params, &LeagueRewardAssist::OnRankingClosed);
}

void LeagueRewardAssist::OnRankingClosed() {
    if (reward_->UpdateClass() >= reward_->JumpedClass()) return PrepareResult();
    auto params = HeadOf<LeagueJumpUpPopup::Params>(jumpUpOffer);
    params.message = LocaleControl::GetString(jumpUpOffer, LocaleType::Message);
    params.btnOkText = LocaleControl::GetString(jumpUpOffer, LocaleType::Button);
    params.ticketCount = UserControl::FindJumpUpTicketCount();
    if (params.ticketCount == 0) params.okLook = Popup::OkLook::CannotPay;
    params.lastClassIndex = reward_->LeagueClass();
    params.jumpUpClassIndex = reward_->JumpedClass();
    OpenPopup("Custom/Popup_League_JumpUp", params, &LeagueRewardAssist::OnJumpUpOffered);
}

void LeagueRewardAssist::OnJumpUpOffered(bool isOk) {
    if (isOk) AskToUseTicket();
    else PrepareResult();
}

void LeagueRewardAssist::AskToUseTicket() {
    auto params = HeadOf<LeagueJumpUpUsePopup::Params>(jumpUpQuestion);
    params.message = LocaleControl::GetString(jumpUpQuestion, LocaleType::Message, 0);
    params.ticketText = LocaleControl::GetString(jumpUpQuestion, LocaleType::Message, 1);
    params.btnCancelText = LocaleControl::GetString(jumpUpQuestion, LocaleType::Button, 0);
    params.btnOkText = LocaleControl::GetString(jumpUpQuestion, LocaleType::Button, 1);
    params.useBtnX = false;
    params.ticketCount = UserControl::FindJumpUpTicketCount();
    params.okLook = params.ticketCount > 0 ? Popup::OkLook::Pays : Popup::OkLook::CannotPay;
    params.jumpUpClassIndex = reward_->JumpedClass();
    OpenPopup("Custom/Popup_League_JumpUp_Use", params, &LeagueRewardAssist::OnUseAnswered);
}

void LeagueRewardAssist::OnUseAnswered(bool isOk) {
    if (!isOk) return PrepareResult();
    if (UserControl::FindJumpUpTicketCount() < 1)
        return void(Own(ViewControl::OpenLocalePopup(noJumpUpTicket, Answer(&LeagueRewardAssist::OnStoreOffered))));
    ShowLoading();
    LeagueWeekly::jumpUp(Answer(&LeagueRewardAssist::OnJumpedUp));
}

void LeagueRewardAssist::OnStoreOffered(bool isOk) {
    if (!isOk) return PrepareResult();
    StoreAssist::OpenFor(PaymentCategory::JUMPUP_TICKET, Answer(&LeagueRewardAssist::AskToUseTicket));
}

// Without the jump the week's goods are still to be shown.
void LeagueRewardAssist::OnJumpedUp(const NetworkHandler& handle) {
    if (handle.isSucceed()) {
        UserControl::AddJumpUpTicketCount(-1);
        targetClass_ = reward_->JumpedClass();
    }
    PrepareResult();
}

void LeagueRewardAssist::PrepareResult() {
    if (targetClass_ == reward_->LeagueClass()) return ReceiveRewards();
    AssetControl::PathList paths;
    AssetControl::AddPathSafe(paths, ViewControl::ToProfilePath(UserControl::ProfileCode()));
    LoadPictures(paths, &LeagueRewardAssist::OpenResult);
}

void LeagueRewardAssist::OpenResult() {
    const Ranking own = reward_->MyRanking ? *reward_->MyRanking : Ranking(UserControl::Me);
    auto params =
        PopupTexts{.icon = 100301001, .title = 30112001, .ok = 100304001}.ToParams<LeagueResultPopup::Params>();
    params.useBtnX = false;
    params.profilePath = ViewControl::ToProfilePath(own.ProfileCode());
    params.specialUserCode = own.SpecialUserCode();
    params.nickname = own.Name();
    params.rank = reward_->MyRanking ? own.Rank + 1 : 0;
    params.leagueTrophyIndex = reward_->LeagueClass();
    params.updateTrophyIndex = targetClass_;
    OpenPopup("Custom/Popup_League_Result", params, &LeagueRewardAssist::ReceiveRewards);
}

void LeagueRewardAssist::ReceiveRewards() {
    constexpr PopupTexts texts{.icon = 121201001, .title = 121202001, .message = 15, .ok = 121204001};
    ProvideControl::Grant(reward_->ProvideList, ProvideControl::Param::Of(texts),
                          Answer(&LeagueRewardAssist::RefreshRank));
}

void LeagueRewardAssist::RefreshRank() {
    UserControl::Me->leaderCard = nullptr;
    ShowLoading();
    LeagueControl::GetRank(Answer(&LeagueRewardAssist::End));
}

}
