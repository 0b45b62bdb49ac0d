/*
 * Puts league, arena, record, mission and star pass popups and two league widgets on the screen,
 * through one table that pairs a layout path with a function; words after a # name a variant of
 * the same layout. Some samples go through the game's own Assist classes and show what the
 * controls and the session's server hold. Others build the popup's Params by hand with
 * ShowLeaguePopup, with rows that GroupRow makes from LeagueControl::RankingList. Both ways lean
 * on static state in the controls, such as LeagueClass, EndTime or the selected song, so the
 * helpers set that state before they open anything.
 */
#include "app/view/ViewControl.h"
#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/events/EventManagementAssist.h"
#include "features/events/EventManagementControl.h"
#include "features/events/EventMissionAssist.h"
#include "features/events/MissionAssist.h"
#include "features/events/StarPassAssist.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "features/leagues/LobbyLeagueView.h"
#include "features/leagues/arena/ArenaJoinAssist.h"
#include "features/leagues/arena/ArenaPopups.h"
#include "features/leagues/arena/ArenaRewardAssists.h"
#include "features/leagues/records/MyRecordInfoAssist.h"
#include "features/leagues/records/WorldRecordAssist.h"
#include "features/leagues/star/RozaVoraruRewardAssist.h"
#include "features/leagues/weekly/LeagueAssist.h"
#include "features/leagues/weekly/LeagueRewardAssist.h"
#include "features/leagues/weekly/LeagueRewardInfoAssist.h"
#include "features/leagues/weekly/SettlementPopups.h"
#include "features/leagues/weekly/UserInfoAssist.h"
#include "features/music/MusicControl.h"
#include "features/music/MusicRankingAssist.h"
#include "features/music/select/SelectMusicLeagueView.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/ranks/LeaguePopups.h"
#include "features/shared/ranks/RozaVoraruPopups.h"
#include "features/stage/GameControl.h"
#include "features/stage/result/NewRecordPopup.h"
#include "foundation/containers/Storage.h"
#include "tools/gallery/Sample.h"
#include "tools/session/Session.h"

#include <numeric>

