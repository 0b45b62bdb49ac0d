/*
 * Drives whole stages through the game's screens for cases with rules of their own: the challenge,
 * the hidden stage, rivals who were passed and the measurement of the timing. A case typically
 * opens the songs through the tour, plays or leaves a stage, and then checks the static state of
 * the controls, in part after asking the server again. As that state is static, the switches a
 * case depends on are set before the screen that reads them opens. Answers of the server are
 * queued just before the step that asks for them.
 */
#include "data/DownloadPath.h"
#include "data/TimeControl.h"
#include "features/leagues/LeagueControl.h"
#include "features/leagues/RecordControl.h"
#include "features/music/MusicControl.h"
#include "features/stage/HiddenGameControl.h"
#include "orrery/base/files/Settings.h"
#include "orrery/canvas/controls/Button.h"
#include "tests/features/stage/OnTour.h"
#include "tools/session/Holdings.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

using Mission = GameControl::ChallengeMission;

/// The rich player has one.
struct Challenged : OnTour {
    // Each case starts with the challenge chosen but not yet begun, so it can start it or give it
    // up.
    Challenged() : OnTour(serving::Sample::Rich) {
        HiddenGameControl::IsEnabled = false;
        tour.OpenSongs();
        Tap("Goals/Challenge");
        Advance(1.5f);
    }

    /// As the server counts them.
    int FetchTries() {
        // The count is read after the answer has come; read sooner, it would be whatever the
        // client had counted by itself.
        Answers<int> answer;
        GameControl::GetStageStatus(answer);
        Await(answer);
        return Mission::TryCount;
    }
    // Needs a stage that is loading or running. The wait at the end lets the old scene go: without
    // it, the WaitForStage of a Restart that follows at once could be content with the stage that
    // is just being left.
    void Restart() {
        tour.WaitForStage();
        Press(Key::Escape);
        Tap("Paused/Restart");
        WaitUntil([] { return SceneControl::SceneId != SCENE_TYPE::Ingame; }, "the end of the stage");
    }
};

}

TEST_CASE("a challenge that is won pays its headphones and is over") {
    Challenged game;
    // Noted beforehand, because the challenge is over by the time the score is compared with it.
    const int target = Mission::TargetScore;
    GameControl::MyRecordListingTime = TimeControl::CurrentTime();
    // The qualifying score is recorded before the stage is played, so that the result has no
    // achievement left to announce.
    const int goal = GameControl::SelectedMusic()->MyrecordQualifyingScore();
    GameControl::SetRecord_ForClient(GameControl::SelectedMusicCode(), goal, 1, {}, {}, {});
    game.PlayToTheResult();
    CHECK_FALSE(GameControl::ResultsInstance->IsMonthlyAchievement);  // it had been reached before
    REQUIRE(GameControl::ResultsInstance->IsChallengeMode);
    REQUIRE(GameControl::ResultsInstance->TotalScore >= target);
    CHECK_FALSE(Mission::IsMision());
    game.Press(Key::Escape);
    game.tour.WaitForSongs();
    CHECK_FALSE(game.Sees("Goals/Challenge"));
    CHECK(HoldingsInDispute() == "");
    CHECK(game.FetchTries() < 1);
}

TEST_CASE("each stage that is left costs a try and is reported; after the last an ordinary one is offered") {
    Challenged game;
    // Sends the reports to the test's own server, where they are counted below. It is taken back
    // once the third stage has been left, so that later cases don't report there.
    Settings::Set("report.address", Session::Server().Address());
    game.Tap("Play/Start");
    game.Restart();
    // One stage left brings the tries from 3 to 2. The next two restarts use up the rest, so the
    // stage that follows the third is an ordinary one.
    CHECK(Mission::TryCount == 2);
    game.Restart();
    game.Restart();
    Settings::Unset("report.address");
    game.tour.WaitForStage();
    CHECK_FALSE(Mission::IsMision());
    CHECK(HoldingsInDispute() == "");
    CHECK(game.FetchTries() < 1);
    auto reports = Session::Server().Requests("/add");
    // Keeps the requests with exactly this name, so that 3 means one report for each stage that
    // was left.
    std::erase_if(reports, [](const serving::Received& request) { return request.name != "/add"; });
    REQUIRE(reports.size() == 3);
    CHECK(Json::Parse(reports.front().params)["surrender"] == Json(1));
}

