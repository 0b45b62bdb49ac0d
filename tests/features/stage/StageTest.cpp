/*
 * Plays stages of the ordinary kind and of the star league, and checks what they cost and bring:
 * headphones, points, cards, records, stars and unlocked songs. The usual path is that the tour
 * opens the songs, a tap starts the stage, the tour plays it or it is left to be lost, and static
 * state is compared with values noted before. Refusals, outages and gifts are queued as answers of
 * the server ahead of the step that asks for them. A few cases call the rules for records, stars
 * and shares directly, without playing.
 */
#include "app/view/ViewControl.h"
#include "client/records/PlayerRecords.h"
#include "client/records/StageRecords.h"
#include "data/DownloadPath.h"
#include "data/TimeControl.h"
#include "features/cardbook/ArtistControl.h"
#include "features/cards/InventoryControl.h"
#include "features/lobby/LocalNoticeControl.h"
#include "features/music/MusicControl.h"
#include "features/play/IngameView.h"
#include "features/stage/StageResults.h"
#include "tests/features/stage/OnTour.h"
#include "tools/session/Holdings.h"
#include "world/schema/ResponseCode.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("a stage is paid for, played, recorded and rewarded; a rehearsal is only paid for") {
    OnTour game;
    bool isRehearsal = false;
    SUBCASE("a stage") {}
    SUBCASE("a rehearsal") { isRehearsal = true; }
    GameControl::SetSelectedRehearsal(isRehearsal ? Rehearsal::REHEARSAL : Rehearsal::STANDARD);
    // A rival with 9999999 points stays ahead of anything played here, so the words to expect are
    // those of a personal best.
    game.Server().Next("latest.json",
                       {.body = R"([{"objectID":9,"nickname":"Swift","highscore":9999999,"updatedAt":0}])"});
    game.tour.OpenSongs();
    const int16_t song = GameControl::SelectedMusicCode();
    // With no old score to beat, what the stage brings has to become the record, and after a
    // rehearsal the score must still be 0.
    GameControl::RecordScoreReset(song);
    const int headphones = game.Headphones();
    const auto points = UserControl::RhythmPoint();

    game.Tap("Play/Start");
    game.tour.PlayStage();
    if (!isRehearsal) game.WaitFor("=New personal best!");  // the world's is better
    game.tour.WaitForResult();
    const GameControl::Results results = *GameControl::ResultsInstance;
    CHECK(results.StarCount == 3);
    CHECK(game.Headphones() == headphones - 1);
    // Points must grow exactly when it was no rehearsal: the comparison is true for a stage and
    // false for a rehearsal, and both sides have to agree.
    CHECK((UserControl::RhythmPoint() > points) == !isRehearsal);
    // After a rehearsal there may be no record at all, which counts as a score of 0.
    const Ptr<Record> record = GameControl::GetRecord(song);
    CHECK((record ? record->highscore : 0) == (isRehearsal ? 0 : results.TotalScore));

    game.Press(Key::Escape);
    game.tour.WaitForSongs();
}

TEST_CASE("a song whose result the server has not taken yet is not given up by Esc") {
    OnTour game;
    game.tour.OpenSongs();
    const auto points = UserControl::RhythmPoint();
    game.Tap("Play/Start");
    game.tour.PlayStage();
    // One failure is queued, so the first report of the result is turned away and the one sent by
    // the retry gets through.
    Session::Server().Next("Game.stageComplete", {.httpStatus = 503});
    game.WaitFor("=Connection problem");
    CHECK_FALSE(game.Sees("Frame/Close"));
    // Esc must leave the question standing: the tap that follows needs its button, and the points
    // at the end show that the result was not lost.
    game.Press(Key::Escape);
    game.Tap("=Try again");
    game.tour.WaitForResult();
    CHECK(UserControl::RhythmPoint() > points);
}

