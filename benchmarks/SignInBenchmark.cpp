// What a returning player waits for between the title and the lobby.

#include "app/frame/SceneControl.h"
#include "benchmarks/support/Measure.h"
#include "features/signin/LoginControl.h"
#include "tools/session/Session.h"

using namespace kestrava;

int main() {
    const Laboratory laboratory;
    Session game({.player = serving::Sample::Rich});
    // Each run sets both counts anew, so the report shows those of the last run beside the median
    // time of all five.
    int frames = 0;
    size_t calls = 0;
    const Cost signIn = Measure(5, [&] {
        UserControl::Close();
        // The calls of one run are the difference between the requests counted before and after
        // it.
        calls = Session::Server().Requests(".").size();
        Answers<int, Rewards> login;
        LoginControl::LoginAuto(login);
        for (frames = 0; login.IsEmpty(); ++frames) game.Frames(1);
        calls = Session::Server().Requests(".").size() - calls;
    });
    Report("signing in as the rich player: the work", signIn.wall, "ms");
    Report("its calls", double(calls), "");
    // Worked out from the count and not timed: 30 frames give 500 ms, however fast they ran here.
    Report("its frames, at 60 a second", frames * 1000.0 / 60, "ms", "a frame for each call");

    const Cost lobby = Measure(1, [&] {
        SceneControl::OpenScene(SCENE_TYPE::Lobby);
        game.WaitUntil(std::not_fn(SceneControl::IsSceneChanging));
    });
    Report("from there to the lobby scene", lobby.wall, "ms", "together with those frames below 1000 ms");
}
