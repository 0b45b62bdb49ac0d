#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The parts of a page's address.
struct WebAddress {
    explicit WebAddress(std::string_view text);

    bool IsWeb() const { return (scheme == "http" || scheme == "https") && !authority.empty(); }
    /// Whether it is one of the game's own, which may learn who is playing and give commands: a host of the setting
    /// "webview.hosts" or of the server's manifest, reached by https unless it is this machine.
    bool IsTrusted() const;
    std::string HostAndPath() const;  // for the player: name, password and query may hold a token
    /// Where a link on this page leads.
    std::string Resolve(const std::string& link) const;

    std::string scheme, authority;  // in lower case; no scheme: it is not an absolute address
    std::string path;
};

}
