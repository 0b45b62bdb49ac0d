#include "features/leagues/records/WorldRecordPopups.h"

#include "data/TimeControl.h"
#include "data/texts/LocaleControl.h"
#include "features/music/MusicEntry.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<WorldRecordItemView> worldRecordItemView{"WorldRecordItemView"};
static const Register<WorldRecordPopup> worldRecordPopup{"WorldRecordPopup"};
static const Register<NewWorldRecordPopup> newWorldRecordPopup{"NewWorldRecordPopup",
                                                               {{"OnHelp", &NewWorldRecordPopup::OnHelp}}};

void WorldRecordItemView::Show(const WorldRecordRow& row, size_t mostRewards) {
    const bool isAvailable = row.notAvailableText.empty();
    item->Object().SetActive(isAvailable);
    notAvailable->SetActive(!isAvailable);
    notAvailableText->text = row.notAvailableText;
    rewards.Fill(std::span(row.rewards).first(std::min(row.rewards.size(), mostRewards)),
                 MyRecordRewardInfoItemView::ShowReward);
    updateAt->text = "";
    if (!isAvailable) return;
    item->Refresh(row);
    if (row.updatedAt > 0) updateAt->text = TimeControl::TimeFormat(TimeExtension::MsToDateTime(row.updatedAt));
}

void SeasonPopup::OnRefresh() {
    Popup::OnRefresh();
    const Params& params = GetParam<Params>();
    album->ShowSong(*params.page->song);
    pager->Turned = params.onSeason;
    pager->ShowPage(params.pageIndex, params.pageCount, params.page->Period());
    ShowPage(*params.page);
}

void WorldRecordPopup::ShowPage(const WorldRecordPage& page) {
    holder->Show(page.rows.front(), 0);
    mine->Show(page.mine, 0);
    userCount->text = page.playerCount < 1 ? "" : FormatOrLog(LocaleControl::GetString(631900002), page.playerCount);
    minScore->text = page.MinScore();
    rewards.Fill(page.rows.front().rewards, MyRecordRewardInfoItemView::ShowReward);
    noReward->SetActive(rewards.empty());
}

void NewWorldRecordPopup::ShowPage(const WorldRecordPage& page) {
    constexpr size_t rewardsOfARow = 3;
    const Params& params = GetParam<Params>();
    help->SetActive(params.isHelpActive);
    noSeason->SetActive(!page.season);
    myRecord->SetActive(bool(page.season));
    myRank->text = page.mine.rank < 0 ? "" : RankingItem::PlaceText(page.mine.rank, 0);
    goal->SetActive(page.mine.rank < 0 && !page.Qualifies(page.mine.score));
    minScore->text = page.MinScore();
    myScore->text = Format("{0:N0}", std::max<int64_t>(page.mine.score, 0));

    places->Show<WorldRecordItemView>(page.season ? page.rows.size() : 0,
                                      [params](WorldRecordItemView& view, int index) {
        const WorldRecordRow& row = params.page->rows.at(size_t(index));
        view.Show(row, rewardsOfARow);
        const Delegate<void()> showPlayer = [show = params.showUserInfo, id = row.objectID] { show(id); };
        view.item->SetClicked(row.objectID >= 1 ? showPlayer : nullptr);
    });
    if (std::cmp_less(page.mine.rank, page.rows.size())) places->JumpTo(page.mine.rank - 3);
}

}
