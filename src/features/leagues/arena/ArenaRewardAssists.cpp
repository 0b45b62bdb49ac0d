#include "features/leagues/arena/ArenaRewardAssists.h"

#include "data/texts/LocaleControl.h"
#include "features/goods/ProvideControl.h"
#include "features/leagues/arena/ArenaPopups.h"
#include "features/shared/ViewData.h"
#include "native/SystemControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

void ArenaRewardAssist::Fetch() {
    ShowLoading();
    ArenaControl::GetArenaReward(Answer(&ArenaRewardAssist::OpenRanking));
}

void ArenaRewardAssist::OpenRanking(int code, Ptr<ArenaControl::Reward> reward) {
    if (code != ResponseCode::OK || !reward) return End();
    if (!reward->MyRanking) {
        constexpr PopupTexts broken{.icon = 31051001, .title = 31052001, .message = 31053001, .ok = 31054001};
        ViewControl::OpenNoticePopup(broken.ToParams(), [](bool) { SystemControl::Reset(); });
        return;
    }
    reward_ = std::move(reward);
    auto params = PopupTexts{.icon = 43003040, .ok = 120104001}.ToParams<ArenaRankingPopup::Params>();
    params.title = ArenaControl::GetArenaName(ArenaControl::entryClass);
    params.myRank = reward_->MyRanking->Place();
    for (const Ptr<ArenaRanking>& row : reward_->RankingList) {
        const ViewData::RankingLook look{RankingItem::PLACE::RANKING_RESULT,
                                         row->IsMe() ? RankingItem::TYPE::My : RankingItem::TYPE::None};
        params.itemParams.push_back(ViewData::GetArenaRankingItemViewData(row, look));
    }
    OpenPopup("Custom/Popup_Arena_League_Ranking", params, &ArenaRewardAssist::OnClickedItem);
}

void ArenaRewardAssist::OnClickedItem() {
    if (reward_->ProvideList.empty() && reward_->MyRanking->Score == 0) return End();
    ProvideControl::Param param = ProvideControl::Param::Of({.icon = 31011001, .message = 15, .ok = 31014001});
    param.title = ArenaControl::GetArenaName(ArenaControl::entryClass);
    ProvideControl::Grant(reward_->ProvideList, param, Answer(&ArenaRewardAssist::End), "arenaReward");
}

void ArenaRewardInfoAssist::OpenHelp() {
    auto params = PopupTexts{.icon = 43003040}.ToParams<ArenaHelpPopup::Params>();
    params.title = ArenaControl::GetArenaName(ArenaControl::entryClass);
    params.arena = ArenaInfoControl::FindArenaData(ArenaControl::entryClass);
    if (!params.arena) Log::Error("ArenaHelpPopup.Params GetParams >> DATA IS NULL!!");
    OpenPopup("Custom/Popup_Arena_Help", params, &ArenaRewardInfoAssist::End);
}

}
