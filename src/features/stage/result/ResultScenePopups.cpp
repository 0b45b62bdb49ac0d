// What follows the count: records, a new leader card, and the rewards.

#include "features/stage/result/ResultScene.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/TopViewControl.h"
#include "data/AssetControl.h"
#include "data/texts/LocaleControl.h"
#include "features/goods/ProvideControl.h"
#include "features/goods/ads/ADAssist.h"
#include "features/leagues/ArenaControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/music/MusicEntry.h"
#include "features/player/UserControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/ranks/LeaguePopups.h"
#include "features/shared/songs/SongRecordView.h"
#include "features/stage/StageResults.h"
#include "features/stage/result/NewRecordPopup.h"
#include "features/stage/result/ResultView.h"
#include "native/SoundFx.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

/// The row of a league whose card the stage replaces, if there is one. A hidden stage counts for none.
Ptr<Ranking> RowWithANewLeader(int score) {
    if (GameControl::SelectedMusic()->IsHidden()) return nullptr;
    const auto bestOf = [](const Ranking& row) { return std::max(row.GetRecordScore(0), 0); };
    const Ptr<Ranking> arena = ArenaControl::MyRanking, weekly = LeagueControl::MyRanking;
    const bool arenaLeads = arena && (!weekly || bestOf(*arena) > bestOf(*weekly));
    const Ptr<Ranking> row = arenaLeads ? arena : weekly;
    if (!row) return nullptr;
    const bool isReplaced = row->CardItem() ? bestOf(*row) < score : arenaLeads == GameControl::IsArenaLeague();
    return isReplaced ? row : nullptr;
}

bool CardItemCheck(const Ptr<CardItem>& prev, const CardItem& next) {
    return !prev || prev->CardID() != next.CardID() || prev->Grade() != next.Grade();
}

}

void ResultScene::SetStateNewRecord() {
    SetState(STATE::NewRecord);
    if (!Results().IsNewRecord) return SetStateMonthlyAchievement();
    SoundFx::Play(AssetSounds::SOUND_NEWRECORD);
    const MusicEntry& music = *GameControl::SelectedMusic();
    const PopupTexts texts{.icon = 100101001, .title = IsWorldRecord() ? 100102001 : 100102002, .ok = 100104001};
    auto params = texts.ToParams<NewRecordPopup::Params>();
    params.isWorldRecord = IsWorldRecord();
    params.profilePath = ViewControl::ToProfilePath(UserControl::ProfileCode());
    params.nickname = UserControl::Nickname();
    params.specialUserCode = int16_t(UserControl::MySpecialUserType());
    params.trophyIndex = LeagueControl::LeagueClass;
    params.albumPath = music.AlbumImagePath;
    params.musicName = music.MusicName();
    params.score = Format("{0:N0}", Results().TotalScore);
    AssetControl::PathList pictures{params.albumPath};
    AssetControl::AddPathSafe(pictures, params.profilePath);
    PreloadPictures(pictures, {this, [this, params] {
        ViewControl::OpenPopup("Custom/Popup_New_Record", params,
                               ViewControl::WhenClosed(Method<&ResultScene::SetStateMonthlyAchievement>(this)));
    }});
}

bool ResultScene::IsWorldRecord() const {
    const MusicEntry& music = *GameControl::SelectedMusic();
    const auto ranking = MusicRankingControl::Get(music.Code());
    const Ptr<Ranking> first = ranking ? ranking->WorldRanker() : nullptr;
    const Ptr<Record> record = GameControl::GetRecord(music.Code());
    const int season = RecordControl::GetCurrentWorldRecordCode(), score = Results().TotalScore;
    return !music.IsHidden() && (!first || first->Score < score) && season != -1 &&
           SongRecords::Qualifies(score, music) && record && record->seasonCode == season;
}

void ResultScene::SetStateMonthlyAchievement() {
    SetState(STATE::MonthlyAchievement);
    sceneView_->scoreView->newRecord->SetActive(Results().IsNewRecord);  // what the popup has told stays as a badge
    if (!Results().IsMonthlyAchievement) return SetStateRankingLeaderCard();
    ViewControl::OpenMonthlyAchievementPopup(Method<&ResultScene::SetStateRankingLeaderCard>(this));
}

void ResultScene::SetStateRankingLeaderCard() {
    SetState(STATE::RankingLeaderCard);
    const Ptr<Ranking> row = RowWithANewLeader(Results().TotalScore);
    const Ptr<CardItem> leader = Results().LeaderCard;
    if (!row || !leader || !CardItemCheck(row->CardItem(), *leader)) return SetStateResultReward();

    constexpr PopupTexts texts{.icon = 100401001, .title = 100402001, .ok = 100404001};
    auto params = texts.ToParams<LeagueLeaderCardPopup::Params>();
    params.profilePath = ViewControl::ToProfilePath(row->ProfileCode());
    params.prevCardParams = ViewData::GetSmallCardViewData(row->CardItem(), nullptr, false);
    params.nextCardParams = ViewData::GetSmallCardViewData(leader, nullptr, false);
    params.nickname = UserControl::Nickname();
    params.specialUserCode = int16_t(UserControl::MySpecialUserType());
    params.score = Results().TotalScore;
    AssetControl::PathList pictures;
    row->ExtractPath(pictures);
    leader->ExtractSmallImagePath(pictures);
    PreloadPictures(pictures, {this, [this, params] {
        ViewControl::OpenPopup("Custom/Popup_League_LeaderCard", params,
                               ViewControl::WhenClosed(Method<&ResultScene::SetStateResultReward>(this)));
    }});
}

void ResultScene::SetStateResultReward() {
    using enum ProvideControl::TYPE;
    using Param = ProvideControl::Param;
    constexpr PopupTexts cardTexts{.icon = 120101001, .title = 120102001, .message = 15, .ok = 120104001};
    constexpr PopupTexts texts{.icon = 100501001, .title = 100502001, .message = 15, .ok = 100504001};
    SetState(STATE::ResultReward);
    ProvideControl::AddParams(Param::Of(cardTexts, Card));
    // The server counts a try at a challenge also where this side has taken it for an ordinary stage.
    ProvideControl::AddParams(Param::Of(texts, Ticket));
    if (goal_ == GameControl::unlockGoal) ProvideControl::AddParams(Param::Of(texts, Unlock));
    if (GameControl::IsKestravaLeague()) ProvideControl::AddParams(Param::Of(texts, Special));
    Param points = Param::Of(texts, Rhythm);
    points.showAd = GameControl::TransactionID != 0 && !ProvideControl::FindProvide("burningTime") &&
                    !ProvideControl::FindProvide("combackBonus");
    const auto onShown = [this](bool wantsThemAgain) {
        if (wantsThemAgain) ADAssist::GetAdRewardResult(Method<&ResultScene::SetStateComplete>(this));
        else SetStateComplete();
    };
    ProvideControl::Open(points, {this, onShown}, "clearReward");
}

void ResultScene::SetStateComplete() {
    const auto week = KestravaLeagueControl::Music;
    if (!GameControl::IsKestravaLeague() || !week || !week->IsExpired()) return OpenWays();
    constexpr PopupTexts newDay{.icon = 21700034, .title = 21700040, .message = 21700043, .ok = 21700044};
    ViewControl::OpenNoticePopup(newDay.ToParams(), {this, [this](bool) { OpenWays(); }});
}

void ResultScene::OpenWays() {
    SetState(STATE::Complete);
    sceneView_->SetTouchLock(false);
    sceneView_->SetWaysOpen(true);
    TopViewControl::Instance()->TouchLockEnable(false);
}

}
