#pragma once

#include "foundation/Prelude.h"

#include <map>
#include <vector>

namespace kestrava {

class WebviewRoot;

/// What a page may know of the game, and what it may ask of it.
class WebviewKestRava {
public:
    using Texts = std::vector<std::string>;

    Texts GetLoginData() const;  // the player's id and token
    /// One after the other: custom actions, "wv://hide", "wv://close" and the game's links. One that is no address
    /// ends the list.
    void ProcessUriData(WebviewRoot& root, const Texts& commands);

    void SetCustomAction(const Texts& names, const Delegate<void()>& action);
    void DelCustomAction(const Texts& names);
    bool TryCustomAction(const std::string& name);

private:
    std::map<std::string, Delegate<void()>> customAction_;
};

}
