/*
 * Puts limits on the library's server through two of its hooks. The task queue counts each
 * connection in Connections and starts a thread for it, and the stream given to process_request
 * does its own waiting with deadlines. While it waits it is registered in the shared set, from
 * which Enter picks the oldest to shut down when there are too many. The count falls only when the
 * work has returned, and shutdown of the queue waits for zero.
 */
#include "server/web/HttpConnections.h"

#include <poll.h>
#include <set>

namespace serving {

using Clock = std::chrono::steady_clock;

/// Counts them, and knows which ones wait for their clients.
class Connections {
public:
    using Waiting = std::pair<Clock::time_point, socket_t>;  // since when it is open

    /// Makes room for one more: of too many, the oldest that waits is closed.
    void Enter() {
        constexpr int most = 256;
        std::unique_lock lock(mutex_);
        changed_.wait(lock, [this] { return count_ < most || !waiting_.empty(); });
        // The set is ordered by opening time, so its first entry is the oldest. Extracting it
        // keeps the next Enter from picking it again at once. The count stays until its thread
        // leaves, so it may exceed 256 for a while.
        if (count_ >= most) shutdown(waiting_.extract(waiting_.begin()).value().second, SHUT_RDWR);
        ++count_;
    }
    void Leave() {
        const std::lock_guard lock(mutex_);
        --count_;
        // Wakes both an Enter that waits for room and the wait for the last one.
        changed_.notify_all();
    }
    void WaitUntilAllHaveLeft() {
        std::unique_lock lock(mutex_);
        changed_.wait(lock, [this] { return count_ == 0; });
    }

    void BeginWaiting(const Waiting& connection) {
        const std::lock_guard lock(mutex_);
        waiting_.insert(connection);
        // An Enter at the limit may be blocked because nobody waited; now it has one to close.
        changed_.notify_all();
    }
    void EndWaiting(const Waiting& connection) {
        const std::lock_guard lock(mutex_);
        // Does nothing when Enter has already taken the entry out.
        waiting_.erase(connection);
    }

private:
    std::mutex mutex_;
    std::condition_variable changed_;
    int count_ = 0;
    std::set<Waiting> waiting_;
};

namespace {

class ThreadForEach : public httplib::TaskQueue {
public:
    explicit ThreadForEach(std::shared_ptr<Connections> connections) : connections_(std::move(connections)) {}

    void enqueue(std::function<void()> work) override {
        // Counted before the thread starts, so that shutdown can't overlook work that is about to
        // begin.
        connections_->Enter();
        // The copy of the shared pointer keeps Connections alive for Leave, even when the queue
        // and the server are gone.
        const auto serve = [work = std::move(work), connections = connections_] {
            work();
            connections->Leave();
        };
        try {
            std::thread(serve).detach();
        } catch (const std::system_error&) {
            serve();  // the system has no more threads: others wait
        }
    }
    void shutdown() override { connections_->WaitUntilAllHaveLeft(); }

private:
    const std::shared_ptr<Connections> connections_;
};

class Connection : public httplib::Stream {
public:
    Connection(socket_t socket, const std::atomic<socket_t>& listening, Connections& all)
        : socket_(socket), listening_(listening), all_(all) {}
    ~Connection() override { close(socket_); }

    /// The head has been read: the library limits the body.
    void BeginBody() { headLeft_.reset(); }

    // Hands out bytes from a buffer of 4096, and calls recv only when that is empty, so many small
    // reads cost one system call.
    ssize_t read(char* bytes, size_t size) override {
        if (unread_.empty()) {
            const ssize_t length = is_readable() ? recv(socket_, buffer_, sizeof buffer_, 0) : -1;
            if (length <= 0) return length;
            unread_ = {buffer_, size_t(length)};
        }
        const size_t length = unread_.copy(bytes, size);
        unread_.remove_prefix(length);
        // Counts down what the head may still use. With 100 bytes left, a read of 100 passes and
        // leaves 0, and the next byte makes it negative and fails the read. After BeginBody
        // nothing is counted.
        return headLeft_ && (*headLeft_ -= ssize_t(length)) < 0 ? -1 : ssize_t(length);
    }
    ssize_t write(const char* bytes, size_t size) override {
        ssize_t length = -1;
        do {  // in `send` it could not be closed in favour of another
            if (!is_writable()) return -1;
            // May send less than `size`; the caller gets the length and goes on from there.
            length = send(socket_, bytes, size, MSG_NOSIGNAL | MSG_DONTWAIT);
        } while (length < 0 && errno == EAGAIN);
        return length;
    }

    // Buffered bytes must count, as poll knows nothing of them. The deadline for reading is fixed
    // at the opening, while each wait for writing gets ten new seconds.
    bool is_readable() const override { return !unread_.empty() || Becomes(POLLIN, openedAt_ + patience); }
    bool is_writable() const override { return Becomes(POLLOUT, Clock::now() + patience); }
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return socket_; }

private:
    static constexpr std::chrono::seconds patience{10};

    bool Becomes(short state, Clock::time_point deadline) const {
        constexpr int sliceMs = 20;  // so that the server can end meanwhile
        pollfd wanted{socket_, state};
        bool isReady = false;
        all_.BeginWaiting({openedAt_, socket_});
        // Looks at the listening socket between slices, so a stopped server is noticed after about
        // 20 ms instead of ten seconds. A shutdown or an error also makes poll return more than 0,
        // and the recv or send that follows then reports it.
        while (!isReady && Clock::now() < deadline && listening_ != INVALID_SOCKET)
            isReady = poll(&wanted, 1, sliceMs) > 0;
        all_.EndWaiting({openedAt_, socket_});
        return isReady;
    }

    const socket_t socket_;
    const std::atomic<socket_t>& listening_;
    Connections& all_;
    const Clock::time_point openedAt_ = Clock::now();
    // Signed, so that overdrawing shows as a negative number instead of wrapping round.
    std::optional<ssize_t> headLeft_ = 16 << 10;
    char buffer_[4096];
    std::string_view unread_;
};

}

GuardedServer::GuardedServer() : connections_(std::make_shared<Connections>()) {
    // The library takes ownership of the queue.
    new_task_queue = [this] { return new ThreadForEach(connections_); };
}

bool GuardedServer::process_and_close_socket(socket_t socket) {
    Connection connection(socket, svr_sock_, *connections_);
    bool isClosed = false;
    // `true` asks the library to close after this request, so there is no second one. The socket
    // itself is closed by the destructor of `connection`.
    return process_request(connection, true, isClosed, [&](httplib::Request&) { connection.BeginBody(); });
}

}
