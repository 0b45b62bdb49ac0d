#include "features/leagues/records/MyRecordPopups.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/leagues/RecordControl.h"
#include "features/leagues/WorldRecordControl.h"
#include "features/music/MusicControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<MyRecordInfoCellView> myRecordInfoCellView{"MyRecordInfoCellView"};
static const Register<MyRecordInfoPopup> myRecordInfoPopup{
    "MyRecordInfoPopup",
    {
        {"OnWorldRecord", &MyRecordInfoPopup::OnWorldRecord},
        {"OnReward", &MyRecordInfoPopup::OnReward},
        {"OnHelp", &MyRecordInfoPopup::OnHelp},
    },
};
static const Register<MyRecordRewardInfoCellView> myRecordRewardInfoCellView{"MyRecordRewardInfoCellView"};
static const Register<MyRecordRewardInfoPopup> myRecordRewardInfoPopup{"MyRecordRewardInfoPopup"};

static std::string AchievedSongsText() {
    return FormatOrLog(LocaleControl::GetString(100102010), std::max(RecordControl::AchievementMusicCount(), 0),
                       int(MusicControl::MusicCount));
}

void MyRecordInfoCellView::Show(int monthIndex) {
    const MyRecordInfo& record = RecordControl::myRecords.at(size_t(monthIndex));
    const bool isPlay = record.isPlay && record.score > 0;
    played->SetActive(isPlay);
    month->text = DateTime(2000, monthIndex + 1, 1).ToString("MMM");
    score->text = isPlay ? Format("{0:N0}", record.score) : LocaleControl::GetString(100102011);
    month->color = score->color = Palette::Named(isPlay ? "text" : "faint");
}

void MyRecordInfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    help->SetActive(params.isHelpActive);
    album->ShowSong(*params.song);
    scoreValue->text = Format("{0:N0}", params.song->MyrecordQualifyingScore());
    achievementValue->text = AchievedSongsText();
    pager->Turned = params.onYear;
    ShowYear(int(params.years.size()) - 1);
}

void MyRecordInfoPopup::ShowYear(int pageIndex) {
    constexpr int monthsAbove = 4;  // this one: those to come have nothing to show
    const std::vector<std::string>& years = GetParam<Params>().years;
    const DateTime year(std::stoi(years.at(size_t(pageIndex))), 1, 1);
    pager->ShowPage(pageIndex, years.size(), TimeControl::YearName(year));
    months->Show<MyRecordInfoCellView>(RecordControl::myRecords.size(),
                                       [](MyRecordInfoCellView& cell, int index) { cell.Show(index); });
    if (size_t(pageIndex) + 1 == years.size()) months->JumpTo(TimeControl::CurrentTime().Month() - 1 - monthsAbove);
}

void MyRecordRewardInfoPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const auto& shown = MyRecordControl::CurrentRecordList;
    period->text = shown.empty() ? "" : shown.front()->PeriodText();
    achievementValue->text = AchievedSongsText();
    tiers->Show<MyRecordRewardInfoCellView>(shown.size(), [shown](MyRecordRewardInfoCellView& cell, int index) {
        const MyRecordEntry& tier = *shown.at(shown.size() - 1 - size_t(index));
        cell.title->text = tier.QualifyingText();
        cell.items.Fill(tier.RewardList(), MyRecordRewardInfoItemView::ShowReward);
        cell.selected->SetActive(tier.Covers(RecordControl::AchievementMusicCount()));
    });
}

}
