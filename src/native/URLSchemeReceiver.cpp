#include "native/URLSchemeReceiver.h"

#include "native/SystemBridgeCS.h"
#include "orrery/base/text/Strings.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<URLSchemeReceiver> urlSchemeReceiver{"URLSchemeReceiver"};

void URLSchemeReceiver::Receive(const std::string& url) {
    const std::string prefix = SystemBridgeCS::BundleIdentifier() + "://XXXXXX_";
    if (url.find(prefix) == url.npos) received = url;
    else strAnnounceReceived = Strings::Replace(url, prefix, "");
}

}
