#include "orrery/base/Mailbox.h"

#include "orrery/base/Log.h"

#include <fcntl.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <unistd.h>

namespace orrery {

namespace {

/// A socket's path has room for only a hundred bytes, so it goes through the opened folder.
struct MailboxAddress : sockaddr_un {
    explicit MailboxAddress(const Path& path) : sockaddr_un{AF_UNIX}, folder(open(path.c_str(), O_PATH | O_CLOEXEC)) {
        std::snprintf(sun_path, sizeof sun_path, "/proc/self/fd/%d/mailbox", folder);
    }
    ~MailboxAddress() { close(folder); }

    const sockaddr* Get() const { return reinterpret_cast<const sockaddr*>(static_cast<const sockaddr_un*>(this)); }

    const int folder;
};

int NewDatagramSocket() { return socket(AF_UNIX, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0); }

}

Mailbox::Mailbox(const Path& folder) : socket_(NewDatagramSocket()) {
    const MailboxAddress address(folder);
    unlink(address.sun_path);            // that of the last run
    fchmod(socket_, S_IRUSR | S_IWUSR);  // its file takes these rights
    if (bind(socket_, address.Get(), sizeof(sockaddr_un)) != 0) Log::Warning("no mailbox in " + folder.string());
}

Mailbox::~Mailbox() { close(socket_); }

std::optional<std::string> Mailbox::Take() {
    char message[4096];
    const ssize_t length = recv(socket_, message, sizeof message, MSG_TRUNC);
    if (length < 0 || length > std::ssize(message)) return {};
    return std::string(message, size_t(length));
}

bool Mailbox::Send(const Path& folder, std::string_view message) {
    const int sender = NewDatagramSocket();
    const MailboxAddress address(folder);
    const bool isSent = sendto(sender, message.data(), message.size(), 0, address.Get(), sizeof(sockaddr_un)) >= 0;
    close(sender);
    return isSent;
}

}
