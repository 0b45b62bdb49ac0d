#pragma once

#include "server/base/Context.h"

namespace serving {

/// Access tokens. A new one is pushed and holds at once; the client then confirms it with the one that it had before,
/// which stays good for the calls that wait in its queue, while the tokens of other devices end.
class Tokens {
public:
    explicit Tokens(Context& context) : context_(context) {}

    void Issue(int64_t player);
    /// Refuses a token that is not the player's or has expired, and renews one that is past half its life.
    void Accept(int64_t player, const std::string& token);
    void Confirm(const std::string& token);

private:
    Json Find(const std::string& token) const;

    Context& context_;
};

}
