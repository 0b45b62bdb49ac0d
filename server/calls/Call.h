#pragma once

#include "server/player/Player.h"

namespace serving {

/// One call of a client while it is carried out. A function for it returns the result, or throws a Refusal.
class Call : public Context {
public:
    Call(const Context& context, Json params) : Context(context), params_(std::move(params)) {}

    /// Takes the player's id and token off the parameters, and refuses the call unless they hold.
    void SignIn();
    /// For one who needs no token.
    void SignInAs(int64_t player);
    Player Me() { return Player(*this, player_.value()); }
    std::optional<int64_t> Caller() const { return player_; }  // none in a call that is for anyone

    /// Counts from the first one after id and token. One that is missing or of another kind fails the call.
    template <class T>
    T Param(size_t index) const {
        Require(!params_[index].IsNull(), Code::EXCEPT);
        return FromJson<T>(params_[index], Reading::Strict);
    }
    /// For one that may be null.
    template <class T>
    T ParamOr(size_t index, T otherwise) const {
        return params_[index].IsNull() ? otherwise : Param<T>(index);
    }
    size_t ParamCount() const { return params_.Size(); }

private:
    Json params_;
    std::optional<int64_t> player_;
};

/// Makes functions known by their names on the wire: `const Calls storeCalls{{"Store.buyHeadphone", BuyHeadphone}};`
class Calls {
public:
    enum class For { Players, Anyone };
    struct Entry {
        const char* name;
        Json (*function)(Call& call);
        For who = For::Players;
    };

    Calls(std::initializer_list<Entry> entries);
    static const Entry* Find(const std::string& name);
};

}
