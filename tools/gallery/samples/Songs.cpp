/*
 * Shows song selection, stage loading, play and results as gallery samples, along with the popups
 * around them. Samples for the later screens go through the earlier ones: a helper sets the mode
 * in GameControl, Tour opens the song scene, and a further helper starts the stage and stops at
 * loading or plays on to the result. The mode, records and challenge have to be written before the
 * songs open, while a few values, such as the bonus score, are set on a screen that is already up.
 */
#include "app/view/ViewControl.h"
#include "client/records/StageRecords.h"
#include "data/TimeControl.h"
#include "features/leagues/KestravaLeagueControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/music/MusicControl.h"
#include "features/music/MusicInfoAssist.h"
#include "features/music/SelectMusicControl.h"
#include "features/music/TakeHeadphoneAssist.h"
#include "features/music/select/RehearsalPopups.h"
#include "features/play/TestPlay.h"
#include "features/shared/ViewData.h"
#include "features/shared/songs/AlbumViews.h"
#include "features/signin/LoginControl.h"
#include "features/stage/GameControl.h"
#include "features/stage/HiddenGameControl.h"
#include "features/stage/loading/IngameLoadingScene.h"
#include "features/stage/result/GiveHeadphonePopup.h"
#include "features/stage/result/ResultViews.h"
#include "orrery/base/text/Format.h"
#include "orrery/scene/Scene.h"
#include "tools/gallery/Sample.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"

