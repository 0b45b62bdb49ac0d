#pragma once

#include "foundation/Prelude.h"

#include <map>
#include <optional>
#include <vector>

namespace kestrava {

/// How game and page pack lists of texts for each other: each protocol has a name, and a key for each direction.
class WebviewProtocol {
public:
    using Texts = std::vector<std::string>;

    /// A text, or a function that is asked for it each time.
    struct Key {
        Key(const char* text) : Key(std::string(text)) {}
        Key(std::string text) : get([text] { return text; }) {}
        Key(std::string (*provider)()) : get(provider) {}

        Delegate<std::string()> get;
    };

    static constexpr const char* gameProtocol = "kv_protocol_orrery";

    /// With only the game's own protocol, or with only what `setUp` adds.
    static WebviewProtocol Create(const Delegate<void(WebviewProtocol&)>& setUp = {});

    void Add(const std::string& name);
    void AddReq(const std::string& name, Key key);  // from the game to the page
    void AddRes(const std::string& name, Key key);
    void AddReqRes(const std::string& name, Key request, Key response);
    std::optional<std::string> GetKeyReq(const std::string& name) const;
    std::optional<std::string> GetKeyRes(const std::string& name) const;

    /// It throws for a key that is no key.
    std::string StringArrayToThat(const Texts& texts, const std::string& name) const;
    /// Nothing, and a warning, for what cannot be unpacked.
    std::optional<Texts> ThatToStringArray(const std::string& payload, const std::string& name) const;

    Texts nameList;

private:
    std::map<std::string, Key> requestKeys_, responseKeys_;
};

}
