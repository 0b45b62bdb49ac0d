/*
 * Serves each socket on a detached thread, within limits on time and number. Reads and writes pass
 * through Move, which marks a connection as Waiting just while it polls. Under the shared mutex,
 * Add and MakeRoom use that mark to shut down the oldest waiting one. Its own thread then fails to
 * read or write, finishes and erases it from the list, which closes the socket.
 */
#include "server/web/Connections.h"

#include <poll.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace serving {

Connection::~Connection() { close(socket_); }

bool Connection::Read(std::string& bytes) {
    char buffer[4096];
    const auto receive = [&] { return recv(socket_, buffer, sizeof buffer, MSG_DONTWAIT); };
    // The deadline counts from the opening, so a client can't extend it by sending byte after
    // byte.
    const ssize_t length = Move(receive, POLLIN, openedAt_ + all_.patience_);
    bytes.append(buffer, size_t(std::max<ssize_t>(length, 0)));
    return length > 0;
}

void Connection::Write(std::string_view bytes) {
    const auto sendSome = [&] { return send(socket_, bytes.data(), bytes.size(), MSG_NOSIGNAL | MSG_DONTWAIT); };
    while (!bytes.empty()) {
        // Each piece gets a fresh deadline, so a long answer may take longer than the patience as
        // long as the client keeps taking it.
        const ssize_t length = Move(sendSome, POLLOUT, Clock::now() + all_.patience_);
        if (length < 0) return;
        bytes.remove_prefix(size_t(length));
    }
}

/// Who has something to move is not waiting, and makes room for nobody.
ssize_t Connection::Move(const std::function<ssize_t()>& some, short condition, Clock::time_point deadline) {
    for (auto now = Clock::now(); now < deadline; now = Clock::now()) {
        const ssize_t length = some();
        // Zero is a result too: for recv it means that the client has ended.
        if (length >= 0 || errno != EAGAIN) return length;
        pollfd wanted{socket_, condition, 0};
        Enter(State::Waiting);
        // Rounded up, as a rest below one millisecond would become 0 and make the loop spin.
        poll(&wanted, 1, int(std::chrono::ceil<std::chrono::milliseconds>(deadline - now).count()));
        Enter(State::Busy);
    }
    return -1;
}

void Connection::Enter(State state) {
    const std::lock_guard lock(all_.mutex_);
    // GivenUp is final, or the thread's next Enter would let the same connection be chosen again.
    if (state_ != State::GivenUp) state_ = state;
    all_.changed_.notify_all();
}

// The caller holds the mutex. The socket is not closed here, since its thread may still use the
// number.
void Connection::GiveUp() {
    shutdown(socket_, SHUT_RDWR);
    state_ = State::GivenUp;
}

/// Closed while something is unread, it would take the answer back from its client.
void Connection::End() {
    shutdown(socket_, SHUT_WR);
    for (std::string unread; Read(unread);) unread.clear();
}

Connections::~Connections() {
    std::unique_lock lock(mutex_);
    for (Connection& connection : open_) connection.GiveUp();
    // The detached threads use this object until they have erased their entry.
    changed_.wait(lock, [this] { return open_.empty(); });
}

bool Connections::GiveUpOldest() {
    const auto oldest = std::ranges::find(open_, Connection::State::Waiting, &Connection::state_);
    if (oldest == open_.end()) return false;
    oldest->GiveUp();
    return true;
}

void Connections::MakeRoom() {
    const std::lock_guard lock(mutex_);
    GiveUpOldest();
}

void Connections::Add(int socket) {
    constexpr size_t most = 256;
    std::unique_lock lock(mutex_);
    // Giving one up is enough to go on, so the list may exceed 256 until that one has left.
    changed_.wait(lock, [this] { return open_.size() < most || GiveUpOldest(); });
    const auto added = open_.emplace(open_.end(), socket, *this);
    // Must come before serve, which locks the same mutex and may run on this very thread.
    lock.unlock();

    const auto serve = [this, added] {
        serve_(*added);
        added->End();
        const std::lock_guard lock(mutex_);
        open_.erase(added);
        // Notified under the lock, so that the destructor can't go on and destroy changed_
        // meanwhile.
        changed_.notify_all();
    };
    try {
        std::thread(serve).detach();
    } catch (const std::system_error&) {
        serve();  // the system has no more threads: others wait
    }
}

}
