#include "app/frame/TimeControl.h"
#include "client/records/StageRecords.h"
#include "features/music/FavoriteControl.h"
#include "features/music/MusicControl.h"
#include "features/player/UserControl.h"
#include "features/stage/StageResults.h"
#include "tools/session/Session.h"
#include "tools/session/Tour.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

struct OnTour : Session {
    OnTour() : Session({.player = serving::Sample::Week}) {}

    static int Headphones() {
        UserControl::UpdateHeadphone(true);
        return UserControl::Headphone();
    }
    void PlayToTheResult() {
        Tap("Play/Start");
        tour.PlayStage();
        tour.WaitForResult();
    }

    const Tour tour{*this};
};

}

TEST_CASE("a stage is paid for, played, recorded and rewarded; a rehearsal is only paid for") {
    OnTour game;
    bool isRehearsal = false;
    SUBCASE("a stage") {}
    SUBCASE("a rehearsal") { isRehearsal = true; }
    GameControl::SetSelectedRehearsal(isRehearsal ? Rehearsal::REHEARSAL : Rehearsal::STANDARD);
    game.tour.OpenSongs();
    const int16_t song = GameControl::SelectedMusicCode();
    GameControl::RecordScoreReset(song);
    const int headphones = game.Headphones();
    const auto points = UserControl::RhythmPoint();

    game.PlayToTheResult();
    const GameControl::Results results = *GameControl::ResultsInstance;
    CHECK(results.StarCount == 3);
    CHECK(game.Headphones() == headphones - 1);
    CHECK((UserControl::RhythmPoint() > points) == !isRehearsal);
    const Ptr<Record> record = GameControl::GetRecord(song);
    CHECK((record ? record->highscore : 0) == (isRehearsal ? 0 : results.TotalScore));

    game.Press(Key::Escape);
    game.tour.WaitForSongs();
}

TEST_CASE("the star league plays its song of the day, and leads back to its own screen") {
    OnTour game;
    GameControl::LeagueMode = GameControl::LEAGUE_TYPE::Kestrava;
    game.tour.OpenSongs(SCENE_TYPE::SelectMusicStar);
    game.PlayToTheResult();
    CHECK_FALSE(GameControl::ResultsInstance->IsNewRecord);
    game.Press(Key::Escape);
    game.tour.WaitForSongs();
    CHECK(GameControl::IsKestravaLeague());
}

TEST_CASE("the arrow keys choose the song and how hard it is") {
    OnTour game;
    game.tour.OpenSongs();
    const int16_t first = GameControl::SelectedMusicCode();
    game.Press(Key::Right);
    game.Advance(1);
    CHECK(GameControl::SelectedMusicCode() != first);
    game.Press(Key::Left);
    game.Advance(1);
    CHECK(GameControl::SelectedMusicCode() == first);
    game.Press(Key::Up);
    CHECK(GameControl::SelectedDifficult() == Difficult::NORMAL);
    game.Tap("Levels/Easy/Button");
    CHECK(GameControl::SelectedDifficult() == Difficult::EASY);
}

TEST_CASE("a favourite that is still to be sent outlasts a fetch, and then reaches the server") {
    OnTour game;
    const auto isFavoriteAfterFetch = [&](int16_t song) {
        Answers<int> answer;
        FavoriteControl::GetFavoriteDatas(answer);
        game.Await(answer);
        return std::ranges::count(MusicControl::FavoriteList, song) == 1;
    };
    constexpr int16_t song = 2111;
    const bool wanted = !isFavoriteAfterFetch(song);
    MusicControl::SetFavoriteData(song, wanted);
    CHECK(isFavoriteAfterFetch(song) == wanted);
    FavoriteControl::CheckToSendFavoriteDatas();
    game.Advance(1);
    MusicControl::InitFavoriteLocalData();
    CHECK(isFavoriteAfterFetch(song) == wanted);
}

TEST_CASE("a record only gets better, and a better grade alone is no new record") {
    OnTour game;
    using enum ScoreGrade;
    constexpr int16_t song = 9999;
    GameControl::MyRecordListingTime = TimeControl::CurrentTime();
    CHECK(GameControl::SetRecord_ForClient(song, 900, 2000, {}, NORMAL_TWO_STAR, {}));
    CHECK_FALSE(GameControl::SetRecord_ForClient(song, 800, 3000, {}, NORMAL_THREE_STAR, {}));
    CHECK(GameControl::SetRecord_ForClient(song, 950, 1500, {}, NORMAL_ONE_STAR, {}));
    CHECK(GameControl::GetMusicStarCount(song, Difficult::NORMAL) == 3);
    CHECK(GameControl::GetRecord(song)->updatedAt == 2001);
    CHECK(GameControl::ContainsGrade(song, Difficult::EASY));
    CHECK_FALSE(GameControl::ContainsGrade(song, Difficult::HARD));
}

TEST_CASE("the members' scores are rounded without losing a point") {
    CHECK(GameControl::Results::RoundShares(std::array{1.4, 1.4}) == std::vector{1, 2});
    CHECK(GameControl::Results::RoundShares(std::array{0., 2.6}) == std::vector{0, 3});
}
