// Runs the game and its server without a screen, and plays it by commands: the arguments, or lines that are typed.

#include "app/frame/UriExecuteControl.h"
#include "features/services/TutorialControl.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/graphics/Backdrop.h"
#include "orrery/draw/Picture.h"
#include "orrery/scene/Frame.h"
#include "orrery/scene/Scene.h"
#include "orrery/stage/Screen.h"
#include "tools/session/Robot.h"
#include "tools/session/Tour.h"

#include <iostream>

using namespace kestrava;

namespace {

constexpr const char* usage =
    R"(pilot [--language en|ja|zh-TW] [--player new|week|rich] [--start tables|lobby|arrival] [COMMAND...]
Starts the game as a player would; with --player, signed in and in a quiet lobby. "tables" is without a scene,
"arrival" with the popups that the lobby opens by itself. Commands:
)";

std::optional<SessionOptions> ReadOptions(std::span<char*>& arguments) {
    SessionOptions options{.start = Session::Start::Entry};
    for (; !arguments.empty() && arguments[0][0] == '-'; arguments = arguments.subspan(2)) {
        if (arguments.size() < 2) return {};
        const std::string_view option = arguments[0], value = arguments[1];
        if (option == "--language") options.language = value;
        else if (option == "--player") options.player = serving::Sample(OneOf(value, {"new", "week", "rich"}));
        else if (option == "--start")
            options.start = Session::Start(int(Session::Start::Tables) + OneOf(value, {"tables", "lobby", "arrival"}));
        else return {};
    }
    if (options.player && options.start == Session::Start::Entry) options.start = Session::Start::Lobby;
    return options;
}

// A backdrop takes its picture of the scene in the first frame that is drawn, and later the scene is gone.
void DrawForBackdrops() {
    const auto wantsPicture = [](const Ref<Backdrop>& one) { return one->IsRunning() && !one->HidesScreen(); };
    if (std::ranges::any_of(Scene::Root().GetAllBelow<Backdrop>(), wantsPicture)) Screen::Screenshot();
}

constexpr const char* ownVerbs = R"(  perform                   the stage on the screen, every note on its beat
  robot SEED STEPS          plays without a plan, and fails when the game does
  follow LINK               "kv://store", as the game's web pages do
  away MINUTES              minimises the window for so long
  restart                   ends the game, and starts it as before
  fail CALL CODE            the server's next answer to "LeagueWeekly.getRank", or to "*"
)";

std::string PlayRobot(Session& game, uint32_t seed, int steps) {
    Frame::Drawing.Remove(Method<&DrawForBackdrops>());  // nobody looks
    Robot robot(game, seed);
    try {
        robot.Play(steps);
    } catch (...) {
        std::cout << robot.Report();
        throw;
    }
    Frame::Drawing.Add(Method<&DrawForBackdrops>());
    return robot.Report();
}

std::string Do(Session& game, std::string_view command) {
    const std::vector<std::string_view> words = Words(command);
    const auto is = [&](std::string_view verb, size_t count) { return words.size() == count && words[0] == verb; };
    if (is("robot", 3)) return PlayRobot(game, ParseNumber<uint32_t>(words[1]), ParseNumber<int>(words[2]));
    if (is("perform", 1)) Tour{game}.PlayStage();
    else if (is("restart", 1)) game.Relaunch();
    else if (is("away", 2)) game.StayAway(ParseNumber<float>(words[1]));
    else if (is("follow", 2)) UriExecuteControl::OpenUri_AllPopupClose(std::string(words[1]));
    else if (is("fail", 3)) Session::Server().Next(std::string(words[1]), {.code = ParseNumber<int>(words[2])});
    else return game.Do(command);
    return "";
}

bool Try(Session& game, std::string_view command) {
    try {
        std::cout << Do(game, command) << std::flush;
        return true;
    } catch (const std::exception& error) {
        std::cerr << command << ": " << error.what() << '\n';
        return false;
    }
}

}

int main(int count, char** arguments) try {
    std::span<char*> commands(arguments + 1, size_t(count - 1));
    const std::optional<SessionOptions> options = ReadOptions(commands);
    if (!options) {
        std::cerr << usage << Pilot::verbs << ownVerbs;
        return EXIT_FAILURE;
    }
    Frame::Drawing.Add(Method<&DrawForBackdrops>());
    Session game(*options);
    if (!options->player) TutorialControl::SetInGameTutorialDone(false);
    bool succeeded = std::ranges::all_of(commands, [&](const char* command) { return Try(game, command); });
    for (std::string line; commands.empty() && std::getline(std::cin, line);) succeeded &= Try(game, line);
    return succeeded ? EXIT_SUCCESS : EXIT_FAILURE;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return EXIT_FAILURE;
}
