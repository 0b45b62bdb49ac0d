#include "app/view/ViewControl.h"
#include "features/cards/CardControl.h"
#include "features/events/EventManagementAssist.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/MissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/arena/ArenaJoinAssist.h"
#include "features/leagues/arena/ArenaPopups.h"
#include "features/leagues/arena/ArenaRewardAssists.h"
#include "features/leagues/records/MusicRankingAssist.h"
#include "features/leagues/records/MyRecordInfoAssist.h"
#include "features/leagues/records/NewRecordPopup.h"
#include "features/leagues/records/WorldRecordAssist.h"
#include "features/leagues/star/RozaVoraruPopups.h"
#include "features/leagues/star/RozaVoraruRewardAssist.h"
#include "features/leagues/star/SelectMusicLeagueView.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "features/leagues/weekly/LeaguePopups.h"
#include "features/leagues/weekly/LeagueRewardInfoAssist.h"
#include "features/leagues/weekly/SettlementPopups.h"
#include "features/leagues/weekly/UserInfoAssist.h"
#include "features/music/MusicControl.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/stage/GameControl.h"
#include "tools/gallery/Sample.h"

namespace kestrava {

namespace {

constexpr int16_t rankedSong = 2111;
constexpr const char* widestName = "WWWWWWWWWWWW";

template <class P>
void ShowLeaguePopup(const std::string& name, const PopupTexts& texts, void (*fill)(typename P::Params&)) {
    const auto params = New<typename P::Params>(texts.ToParams<typename P::Params>());
    fill(*params);
    ViewControl::OpenPopup("Custom/" + name, params, {});
}

RankingItem::Params GroupRow(size_t place, RankingItem::PLACE where, bool isMine = false) {
    const ViewData::RankingLook look{where, isMine ? RankingItem::TYPE::My : RankingItem::TYPE::None};
    auto row = ViewData::GetRankingItemViewData(LeagueControl::RankingList.at(place), look, LeagueControl::LeagueClass);
    if (isMine) row.nickname = widestName;
    return row;
}

template <class Params>
void FillFinalRanking(Params& params) {
    params.myRank = 0;
    for (size_t place = 0; place < LeagueControl::RankingList.size(); ++place)
        params.itemParams.push_back(GroupRow(place, RankingItem::PLACE::RANKING_RESULT, place == 0));
}

template <class Params>
void FillReversal(Params& params) {
    params.highItemParams = GroupRow(0, RankingItem::PLACE::CHANGE_RANK, true);
    params.lowItemParams = GroupRow(1, RankingItem::PLACE::CHANGE_RANK);
}

template <class Params>
void FillPlayer(Params& params) {
    params.profilePath = ViewControl::ToProfilePath(UserControl::ProfileCode());
    params.nickname = widestName;
}

void ShowWeeklyLeague(Easel& easel) {
    LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague);
    easel.pilot.WaitFor("Rewards");
}

void SelectRankedSong() { GameControl::SetSelectedMusicCode(rankedSong); }

template <WorldRecordAssist::Form form>
void ShowWorldRecord(Easel& easel) {
    SelectRankedSong();
    WorldRecordAssist::Open(form, {});
    easel.pilot.Advance(1);
}

void ShowPass(Easel& easel, StarPassAssist::OPEN_TYPE page = {}) {
    StarPassAssist::Open({}, page);
    easel.pilot.WaitFor("BuyTiers");
}

void ShowMissions(Easel& easel, MissionAssist::TAB tab) {
    MissionAssist::Open({}, tab);
    easel.pilot.Advance(1);
}

constexpr PopupTexts finalTexts{.icon = 37101001, .title = 37102001, .ok = 37104001};
constexpr PopupTexts resultTexts{.icon = 100301001, .title = 30112001, .ok = 100304001};

// clang-format off
const Sample leagueSamples[] = {
    {"Custom/Popup_League_Weekly", ShowWeeklyLeague},
    {"Custom/Popup_League_Reward_Info", [](Easel& easel) { LeagueRewardInfoAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_League_UserInfo", [](Easel& easel) {
        UserInfoAssist::Open(UserInfoAssist::OpenType::WeeklyLeague, 0, {});
        easel.pilot.Advance(2);
    }},
    {"Custom/Popup_League_Ranking", [](Easel&) {
        ShowLeaguePopup<LeagueRankingPopup>("Popup_League_Ranking", finalTexts, [](auto& params) {
            FillFinalRanking(params);
            params.trophyIndex = 4, params.promote = 3, params.degrade = 3;
        });
    }},
    {"Custom/Popup_League_JumpUp", [](Easel&) {
        ShowLeaguePopup<LeagueJumpUpPopup>("Popup_League_JumpUp", resultTexts, [](auto& params) {
            params.ticketCount = 2, params.lastClassIndex = 4, params.jumpUpClassIndex = 6;
        });
    }},
    {"Custom/Popup_League_JumpUp_Use", [](Easel&) {
        ShowLeaguePopup<LeagueJumpUpUsePopup>("Popup_League_JumpUp_Use", resultTexts, [](auto& params) {
            params.ticketText = "{0}", params.ticketCount = 9'999, params.jumpUpClassIndex = 6;
        });
    }},
    {"Custom/Popup_League_Result", [](Easel& easel) {
        ShowLeaguePopup<LeagueResultPopup>("Popup_League_Result", resultTexts, [](auto& params) {
            FillPlayer(params);
            params.rank = 2, params.leagueTrophyIndex = 5, params.updateTrophyIndex = 6;
        });
        easel.pilot.Advance(3);
    }},
    {"Custom/Popup_League_Ranking_Reversal", [](Easel& easel) {
        ShowLeaguePopup<LeagueRankingReversalPopup>("Popup_League_Ranking_Reversal", resultTexts, FillReversal);
        easel.pilot.Advance(3);
    }},
    {"Custom/Popup_League_LeaderCard", [](Easel& easel) {
        ShowLeaguePopup<LeagueLeaderCardPopup>("Popup_League_LeaderCard", resultTexts, [](auto& params) {
            FillPlayer(params);
            params.score = 9'876'543;
            params.prevCardParams = GroupRow(0, {}).cardParams, params.nextCardParams = GroupRow(1, {}).cardParams;
        });
        easel.pilot.Advance(3);
    }},

    {"Custom/Popup_RozaVoraru_Reward", [](Easel& easel) { RozaVoraruRewardAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_RozaVoraru_Ranking", [](Easel&) {
        ShowLeaguePopup<RozaVoraruRankingPopup>("Popup_RozaVoraru_Ranking", finalTexts, [](auto& params) {
            params.itemParams = GroupRow(3, RankingItem::PLACE::LOBBY_RANK_SUPER, true);
        });
    }},
    {"Custom/Popup_RozaVoraru_FeePlay", [](Easel&) {
        ShowLeaguePopup<RozaVoraruFeePlayPopup>("Popup_RozaVoraru_FeePlay", finalTexts,
                                                [](auto& params) { params.PaymentCat = 3, params.price = 12'000; });
    }},

    {"Custom/Popup_Music_Ranking", [](Easel& easel) { SelectRankedSong(); MusicRankingAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_MyRecord_Info", [](Easel& easel) { SelectRankedSong(); MyRecordInfoAssist::Open(); easel.pilot.Advance(1); }},
    {"Custom/Popup_MyRecord_RewardInfo", [](Easel& easel) { MyRecordRewardAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_MyRecord_WorldRecord", ShowWorldRecord<WorldRecordAssist::Form::FirstPlace>},
    {"Custom/Popup_MyRecord_NewWorldRecord", ShowWorldRecord<WorldRecordAssist::Form::AllPlaces>},
    {"Custom/Popup_New_Record", [](Easel& easel) {
        ShowLeaguePopup<NewRecordPopup>("Popup_New_Record", resultTexts, [](auto& params) {
            FillPlayer(params);
            const auto song = MusicControl::Find(rankedSong);
            params.albumPath = song->AlbumImagePath, params.musicName = song->MusicName();
            params.trophyIndex = 7, params.score = "9,876,543", params.isWorldRecord = true;
        });
        easel.pilot.Advance(3);
    }},

    {"Custom/Popup_Arena_Join", [](Easel& easel) {
        LeagueControl::LeagueClass = ArenaControl::entryClass;
        ArenaJoinAssist::OpenArenaJoinPopup({});
        easel.pilot.Advance(1);
    }},
    {"Custom/Popup_Arena_Help", [](Easel& easel) { ArenaRewardInfoAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_Arena_League_Ranking", [](Easel&) {
        ShowLeaguePopup<ArenaRankingPopup>("Popup_Arena_League_Ranking", finalTexts, FillFinalRanking);
    }},
    {"Custom/Popup_Arena_Ranking_Reversal", [](Easel& easel) {
        ShowLeaguePopup<ArenaRankingReversalPopup>("Popup_Arena_Ranking_Reversal", resultTexts, FillReversal);
        easel.pilot.Advance(3);
    }},
    {"Custom/Popup_Arena_SelectMusic", [](Easel&) {
        ShowLeaguePopup<ArenaSelectMusicPopup>("Popup_Arena_SelectMusic", finalTexts,
                                               [](auto& params) { params.buttonNames = {"Arena", "Weekly league"}; });
    }},

    {"Custom/Popup_Mission", [](Easel& easel) { ShowMissions(easel, MissionAssist::TAB::Daily); }},
    {"Custom/Popup_Mission#events", [](Easel& easel) { ShowMissions(easel, MissionAssist::TAB::Event); }},
    {"Custom/Popup_MissionEvent", [](Easel& easel) { EventManagementAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_MissionEvent_Detail", [](Easel& easel) {
        EventManagementControl::UpdateDisplayList();
        for (const auto& event : EventManagementControl::DisplayList)
            if (EventManagementControl::FindMission(event->Code())) {
                EventMissionAssist::Open(int16_t(event->Code()), {});
                break;
            }
        easel.pilot.Advance(1);
    }},
    {"Custom/Popup_StarPass", [](Easel& easel) { ShowPass(easel); }},
    {"Custom/Popup_StarPass#missions", [](Easel& easel) { ShowPass(easel, StarPassAssist::OPEN_TYPE::MISSION_VIEW); }},
    {"Custom/Popup_StarPassTier_Buy", [](Easel& easel) { ShowPass(easel); easel.pilot.Tap("BuyTiers"); }},
};
// clang-format on

}

}
