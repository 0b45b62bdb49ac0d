#pragma once

#include "foundation/SingletonComponent.h"

#include <optional>

namespace kestrava {

/// Keeps the link that another program hands to the game, until the lobby asks for it. The desktop passes on the game's
/// own scheme, as "com.tolvaneth.kestrava.halden://store", or with a whole link as ".../XXXXXX_kv://store".
class URLSchemeReceiver : public SingletonComponent<URLSchemeReceiver> {
public:
    std::optional<std::string> received;  // the last one, as the game follows it: "kv://store"

    void Receive(const std::string& url);
    void Clear() { received.reset(); }
};

}
