#include "features/stage/result/ResultViews.h"

#include "app/view/Pictures.h"
#include "data/texts/LocaleControl.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<NoteCount> noteCount{"NoteCount"};
static const Register<ResultMusicView> resultMusicView{"ResultMusicView"};
static const Register<ResultScoreView> resultScoreView{"ResultScoreView"};
static const Register<ResultCardScoreItem> resultCardScoreItem{"ResultCardScoreItem"};
static const Register<ResultCardScoreView> resultCardScoreView{"ResultCardScoreView"};

void NoteCount::Refresh(int count, float share) {
    number->text = Format("{0:N0}", count);
    bar->fillAmount = share;
}

void ResultMusicView::Refresh(const Params& params) {
    album->Refresh(params.musicParam, true);
    difficult->ShowDifficult(params.musicParam.difficult);
    starAniBase->Object().SetActive(!params.rehealsal);
    rehearsalMode->SetActive(params.rehealsal);
}

void ResultMusicView::StartAnim(int starCount) {
    if (starCount < 1 || rehearsalMode->IsActive()) return;
    starAniBase->Play(starAniName.value + std::to_string(starCount - 1));
    starAniBase->Sample();
}

void ResultScoreView::SetMission(int goal) {
    const bool unlocks = goal == GameControl::unlockGoal;
    noMissionText->SetActive(goal == GameControl::noGoal);
    missionBase->SetActive(goal != GameControl::noGoal);
    missionHeader->text = LocaleControl::GetString(unlocks ? 100703001 : 100703006);
    missionText->text = unlocks ? LocaleControl::GetString(100703005) : Format("{0:N0}", goal);
}

void ResultScoreView::SetCollectCount(const Ptr<DownloadPath>& iconPath, int count) {
    collectEvent->SetActive(true);
    ShowOrStandIn(*collectIcon, iconPath);
    collectCount->text = Format("+ {0:N0}", count);
}

void ResultScoreView::SetWeeklyBonus(std::optional<int> points) {
    weeklyBonusObj->SetActive(points.has_value());
    weeklyBonus->text = Format("+ {0:N0}", points.value_or(0));
}

void ResultScoreView::SetTotalScore(int total, float progress) {
    totalScoreText->color = Palette::Named("text");
    totalScoreText->text = Format("{0:N0}", int(total * double(progress)));
}

void ResultScoreView::SetBonusScore(int score) {
    bonusScoreObj->SetActive(score > 0);
    bonusScoreText->text = Format("+ {0:N0}", score);
}

void ResultScoreView::SetRehesalProgress(float reached, float progress) {
    rehearsalMode->SetActive(true);
    rehearsalProgressBar->fillAmount = reached * progress;
    rehearsalProgressValueText->text = Format("{0}%", int(progress * reached * 100));
}

void ResultScoreView::SetSuccess(StageType type) {
    for (const auto& part : clearedLook) part->SetActive(type == StageType::CLEARED);
    for (const auto& part : failedLook) part->SetActive(type == StageType::FAILED);
    finishedLook->SetActive(type == StageType::FINISHED);
    missionIcon->sprite = Skin::Named(type == StageType::CLEARED ? "ic-check" : "ic-close");
    missionIcon->color = missionText->color = Palette::Named(type == StageType::CLEARED ? "green" : "redhi");
    stageBase->Object().SetActive(true);
    stageBase->Play();
    stageBase->Sample();
}

void ResultCardScoreItem::SetItem(const StaticParams& params, Delegate<Params()> counted) {
    counted_ = std::move(counted);
    objLeaderIcon->SetActive(params.isLeader);
    card->Refresh(params.cardParams);
    textArtistName->text = params.artistName;
    textThemeName->text = params.themeName;
    RefreshCellView();
}

void ResultCardScoreItem::RefreshCellView() {
    const Params params = counted_();
    textScore->text = Format("{0:N0}", params.score);
    imageGaugeBar->fillAmount = params.rate;
    if (params.isStarLeague) imageGaugeBar->sprite = Skin::Named("share-star");
}

void ResultCardScoreView::SetData(std::vector<ResultCardScoreItem::StaticParams> list,
                                  ResultCardScoreItem::OnEventListener counted) {
    staticParamsList_ = std::move(list);
    onEventListener_ = std::move(counted);
    scroller->ReloadData();
}

CellView& ResultCardScoreView::GetCellView(Scroller&, int dataIndex, int) {
    ResultCardScoreItem& item = scroller->GetCellView(*cell);
    item.Object().name = std::to_string(dataIndex);
    item.SetItem(staticParamsList_.at(size_t(dataIndex)),
                 [counted = onEventListener_, dataIndex] { return counted(dataIndex); });
    return item;
}

}
