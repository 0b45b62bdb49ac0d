/*
 * Runs the whole game in this process against one local server, and brings it to the stage that a
 * test asks for. The server and the temporary home are made on first use and outlive each session,
 * so a session begins by clearing stored accounts and preferences and ends by resetting the
 * server. Launch climbs the stages in order and serves the constructor, Relaunch and HandOver
 * alike. While a session lives, a handler on the frame's input moves the server's clock along with
 * the game's.
 */
#include "tools/session/Session.h"

#include "app/frame/DirectStart.h"
#include "app/frame/Startup.h"
#include "app/view/overlays/LoadingIndicator.h"
#include "features/services/TutorialControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/BusKeys.h"
#include "foundation/OrreryPath.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Input.h"
#include "orrery/stage/Platform.h"

namespace kestrava {

namespace {

/// What all sessions of a program share.
class Place {
public:
    // Made on the first call, which is the first use of Server(), even when that comes before a
    // session.
    static Place& Get() {
        static Place place;
        return place;
    }

    serving::LocalServer& Server() { return *server_; }

private:
    Place() : home_(std::filesystem::temp_directory_path() / "kestrava-session-XXXXXX") {
        // mkdtemp writes the final name into home_ itself, so everything after this line sees the
        // real folder.
        if (!mkdtemp(home_.data())) throw std::runtime_error("a session wants a home, but can't make " + home_);
        Folders::SetHome(home_);
        server_.emplace(serving::LocalServer::Options{.samples = true, .time = serving::LocalServer::testTime});
        setenv("TZ", "JST-9", true);  // the server's, so that times read the same on every machine
        tzset();
    }
    ~Place() {
        // The server goes before its files do, and a folder that can't be removed is no error at
        // exit.
        server_.reset();
        std::error_code ignored;
        std::filesystem::remove_all(home_, ignored);
    }

    std::string home_;
    std::optional<serving::LocalServer> server_;
};

// The game's milliseconds when the server's clock was last moved.
uint64_t clockMovedAt = 0;

// By differences, so that a test may set the server's clock too.
void MoveServerClock() {
    // Adds only what has passed since the last call: with 1000 stored and 1016 now, the server
    // gains 16 ms, whatever time a test has set on it.
    const uint64_t now = Time::Milliseconds();
    Session::Server().SetTime(Session::Server().Time() + int64_t(now - std::exchange(clockMovedAt, now)));
}

}

Session::Session(SessionOptions options) : options_(std::move(options)) {
    Settings::Set("server.address", Server().Address());
    Settings::Set("system.language", options_.language);
    ClearDevice();
    if (options_.start == Start::Entry) TutorialControl::SetInGameTutorialDone(true);  // who wants it says so
    if (options_.isNewDevice) std::filesystem::remove_all(OrreryPath::DocumentPath());
    // The stages compare in the order of their declaration: a player with Start::Server is raised
    // to Tables, while Lobby stays Lobby.
    if (options_.player) options_.start = std::max(options_.start, Start::Tables);
    // Set before the handler is added, or the first frame would also add the time since the last
    // session.
    clockMovedAt = Time::Milliseconds();
    Frame::Input.Add(Method<&MoveServerClock>());
    try {
        Launch();
    } catch (...) {
        // A constructor that throws gets no destructor call, so the shared state has to be put
        // back here.
        End();
        throw;
    }
}

Session::~Session() { End(); }

void Session::ClearDevice() {
    LoginControl::ClearAccount(true);
    StoredLogins::Change([](StoredLogins::Content& logins) { logins = {}; });
    Preferences::DeleteAll();
}

serving::LocalServer& Session::Server() { return Place::Get().Server(); }

// Each stage includes those before it. Entry and System pass none of the comparisons and return
// once the game is up.
void Session::Launch() {
    Platform::CancelQuit();
    Startup::Launch(options_.start == Start::Entry ? SCENE_TYPE::Entry : SCENE_TYPE::None);
    Frame::Run();
    if (!Startup::IsUp()) throw PilotError("the game did not start: the log tells why");
    if (options_.start >= Start::Server) Run(DirectStart::Connect());
    if (options_.start >= Start::Tables) Run(DirectStart::LoadTables());
    if (options_.player) SignIn(*options_.player);
    if (options_.start < Start::Lobby) return;
    Run(DirectStart::OpenLobby(options_.start == Start::Lobby));
    WaitUntil(std::not_fn(LoadingIndicator::IsActive), "the lobby");
}

void Session::End() {
    Startup::ShutDown();
    MainBus::RemoveAll();
    Input::ReleaseAll();
    Settings::Unset("network.type");
    Frame::Input.Remove(Method<&MoveServerClock>());
    Server().Reset();
}

void Session::Relaunch(std::optional<Start> start) {
    if (start) options_.start = *start;
    // An empty `start` compares unequal to Entry, so a plain relaunch keeps its player and signs
    // in again.
    if (start == Start::Entry) options_.player.reset();  // the title finds the stored account
    Startup::ShutDown();
    Preferences::Reload();
    Launch();
}

void Session::HandOver(serving::Sample player) {
    Startup::ShutDown();
    ClearDevice();
    options_.player = player;
    Launch();
}

void Session::StayAway(float minutes) {
    Startup::OnApplicationPause(true);
    // One clock step covers the whole absence: 5 minutes are a single step of 300 s. If the clock
    // did not move, ordinary frames run and the step is tried again. The normal step is restored
    // each time, before any frame can run with the long one.
    do {  // the clock may stand still for a request
        Frames();
        Time::UseSteps(minutes * 60);
        Time::Advance();
        Time::UseSteps(frameSeconds);
    } while (Time::UnscaledDelta() == 0);
    MoveServerClock();  // the game asks for the time as soon as it is back
    Startup::OnApplicationPause(false);
    Frames();
}

void Session::Run(Task task) {
    // Testing the condition is what drives the task: each test takes one step, until Step()
    // returns false.
    WaitUntil([&] { return !task.Step(); }, "the start");
}

void Session::SignIn(serving::Sample player) {
    const serving::Credentials credentials = serving::LocalServer::CredentialsOf(player);
    Run(DirectStart::SignIn(credentials.userID, credentials.password));
}

void Session::PlayToTitle() {
    // The title counts as reached only when its prompt shows and no question is open. The terms
    // need their tick before they can be agreed to. After ten answers it gives up instead of
    // looping for ever.
    const auto question = [this] { return Sees("Terms/Agree") || Sees("Frame/Foot/Ok"); };
    for (int answers = 0; answers < 10; ++answers) {
        WaitUntil([&] { return Sees("Main/Start") || question(); }, "the title");
        if (!question()) return;
        if (Sees("Terms/Agree")) Tap("Terms/Tick");
        Tap(Sees("Terms/Agree") ? "Terms/Agree" : "Frame/Foot/Ok");
    }
    throw PilotError("the title goes on asking:\n" + Dump());
}

}