TEST_CASE("a challenge is given up after two questions") {
    Challenged game;
    game.Tap("Challenge/GiveUp");
    game.WaitUntil([] { return Popup::OpenCount() > 0; });
    game.tour.GetPastPopups([] { return !Mission::IsMision(); });
    game.WaitUntilGone("Goals/Challenge");
    CHECK(game.FetchTries() < 1);
}

TEST_CASE("a hidden stage fetches its song, costs nothing, and leads back to the song that was chosen") {
    OnTour game(serving::Sample::Rich);
    constexpr int16_t song = 2121, hiddenSong = 2129;
    // The comparison gives a rate of 1 to the wanted stage and 0 to the others, which leaves the
    // draw a single outcome.
    for (const auto& [code, stage] : HiddenGameControl::Map()) stage->model->rate = stage->MusicCode() == hiddenSong;
    GameControl::SetSelectedMusicCode(song);
    game.tour.OpenSongs();
    game.PlayToTheResult();
    // Removed after the ordinary stage, so that the hidden one has to download its song on the way
    // in.
    WWWFile::RemoveFile(MusicControl::Find(hiddenSong)->SoundDownloadPath->FilePath());
    // Counted after the ordinary stage, so that a difference could come from the hidden one alone.
    const int achieved = RecordControl::AchievementMusicCount();
    // The way to the lobby is where the hidden stage comes in; both subcases go on from its start.
    game.Tap("Ways/Lobby");
    SUBCASE("cleared") {
        game.tour.PlayStage();
        CHECK(GameControl::SelectedMusicCode() == hiddenSong);
        game.tour.WaitForResult();
        CHECK(RecordControl::AchievementMusicCount() == achieved);  // no ranking and no reward counts it
        CHECK_FALSE(game.Sees("Ways/Retry"));
        game.Press(Key::Escape);
        game.tour.WaitForSongs();
    }
    SUBCASE("left, since it comes only once") {
        game.tour.WaitForStage();
        game.Press(Key::Escape);
        CHECK_FALSE(game.Find("Paused/Restart")->Get<Button>()->interactable);
        CHECK_FALSE(game.Sees("Restart/Cost"));
        game.Tap("Paused/Leave");
        game.Tap("Question/Confirm");
        game.WaitUntil([] { return SceneControl::SceneId == SCENE_TYPE::Lobby && !SceneControl::IsSceneChanging(); });
    }
    // The hidden song had taken over the selection, which has to be given back whether the stage
    // was cleared or left.
    CHECK(GameControl::SelectedMusicCode() == song);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("rivals who were passed are shown on the way out, and their headphones arrive whatever the league says") {
    OnTour game;
    HiddenGameControl::IsEnabled = false;
    game.tour.OpenSongs();
    Session::Server().Next("Game.stageComplete", {.result = R"({"transactionID":1,"reward":[
        {"tag":"clearReward","item":10,"quantity":900,"context":[]},
        {"tag":"leagueGiftHeadPhone","item":11,"quantity":2,"context":[]}]})"});
    game.PlayToTheResult();
    // The 2 headphones of the league's gift are not in this count yet: they are booked on the way
    // out, hence the + 2 at the end.
    const int headphones = game.Headphones();
    LeagueControl::MyRanking->Rank = 2;
    SUBCASE("the new standing comes") {
        game.Press(Key::Escape);
        game.WaitFor("Popup_League_Ranking_Reversal/Ok");
        game.Advance(2);  // it stays until the rows have changed places
        game.Tap("Popup_League_Ranking_Reversal/Ok");
        game.Tap("Popup_Give_Headphone/Ok");
    }
    SUBCASE("it does not") {
        // Refuses whatever is asked for next, so that no new standing arrives. The gift must then
        // be booked without the popup.
        Session::Server().Next("*", {.code = ResponseCode::REQUIRED_UPDATE_ASSET_DATA});
        game.Press(Key::Escape);
    }
    game.tour.WaitForSongs();
    CHECK(game.Headphones() == headphones + 2);
}

TEST_CASE("the timing's measurement can't be left while it loads") {
    OnTour game;
    GameControl::PlayMode = GameControl::PLAYMODE_TYPE::AutoSync;
    SceneControl::OpenScene(SCENE_TYPE::IngameLoading);
    game.WaitFor("Progress/Words");
    // Pressed while the words of the loading screen are shown. If it were obeyed, the measurement
    // would not come and the wait below would fail.
    game.Press(Key::Escape);
    game.WaitUntil([] { return IngameView::Instance() && IngameView::Instance()->IsLoaded(); }, "the measurement");
}
