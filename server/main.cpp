#include "orrery/base/files/Folders.h"
#include "orrery/base/text/Format.h"
#include "server/LocalServer.h"

#include <csignal>
#include <cstdio>

using namespace orrery;
using serving::LocalServer;

static constexpr const char* usage =
    R"(Serves Kestrava on 127.0.0.1 until it is interrupted. The game finds it by its setting server.address.
    kestrava-server [--port NUMBER] [--data FOLDER] [--samples] [--time UNIX_MILLISECONDS])";

static LocalServer::Options ReadOptions(std::span<char*> words) {
    LocalServer::Options options{.dataFolder = Folders::Home() / "server"};
    for (size_t i = 0; i < words.size(); ++i) {
        const std::string_view word = words[i];
        const bool hasValue = i + 1 < words.size();
        if (word == "--samples") options.samples = true;
        else if (word == "--port" && hasValue) options.port = ParseNumber<uint16_t>(words[++i]);
        else if (word == "--data" && hasValue) options.dataFolder = words[++i];
        else if (word == "--time" && hasValue) options.time = ParseNumber<int64_t>(words[++i]);
        else throw std::invalid_argument(usage);
    }
    return options;
}

int main(int count, char** arguments) try {
    std::signal(SIGPIPE, SIG_IGN);  // it goes on serving when nobody reads its output any more
    sigset_t endings;
    sigemptyset(&endings);
    sigaddset(&endings, SIGINT);
    sigaddset(&endings, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);  // before there are other threads, which inherit it

    const LocalServer server(ReadOptions({arguments + 1, arguments + count}));
    std::puts(server.Address().c_str());
    std::fflush(stdout);

    int received = 0;
    return sigwait(&endings, &received);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return EXIT_FAILURE;
}
