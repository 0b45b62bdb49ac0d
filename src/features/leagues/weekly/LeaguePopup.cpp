#include "features/leagues/weekly/LeaguePopup.h"

#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/Standings.h"
#include "features/shared/ViewData.h"
#include "features/shared/ranks/RankingItem.h"
#include "foundation/BusKeys.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<LeaguePopup> leaguePopup{
    "LeaguePopup",
    {{"OnTab", &LeaguePopup::OnTab},
     {"OnHelp", &LeaguePopup::OnHelp},
     {"OnReward", &LeaguePopup::OnReward},
     {"OnStarRewards", &LeaguePopup::OnStarRewards},
     {"OnStarSongs", &LeaguePopup::OnStarSongs},
     {"OnWeeklyLeague", &LeaguePopup::OnWeeklyLeague}},
};

void LeaguePopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    help->SetActive(params.isHelpActive);
    monthlyAchievement->text = Format("{0:N0}", std::max(RecordControl::AchievementMusicCount(), 0));
    standings->Show<GameObject>(LeagueControl::RankingList.size(), Method<&LeaguePopup::ShowRow>(this));
    if (const Ptr<Ranking>& own = LeagueControl::MyRanking) standings->JumpTo(own->Rank - 3);
    timeLeft->wording = starTimeLeft->wording = &TimeLeft::AsLongClock;
    tabs.at(size_t(params.type))->SetOn(true);
    OnTab();  // the first one is on by itself

    MainBus::Add(BusKey::UserLeague, Method<&LeaguePopup::Refresh>(this));  // a row leads to whom it names
    Standings::Renew(Method<&LeaguePopup::Refresh>(this));
}

void LeaguePopup::OnRefresh() {
    Popup::OnRefresh();
    leagueClass->ShowClass(LeagueControl::LeagueClass);
    timeLeft->CountDownTo(LeagueControl::EndTime);
    standings->Refresh();
    records->ShowRecords(LeagueControl::MyRanking, GetParam<Params>().onWeeklyLeagueRecord);
    starPlace->Refresh();
    starTimeLeft->CountDownTo(LeagueControl::EndTime);  // both weeks end together
}

void LeaguePopup::OnTab() {
    for (size_t index = 0; const Bound<GameObject>& page : pages) page->SetActive(tabs.at(index++)->IsOn());
}

void LeaguePopup::ShowRow(GameObject& cell, int place) {
    const Ptr<Ranking> row = LeagueControl::Find(place);
    const ViewData::RankingLook look{.place = RankingItem::PLACE::LOBBY_RANK,
                                     .type = row && row->IsMe() ? RankingItem::TYPE::My : RankingItem::TYPE::None,
                                     .is1stEffect = true};
    RankingItem& item = *cell.GetBelow<RankingItem>();
    item.Refresh(ViewData::GetRankingItemViewData(row, look, LeagueControl::LeagueClass));
    const Delegate<void()> openMember{this, [this, place] { GetParam<Params>().onWeeklyLeagueItem(place); }};
    item.SetClicked(row && row->ObjectID() != -1 ? openMember : nullptr);  // of a rival there is nothing to tell
    cell.GetBelow<ZoneMark>()->Show(ZoneMark::Of(row ? row->Place() : place, int(LeagueControl::RankingList.size()),
                                                 LeagueControl::Promote(), LeagueControl::Degrade()));
}

}
