#pragma once

#include "client/Client.h"
#include "client/records/Reward.h"

namespace kestrava {

/// Thrown by `ReadReply`. The client makes it a failure of the call.
struct UnreadableReply : std::runtime_error {
    using runtime_error::runtime_error;
};

/// A part of a reply as a value; the empty value for null.
template <class Value>
Value ReadReply(const Json& json) {
    try {
        return FromJson<Value>(json);
    } catch (const JsonError& error) {
        throw UnreadableReply(error.what());
    }
}

/// A call's names on the wire, and what is special about it.
struct Wire {
    enum Trait {
        Plain = 0,
        AssetIgnore = 1,  // tables that are out of date do not fail it
        Anonymous = 2,    // user id and token do not precede its parameters
        AnyCode = 4,      // a result counts even when the call has failed
        Front = 8,        // it goes before those that wait
    };

    /// With a `key`, the reply is an object of which only that member matters.
    constexpr Wire(const char* clazz, const char* method, int traits = Plain, const char* key = nullptr)
        : clazz(clazz), method(method), traits(traits), key(key) {}

    /// Arguments travel in their order, lists as JSON text.
    template <class... Arguments>
    Call Send(OnReply<> callback, const Arguments&... arguments) const {
        return SendList(std::move(callback), {Parameter(arguments)...});
    }

    /// The same for a callback that takes the result as a value.
    template <class Value, class... Arguments>
    Call Ask(Delegate<void(const NetworkHandler&, Value)> callback, const Arguments&... arguments) const {
        return Send([wire = *this, callback](const NetworkHandler& handle) {
            callback(handle, ReadReply<Value>(wire.ResultOf(handle)));
        }, arguments...);
    }

    const char* clazz;
    const char* method;
    int traits;
    const char* key;

private:
    Call SendList(OnReply<> callback, std::initializer_list<Json> parameters) const;
    const Json& ResultOf(const NetworkHandler& handle) const;  // null when it does not count

    template <class T>
    static Json Parameter(const T& value) {
        return value;
    }
    template <class T>
    static Json Parameter(const std::vector<T>& list) {
        return ToJson(list).ToString();
    }
};

template <class Signature>
struct Command;

/// A call in one line: its result, its parameters and its names. It is called like a function, with its callback
/// first: `Store::buyHeadphone(callback, code)`, where the callback takes `(const NetworkHandler&, Rewards)`.
template <class Value, class... Parameters>
struct Command<Value(Parameters...)> : Wire {
    using Wire::Wire;

    Call operator()(OnReply<Value> callback, const Parameters&... parameters) const {
        return Ask(std::move(callback), parameters...);
    }
};

/// One whose callback gets the handler alone.
template <class... Parameters>
struct Command<void(Parameters...)> : Wire {
    using Wire::Wire;

    Call operator()(OnReply<> callback, const Parameters&... parameters) const {
        return Send(std::move(callback), parameters...);
    }
};

/// Base of the classes that list the server's calls. A call that does more than `Command` is a function.
class ICommand {
protected:
    using enum Wire::Trait;
    using Text = std::string;
    using Codes = std::vector<int16_t>;
    using ObjectIDs = std::vector<int64_t>;
};

}
