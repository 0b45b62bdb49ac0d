#pragma once

#include "orrery/base/Random.h"
#include "server/base/Code.h"
#include "server/base/Content.h"
#include "server/base/Database.h"
#include "server/base/Passwords.h"

namespace serving {

/// What one transaction works with.
struct Context {
    Database& database;
    const Content& content;
    Random& random;
    Passwords& passwords;
    int64_t now;
    int64_t steady;  // milliseconds of a clock that nobody sets: for how long something has lasted
    Json pushes = Json::Array();

    /// Tells the client something beside the answer.
    void Push(const std::string& method, Json params = Json::Array()) {
        pushes.Add(Json::Object({{"method", method}, {"params", std::move(params)}}));
    }
};

inline constexpr int64_t minute = 60'000, hour = 60 * minute, day = 24 * hour;

}
