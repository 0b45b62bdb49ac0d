#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Component.h"

#include <vector>

namespace kestrava {

/// Whatever shows the pages. It fills the room below the web view's bar, from one Show to the next Hide.
class WebviewObject : public Component {
public:
    virtual void LoadURL(const std::string& address) = 0;
    virtual void Back() = 0;
    virtual std::string Url() const = 0;  // of the page that is shown

    Delegate<void(const std::string& message)> onMessage;  // how the loading goes, and what the page's scripts send
    Delegate<void(const std::vector<std::string>& commands)> onCommands;  // from links that are no pages
};

}
