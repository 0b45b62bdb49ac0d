/*
 * Checks how the game behaves when the system acts on it: a restart, a pause and return, a long
 * sleep, music while the player is away, and the log of warnings. The cases drive static state
 * directly (scene id, timers, limits), then run frames through a Session and look at what is seen,
 * heard or written. Where a case has a table, each row gets a Session of its own, so what one row
 * does to the running game is not carried on by that object. The values must be set before the
 * message or call under test, because they are read there.
 */
#include "native/SystemControl.h"
#include "app/frame/DebugControl.h"
#include "app/frame/Restart.h"
#include "app/frame/SceneControl.h"
#include "app/frame/Startup.h"
#include "app/view/overlays/BackgroundVideo.h"
#include "client/Client.h"
#include "client/NetworkControl.h"
#include "data/AssetSounds.h"
#include "data/WWWFile.h"
#include "features/services/ExitAssist.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/BgmPlayer.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Platform.h"
#include "tests/support/Ear.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using enum SCENE_TYPE;

// Runs until it is ended from outside, adding to the flag in each frame. The flag is held by
// reference, so the task must end before the local it refers to goes out of scope; the restart
// sees to that.
static Task WatchNetwork(bool& sawItClosed) {
    for (;; co_yield NextFrame()) sawItClosed |= !NetworkControl::IsOpened;
}

TEST_CASE("a restart ends tasks and flows, and begins with the logos") {
    Session game;
    const int generation = Restart::Generation();
    // Held to see the old system go: the same constant Ref is true now and must be false after the
    // restart, so it turns false when its object is destroyed.
    const Ref<Startup> old = Startup::Instance;
    bool sawItClosed = false;
    const Ref<RunningTask> task = CoroutineTaskManager::AddTask(WatchNetwork(sawItClosed));
    ExitAssist::Open();
    Client::exceedMaxCardInventory = true;  // the next player's cards may have room
    Client::selectCardCode = 3;

    SystemControl::Reset();
    // The second request comes before any frame has run and must be absorbed by the first; the
    // generation checked at the end rises by 1 for both.
    SystemControl::Reset();
    for (int frame = 0; frame < 15; ++frame) {
        Frames(1);
        const Ref<BackgroundVideo>& film = BackgroundVideo::instance;
        // Tested in each frame, because a film that shows for a single frame would be missed at
        // the end. Once the old Startup is gone, a film may be visible only together with the
        // EntryScene.
        CHECK((old || !film || game.Sees("EntryScene") || !film->Object().IsSeen()));
    }
    CHECK(game.Sees("EntryScene"));
    CHECK(BackgroundVideo::instance->Object().IsSeen());
    // That the flag is still false shows the order of the restart: the task ended before a frame
    // in which it could find the network closed.
    CHECK_FALSE((old || task || ExitAssist::Instance() || sawItClosed));
    CHECK(Scene::Root().GetAllBelow<Startup>().size() == 1);
    CHECK_FALSE(Client::exceedMaxCardInventory);
    CHECK(Client::selectCardCode == -1);

    // doctest runs the whole case once for each SUBCASE, so this starts at 1 both times, and the
    // second run raises it to 2.
    int restarts = 1;
    SUBCASE("once, however often it was asked for") {}
    SUBCASE("and again when the new system asks for one before it is complete") {
        // The second request has to fall into an unfinished restart; after it the case would test
        // two separate restarts instead.
        REQUIRE(Restart::IsRestarting());
        SystemControl::Reset();
        restarts = 2;
    }
    game.WaitUntil([] { return !Restart::IsRestarting(); });
    CHECK(Restart::Generation() == generation + restarts);
    CHECK(SceneControl::SceneId == Entry);
}

TEST_CASE("a long absence restarts the game, unless something would be lost") {
    const struct {
        SCENE_TYPE scene;
        // Measured against the delay of 1200 set below: 1190 stays, 1200.5 restarts. For -1300 the
        // timer lies 1300 seconds in the future, as after the clock was set back, and its size
        // counts all the same. A forced restart needs no delay, but in Title even that is held
        // back.
        double secondsAway;
        bool isForced, restarts;
    } absences[] = {
        {Lobby, 1190, false, false}, {Lobby, 1200.5, false, true}, {Lobby, -1300, false, true},
        {Lobby, 1, true, true},      {Title, 5000, true, false},   {Ingame, 5000, false, false},
    };
    for (const auto& [scene, secondsAway, isForced, restarts] : absences) {
        const Session game({.start = Session::Start::System});
        SceneControl::SceneId = scene;
        SystemControl::RestartDelay = 1200;
        SystemControl::ForcedRestart = isForced;
        Startup::OnMessage("?onPause=true");
        // Written after the pause message, so that the return measures the absence of this row and
        // not the moment that has really passed.
        SystemControl::RestartTimer = DateTime::UtcNow().AddSeconds(-secondsAway);
        // Neither another key nor a repeated onPause may end the pause.
        Startup::OnMessage("?other=false");
        Startup::OnMessage("?onPause=1&onPause=2");
        CHECK(SystemControl::IsPaused());
        Startup::OnMessage("?onPause=TRUE");
        // No frame runs between the message and this check, so the decision must be made within
        // OnMessage.
        CHECK(Restart::IsRestarting() == restarts);
    }
}

