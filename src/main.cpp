#include "app/frame/DirectStart.h"
#include "app/frame/Startup.h"
#include "data/texts/LocaleControl.h"
#include "features/play/TestPlay.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "native/SystemControl.h"
#include "native/URLSchemeReceiver.h"
#include "orrery/base/Mailbox.h"
#include "orrery/base/files/FolderLock.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"
#include "orrery/canvas/Layout.h"
#include "orrery/draw/Svg.h"
#include "orrery/draw/Typesetter.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Platform.h"
#include "orrery/stage/Screen.h"
#include "server/LocalServer.h"
#include "server/base/Database.h"
#include "wiring/ServerRealm.h"

#include <csignal>
#include <cstdio>
#include <future>
#include <thread>

using namespace kestrava;

namespace {

constexpr const char* usage = R"(usage: kestrava [LINK]
       kestrava --test-play SONG [easy|normal|hard]

LINK is what the desktop passes for the game's own scheme. It is handed to the game, which is started if it does not run.
The settings are described in assets/settings.ini.
)";

struct Options {
    std::string link;
    std::string song, difficulty;  // of a test play
};

constexpr int inUseText = 630000195, noStartText = 630000196;

PerProcess<int> exitCode{EXIT_SUCCESS};

std::optional<Options> ReadOptions(const std::vector<std::string>& words) {
    if (words.empty()) return Options();
    if (words.size() == 1 && words[0].find("://") != std::string::npos) return Options{.link = words[0]};
    if (words[0] != "--test-play" || words.size() < 2 || words.size() > 3) return {};
    return Options{.song = words[1], .difficulty = words.size() == 3 ? words[2] : ""};
}

void EnterRealm(bool isTestPlay) {
    const Path ownData = Folders::Home() / "server";
    if (isTestPlay) ServerRealm::EnterTestPlay();
    else
        ServerRealm::Enter(Settings::Text("server.address"),
                           {.address = serving::LocalServer::AddressOf(ownData),
                            .holdsAddress = serving::LocalServer::HoldsAddress(ownData)});
}

/// The game's own server, unless the settings name another. It gets ready while the window opens.
/// That of a test play has the sample players instead of the real ones, and keeps nothing.
std::future<std::unique_ptr<serving::LocalServer>> StartServer(bool isTestPlay) {
    if (!Settings::Text("server.address").empty()) return {};
    const serving::LocalServer::Options options{.dataFolder = isTestPlay ? Path() : Folders::Home() / "server",
                                                .samples = isTestPlay};
    return std::async(std::launch::async, [options] { return std::make_unique<serving::LocalServer>(options); });
}

constexpr std::string_view windowWidth = "window_width", windowHeight = "window_height", windowExtent = "window_extent";

/// As the player has left it on this device.
void OpenWindow() {
    WindowSetup setup{DevicePreferences::GetInt(windowWidth), DevicePreferences::GetInt(windowHeight)};
    setup.extent = WindowSetup::Extent(std::clamp(DevicePreferences::GetInt(windowExtent), 0, 2));
    Screen::OpenWindow("Kestrava", setup);
}

void RememberWindow() {
    const WindowSetup setup = Screen::GetWindowSetup();
    DevicePreferences::SetInt(windowWidth, setup.width);
    DevicePreferences::SetInt(windowHeight, setup.height);
    DevicePreferences::SetInt(windowExtent, int(setup.extent));
}

void ShowIcon() try {
    Screen::SetIcon(Svg::RenderFile(Folders::Assets() / "pictures/icon.svg"));
} catch (const PictureError& error) {
    Log::Warning(error.what());
}

Task PlayOneSong(Options options) {
    try {
        co_await DirectStart::Connect();
        co_await DirectStart::LoadTables();
        const serving::Credentials player = serving::LocalServer::CredentialsOf(serving::Sample::Week);
        co_await DirectStart::SignIn(player.userID, player.password);
        TestPlay::Open(options.song, options.difficulty);
    } catch (...) {
        Log::Caught("--test-play");
        exitCode = EXIT_FAILURE;
        SystemControl::Quit();
    }
}

