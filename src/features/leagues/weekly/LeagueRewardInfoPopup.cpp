#include "features/leagues/weekly/LeagueRewardInfoPopup.h"

#include "data/texts/LocaleControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "features/leagues/Standings.h"
#include "features/shared/ranks/RankingItem.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Utf.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<WeeklyRewardTotalRow> weeklyRewardTotalRow{"WeeklyRewardTotalRow"};
static const Register<WeeklyRewardDetailRow> weeklyRewardDetailRow{"WeeklyRewardDetailRow"};
static const Register<LeagueRewardInfoPopup> leagueRewardInfoPopup{"LeagueRewardInfoPopup",
                                                                   {{"OnTab", &LeagueRewardInfoPopup::OnTab}}};

static int FirstClassOf(int tab) { return (tab - 1) * LeagueWeeklyInfoControl::classesOfATier; }

void WeeklyRewardTotalRow::Show(int code) {
    selected->SetActive(code == LeagueControl::LeagueClass);
    leagueClass->ShowClass(code);
    leagueClass->className->text = LeagueWeeklyRewardControl::GetClassName(code);
    average->text = Format("{0:N0}", LeagueControl::GetLastLeagueAverage(code));
    bonus->text = LeagueWeeklyRewardControl::FindClass(code)->BonusReward();
    bonusIcon->SetActive(Utf::Length16(bonus->text.value) > 1);
}

void WeeklyRewardDetailRow::Show(int firstClass, int index) {
    place->Show(index, std::to_string(index + 1));
    for (int code = firstClass; Column & column : columns) {
        const Ptr<LeagueRewardEntry> row = LeagueWeeklyRewardControl::FindDetailInfo(code, index);
        column.selected->SetActive(code == LeagueControl::LeagueClass && index == LeagueControl::MyRank());
        column.reward->Object().SetActive(bool(row));
        if (row)
            ShowLeagueReward(*column.reward, ProvidableCash::GetProvidableCashType(row->ItemType()), row->Quantity());
        else Log::Error(Format("데이터 확인해주세요. > {0} / {1} / {2} / {3}", "Detail", firstClass, index, code));
        ++code;
    }
}

void LeagueRewardInfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    tabs.Resize(size_t(1 + LeagueWeeklyRewardControl::GetTotalTierCount()));
    for (int index = 0; Toggle & tab : tabs) {
        tab.Object().GetBelow<Text>()->text = index == 0 ? LocaleControl::GetString(10600231)
                                                         : LeagueWeeklyRewardControl::GetTierName(FirstClassOf(index));
        ++index;
    }
    tabs.at(0).SetOn(true);
    Standings::Renew(Method<&LeagueRewardInfoPopup::Refresh>(this));
}

void LeagueRewardInfoPopup::OnRefresh() {
    Popup::OnRefresh();
    totalList->Refresh();
    detailList->Refresh();
}

void LeagueRewardInfoPopup::OnTab(Toggle& tab) {
    if (!tab.IsOn()) return;
    const int index = tabs.IndexOf(tab);
    totalPage->SetActive(index == 0);
    detailPage->SetActive(index > 0);
    if (index == 0) ShowTotal();
    else ShowTier(FirstClassOf(index));
}

void LeagueRewardInfoPopup::ShowTotal() {
    const std::vector<int> classes = LeagueWeeklyRewardControl::GetAllClassIndex(true);
    totalList->Show<WeeklyRewardTotalRow>(
        classes.size(), [classes](WeeklyRewardTotalRow& row, int index) { row.Show(classes.at(size_t(index))); });
}

void LeagueRewardInfoPopup::ShowTier(int firstClass) {
    size_t places = 0;
    for (int code = firstClass; const Bound<LeagueClassView>& header : headers) {
        places = std::max(places, LeagueWeeklyRewardControl::GetLeagueData(code).size());
        header->ShowClass(code++);
    }
    detailList->Show<WeeklyRewardDetailRow>(
        places, [firstClass](WeeklyRewardDetailRow& row, int index) { row.Show(firstClass, index); });
}

}
