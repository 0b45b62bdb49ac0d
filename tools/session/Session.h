#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Task.h"
#include "server/LocalServer.h"
#include "tools/pilot/Pilot.h"
#include "tools/session/Answers.h"

namespace kestrava {

struct SessionOptions {
    /// How far the game has come when the session is made. Only the first and the last two have a scene.
    enum class Start {
        Entry,    // as a player starts it: the logos are about to begin
        System,   // overlays and packed texts; the server is yet to answer
        Server,   // and manifest and clock
        Tables,   // and all tables; pictures come when they are asked for
        Lobby,    // and the player stands in the lobby, whose automatic popups are left out
        Arrival,  // the same with them, as after the title
    };

    Start start = Start::Server;
    std::optional<serving::Sample> player;  // signed in, with the tables loaded
    std::string language = "en";            // of the device: "en", "ja", "zh-TW"
    bool isNewDevice = false;               // without the downloads of this program's earlier sessions
};

/// The whole game and its server in this process, without a screen and on a stepped clock, played by a pilot.
/// Each session is a new start with empty preferences; they share one server, and a home that goes with the program.
///
///     Session game({.player = serving::Sample::Week});
///     ExitAssist::Open();
///     game.Tap("Cancel");
class Session : public Pilot {
public:
    using Start = SessionOptions::Start;

    explicit Session(SessionOptions options = {});
    ~Session();
    Session(const Session&) = delete;

    /// Also before a session, to script what its start meets. Its clock begins at `testTime` and follows the game's.
    static serving::LocalServer& Server();

    /// Plays on until the answer has come, and takes it. It is a failure when there are two.
    template <class... T>
    auto Await(Answers<T...>& answers) {
        WaitUntil([&] { return !answers.IsEmpty(); }, "an answer");
        if (answers.Count() > 1) throw PilotError("one answer was due, but more came");
        return typename Answers<T...>::Value(std::exchange(answers.all, {}).front());
    }

    /// From the logos to the title's prompt, agreeing to whatever is asked.
    void PlayToTitle();
    /// Ends the game and starts it again, as the player would: what was stored is still there.
    void Relaunch(std::optional<Start> start = {});
    /// Ends the game, and starts it for another player of the same server, who has a device of their own.
    void HandOver(serving::Sample player);
    /// The window is minimised for so long: the clocks go on, but no frame runs.
    void StayAway(float minutes);

private:
    void Launch();
    void ClearDevice();
    void End();
    void Run(Task task);
    void SignIn(serving::Sample player);

    SessionOptions options_;
};

}
