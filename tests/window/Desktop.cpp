#include "tests/window/Desktop.h"

#include "orrery/base/files/Files.h"

#include <algorithm>
#include <csignal>
#include <cstring>
#include <spawn.h>
#include <sys/resource.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace orrery;

namespace {

std::vector<char*> Pointers(std::vector<std::string>& words) {
    std::vector<char*> pointers;
    for (std::string& word : words) pointers.push_back(word.data());
    pointers.push_back(nullptr);
    return pointers;
}

std::string ReadLine(int socket) {
    std::string line;
    for (char letter; read(socket, &letter, 1) == 1 && letter != '\n';) line += letter;
    return line;
}

void Stop(int process) {
    if (process <= 0) return;
    kill(process, SIGTERM);
    waitpid(process, nullptr, 0);
}

}

Desktop::Desktop(Vec2 size) {
    setpriority(PRIO_PROCESS, 0, -10);  // ours and the program's, where we may: others can wait, real time can't
    std::string folder = std::filesystem::temp_directory_path() / "kestrava-desktop-XXXXXX";
    if (!mkdtemp(folder.data())) throw std::runtime_error("there is no room for a display in " + folder);
    folder_ = folder;

    const std::string screen = std::to_string(int(size.x)) + "x" + std::to_string(int(size.y)) + "x24";
    int screenSocket = 0;
    server_ = Run({"Xvfb", "-displayfd", "1", "-fbdir", folder_, "-screen", "0", screen, "-nolisten", "tcp"}, {},
                  &screenSocket);
    display_ = ReadLine(screenSocket);
    close(screenSocket);
    if (display_.empty()) throw std::runtime_error("Xvfb has not started");
    hand_ = Run({"xdotool", "-"}, {}, &handSocket_);
}

Desktop::~Desktop() {
    if (!Ending()) Stop(program_);
    Stop(hand_);
    close(handSocket_);
    Stop(server_);
    std::filesystem::remove_all(folder_);
}

/// Starts it with these variables added to our own, and with a socket for its input and output when one is wanted.
/// It ends after twenty minutes, also when we have been killed.
int Desktop::Run(Words command, Words variables, int* socket) {
    command.insert(command.begin(), {"timeout", "--kill-after=30", "1200"});
    if (!display_.empty()) variables.push_back("DISPLAY=:" + display_);
    for (char** variable = environ; *variable; ++variable) {
        const std::string_view name(*variable, std::strcspn(*variable, "=") + 1);
        const auto isNamedSo = [&](const std::string& own) { return own.starts_with(name); };
        // Of two with one name, a shell on the way would pass on the wrong one.
        if (name != "SDL_VIDEODRIVER=" && name != "WAYLAND_DISPLAY=" && std::ranges::none_of(variables, isNamedSo))
            variables.push_back(*variable);
    }

    int ends[2] = {-1, -1};
    if (socket && socketpair(AF_UNIX, SOCK_STREAM, 0, ends) != 0) throw std::runtime_error("no socket could be had");
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    for (const int number : {STDIN_FILENO, STDOUT_FILENO})
        if (socket) posix_spawn_file_actions_adddup2(&actions, ends[1], number);
    posix_spawn_file_actions_addclosefrom_np(&actions, STDERR_FILENO + 1);
    pid_t process = 0;
    const int error = posix_spawnp(&process, command[0].c_str(), &actions, nullptr, Pointers(command).data(),
                                   Pointers(variables).data());
    posix_spawn_file_actions_destroy(&actions);
    if (socket) {
        close(ends[1]);
        *socket = ends[0];
    }
    if (error) throw std::runtime_error("could not start " + command[0]);
    return process;
}

void Desktop::Start(const std::string& program, const std::map<std::string, std::string>& variables) {
    for (const auto& [name, value] : variables) variables_.push_back(name + "=" + value);
    program_ = Run({program}, variables_);
}

void Desktop::Open(const std::string& link) {
    const int opener = Run({"xdg-open", link}, variables_);
    if (!Ending()) return;
    program_ = opener;
    ending_.reset();
}

void Desktop::EndSession() { kill(program_, SIGTERM); }

std::optional<int> Desktop::Ending() {
    int status = 0;
    if (!ending_ && waitpid(program_, &status, WNOHANG) == program_)
        ending_ = WIFEXITED(status) ? WEXITSTATUS(status) : -WTERMSIG(status);
    return ending_;
}

// The display keeps its picture in a file: a header of numbers, the high byte first, a palette and the pixels.
Picture Desktop::Look() const {
    const std::string file = Files::Read(folder_ / "Xvfb_screen0");
    const auto number = [&](size_t index) {
        uint32_t value = 0;
        for (size_t i = 0; i < 4; ++i) value = value << 8 | uint8_t(file.at(index * 4 + i));
        return value;
    };
    constexpr size_t headerSize = 0, width = 4, height = 5, bytesPerLine = 12, colors = 19;
    constexpr size_t bytesPerColor = 12;
    Picture picture(int(number(width)), int(number(height)));
    const size_t pixels = number(headerSize) + number(colors) * bytesPerColor, line = size_t(picture.Width()) * 4;
    for (size_t row = 0; row < size_t(picture.Height()); ++row)
        file.copy(reinterpret_cast<char*>(picture.Bytes()) + row * line, line, pixels + row * number(bytesPerLine));
    picture.SwapRedAndBlue();
    return picture;
}

/// Returns when no more than `left` commands are still to be done. The question about the mouse tells: it is answered
/// after all that came before it.
void Desktop::Do(const std::string& command, int left) {
    const std::string lines = command + "\ngetmouselocation\n";
    send(handSocket_, lines.data(), lines.size(), MSG_NOSIGNAL);
    for (++underWay_; underWay_ > left; --underWay_)
        if (ReadLine(handSocket_).empty()) throw std::runtime_error("xdotool has ended before: " + command);
}

void Desktop::Click(Vec2 place) {
    Point(place);
    Click();
}

void Desktop::Point(Vec2 place) {
    Do("mousemove " + std::to_string(int(place.x)) + " " + std::to_string(int(place.y)) + " sleep 0.05", 0);
}

void Desktop::Click() { Do("mousedown 1 sleep 0.05 mouseup 1 mousemove 0 0", 0); }  // no button stays lit

void Desktop::Press(const std::string& keys) { Do("key --delay 50 " + keys, 1); }