namespace kestrava {

namespace {

// The record popups and the new record popup use the same song. MusicControl::Find has to know it,
// since the result is used at once.
constexpr int16_t rankedSong = 2111;
// Twelve of the widest letter, so that a nickname field shows at once whether a long name still
// fits.
constexpr const char* widestName = "WWWWWWWWWWWW";

// P is the popup's class. The texts are turned into its Params first and fill runs afterwards, so
// whatever fill sets wins. As fill is a plain function pointer, a lambda passed here can't capture
// anything; a generic lambda or a template such as FillReversal gets its type from P::Params.
template <class P>
void ShowLeaguePopup(const std::string& name, const PopupTexts& texts, void (*fill)(typename P::Params&)) {
    const auto params = New<typename P::Params>(texts.ToParams<typename P::Params>());
    fill(*params);
    ViewControl::OpenPopup("Custom/" + name, params, {});
}

// place counts from 0, so GroupRow(3, ...) needs a ranking of at least four rows. isMine only
// chooses the look and the name: the caller decides which row passes for the player's, whoever
// really stands there.
RankingItem::Params GroupRow(size_t place, RankingItem::PLACE where, bool isMine = false) {
    const ViewData::RankingLook look{where, isMine ? RankingItem::TYPE::My : RankingItem::TYPE::None};
    // The row is a copy, so a caller may change its name, rank or rate without touching the
    // ranking itself. Its look also depends on LeagueClass, which has to be set before this call.
    auto row = ViewData::GetRankingItemViewData(LeagueControl::RankingList.at(place), look, LeagueControl::LeagueClass);
    if (isMine) row.nickname = widestName;
    return row;
}

// Serves the weekly and the arena ranking popup, whose Params have these fields in common. myRank
// and the row marked as the player's must agree: both are place 0 here, wherever the player really
// stands.
template <class Params>
void FillFinalRanking(Params& params) {
    params.myRank = 0;
    for (size_t place = 0; place < LeagueControl::RankingList.size(); ++place)
        params.itemParams.push_back(GroupRow(place, RankingItem::PLACE::RANKING_RESULT, place == 0));
}

// The player takes the higher row and the next in the ranking the lower one, so the ranking needs
// at least two rows.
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

// Waits for the Rewards element before letting time pass, so the variants that tap StarLeague or
// Arena afterwards find a popup that is already built.
void ShowWeeklyLeague(Easel& easel) {
    LeagueAssist::Open(LeagueAssist::TYPE::WeeklyLeague);
    easel.pilot.WaitFor("Rewards");
    easel.pilot.Advance(1);
}

// Has to run before a record popup is opened, because those Open calls are given no song code.
void SelectRankedSong() { GameControl::SetSelectedMusicCode(rankedSong); }

// The form is a template argument so that each instance is a plain function of an Easel and can
// stand in the table without a lambda.
template <WorldRecordAssist::Form form>
void ShowWorldRecord(Easel& easel) {
    SelectRankedSong();
    WorldRecordAssist::Open(form, {});
    easel.pilot.Advance(1);
}

// Without a page the enumerator of value 0 is used. Waiting for BuyTiers lets the samples that buy
// tiers tap that button straight after this call.
void ShowPass(Easel& easel, StarPassAssist::OPEN_TYPE page = {}) {
    StarPassAssist::Open({}, page);
    easel.pilot.WaitFor("BuyTiers");
}

void ShowMissions(Easel& easel, MissionAssist::TAB tab) {
    MissionAssist::Open({}, tab);
    easel.pilot.Advance(1);
}

// Opens the first listed event that has a mission and stops there. The list is brought up to date
// first, since the loop walks over it. If no event has a mission nothing is opened, and the taps
// of the callers would have no popup to work on. The code is narrowed to 16 bits for Open.
void OpenMissionEvent(Easel& easel) {
    EventManagementControl::UpdateDisplayList();
    for (const auto& event : EventManagementControl::DisplayList)
        if (EventManagementControl::FindMission(event->Code())) {
            EventMissionAssist::Open(int16_t(event->Code()), {});
            return easel.pilot.Advance(1);
        }
}

/// The game loads no tables of the arena.
void HoldArena() {
    // The single record has to be in the storage before ArenaInfoControl::Open, which gets no data
    // as an argument. The reward bands below follow the same order.
    const auto arena = New<ArenaInfoData>();
    arena->entryLeague = ArenaControl::entryClass;
    // The present always lies inside this span: at 1,000 the arena would run from 0 to 2,000. The
    // samples therefore don't depend on the day they are run.
    arena->arenaStartTime = 0, arena->arenaEndTime = TimeControl::CurrentTimeMs() * 2;
    // Icons and values belong together by position: 222 goes with 20 and 223 with 9,999,999, a
    // short and a very long number side by side.
    arena->entryFeeIcon = {222, 223}, arena->entryFeeValue = {20, 9'999'999};
    arena->entryRewardIcon = {224}, arena->entryRewardValue = {10};
    // Fills the help texts with consecutive codes: 631900011, 631900012 and so on, as many as
    // helpLocale holds.
    std::iota(arena->helpLocale.begin(), arena->helpLocale.end(), 631900011);
    // There is just one record, so the key can be a constant 0. A second record would need a key
    // of its own.
    Storage<int16_t, ArenaInfoData>::Open({arena}, [](const auto&) { return int16_t(0); });
    ArenaInfoControl::Open();

    std::vector<Ptr<ArenaRewardData>> bands;
    // Each number is the first grade of a band. The five bands start at 0, 1, 2, 3 and 10, and
    // each ends where the next one starts: the fourth has gradeMin 3 and gradeMax 10. The last
    // band keeps the gradeMax it was created with.
    for (const int first : {0, 1, 2, 3, 10}) {
        // Must come before the new band is added, while back() is still the previous one.
        if (!bands.empty()) bands.back()->gradeMax = first;
        ArenaRewardData& band = *bands.emplace_back(New<ArenaRewardData>());
        // The code is the band's index, 0 to 4, and is also its key in the storage.
        band.code = int16_t(bands.size() - 1), band.gradeMin = first;
        // Whole-number division makes the rewards fall from band to band: 100, 50, 33, 25 and 9,
        // the last being 100 / 11.
        band.itemCategory = int16_t(PaymentCategory::FREE_DIAMOND), band.rewardValue = 100 / (first + 1);
        // The first four bands share one text and the open-ended one has its own.
        band.rankingLocale = first < 10 ? 631900017 : 631900018;
    }
    Storage<int16_t, ArenaRewardData>::Open(bands, [](const auto& band) { return band.code; });
    ArenaRewardControl::Open();

    // Gives the player the same class as the record's entryLeague above. This is static state and
    // stays after the popup is opened.
    LeagueControl::LeagueClass = ArenaControl::entryClass;
    ArenaControl::LastLeagueWeeklyRanking = 12, ArenaControl::LastLeagueWeeklyTotalScore = 98'765'432;
}

/// With the real texts: the week ends, and the player is led up to that popup.
void SettleWeek(Easel& easel, int popupsToPass) {
    // The answer has to be waiting before Open asks for the reward. jumpedClass lies beyond
    // updateClass here, 6 against 5, while in ShowFourthPlace both are 2.
    Session::Server().Next("LeagueWeekly.getReward",
                           {.result = R"({"leagueClass":4,"updateClass":5,"jumpedClass":6})"});
    // An empty end time lies in the past, so the week counts as over when the reward is opened.
    LeagueControl::EndTime = {};
    LeagueRewardAssist::Open({});
    // One Ok for each popup that comes before the wanted one: the JumpUp sample passes one,
    // JumpUp_Use two. The time after each tap lets the next popup come up before it is tapped in
    // turn.
    for (int popup = 0; popup < popupsToPass; ++popup) {
        easel.pilot.Tap("Ok");
        easel.pilot.Advance(1);
    }
}

/// As the server settles a week in which three rivals were better.
void ShowFourthPlace(Easel&) {
    // The answer is built from the ranking the game already holds, so names, pictures and cards
    // match the other samples. The changed score goes only into the answer; the ranking keeps its
    // own.
    Json ranking = Json::Array();
    for (const Ptr<Ranking>& row : LeagueControl::RankingList) {
        const User& user = *row->User->Data;
        // The player gets one point less than the row that Find(3) returns: if that one has 5,000,
        // the player has 4,999. The rows are sent in their present order, not sorted by the new
        // score.
        const int score = row->IsMe() ? LeagueControl::Find(3)->Score - 1 : row->Score;
        // A user may have no leader card; an empty Json value then takes its place, so that a
        // missing card is not dereferenced.
        ranking.Add(Json::Object({{"objectID", user.objectID},
                                  {"nickname", user.nickname},
                                  {"profileImage", user.profileCode},
                                  {"leaderCard", user.leaderCard ? ToJson(*user.leaderCard) : Json()},
                                  {"totalScore", score}}));
    }
    const Json week = Json::Object({{"leagueClass", 1}, {"updateClass", 2}, {"jumpedClass", 2}, {"ranking", ranking}});
    Session::Server().Next("LeagueWeekly.getReward", {.result = week.ToString()});
    LeagueControl::EndTime = {};
    LeagueRewardAssist::Open({});
}

// The overtaken and final texts serve the weekly and the arena popup alike, so a change here shows
// in both.
constexpr PopupTexts overtakenTexts{.icon = 100201001, .title = 100202001, .ok = 100204001};
constexpr PopupTexts finalTexts{.icon = 37101001, .title = 37102001, .ok = 37104001};
constexpr PopupTexts resultTexts{.icon = 100301001, .title = 30112001, .ok = 100304001};

void ShowLobbyLeague(Easel& easel) {
    auto& view = easel.OpenCentred<LobbyLeagueView>("Widgets/LobbyLeagueView", 512);
    view.Refresh();
    // Fills the list after Refresh, so these rows are the ones that stay. Here the player's row is
    // where MyRank says, counted from 0 like place, and not simply the first as in
    // FillFinalRanking.
    view.standings->Show<RankingItem>(LeagueControl::RankingList.size(), [](RankingItem& row, int place) {
        row.Refresh(GroupRow(size_t(place), RankingItem::PLACE::LOBBY_RANK, place == LeagueControl::MyRank()));
    });
}

// The classes are template arguments because the lambda inside may not capture, yet needs both.
template <int from, int to>
void ShowNewClass(Easel& easel) {
    ShowLeaguePopup<LeagueResultPopup>("Popup_League_Result", resultTexts, [](auto& params) {
        FillPlayer(params);
        // The rank is made to suit the direction: <5, 6> goes up with rank 2, <12, 11> goes down
        // with rank 18. Two equal classes would also get 18.
        params.rank = from < to ? 2 : 18, params.leagueTrophyIndex = from, params.updateTrophyIndex = to;
    });
    easel.pilot.Advance(3);
}

// clang-format off
const Sample leagueSamples[] = {
    {"Widgets/LobbyLeagueView", ShowLobbyLeague},
    {"Custom/Popup_League_Weekly", ShowWeeklyLeague},
    {"Custom/Popup_League_Weekly#star league", [](Easel& easel) { ShowWeeklyLeague(easel); easel.pilot.Tap("StarLeague"); }},
    {"Custom/Popup_League_Weekly#arena", [](Easel& easel) { ShowWeeklyLeague(easel); easel.pilot.Tap("Arena"); }},
    {"Custom/Popup_League_Reward_Info", [](Easel& easel) { LeagueRewardInfoAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_League_Reward_Info#a tier", [](Easel& easel) {
        LeagueRewardInfoAssist::Open({});
        easel.pilot.Tap("Tabs/1");
    }},
    {"Custom/Popup_League_UserInfo", [](Easel& easel) {
        UserInfoAssist::Open(UserInfoAssist::OpenType::WeeklyLeague, 0, {});
        easel.pilot.Advance(2);
    }},
    {"Custom/Popup_League_Ranking", [](Easel&) {
        // Opened by hand and without the server, so the player is first. The variant below goes
        // through a settled week instead.
        ShowLeaguePopup<LeagueRankingPopup>("Popup_League_Ranking", finalTexts, [](auto& params) {
            FillFinalRanking(params);
            params.trophyIndex = 4, params.promote = 3, params.degrade = 3;
        });
    }},
    {"Custom/Popup_League_Ranking#fourth", [](Easel& easel) { ShowFourthPlace(easel); easel.pilot.Advance(1); }},
    {"Custom/Popup_League_JumpUp", [](Easel& easel) { SettleWeek(easel, 1); }},
    {"Custom/Popup_League_JumpUp_Use", [](Easel& easel) { SettleWeek(easel, 2); }},
    {"Custom/Popup_League_Result", ShowNewClass<5, 6>},
    {"Custom/Popup_League_Result#down", ShowNewClass<12, 11>},
    {"Custom/Popup_League_Ranking_Reversal", [](Easel& easel) {
        ShowLeaguePopup<LeagueRankingReversalPopup>("Popup_League_Ranking_Reversal", overtakenTexts, FillReversal);
        easel.pilot.Advance(3);
    }},
    {"Custom/Popup_League_LeaderCard", [](Easel& easel) {
        ShowLeaguePopup<LeagueLeaderCardPopup>("Popup_League_LeaderCard", {.icon = 100401001, .title = 100402001, .ok = 100404001}, [](auto& params) {
            FillPlayer(params);
            params.score = 9'876'543;
            // Of these two rows only the cards are used, so the place passed to GroupRow can be
            // left at its default.
            params.prevCardParams = GroupRow(0, {}).cardParams, params.nextCardParams = GroupRow(1, {}).cardParams;
        });
        easel.pilot.Advance(3);
    }},

    {"Widgets/SelectMusicLeagueView", [](Easel& easel) {
        auto& view = easel.OpenCentred<SelectMusicLeagueView>("Widgets/SelectMusicLeagueView", 296);
        view.Refresh();
        view.UpdateRemainingTime(LeagueControl::RemainingTime());
    }},
    {"Custom/Popup_RozaVoraru_Reward", [](Easel& easel) { RozaVoraruRewardAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_RozaVoraru_Ranking", [](Easel&) {
        ShowLeaguePopup<RozaVoraruRankingPopup>("Popup_RozaVoraru_Ranking", {.icon = 21700047, .title = 21700051, .ok = 21700052}, [](auto& params) {
            // The whole row is assigned here, so the rank and rate on the next line must come
            // after it or they would be lost.
            params.itemParams = GroupRow(3, RankingItem::PLACE::LOBBY_RANK_SUPER, true);
            params.itemParams.rank = 12'345, params.itemParams.rate = 99.9;
        });
    }},
    {"Custom/Popup_RozaVoraru_FeePlay", [](Easel&) {
        ShowLeaguePopup<RozaVoraruFeePlayPopup>("Popup_RozaVoraru_FeePlay", {.icon = 21700034, .title = 21700040, .message = 21700036, .ok = 21700037},
                                                [](auto& params) { params.isInPoints = true, params.price = 12'000; });
    }},

    {"Custom/Popup_Music_Ranking", [](Easel& easel) { SelectRankedSong(); MusicRankingAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_MyRecord_Info", [](Easel& easel) { SelectRankedSong(); MyRecordInfoAssist::Open(); easel.pilot.Advance(1); }},
    {"Custom/Popup_MyRecord_RewardInfo", [](Easel& easel) { MyRecordRewardAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_MyRecord_WorldRecord", ShowWorldRecord<WorldRecordAssist::Form::FirstPlace>},
    {"Custom/Popup_MyRecord_NewWorldRecord", ShowWorldRecord<WorldRecordAssist::Form::AllPlaces>},
    {"Custom/Popup_New_Record", [](Easel& easel) {
        ShowLeaguePopup<NewRecordPopup>("Popup_New_Record", {.icon = 100101001, .title = 100102001, .ok = 100104001}, [](auto& params) {
            FillPlayer(params);
            // The song is looked up by its code, so the selected song need not be set for this
            // sample.
            const auto song = MusicControl::Find(rankedSong);
            params.albumPath = song->AlbumImagePath, params.musicName = song->MusicName();
            params.trophyIndex = 10;
            // This popup takes the score as finished text, separators included, where the leader
            // card popup takes a number.
            params.score = "9,876,543", params.isWorldRecord = true;
        });
        easel.pilot.Advance(3);
    }},

    {"Custom/Popup_Arena_Join", [](Easel& easel) {
        // The arena tables and the player's class have to be in place before the join popup is
        // opened.
        HoldArena();
        ArenaJoinAssist::OpenArenaJoinPopup({});
        easel.pilot.Advance(1);
    }},
    {"Custom/Popup_Arena_Help", [](Easel& easel) { HoldArena(); ArenaRewardInfoAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_Arena_League_Ranking", [](Easel&) {
        // Needs no arena tables, as its rows come from LeagueControl's ranking.
        ShowLeaguePopup<ArenaRankingPopup>("Popup_Arena_League_Ranking", finalTexts, FillFinalRanking);
    }},
    {"Custom/Popup_Arena_Ranking_Reversal", [](Easel& easel) {
        ShowLeaguePopup<ArenaRankingReversalPopup>("Popup_Arena_Ranking_Reversal", overtakenTexts, [](auto& params) {
            FillReversal(params);
            params.detail = ArenaControl::GetArenaName(ArenaControl::entryClass);
        });
        easel.pilot.Advance(3);
    }},
    {"Custom/Popup_Arena_SelectMusic", [](Easel&) {
        ShowLeaguePopup<ArenaSelectMusicPopup>("Popup_Arena_SelectMusic", {.icon = 43003040, .title = 181412008, .ok = 40404106},
                                               [](auto& params) { params.buttonNames = {LocaleControl::GetString(181412008), LocaleControl::GetString(181412007)}; });
    }},

    {"Custom/Popup_Mission", [](Easel& easel) { ShowMissions(easel, MissionAssist::TAB::Daily); }},
    {"Custom/Popup_Mission#weekly", [](Easel& easel) { ShowMissions(easel, MissionAssist::TAB::Weekly); }},
    {"Custom/Popup_Mission#events", [](Easel& easel) { ShowMissions(easel, MissionAssist::TAB::Event); }},
    {"Custom/Popup_MissionEvent", [](Easel& easel) { EventManagementAssist::Open({}); easel.pilot.Advance(1); }},
    {"Custom/Popup_MissionEvent_Detail", OpenMissionEvent},
    {"Custom/Popup_MissionEvent_Detail#group", [](Easel& easel) {
        OpenMissionEvent(easel);
        easel.pilot.Tap("Tabs/1");
    }},
    {"Custom/Popup_MissionEvent_Detail#information", [](Easel& easel) {
        OpenMissionEvent(easel);
        easel.pilot.Tap("Tabs/3");
    }},
    {"Custom/Popup_StarPass", [](Easel& easel) { ShowPass(easel); }},
    {"Custom/Popup_StarPass#missions", [](Easel& easel) { ShowPass(easel, StarPassAssist::OPEN_TYPE::MISSION_VIEW); }},
    {"Custom/Popup_StarPassTier_Buy", [](Easel& easel) { ShowPass(easel); easel.pilot.Tap("BuyTiers"); }},
    {"Custom/Popup_StarPassTier_Buy#many", [](Easel& easel) {
        ShowPass(easel);
        easel.pilot.Tap("BuyTiers");
        // Nine taps, added to whatever amount the popup opens with.
        for (int tier = 0; tier < 9; ++tier) easel.pilot.Tap("BtnNext");
    }},
};
// clang-format on

}

}