TEST_CASE("a computer that has slept wakes in the present, and the screen may sleep outside a song") {
    Session game({.start = Session::Start::Lobby, .player = serving::Sample::Week});
    game.Advance(16);
    CHECK(Platform::IsScreenSaverAllowed());
    // Counted before the long frame, so that the wait below is met by a new request and not by one
    // from the start.
    const size_t asked = game.Server().Requests("getTimestamp").size();
    // One single frame now lasts 600 seconds. The usual step is put back straight after it, or
    // each frame of the waits below would be ten minutes as well.
    Time::UseSteps(600);
    Frame::Run();
    Time::UseSteps(Pilot::frameSeconds);
    game.WaitUntil([&] { return game.Server().Requests("getTimestamp").size() > asked; }, "the server's time");
    game.WaitUntil([] { return !SceneControl::IsSuspended(); });
}

TEST_CASE("the music is silent while the player is away, and comes back") {
    // The last one is away while the start checks end.
    const struct {
        Session::Start start;
        SCENE_TYPE scene;
        bool givesDeviceBack;
    } absences[] = {
        {Session::Start::Server, Lobby, true},
        {Session::Start::Server, Title, false},
        {Session::Start::System, Lobby, false},
    };
    for (const auto& [start, scene, givesDeviceBack] : absences) {
        Session game({.start = start});
        // Skips 0.2 seconds before it listens, so that what was playing before the change is not
        // measured, then gives the peak of the next half second.
        const auto loudness = [&] {
            game.Advance(0.2f);
            const Ear ear;
            game.Advance(0.5f);
            return ear.Peak();
        };
        SceneControl::SceneId = scene;
        BgmPlayer::PlaySingle(AssetSounds::BGM_MAIN);
        SystemControl::AppSuspend();
        // Silence does not depend on the device: in the first row it is given up, in the others it
        // stays active, and the peak must be 0 in all three.
        CHECK(MiniAudioCS::IsActivate() != givesDeviceBack);
        CHECK(loudness() == 0);
        SystemControl::AppResume();
        CHECK(loudness() > 0.01f);
        CHECK_FALSE(SceneControl::IsSuspended());
    }
}

TEST_CASE("warnings go into the error log with their circumstances, up to a limit") {
    const Session game({.start = Session::Start::System});
    // An older file would let the searches below find text that this case has not written.
    Files::Delete(DebugControl::ErrorLogFilePath());
    DebugControl::ErrorLogLimit = 2;
    const std::string record = DebugControl::GetErrorComment("lost", "a\n\nb\n", Log::Level::Error);
    CHECK(record.starts_with("\r\n----------\r\n* state:Error\r\n* log:lost\r\n"
                             "* callstack:\r\n    [0] a\r\n    [2] b\r\n* date"));

    SceneControl::SceneId = Lobby;
    using enum WWWFile::ORDER;
    // Two of the three loads are Solo, which gives the count of 2 at the end of the record; the
    // Default one must not be counted there.
    for (const auto order : {Solo, Default, Solo})
        WWWFile::LoadFrom_Location(WWWFile::TYPE::Bytes, {{game.Server().Address(), true, true}}, 0, order, {});
    Log::Info("chatter");
    Log::Warning("the first");
    Log::Warning("one too many");
    const std::string file = Files::Read(DebugControl::ErrorLogFilePath());
    for (const char* line : {"* state:Warning\r\n* log:the first\r\n", "* scene:Lobby\r\n* user:null\r\n"})
        CHECK_MESSAGE(file.find(line) != file.npos, line);
    // The count closes the record of the first warning, so an ending like this also shows that
    // nothing was appended after it.
    CHECK(file.ends_with("* wwwfile.worker(solo):2\r\n"));
    for (const char* line : {"chatter", "one too many"}) CHECK(file.find(line) == file.npos);
}
