#include "server/web/HttpConnections.h"

#include <poll.h>

namespace serving {

namespace {

using Clock = std::chrono::steady_clock;

class ThreadForEach : public httplib::TaskQueue {
public:
    void enqueue(std::function<void()> work) override {
        constexpr int mostThreads = 256;
        WaitForFewerThan(mostThreads);
        ++*running_;
        const auto serve = [work = std::move(work), running = running_] {
            work();
            --*running;
            running->notify_all();
        };
        try {
            std::thread(serve).detach();
        } catch (const std::system_error&) {
            serve();  // the system has no more threads: others wait
        }
    }
    void shutdown() override { WaitForFewerThan(1); }

private:
    void WaitForFewerThan(int count) const {
        for (int now; (now = *running_) >= count;) running_->wait(now);
    }

    const std::shared_ptr<std::atomic<int>> running_ = std::make_shared<std::atomic<int>>();
};

class Connection : public httplib::Stream {
public:
    Connection(socket_t socket, const std::atomic<socket_t>& listening) : socket_(socket), listening_(listening) {}
    ~Connection() override { close(socket_); }

    /// The head has been read: the library limits the body.
    void BeginBody() { headLeft_.reset(); }

    ssize_t read(char* bytes, size_t size) override {
        if (unread_.empty()) {
            const ssize_t length = is_readable() ? recv(socket_, buffer_, sizeof buffer_, 0) : -1;
            if (length <= 0) return length;
            unread_ = {buffer_, size_t(length)};
        }
        const size_t length = unread_.copy(bytes, size);
        unread_.remove_prefix(length);
        return headLeft_ && (*headLeft_ -= ssize_t(length)) < 0 ? -1 : ssize_t(length);
    }
    ssize_t write(const char* bytes, size_t size) override { return send(socket_, bytes, size, MSG_NOSIGNAL); }

    bool is_readable() const override { return !unread_.empty() || Becomes(POLLIN, askedBy_); }
    bool is_writable() const override { return Becomes(POLLOUT, Clock::now() + patience); }
    void get_remote_ip_and_port(std::string&, int&) const override {}
    void get_local_ip_and_port(std::string&, int&) const override {}
    socket_t socket() const override { return socket_; }

private:
    static constexpr std::chrono::seconds patience{10};

    bool Becomes(short state, Clock::time_point deadline) const {
        constexpr int sliceMs = 20;  // so that the server can end meanwhile
        pollfd wanted{socket_, state};
        while (Clock::now() < deadline) {
            if (poll(&wanted, 1, sliceMs) > 0) return true;
            if (listening_ == INVALID_SOCKET) break;
        }
        return false;
    }

    const socket_t socket_;
    const std::atomic<socket_t>& listening_;
    const Clock::time_point askedBy_ = Clock::now() + patience;
    std::optional<ssize_t> headLeft_ = 16 << 10;
    char buffer_[4096];
    std::string_view unread_;
};

}

GuardedServer::GuardedServer() {
    new_task_queue = [] { return new ThreadForEach; };
}

bool GuardedServer::process_and_close_socket(socket_t socket) {
    Connection connection(socket, svr_sock_);
    bool isClosed = false;
    return process_request(connection, true, isClosed, [&](httplib::Request&) { connection.BeginBody(); });
}

}
