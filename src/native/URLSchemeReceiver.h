#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/GameObject.h"

#include <optional>

namespace kestrava {

/// Keeps the links that other programs hand to the game, until the lobby asks for them.
class URLSchemeReceiver : public Component {
public:
    static const Ref<URLSchemeReceiver>& Instance();

    std::optional<std::string> received;                 // the last link that was no announcement
    std::string strAnnounceReceived;                     // without its prefix

    void Receive(const std::string& url);
    void Clear() { received.reset(); }
    void AnnouneVodoClear() { strAnnounceReceived.clear(); }

    void OnBuild() override;
};

}