namespace kestrava {

namespace {

void ShowSongs(Easel& easel) { Tour{easel.pilot}.OpenSongs(); }

// LeagueMode is switched before the songs open, so that the scene starts in star league mode. The
// day scores are filled in once it is open, and only then is a level tapped.
void ShowStarSongs(Easel& easel) {
    GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Kestrava;
    Tour{easel.pilot}.OpenSongs(SCENE_TYPE::SelectMusicStar);
    for (const auto& day : KestravaLeagueControl::Music->MusicInfoArray()) day->score = 9'999'999;
    easel.pilot.Tap("Levels/Normal/Button");
    easel.pilot.Advance(0.5f);
}

// Expects the song scene to be open with a song chosen. It gets past whatever popups come up and
// stops once the loading scene has reached LoadingAndNetwork, then lets it run on a little so that
// it is drawn in full.
void SetOffForTheStage(Easel& easel) {
    easel.pilot.Tap("Play/Start");
    Tour{easel.pilot}.GetPastPopups(
        [] { return Tour::IsAt<IngameLoadingScene>(IngameLoadingScene::STATE::LoadingAndNetwork); });
    easel.pilot.Advance(1.5f);
}

// Starts from the open song scene like SetOffForTheStage, but plays the stage through and returns
// when the result is there.
void PlayToTheResult(Easel& easel) {
    easel.pilot.Tap("Play/Start");
    Tour{easel.pilot}.PlayStage();
    Tour{easel.pilot}.WaitForResult();
}

/// With as many lines as there can be.
void ShowStageResult(Easel& easel) {
    ShowSongs(easel), PlayToTheResult(easel);
    // GetBelow searches the scene tree, so the result must already be up, which PlayToTheResult
    // sees to; asked for earlier, there would be no score view to set.
    Scene::Root().GetBelow<ResultScoreView>()->SetBonusScore(50'000);
    easel.pilot.Advance(0.5f);
}

/// The life runs out before the end, which ends no rehearsal.
void ShowRehearsal(Easel& easel) {
    GameControl::SetSelectedRehearsal(Rehearsal::REHEARSAL);
    ShowSongs(easel);
    easel.pilot.Tap("Play/Start");
    Tour{easel.pilot}.WaitForStage();
    // Nothing plays the notes here, since PlayStage is not called; the stage is left to run out by
    // itself, hence the long limit of 130 for the wait.
    easel.pilot.WaitFor("ResultScene", 130);
    Tour{easel.pilot}.WaitForResult();
}

// The closure keeps only the pointer, not a copy of the text, so the lesson name must outlive the
// table; string literals do.
auto LoadingLesson(const char* lesson) {
    return [lesson](Easel& easel) {
        TestPlay::Open(lesson, "");
        easel.pilot.WaitFor("IngameLoadingScene");
        easel.pilot.Advance(2);
    };
}

/// A challenge shows only where no song is left to unlock.
void ShowChallenge(Easel& easel) {
    GameControl::MyRecordListingTime = TimeControl::CurrentTime();
    // Gives every song in the map a record of 9,999,999 and a high grade, which is what leaves
    // none to unlock.
    for (const auto& [code, music] : MusicControl::Map())
        GameControl::SetRecord_ForClient(code, 9'999'999, TimeControl::CurrentTimeMs(), {}, {},
                                         ScoreGrade::HARD_TWO_STAR);
    const auto challenge = New<Challenge>();
    challenge->musicID = 2123;
    // The goal of 9,990,000 lies just under the 9,999,999 recorded above. Remaining count equals
    // quantity, so the challenge starts with its full count.
    challenge->achieveReference = 9'990'000;
    challenge->remainingCount = challenge->quantity = 2;
    // Set before the songs open, so that the scene finds the challenge and has a goal button to
    // tap.
    GameControl::ChallengeMission::Set(challenge);
    ShowSongs(easel);
    easel.pilot.Tap("Goals/Challenge");
    easel.pilot.Advance(1.5f);
}

void ShowLostChallenge(Easel& easel) {
    ShowChallenge(easel);
    PlayToTheResult(easel);
}

void ShowHiddenLoading(Easel& easel) {
    ShowSongs(easel);
    // The hidden game is chosen after the songs have opened and before the start is tapped, so it
    // is the start that picks it up.
    GameControl::SelectedHiddenGame = HiddenGameControl::Find(2);
    easel.pilot.Tap("Play/Start");
    Tour{easel.pilot}.GetPastPopups([] { return SceneControl::SceneId == SCENE_TYPE::IngameLoading; });
    // Supplies the server's next answer to the stage start once the loading scene is reached, so
    // the scene has a result to go on with.
    Session::Server().Next("Game.stageStart", {.result = R"({"musicID":1,"yearMonth":202506})"});
    easel.pilot.Advance(2.5f);
}

// Turns a screen helper into a sample that also closes up on one part. The name is taken as a
// std::string and copied into the closure, because the delegate is run long after this call has
// returned.
Delegate<void(Easel&)> CloseUpOn(void (*showScreen)(Easel&), std::string name) {
    return [=](Easel& easel) {
        showScreen(easel);
        easel.CloseUp(name);
    };
}

// The sort type is stored before the scene opens, so the list comes up grouped into folders.
void ShowFolders(Easel& easel) {
    LoginControl::SetSortType(int(SelectMusicControl::OPTION::Group));
    ShowSongs(easel);
}

void ShowRivalsPassed(Easel&) {
    using enum RankingItemParams::TYPE;
    auto params = PopupTexts{.icon = 37001001, .title = 37002001, .message = 37003001, .ok = 37004001}
                      .ToParams<GiveHeadphonePopup::Params>();
    params.headphone = 3;
    // Rank 0 is tested first, as it would also pass the second test. With headphone at 3, rank 0
    // becomes My, ranks 1 to 3 become Degrade and rank 4 onwards None. An empty ranking list gives
    // a popup without rows.
    for (const Ptr<Ranking>& row : LeagueControl::RankingList)
        params.itemParams.push_back(ViewData::GetRankingItemViewData(
            row,
            {RankingItemParams::PLACE::RANKING_RESULT, row->Rank == 0                  ? My
                                                       : row->Rank <= params.headphone ? Degrade
                                                                                       : None},
            LeagueControl::LeagueClass));
    ViewControl::OpenPopup("Custom/Popup_Give_Headphone", params, {});
}

void ShowHeadphoneSent(Easel&) {
    constexpr PopupTexts texts{.icon = 120401001, .title = 120402001, .message = 120403001, .ok = 120404001};
    auto params = texts.ToParams<TakeHeadphonePopup::Params>();
    // Twelve of the widest letter, to show the longest line a name can make.
    params.nickname = "WWWWWWWWWWWW";
    // The looked-up message is the pattern for its own replacement, so this may run only once; the
    // nickname has to be set before it.
    params.message = Format(params.message, params.nickname);
    ViewControl::OpenPopup("Custom/Popup_Take_Headphone", params, {});
}

const Sample songSamples[] = {
    {"Widgets/AlbumBonusTag",
     [](Easel& easel) { easel.OpenCentred<AlbumBonusTag>("Widgets/AlbumBonusTag", 72).ShowBonus(6, 100, true); }},
    {"Scenes/SelectMusicScene", ShowSongs},
    {"Scenes/SelectMusicScene#rehearsal",
     [](Easel& easel) {
    // Mode, deck and difficulty are chosen before the songs open, so the scene starts with them.
    GameControl::SetSelectedRehearsal(Rehearsal::REHEARSAL);
    GameControl::SetSelectedRehearsalDeck(RehearsalDeck::SPECIAL);
    GameControl::SetSelectedDifficult(Difficult::HARD);
    ShowSongs(easel);
    easel.pilot.Tap("Groups");
    easel.pilot.Advance(1.5f);
}},
    {"Scenes/SelectMusicScene#challenge", ShowChallenge},
    {"Custom/Popup_FavoriteMusic",
     [](Easel& easel) {
    ShowSongs(easel);
    easel.pilot.Tap("Sort");
    easel.pilot.Tap("Orders");
}},
    {"Scenes/SelectMusicStarScene", ShowStarSongs},
    {"Widgets/SelectMusicItemView", CloseUpOn(ShowChallenge, "Choose/Song")},
    {"Widgets/SelectMusicFoldingView", CloseUpOn(ShowFolders, "Choose/Folder")},
    {"Widgets/AlbumStarItemView", CloseUpOn(ShowStarSongs, "Day/Today")},
    {"Widgets/AlbumLockView", CloseUpOn(ShowStarSongs, "Day/Coming")},
    {"Custom/Popup_Change_Music", [](Easel& easel) { ShowStarSongs(easel), easel.pilot.Tap("Day/Change"); }},
    {"Custom/Popup_Give_Headphone", ShowRivalsPassed},
    {"Custom/Popup_Take_Headphone", ShowHeadphoneSent},
    {"Custom/Popup_MusicInfo", [](Easel&) { MusicInfoAssist::Open(2123, {}); }},
    {"Custom/Popup_Rehearsal_Config", [](Easel&) { RehearsalConfigPopup::Ask([] {}); }},
    {"Custom/Popup_Rehearsal_Caution", [](Easel& easel) { ShowSongs(easel), RehearsalCautionPopup::Ask([](bool) {}); }},
    {"Scenes/IngameLoadingScene", [](Easel& easel) { ShowSongs(easel), SetOffForTheStage(easel); }},
    {"Scenes/IngameLoadingScene#star league", [](Easel& easel) { ShowStarSongs(easel), SetOffForTheStage(easel); }},
    {"Scenes/IngameLoadingScene#challenge", [](Easel& easel) { ShowChallenge(easel), SetOffForTheStage(easel); }},
    {"Scenes/IngameLoadingScene#hidden", ShowHiddenLoading},
    {"Scenes/IngameLoadingScene#calibration", LoadingLesson("calibration")},
    {"Scenes/IngameLoadingScene#first song", LoadingLesson("tutorial")},
    {"Scenes/IngameScene#game over in the star league",
     [](Easel& easel) {
    // The stage is started but not played, so the life runs out; 60 limits the wait for the game
    // over frame.
    ShowStarSongs(easel), SetOffForTheStage(easel);
    easel.pilot.WaitFor("GameOver/Frame", 60);
}},
    {"Scenes/ResultScene", ShowStageResult},
    {"Scenes/ResultScene#rehearsal", ShowRehearsal},
    {"Scenes/ResultScene#star league", [](Easel& easel) { ShowStarSongs(easel), PlayToTheResult(easel); }},
    {"Scenes/ResultScene#lost challenge", ShowLostChallenge},
    {"Scenes/ResultScene#notes",
     [](Easel& easel) {
    ShowStageResult(easel);
    easel.pilot.Tap("Notes");
}},
};

}

}
