#pragma once

#include "foundation/SingletonComponent.h"

#include <optional>

namespace kestrava {

/// Keeps the links that other programs hand to the game, until the lobby asks for them.
class URLSchemeReceiver : public SingletonComponent<URLSchemeReceiver> {
public:
    std::optional<std::string> received;  // the last link that was no announcement
    std::string strAnnounceReceived;      // without its prefix

    void Receive(const std::string& url);
    void Clear() { received.reset(); }
    void AnnouneVodoClear() { strAnnounceReceived.clear(); }
};

}
