#include "app/frame/web/WebviewKestRava.h"

#include "app/frame/UriExecuteControl.h"
#include "app/frame/web/WebAddress.h"
#include "app/frame/web/WebviewRoot.h"
#include "client/Client.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

WebviewKestRava::Texts WebviewKestRava::GetLoginData() const {
    return {std::to_string(Client::userObjectID()), Client::accessToken};
}

void WebviewKestRava::ProcessUriData(WebviewRoot& root, const Texts& commands) {
    for (const std::string& command : commands) {
        if (TryCustomAction(command)) continue;
        const WebAddress address(command);
        if (command == "wv://hide" || command == "wv://close") root.Hide();
        else if (address.scheme.empty()) return Log::Warning("a page's command is no address");
        else if (address.scheme == "kv") UriExecuteControl::OpenUri_AllPopupClose(command);
        else if (!address.IsWeb())
            Log::Warning(Format("Un defined scheme : {0}\nuri : {1}", address.scheme, address.HostAndPath()));
    }
}

void WebviewKestRava::SetCustomAction(const Texts& names, const Delegate<void()>& action) {
    for (const std::string& name : names) customAction_[name] = action;
}

void WebviewKestRava::DelCustomAction(const Texts& names) {
    for (const std::string& name : names) customAction_.erase(name);
}

bool WebviewKestRava::TryCustomAction(const std::string& name) {
    const auto action = customAction_.find(name);
    if (action == customAction_.end()) return false;
    Delegate<void()>(action->second)();  // it may take itself off the list
    return true;
}

}