void Play(const Options& options, Mailbox& links) {
    Screen::Minimised.Add([] {
        Startup::OnApplicationPause(true);
        RememberWindow();
        Preferences::Save();
    });
    Screen::Restored.Add([] { Startup::OnApplicationPause(false); });

    Startup::Launch(options.song.empty() ? SCENE_TYPE::Entry : SCENE_TYPE::None);
    Frame::Run();
    if (!Startup::IsUp()) throw std::runtime_error("the game could not start: see above");
    if (!options.link.empty()) URLSchemeReceiver::Instance()->Receive(options.link);
    if (!options.song.empty()) CoroutineTaskManager::AddTask(PlayOneSong(options));
    const auto takeLink = [&links] {
        const std::optional<std::string> link = links.Take();
        if (!link) return;
        URLSchemeReceiver::Instance()->Receive(*link);
        Platform::ComeForward();  // the player is in the program with the link
    };
    Platform::whileMinimised = takeLink;
    while (Screen::WaitForFrame()) {
        takeLink();
        Frame::Run();
    }
    RememberWindow();
}

/// Also in English: not every desktop has letters for its own boxes in each language.
std::string TextInWindow(int code, const char* joint) {
    const std::string own = LocaleControl::GetString_DeviceLanguage(code),
                      english = LocaleControl::GetString_BuiltIn(code, Language::enUS);
    return own == english ? own : own + joint + english;
}

// Who has started the game from the desktop sees no terminal.
void TellWhyItEnds(int text, const std::string& reason) try {
    constexpr int quitButton = 630000191;
    exitCode = EXIT_FAILURE;
    Log::Error(reason);
    LocaleControl::Open();
    const std::string playersFile = Folders::Home() / "server/players.sqlite";
    Platform::ShowAlert("Kestrava", FormatOrLog(TextInWindow(text, "\n\n"), playersFile, reason),
                        TextInWindow(quitButton, " / "));
} catch (...) {
    Log::Caught("the notice why the game ends");
}

int TextFor(serving::DatabaseError::Trouble trouble) {
    static constexpr int texts[] = {630000190, 630000192, 630000193, 630000194};
    return texts[int(trouble)];
}

}

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    const std::optional<Options> options = ReadOptions(words);
    if (!options) {
        const bool asked = words[0] == "--help" || words[0] == "-h";
        std::fputs(usage, asked ? stdout : stderr);
        return asked ? EXIT_SUCCESS : 2;
    }

    if (!options->link.empty() && Mailbox::Send(Folders::Home(), options->link)) return EXIT_SUCCESS;

    std::signal(SIGPIPE, SIG_IGN);  // the game goes on when nobody reads its output any more
    Platform::isOnDesktop = true;
    std::optional<FolderLock> home;  // two games would overwrite each other's account and tables
    std::unique_ptr<serving::LocalServer> server;
    try {
        home.emplace(Folders::Home(), FolderLock::IfHeld::Fail);
        Mailbox links(Folders::Home());
        Log::OpenFile(Folders::Home() / "kestrava.log");
        EnterRealm(!options->song.empty());
        auto starting = StartServer(!options->song.empty());
        const std::jthread fonts(Typesetter::Prepare);
        OpenWindow();
        ShowIcon();
        if (starting.valid()) server = starting.get();
        if (server) Settings::Set("server.address", server->Address());
        Layout::forgives = true;
        Play(*options, links);
    } catch (const serving::DatabaseError& error) {
        TellWhyItEnds(TextFor(error.trouble), error.what());
    } catch (const FolderInUse& error) {
        TellWhyItEnds(inUseText, error.what());
    } catch (const std::exception& error) {
        TellWhyItEnds(noStartText, error.what());
    }
    Startup::ShutDown();
    return exitCode;
}
