// The ways out, all of which lead past the league and the chance of a hidden stage.

#include "features/stage/result/ResultScene.h"

#include "app/view/Pictures.h"
#include "app/view/ViewControl.h"
#include "app/view/overlays/Fade.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "app/view/overlays/TopViewControl.h"
#include "data/AssetControl.h"
#include "data/VideoControl.h"
#include "features/cardbook/packs/VoiceControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/Standings.h"
#include "features/music/MusicControl.h"
#include "features/music/SelectMusicScene.h"
#include "features/play/TestPlay.h"
#include "features/services/TrackingControl.h"
#include "features/services/TutorialControl.h"
#include "features/shared/ViewData.h"
#include "features/shared/ranks/LeaguePopups.h"
#include "features/stage/HiddenGameControl.h"
#include "features/stage/result/GiveHeadphonePopup.h"
#include "native/SoundFx.h"
#include "native/SystemControl.h"
#include "world/schema/ResponseCode.h"

namespace kestrava {

namespace {

using RowLook = RankingItemParams;

RankingItemParams RowOf(const Ptr<Ranking>& member, RowLook::PLACE place, RowLook::TYPE type) {
    return ViewData::GetRankingItemViewData(member, {place, type}, LeagueControl::LeagueClass);
}

AssetControl::PathList PicturesOf(const RankingRows& members) {
    AssetControl::PathList pictures;
    for (const Ptr<Ranking>& member : members) member->ExtractPath(pictures);
    return pictures;
}

}

void ResultScene::OnRetry() {
    constexpr int afterSuccessPopup = 6, afterLastTryPopup = 7;
    if (State() != int(STATE::Complete)) return;
    UserControl::UpdateHeadphone(true);
    if (GameControl::CostsHeadphone() && UserControl::Headphone() + whelmCount_ < 1)
        return SetStateOpenScene(SCENE_TYPE::SelectMusic, SelectMusicScene::OfferHeadphones);
    if (!isChallengeMission_ || GameControl::ChallengeMission::IsMision())
        return SetStateLeave(SCENE_TYPE::IngameLoading);
    ViewControl::OpenLocalePopup(
        isChallengeMissionCleared_ ? afterSuccessPopup : afterLastTryPopup,
        {this, [this](bool plays) { SetStateLeave(plays ? SCENE_TYPE::IngameLoading : SCENE_TYPE::SelectMusic); }});
}

// The league's new standing is good to have, but nobody is kept here for it.
void ResultScene::SetStateLeave(SCENE_TYPE next) {
    if (State() != int(STATE::Complete)) return;
    SetState(STATE::Leave);
    next_ = next;
    TopViewControl::Instance()->TouchLockEnable(true);
    GameControl::PlayMode = GameControl::PLAYMODE_TYPE::Game;
    GameControl::UnlockMission::Update();  // a song that is open now is no mission when it is played again
    if (TestPlay::Current()) return next == SCENE_TYPE::IngameLoading ? SetStateGoToIngame() : SystemControl::Quit();

    SetState(STATE::LeagueWeeklyRank);
    LoadingIndicator::ActiveWithSmooth();
    const Delegate<void(int)> goOn{this, [this, before = LeagueControl::MyRanking](int code) {
        LoadingIndicator::Complete();
        if (GameControl::IsKestravaLeague()) return SetStateNextScene();
        if (code == ResponseCode::OK) return SetStateLeagueRankingReversal(before);
        TakeGiftHeadphones();
        SetStateCheckHidden();
    }};
    Standings::Fetch(GameControl::IsKestravaLeague() ? Standings::League::Stars : Standings::League::Weekly, goOn);
}

void ResultScene::SetStateLeagueRankingReversal(const Ptr<Ranking>& before) {
    SetState(STATE::LeagueRankingReversal);
    const Ptr<Ranking> mine = LeagueControl::MyRanking;
    // Whom this song has passed, the server knows: since the place was last fetched, others may have risen too.
    const bool hasRisen =
        mine && mine->Place() >= 0 && (whelmCount_ > 0 || (before && mine->Place() < before->Place()));
    const Ptr<Ranking> passed = hasRisen ? LeagueControl::Find(mine->Rank + 1) : nullptr;
    if (!passed || passed->Place() < 0 || !TutorialControl::IsCompleted()) return SetStateLeagueRankingReward();

    constexpr PopupTexts texts{.icon = 100201001, .title = 100202001, .ok = 100204001};
    auto params = texts.ToParams<LeagueRankingReversalPopup::Params>();
    params.highItemParams = RowOf(mine, RowLook::PLACE::CHANGE_RANK, RowLook::TYPE::Promote);
    params.lowItemParams = RowOf(passed, RowLook::PLACE::CHANGE_RANK, RowLook::TYPE::Degrade);
    PreloadPictures(PicturesOf({mine, passed}), {this, [this, params] {
        ViewControl::OpenPopup("Custom/Popup_League_Ranking_Reversal", params,
                               ViewControl::WhenClosed(Method<&ResultScene::SetStateLeagueRankingReward>(this)));
    }});
}

void ResultScene::SetStateLeagueRankingReward() {
    using enum RankingItemParams::TYPE;
    SetState(STATE::LeagueRankingReward);
    if (whelmCount_ < 1) return SetStateCheckHidden();

    constexpr PopupTexts texts{.icon = 37001001, .title = 37002001, .message = 37003001, .ok = 37004001};
    auto params = texts.ToParams<GiveHeadphonePopup::Params>();
    params.headphone = whelmCount_;
    for (const Ptr<Ranking>& member : LeagueControl::RankingList) {
        const int behindMe = member->Rank - LeagueControl::MyRank();
        const auto type = behindMe == 0 ? My : behindMe > 0 && behindMe <= whelmCount_ ? Degrade : None;
        params.itemParams.push_back(RowOf(member, RowLook::PLACE::RANKING_RESULT, type));
    }
    const Callback onSeen{this, [this] {
        TakeGiftHeadphones();
        SetStateCheckHidden();
    }};
    PreloadPictures(PicturesOf(LeagueControl::RankingList), {this, [params, onSeen] {
        ViewControl::OpenPopup("Custom/Popup_Give_Headphone", params, ViewControl::WhenClosed(onSeen));
    }});
}

// The server has granted them with the stage.
void ResultScene::TakeGiftHeadphones() {
    const int count = std::min(whelmCount_, UserControl::MaxHeadphone - UserControl::Headphone());
    if (count < 1) return;
    UserControl::SetFreeHeadphone(UserControl::FreeHeadphone() + count);
    TrackingControl::TrackEvent("01_economy", "earnHP", {"normal"},
                                {{"quantity", count}, {"FREE_leagueOvertake", count}});
}

void ResultScene::SetStateCheckHidden() {
    SetState(STATE::CheckHidden);
    ViewControl::IsEscapeResult = true;
    if (GameControl::IsArenaLeague()) GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Weekly;
    const Ptr<HiddenGameEntry> hidden = rehearsalMode_ ? nullptr : HiddenGameControl::GetHiddenGame();
    GameControl::SelectedHiddenGame = nullptr;
    if (!hidden) return SetStateNextScene();

    // Where songs are fetched for each stage, this one is not there yet. If it does not come, it stays a secret.
    const auto onProgress = [this, hidden](float, bool isDone, bool isFailed) {
        if (!isDone && !isFailed) return;
        LoadingIndicator::Complete();
        isFailed ? SetStateNextScene() : GoToHiddenStage(hidden);
    };
    LoadingIndicator::ActiveWithSmooth();
    AssetControl::DownloadMusic(MusicControl::Find(hidden->MusicCode())->InstallPaths(), {this, onProgress});
}

void ResultScene::GoToHiddenStage(const Ptr<HiddenGameEntry>& hidden) {
    GameControl::SelectedHiddenGame = hidden;
    GameControl::PlayMode = GameControl::PLAYMODE_TYPE::HiddenGame;
    Fade::Out(Fade::black, 2, {this, [this] { SetStateOpenScene(SCENE_TYPE::IngameLoading); }});
}

void ResultScene::SetStateNextScene() {
    SetState(STATE::NextScene);
    if (next_ == SCENE_TYPE::IngameLoading) return SetStateGoToIngame();
    AssetControl::DeleteMusicFile(AssetControl::PATH_FOLDER_SOUND);
    LoadingIndicator::ActiveWithSmooth();
    SetStateOpenScene(next_);
}

void ResultScene::SetStateGoToIngame() {
    using enum VoiceControl::VoiceType;
    const auto voice = isChallengeMission_ ? Challenge_Retry : Game_Retry;
    if (!VoiceControl::IsVoiceUse(voice)) SoundFx::Play(AssetSounds::SOUND_START);
    const Delegate<void()> leave{this, [this, voice] {
        Fade::Out(Fade::black, VoiceControl::Speak(voice) ? 2.5f : 0.5f, {this, [this] {
            if (VideoControl::Instance()) VideoControl::Instance()->Close();
            SetStateOpenScene(SCENE_TYPE::IngameLoading);
        }});
    }};
    if (!GameControl::CostsHeadphone()) return leave();
    TopViewControl::Instance()->PlayConsumeTicket(UserControl::Headphone(), 1, leave);
}

}
