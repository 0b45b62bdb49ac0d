#include "orrery/stage/Platform.h"

#include "orrery/base/Log.h"
#include "orrery/base/text/Strings.h"
#include "orrery/base/time/Time.h"
#include "orrery/scene/Frame.h"
#include "orrery/stage/Window.h"
#include "orrery/stage/wayland/ScreenSaver.h"
#include "orrery/stage/x11/ScreenSaver.h"

#include <SDL.h>
#include <csignal>
#include <cstring>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace orrery {

namespace {

bool BeginsWith(const std::string& address, std::string_view start) {
    return address.size() > start.size() && strncasecmp(address.c_str(), start.data(), start.size()) == 0;
}

bool IsWebAddress(const std::string& address) {
    return (BeginsWith(address, "http://") || BeginsWith(address, "https://") || BeginsWith(address, "mailto:")) &&
           std::ranges::none_of(address, [](unsigned char letter) { return letter < ' ' || letter == 127; });
}

/// A letter keeps its address, subject and body. A page could have written more into its link: files to send along.
std::string WithoutAttachments(const std::string& letter) {
    const size_t question = std::min(letter.find('?'), letter.size());
    std::string kept;
    for (const std::string& field : Strings::Split(letter.substr(question).erase(0, 1), '&'))
        if (BeginsWith(field, "subject=") || BeginsWith(field, "body=")) kept += (kept.empty() ? '?' : '&') + field;
    return letter.substr(0, question) + kept;
}

bool StartBrowser(std::string address) {
    char program[] = "xdg-open";
    char* const arguments[] = {program, address.data(), nullptr};
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_addclosefrom_np(&actions, STDERR_FILENO + 1);  // our sockets stay ours
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    sigset_t ignored;
    sigemptyset(&ignored);
    sigaddset(&ignored, SIGPIPE);  // by us, which its shell scripts do not expect
    posix_spawnattr_setsigdefault(&attributes, &ignored);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSIGDEF);
    pid_t child = 0;
    const int error = posix_spawnp(&child, program, &actions, &attributes, arguments, environ);
    posix_spawn_file_actions_destroy(&actions);
    posix_spawnattr_destroy(&attributes);
    const auto tell = [address] { Frame::Post([address] { Platform::foundNoProgram(address); }); };
    if (error) {
        Log::Warning(std::string("wanted xdg-open to show a page, found: ") + std::strerror(error));
        tell();
        return false;
    }
    std::thread([child, tell, halt = std::make_shared<Time::Halt>()] {
        constexpr double longestSearch = 10;  // later it is the browser itself that has ended badly
        const double start = Time::Real();
        int status = 0;
        if (waitpid(child, &status, 0) == child && status != 0 && Time::Real() - start < longestSearch) tell();
    }).detach();
    return true;
}

}

void Platform::ComeForward() {
    if (Window::IsOpen()) Window::ComeForward();
}

bool Platform::OpenUrl(const std::string& link) {
    if (!IsWebAddress(link)) {
        Log::Warning("wanted an http or https address to open, found '" + link.substr(0, link.find(':')) + "'");
        return false;
    }
    const std::string address = BeginsWith(link, "mailto:") ? WithoutAttachments(link) : link;
    if (!browser && Window::IsOpen()) return StartBrowser(address);
    browser(address);
    return true;
}

void Platform::ShowAlert(const std::string& title, const std::string& message, const std::string& button) {
    const SDL_MessageBoxButtonData only{SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, 0, button.c_str()};
    const SDL_MessageBoxData box{SDL_MESSAGEBOX_INFORMATION, nullptr, title.c_str(), message.c_str(), 1, &only};
    int pressed = 0;
    const bool mayShow = isOnDesktop || Window::IsOpen();
    if (!mayShow || SDL_ShowMessageBox(&box, &pressed) != 0) Log::Info(title + ": " + message);
}

std::string Platform::SystemLanguage() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        if (!value || !*value) continue;
        std::string language(value, std::strcspn(value, ".@"));  // "ja_JP.UTF-8"
        std::ranges::replace(language, '_', '-');
        return language == "C" || language == "POSIX" ? "en" : language;
    }
    return "en";
}

void Platform::AllowScreenSaver(bool allowed) {
    screenSaver_ = allowed;
    if (!Window::IsOpen() || AllowScreenSaverOnWayland(allowed)) return;
    allowed ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
    if (allowed) ReleaseScreenSaver();
}

}
