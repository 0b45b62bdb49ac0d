/*
 * Checks which film a scene shows, when it runs or rests, and what takes its place if it cannot be
 * played. Films starts a session, waits for the title film and then works on the session's
 * VideoControl. Opening takes several frames, so a test calls Open and then AwaitFilm before it
 * looks at a new player. Files and addresses have to be set up before Open.
 */
#include "data/VideoControl.h"
#include "data/files/AssetFiles.h"
#include "features/stage/GameControl.h"
#include "foundation/SceneType.h"
#include "foundation/Setting.h"
#include "orrery/base/files/Files.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using enum VideoControl::MOVIE_TYPE;

namespace {

const std::string smallFilm = "tests/orrery/video/red-counts-to-30.webm";

struct Films : Session {
    Films() : Session({.start = Start::System}) { AwaitFilm("title_24.webm"); }
    // The stored film lies on the disk and would otherwise be found by the next test.
    ~Films() { Files::Delete(AssetFiles::MakeVideoFilePath(int(Hard))); }

    VideoPlayer& AwaitFilm(const std::string& name) {
        const Ref<VideoPlayer>& shown = video.display->Player();
        // The name alone is not enough: a length above 0 shows that the film has really been
        // opened.
        WaitUntil([&] { return shown && shown->File().filename() == name && shown->Length() > 0; }, name);
        return *shown;
    }

    VideoControl& video = *VideoControl::Instance();
};

}

TEST_CASE_FIXTURE(Films,
                  "a new film takes over with its first picture; a missing or damaged one gives the packed film") {
    Files::Write(AssetFiles::MakeVideoFilePath(int(Hard)), Files::Read(smallFilm));
    video.Open(Hard);
    // The old film stays until the new one has a picture, so the screen is not empty in between.
    CHECK(video.display->Player()->File().filename() == "title_24.webm");
    CHECK(AwaitFilm("4.a.webm").IsPlaying());

    video.SetDefaultURI();
    // The address is accepted unseen; that nothing is there shows at Open, which then falls back
    // on a packed film.
    CHECK(video.ReplaceUri(int(Easy), "file:///nowhere.webm"));
    video.Open(Easy);
    AwaitFilm("main_24.webm");

    Files::Write(AssetFiles::MakeVideoFilePath(int(Hard)), "rubbish");
    video.SetURI(0, "");
    video.Open(Hard);
    CHECK(AwaitFilm("title_24.webm").IsPlaying());
    CHECK_FALSE(Files::Exists(AssetFiles::MakeVideoFilePath(int(Hard))));  // to be fetched again
    // The focus stays on the film that was asked for, though another is shown in its place.
    CHECK(video.Focused() == int(Hard));
    CHECK_FALSE(video.ReplaceUri(int(Empty), smallFilm));

    video.SetDefaultUri("file://" + smallFilm);
    video.Open(Easy);
    // With a default address set, the fallback is that film and no longer the packed one.
    AwaitFilm("red-counts-to-30.webm");
    video.ClearUris();
    CHECK_FALSE(video.FindUri(int(Easy)));
    CHECK(video.UriDefault() == "");
}

TEST_CASE_FIXTURE(Films, "a film rests while it is hidden or closed, and at low quality it is a still picture") {
    VideoPlayer& title = AwaitFilm("title_24.webm");
    video.Hide();
    CHECK_FALSE(title.IsPlaying());
    video.Show();
    Advance(0.5f);
    video.Open(Title);
    // Opening the film that is already shown must not start it again: it keeps the half second it
    // has played.
    CHECK(title.Position() > 0.4);
    video.Close();
    // Show undoes Hide but not Close.
    video.Show();
    CHECK_FALSE(video.IsOpened());
    CHECK_FALSE(title.IsPlaying());

    Setting::SetQuality(0);
    video.ReplaceUri(int(Main), smallFilm);
    video.Open(SCENE_TYPE::Lobby);
    const VideoPlayer& still = AwaitFilm("red-counts-to-30.webm");
    video.Show();
    Advance(0.2f);
    // At quality 0 the film is opened for its first picture, and neither Show nor time moves it
    // on.
    CHECK(still.Position() == 0);
}

TEST_CASE("each scene has its film") {
    using League = GameControl::LEAGUE_TYPE;
    const struct {
        SCENE_TYPE scene;
        League league;
        VideoControl::MOVIE_TYPE film;
    } cases[] = {
        {SCENE_TYPE::SelectMusic, League::Weekly, Easy}, {SCENE_TYPE::Entry, League::Weekly, Easy},
        {SCENE_TYPE::Lobby, League::Kestrava, Main},     {SCENE_TYPE::Inventory, League::Kestrava, RozaVoraruLobby},
        {SCENE_TYPE::Inventory, League::Weekly, Title},  // nobody has finished the tutorial
    };
    for (const auto& [scene, league, film] : cases) {
        // GetMovieType is given the scene alone and takes the league from here, so this must be
        // set first. Inventory shows the difference: its film changes with the league.
        GameControl::LeagueMode = league;
        CHECK(VideoControl::GetMovieType(scene) == film);
    }
}
