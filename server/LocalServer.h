#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace serving {

/// What a test lets befall a request: `server.Next("Account.login", {.code = -3011})`.
struct Mishap {
    std::optional<int> code;            // the call is not carried out, and answers this code
    std::optional<std::string> result;  // the call is not carried out, and answers this JSON text
    std::string pushes;                 // added to the answer: [{"method":"diamondStatus","params":[1,2]}]
    std::optional<std::string> body;    // not carried out; these very bytes are the answer: rubbish, a manifest
    int httpStatus = 0;                 // not carried out, and answered with this status
    int delayMs = 0;                    // real time
    bool drop = false;                  // not carried out; the connection closes before any of the body
    bool cut = false;                   // carried out; the connection closes after half of the answer
    bool damage = false;                // carried out; the answer has its length, but wrong bytes
    int times = 1;
};

/// A request as the server received it.
struct Received {
    std::string name;    // a call, "Account.login", or else the path, "/tables/msd.bin"
    std::string params;  // a call's parameters as JSON text, or else the body; the first 4 KB
};

/// An e-mail of the account service. Nothing is sent: it is added to "letters.txt" in the data folder.
struct Letter {
    std::string to, subject, text;
};

/// The stored players that tests, gallery and pilot start from.
enum class Sample { New, Week, Rich };

/// What Account.login wants to hear for a guest, and who it will be.
struct Credentials {
    int64_t objectID = 0;
    std::string nickname, userID, password;
};

/// The game's server on the loopback address. It answers on threads of its own from construction to destruction;
/// every method may be called from any thread.
///
/// Below `Address()`: /version/manifest/VERSION.txt, /api, /tables/, /media/, /ranking/, /v1/ (maker accounts),
/// /enter/ and /leave/ (login queue). The wire key and the makers' credential come from the settings.
class LocalServer {
public:
    struct Options {
        std::filesystem::path dataFolder;  // where the players are kept; none: in memory
        int port = 0;                      // 0: that of the last run if it is free, else any free one
        bool samples = false;              // the sample players exist
        std::optional<int64_t> time;       // as SetTime, from the start
    };

    /// Wednesday, 2025-06-18 12:00 (UTC+9), in Unix milliseconds: the day on which tests take place.
    static constexpr int64_t testTime = 1'750'215'600'000;

    /// Throws when the world cannot be read, or the data folder or the port cannot be had for it alone.
    explicit LocalServer(Options options);
    ~LocalServer();

    /// "http://127.0.0.1:40123"
    const std::string& Address() const;

    /// Where the server with this data folder, in whatever program, answers or has answered last. Empty: nowhere yet.
    static std::string AddressOf(const std::filesystem::path& dataFolder);
    /// Whether that address is its own: nobody else answers there. It may be yet to start.
    static bool HoldsAddress(const std::filesystem::path& dataFolder);

    /// Unix milliseconds.
    int64_t Time() const;
    /// From now on the clock stands at `time`; cheap enough for every frame. A new day brings new tables.
    void SetTime(int64_t time);
    /// Somebody moves the machine's clock, forwards or backwards. Nothing has lasted any longer for it.
    void SetClockRight(int64_t milliseconds);

    /// `name` is a call, "Store.buyHeadphone", "*" for any call, or any piece of a path: "msd.bin", "/media/songs/",
    /// "/enter/".
    void Next(const std::string& name, Mishap mishap);
    bool HasMishaps() const;  // that are still to come
    /// All requests since the start or the last Reset whose name holds `piece`, oldest first.
    std::vector<Received> Requests(const std::string& piece = "") const;
    std::vector<Letter> Letters() const;
    /// The next call of every player is answered with "token expired".
    void ExpireTokens();

    static Credentials CredentialsOf(Sample sample);
    /// The result of a sign-in of this player as JSON text, {"user":…}, and nothing is changed.
    std::string LoginResult(Sample sample) const;

    /// What the server would answer that player's call now, past mishaps and requests. All are JSON texts.
    std::string Tell(int64_t player, const std::string& call, const std::string& params = "[]") const;

    /// Forgets all players, mishaps and requests, sets the clock as the options say, and brings back the samples.
    void Reset();

private:
    class Service;
    std::unique_ptr<Service> service_;
};

}
