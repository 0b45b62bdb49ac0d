#include "features/leagues/arena/ArenaPopups.h"

#include "data/ExtraResourceControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/PaymentCategoryControl.h"
#include "features/leagues/LeagueRewardControls.h"
#include "features/stage/GameControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<ArenaJoinPopup> arenaJoinPopup{"ArenaJoinPopup", {{"OnHelp", &ArenaJoinPopup::OnHelp}}};
static const Register<ArenaRewardInfoItem> arenaRewardInfoItem{"ArenaRewardInfoItem"};
static const Register<ArenaHelpPopup::Section> arenaHelpSection{"ArenaHelpSection"};
static const Register<ArenaHelpPopup> arenaHelpPopup{"ArenaHelpPopup", {{"OnTab", &ArenaHelpPopup::OnTab}}};
static const Register<ArenaRankingPopup> arenaRankingPopup{"ArenaRankingPopup"};
static const Register<ArenaRankingReversalPopup> arenaRankingReversalPopup{"ArenaRankingReversalPopup"};
static const Register<ArenaSelectMusicPopup> arenaSelectMusicPopup{"ArenaSelectMusicPopup",
                                                                   {{"OnSelect", &ArenaSelectMusicPopup::OnSelect}}};

static std::string ArenaText(int code, const FormatArgument& argument) {
    return FormatOrLog(LocaleControl::GetString(code), argument);
}

void ArenaJoinPopup::Goods::Show(const std::array<int16_t, 2>& icons, const std::array<int, 2>& values) const {
    for (size_t index = 0; RewardIcon* const item : {&*first, &*second}) {
        const Ptr<DownloadPath> icon = ExtraResourceControl::FindPath(icons[index]);
        item->Object().SetActive(bool(icon));
        item->Show(icon, values[index++]);
    }
    plus->SetActive(second->Object().IsActive());
}

void ArenaJoinPopup::OnBuildContents() {
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    SetMyResult(params);
    SetJoinCondition(params.myClass);
    explanation->text = ArenaText(43003022, ArenaControl::GetArenaName(params.myClass));
}

void ArenaJoinPopup::SetMyResult(const Params& params) {
    constexpr int podium[] = {43003035, 43003036, 43003037};
    const bool isOnPodium = params.myRankNum >= 1 && params.myRankNum <= std::ssize(podium);
    lastClass->ShowClass(params.lastClass);
    rank->text = ArenaText(isOnPodium ? podium[params.myRankNum - 1] : 43003038, params.myRankNum);
    score->text = ArenaText(43003039, Format("{0:N0}", params.myScore));
}

void ArenaJoinPopup::SetJoinCondition(int myClass) {
    arenaName->text = ArenaControl::GetArenaName(myClass);
    infoTitle->text = ArenaText(43003016, ArenaControl::GetArenaClassName(myClass));
    condition->text = ArenaText(43003017, ArenaControl::GetLeagueClassName(myClass));
    const Ptr<ArenaInfoEntry> arena = ArenaInfoControl::FindArenaDataOpen(myClass);
    for (const Goods& line : goods) line.group->SetActive(bool(arena));
    if (!arena) return;
    goods.at(0).Show(arena->model->entryFeeIcon, arena->model->entryFeeValue);
    goods.at(1).Show(arena->model->entryRewardIcon, arena->model->entryRewardValue);
}

void ArenaRewardInfoItem::Refresh(const ArenaRewardEntry& band) {
    place->Show(band.GradeMin() + 1 == band.GradeMax() ? band.GradeMin() : -1, band.RankingLocale());
    reward->Show(Currency(PaymentCash::GetPaymentCashType(band.ItemCategory())), band.RewardValue());
    reward->count->text = Format("x {0}", band.RewardValue());
}

void ArenaHelpPopup::OnBuildContents() {
    Popup::OnBuildContents();
    ShowTab(TabType::Union);
}

