#pragma once

#include <chrono>
#include <condition_variable>
#include <functional>
#include <list>
#include <mutex>
#include <string>

namespace serving {

class Connections;

/// A client that has come to be served. One that keeps us waiting for longer than our patience is given up.
class Connection {
public:
    Connection(int socket, Connections& all) : socket_(socket), all_(all) {}
    Connection(const Connection&) = delete;
    ~Connection();

    /// Adds what has come to `bytes`; false when no more will. All of it must come within our patience.
    bool Read(std::string& bytes);
    /// The client must go on taking it.
    void Write(std::string_view bytes);

private:
    friend Connections;
    using Clock = std::chrono::steady_clock;

    enum class State { Busy, Waiting, GivenUp };

    ssize_t Move(const std::function<ssize_t()>& some, short condition, Clock::time_point deadline);
    void Enter(State state);
    void GiveUp();
    void End();

    const int socket_;
    Connections& all_;
    const Clock::time_point openedAt_ = Clock::now();
    State state_ = State::Busy;  // only while the mutex of all is locked
};

/// Serves each connection on a thread of its own. Idle ones hold up no other: of too many, the oldest is given up.
class Connections {
public:
    using Serve = std::function<void(Connection&)>;

    Connections(std::chrono::milliseconds patience, Serve serve) : patience_(patience), serve_(std::move(serve)) {}
    ~Connections();  // gives up all of them, and waits for what is being answered

    void Add(int socket);
    void MakeRoom();  // for one more, when the system has none

private:
    friend Connection;

    bool GiveUpOldest();  // false when all are busy

    const std::chrono::milliseconds patience_;
    const Serve serve_;
    std::mutex mutex_;
    std::condition_variable changed_;
    std::list<Connection> open_;  // the oldest first
};

}
