#pragma once

#include "orrery/base/data/Json.h"
#include "server/LocalServer.h"

#include <doctest/doctest.h>
#include <map>

using orrery::Json;
using serving::LocalServer;
using serving::Sample;

template <>
struct doctest::StringMaker<Json> {
    static String convert(const Json& value) { return value.ToString().c_str(); }
};

inline constexpr int64_t minute = 60'000, hour = 60 * minute, day = 24 * hour;

/// The server of all tests, as it was at its start.
LocalServer& FreshServer();

struct Fetched {
    int status = 0;  // 0: the connection broke
    std::string body;
};
/// The address is sent as it stands. With a body it is a POST.
Fetched Fetch(const std::string& address, const std::string& body = "",
              const std::map<std::string, std::string>& headers = {});

/// A client that shares no code with the game's: one device, with one player at a time.
class Wire {
public:
    explicit Wire(std::string address) : address_(std::move(address)) {}
    Wire(LocalServer& server, Sample sample);

    /// The whole answer to exactly these parameters; null when the connection broke. A pushed token is only noted.
    Json Send(const std::string& name, const Json& params = Json::Array());
    /// The same bytes once more.
    Json Resend();

    // With id and token in front. Before a stage is completed, the tests' clock goes on for as long as a song lasts.
    Json Call(const std::string& name, std::vector<Json> params = {});
    int Code(const std::string& name, std::vector<Json> params = {}) {
        return Call(name, std::move(params))["code"].AsInt();
    }
    Json Result(const std::string& name, std::vector<Json> params = {});  // of a call that must succeed

    /// Signs in and confirms the token, as the game does. Returns the code.
    int SignIn(const std::string& name, const Json& params);
    int SignIn(const std::string& userID, const std::string& password, int provider);
    void ConfirmToken();

    Json Me() { return Result("Account.getUserData")["user"]; }
    Json Table(const std::string& name);

    int64_t id = 0;
    std::string token, pushedToken;
    std::string key;
    std::map<std::string, std::string> headers{{"X-KestRava-API-Version", "8"}, {"X-KestRava-Asset-Version", "0"}};

private:
    std::string address_, body_;
};

/// The first row that has this value, or null.
Json RowWith(const Json& rows, const std::string& column, const Json& value);