void ArenaHelpPopup::OnTab(Toggle& tab) {
    if (tab.IsOn()) ShowTab(TabType(std::stoi(tab.Object().name)));
}

void ArenaHelpPopup::ShowTab(TabType tab) {
    constexpr int firstTabName = 43003000, textsOfUnion = 2;
    sections.Clear();
    rewards.Clear();
    if (tab == TabType::Union) ShowUnion();
    else
        AddSection(LocaleControl::GetString(tab == TabType::Reward ? 43003011 : firstTabName + int(tab)),
                   HelpText(textsOfUnion + int(tab)));
    page->SetOffset({});
}

void ArenaHelpPopup::ShowUnion() {
    constexpr int league = ArenaControl::entryClass;
    const std::string name = ArenaControl::GetArenaName(league);
    AddSection(ArenaText(43003005, name), ArenaControl::HasArenaAverageScoreData(league)
                                              ? Format("{0:N0}", ArenaControl::GetArenaAverageScore(league))
                                              : LocaleControl::GetString(43003053));
    AddSection(ArenaText(43003006, name), HelpText(1));
    AddSection(ArenaText(43003007, name), HelpText(2));
    AddSection(ArenaText(43003008, name), LocaleControl::GetString(43003011));
    for (int code = 0; code < ArenaRewardControl::TotalCount(); ++code)
        if (const auto band = ArenaRewardControl::Find(code)) rewards.Add().Refresh(*band);
        else Log::Error(Format("data 없음. 확인해주세요. > {0}", code));
}

void ArenaHelpPopup::AddSection(std::string heading, std::string content) {
    Section& section = sections.Add();
    section.title->text = std::move(heading);
    section.content->text = std::move(content);
}

std::string ArenaHelpPopup::HelpText(int number) const {
    const Ptr<ArenaInfoEntry>& arena = GetParam<Params>().arena;
    return arena ? arena->HelpLocale(number) : "";
}

void ArenaRankingPopup::OnBuildContents() {
    constexpr int podium = 3;
    Popup::OnBuildContents();
    const Params& params = GetParam<Params>();
    className->text = ArenaControl::GetArenaClassName(ArenaWeeklyClass::CLASS_M);
    standings->Show<RankingItem>(params.itemParams.size(), [rows = params.itemParams](RankingItem& item, int index) {
        RankingItem::Params row = rows.at(size_t(index));
        if (index < podium && row.type != RankingItem::TYPE::My) row.type = RankingItem::TYPE::Promote;
        item.Refresh(row);
    });
    const auto own = std::ranges::find(params.itemParams, RankingItem::TYPE::My, &RankingItem::Params::type);
    if (own != params.itemParams.end()) standings->JumpTo(int(own - params.itemParams.begin()) - podium);
    CelebrateIfFirst(params.myRank);
}

void ArenaRankingReversalPopup::OnBuildContents() {
    upArrow->SetActive(false);
    detail->text = GetParam<Params>().detail;
    LeagueRankingReversalPopup::OnBuildContents();
}

void ArenaSelectMusicPopup::OnBuildContents() {
    Popup::OnBuildContents();
    for (size_t index = 0; const Bound<Toggle>& choice : choices) {
        choice->Object().GetBelow<Text>()->text = GetParam<Params>().buttonNames.at(index++);
        choice->SetOnWithoutNotify(false);
    }
    OnSelect();
}

void ArenaSelectMusicPopup::OnSelect() {
    using enum GameControl::LEAGUE_TYPE;
    btnOk.SetInteractable(choices.at(0)->IsOn() || choices.at(1)->IsOn());
    GameControl::LeagueModeSelect = choices.at(0)->IsOn() ? Arena : Weekly;
}

void ArenaSelectMusicPopup::OnClose() {
    if (!IsOK()) GameControl::LeagueModeSelect = GameControl::LEAGUE_TYPE::Weekly;
}

}