TEST_CASE("a song that was paused into another week brings all that it has earned") {
    OnTour game;
    game.tour.OpenSongs();
    const int cards = InventoryControl::CardMapCount(), points = UserControl::RhythmPoint();
    game.Tap("Play/Start");
    game.tour.WaitForStage();
    // In minutes: 5 * 24 * 60 = 7200, which is five days spent in the pause.
    game.StayAway(5 * 24 * 60);
    Session::Server().SetClockRight(-60'000);
    game.Press(Key::Escape);
    // The pause doesn't end at the key press itself, so the tour must not play before the stage
    // runs again.
    game.WaitUntil([] { return !IngameView::Instance()->IsPaused(); }, "the end of the pause");
    game.tour.PlayStage();
    game.tour.WaitForResult();
    CHECK(UserControl::RhythmPoint() > points);
    CHECK(InventoryControl::CardMapCount() > cards);
    // The cards must have reached the server as well; the count above is the client's own.
    CHECK(Session::Server().Requests("CardBook.regist").size() > 0);

    game.Press(Key::Escape);  // the new tables are asked for only now
    // The way out ends at the title instead of among the songs, so whatever popups come up are
    // dealt with until that scene is reached.
    game.tour.GetPastPopups([] { return SceneControl::SceneId == SCENE_TYPE::Title; });
}

TEST_CASE("a mission that a song completes is told when its stars have been counted, and beside them") {
    OnTour game;
    game.tour.OpenSongs();
    game.Tap("Play/Start");
    game.tour.PlayStage();
    // The notice is added by hand once the song has been played, so that it is waiting when the
    // result opens and no real mission has to be completed.
    LocalNoticeControl::AddLocalNotice({}, "Play a song");
    // Stops in the middle of the result, while the score is still being animated: the notice must
    // be held back here and appear by the time WaitForResult returns.
    game.WaitUntil([] { return Tour::IsAt<ResultScene>(ResultScene::STATE::ScoreAnim); }, "the stars");
    CHECK_FALSE(game.Sees("=Play a song"));
    game.tour.WaitForResult();
    // Measures the frame around the text, not the text alone, and in world bounds, so that it can
    // be compared with stars that have other parents.
    const Box notice = Rect::Of(*game.WaitFor("=Play a song").Parent()).WorldBounds();
    for (const char* star : {"Stars/0", "Stars/1", "Stars/2"})
        CHECK_FALSE(notice.Overlaps(Rect::Of(game.WaitFor(star)).WorldBounds()));
}

TEST_CASE("a song is unlocked once, and can be played again at once") {
    OnTour game;
    game.tour.OpenSongs();
    // Plays the song that is selected when the screen opens; the next subcase taps the other one
    // first.
    SUBCASE("") {}
    SUBCASE("the other of a pair") { game.Tap("=Quiet Festival"); }
    // Looks the goal up anew at each call, since it is compared before the first stage and again
    // during the second.
    const auto goal = [] {
        return GameControl::GetGoalsValue(*GameControl::SelectedMusic(), GameControl::SelectedDifficult());
    };
    REQUIRE(goal() == GameControl::unlockGoal);
    game.Tap("Play/Start");
    game.tour.GetPastPopups([&] { return game.Sees("Goal/Mission"); });  // such as the question of a download
    // The song to be unlocked is named here before the stage begins. The name is kept to be
    // compared with the reward's popup and with the song that is really opened.
    const std::string next = game.TextOf("Mission/Song");
    game.tour.PlayStage();
    game.tour.GetPastPopups([&] { return game.Sees("Popup_Reward/Unlock"); });
    CHECK(game.TextOf("Unlock/Stage") == next + "\nEasy");
    game.tour.WaitForResult();
    game.Tap("Ways/Retry");
    game.tour.WaitForStage();
    // The retry has no goal any more, so playing the same stage again can't unlock a second song.
    CHECK(goal() == GameControl::noGoal);
    const int16_t opened = GameControl::UnlockMission::GetMusicCode(GameControl::SelectedDifficult());
    CHECK(MusicControl::Find(opened)->MusicName() == next);
    // Opening the songs again must put the selection on the song that has just been unlocked.
    game.tour.OpenSongs();
    CHECK(GameControl::SelectedMusicCode() == opened);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("a stage that is lost is counted, and can be tried again") {
    OnTour game;
    game.tour.OpenSongs();
    game.Tap("Play/Start");
    game.tour.WaitForStage();
    // No key is pressed, so the stage is lost by itself; the longer limit leaves the song time for
    // that.
    game.WaitFor("GameOver", 120);
    CHECK(GameControl::GetStageFailedCount(GameControl::SelectedMusicCode(), GameControl::SelectedDifficult()) == 1);
    game.Tap("GameOver/Retry");
    // The lost stage has to be cleared away first, or the next wait could take it for the new one.
    game.WaitUntilGone("GameOver");
    game.tour.WaitForStage();
    CHECK(Session::Server().Requests("Game.stageStart").size() == 2);
    CHECK(HoldingsInDispute() == "");
}

TEST_CASE("the pause starts a stage again only for a headphone") {
    OnTour game;
    game.tour.OpenSongs();
    game.Tap("Play/Start");
    game.tour.WaitForStage();
    // Spends what is left after the start has been paid for, so that the restart can't be
    // afforded.
    UserControl::UseHeadphone(game.Headphones());
    game.Press(Key::Escape);
    CHECK(game.Sees("Restart/Cost"));
    CHECK(game.Sees("Restart/Lock"));
    UserControl::SetFreeHeadphone(1);
    // The open menu takes up the new headphone when frames pass, not at the call itself.
    game.Frames();
    CHECK_FALSE(game.Sees("Restart/Lock"));
    game.Tap("Menu/Restart");
    game.WaitUntil([] { return Session::Server().Requests("Game.stageStart").size() == 2; });
}

TEST_CASE("a start that is refused costs nothing, and leads to where it can be mended") {
    OnTour game;
    game.tour.OpenSongs();
    const int headphones = game.Headphones();
    // The refusal has to be queued before the tap that sends the request. Popups are then dealt
    // with until the given place is reached, so a start that led elsewhere would fail here.
    const auto startAndWaitFor = [&](int code, const Delegate<bool()>& place) {
        Session::Server().Next("Game.stageStart", {.code = code});
        game.Tap("Play/Start");
        game.tour.GetPastPopups(place);
    };
    SUBCASE("the store") {
        startAndWaitFor(ResponseCode::NOT_ENOUGH_HEADPHONE, [&] { return game.Sees("Custom/Popup_Store"); });
    }
    SUBCASE("the title") {
        startAndWaitFor(ResponseCode::NOT_EQUAL_ROZAVORARU_DAY,
                        [] { return SceneControl::SceneId == SCENE_TYPE::Title; });
        // Leaves the comparison of headphones below to the subcase of the store.
        return;
    }
    CHECK(game.Headphones() == headphones);
}

TEST_CASE("who has no headphone for another try is asked once the gifts have been seen, if none was among them") {
    for (const char* gifts : {"[]", R"([{"nickname":"Swift"}])"}) {
        CAPTURE(gifts);
        OnTour game;
        game.tour.OpenSongs();
        game.PlayToTheResult();
        // Spent after the result, so that the first stage could be paid for and the retry can't.
        UserControl::UseHeadphone(game.Headphones());
        ViewControl::IsEscapeResult = true;  // as after an earlier song
        Session::Server().Next("LeagueWeekly.takeLeagueGiftAll", {.result = gifts});
        game.Tap("Ways/Retry");
        // Compared as a string, because two character pointers would be compared by address.
        const bool hasGift = gifts != std::string("[]");
        if (hasGift) game.Tap("Popup_Take_Headphone/Ok");
        game.WaitUntil([] { return Tour::IsAt<SelectMusicScene>(SelectMusicScene::STATE::WaitDone); });
        game.Advance(1);
        // Exactly one of the two must hold. For "[]" hasGift is false and the question has to be
        // seen; with Swift's gift hasGift is true and the question must be absent.
        CHECK(game.Sees("=Not enough headphones") != hasGift);
    }
}

TEST_CASE("a damaged chart costs no headphone, and is fetched again") {
    OnTour game;
    game.tour.OpenSongs();
    game.Tap("Play/Start");
    // Stops at the moment when the chart has been fetched and the stage is about to open. Earlier
    // there might be no file to damage, and later it might already have been read.
    game.tour.GetPastPopups([] { return Tour::IsAt<SelectMusicScene>(SelectMusicScene::STATE::GoToIngame); });
    const Ptr<DownloadPath> chart = GameControl::SelectedMusic()->SeqDownloadPath(GameControl::SelectedDifficult());
    const std::string address = DownloadPath::GetFileInstalledUri(chart, true);
    std::filesystem::resize_file(address.substr(address.starts_with("file://") ? 7 : 0), 10);
    // The game has to find its own way back to the songs, without a tap.
    game.tour.WaitForSongs();
    // The headphone is paid with this request, so none may have been sent for the damaged chart.
    CHECK(Session::Server().Requests("Game.stageStart").empty());
    // The same song starts now, which it could not do if the damaged file were still used.
    game.Tap("Play/Start");
    game.tour.WaitForStage();
}

TEST_CASE("the star league plays its song of the day, and leads back to its own screen") {
    OnTour game;
    // The league is chosen before the songs open, and goes with a selection screen of its own.
    GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Kestrava;
    game.tour.OpenSongs(SCENE_TYPE::SelectMusicStar);
    // Keeps the pointer, so that the check after the stage notices even a card that was replaced
    // by an equal one.
    const Ptr<LeaderCard> leader = UserControl::Me->leaderCard;  // of the weekly league
    game.Tap("Play/Start");
    game.tour.WaitForStage();
    game.Press(Key::Escape);
    CHECK(game.Sees("Restart/Lock"));
    CHECK_FALSE(game.Sees("Restart/Cost"));  // it is not for sale
    // The second Esc closes the pause that the first one opened.
    game.Press(Key::Escape);
    game.WaitUntil([] { return !IngameView::Instance()->IsPaused(); }, "the end of the pause");
    game.tour.PlayStage();
    game.tour.WaitForResult();
    CHECK_FALSE(GameControl::ResultsInstance->IsNewRecord);
    CHECK(UserControl::Me->leaderCard == leader);
    game.Press(Key::Escape);
    game.tour.WaitForSongs();
    CHECK(GameControl::IsKestravaLeague());
}

TEST_CASE("Enter leads back from a lost round of the star league") {
    OnTour game;
    GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Kestrava;
    game.tour.OpenSongs(SCENE_TYPE::SelectMusicStar);
    game.Tap("Play/Start");
    game.tour.WaitForStage();
    game.WaitFor("GameOver", 120);
    game.Advance(1);
    // Nothing is tapped here: the key alone must choose the way back, and the league must still be
    // the star league afterwards.
    game.Press(Key::Return);
    game.tour.WaitForSongs();
    CHECK(GameControl::IsKestravaLeague());
}

TEST_CASE("a record only gets better, and a better grade alone is no new record") {
    OnTour game;
    using enum ScoreGrade;
    constexpr int16_t song = 9999;
    GameControl::MyRecordListingTime = TimeControl::CurrentTime();
    // Sets the state for the steps below: 900 points at time 2000 with two stars.
    CHECK(GameControl::SetRecord_ForClient(song, 900, 2000, {}, NORMAL_TWO_STAR, {}));
    CHECK(GameControl::GetMusicStarCount(song, Difficult::NORMAL) == 2);
    // 800 is less than 900, so this is no new record, yet the third star is kept.
    CHECK_FALSE(GameControl::SetRecord_ForClient(song, 800, 3000, {}, NORMAL_THREE_STAR, {}));
    // 950 beats 900 and is a new record, while its single star doesn't lower the three already
    // earned.
    CHECK(GameControl::SetRecord_ForClient(song, 950, 1500, {}, NORMAL_ONE_STAR, {}));
    CHECK(GameControl::GetMusicStarCount(song, Difficult::NORMAL) == 3);
    // The time of a record doesn't run backwards: 1500 lies before the stored 2000, so 2000 + 1 is
    // taken. The 3000 of the score that was turned down has left no trace.
    CHECK(GameControl::GetRecord(song)->updatedAt == 2001);
    // A grade on normal counts for easy too, but not for hard.
    CHECK(GameControl::ContainsGrade(song, Difficult::EASY));
    CHECK_FALSE(GameControl::ContainsGrade(song, Difficult::HARD));
}

TEST_CASE("who hits nothing has set no record") {
    OnTour game;
    game.tour.OpenSongs();
    GameControl::RecordScoreReset(GameControl::SelectedMusicCode());
    game.Tap("Play/Start");
    game.tour.WaitForStage();
    // Writes the result as soon as the stage is there, before anything was hit. The old record has
    // been reset, so a score of nothing meets a record of nothing, and being equal is not enough.
    GameControl::Results::WriteResultData(IngameView::Instance()->Stage(), false);
    CHECK_FALSE(GameControl::ResultsInstance->IsNewRecord);
}

TEST_CASE("whoever scored most leads, and the portrait is the best of those who have a card") {
    OnTour game;
    game.tour.OpenSongs();
    game.Tap("Play/Start");
    game.tour.PlayStage();
    // Asks again at each call, because the results appear some time after the song has been
    // played.
    const auto scores = [] { return GameControl::ResultsInstance->CardScoresWithScore; };
    game.WaitUntil([&] { return !scores().empty(); }, "the results");
    std::vector<CardScore> members = scores();
    // Takes the card from the member who scored most, before the result is shown. That member must
    // still lead the list, marked as having no card, while the portrait passes to the next. The
    // case needs at least two members, listed from the best down.
    members.front().Card = nullptr;
    GameControl::ResultsInstance->SetCardScores(members);
    game.tour.WaitForResult();
    CHECK(game.TextOf("Members").starts_with(members.at(0).Artist->Name() + "\nLEADER\nNo card"));
    CHECK(GameControl::ResultsInstance->BestArtist() == members.at(1).Artist);
}

TEST_CASE("a stage is worth as many stars as its misses allow") {
    // Loads no further than the tables, which is all that the count of stars needs.
    const Session game({.start = Session::Start::Tables});
    const MusicEntry& song = *MusicControl::Find(2111);
    const auto starsFor = [&song](float percentMissed) {
        GameControl::Results results;
        results.NoteCount = 1000;
        // Of 1000 notes, one percent is 10, so 3 percent missed become 30 misses.
        results.MissCount = int(percentMissed * 10);
        results.CountStars(song);
        // Goes through the grade and back instead of reading StarCount, so that the two
        // conversions are covered as well; value() throws if the stars give no grade.
        return GameControl::ParseStar(GameControl::ToScoreGrade(results.StarCount, Difficult::HARD).value());
    };
    CHECK(starsFor(0) == 3);
    CHECK(starsFor(song.ThreeStarMaxMiss()) == 3);
    // The limit itself still earns the star, and one percent more loses it.
    CHECK(starsFor(song.ThreeStarMaxMiss() + 1) == 2);
    CHECK(starsFor(song.TwoStarMaxMiss() + 1) == 1);
}

TEST_CASE("the members' scores are rounded without losing a point") {
    // 1.4 + 1.4 = 2.8 is 3 points in all, but rounding each share for itself would give 1 + 1 = 2.
    // The missing point goes to the second share.
    CHECK(GameControl::Results::RoundShares(std::array{1.4, 1.4}) == std::vector{1, 2});
    // A share of 0 stays 0, and 2.6 is rounded up to the whole 3.
    CHECK(GameControl::Results::RoundShares(std::array{0., 2.6}) == std::vector{0, 3});
}
