#include "native/URLSchemeReceiver.h"

#include "native/SystemBridgeCS.h"
#include "orrery/base/text/Strings.h"
#include "orrery/scene/Register.h"

namespace kestrava {

static const Register<URLSchemeReceiver> urlSchemeReceiver{"URLSchemeReceiver"};

/// False when the text does not begin with it, in whatever case.
static bool Skip(std::string_view& text, std::string_view beginning) {
    const bool begins = Strings::ToLower(text.substr(0, beginning.size())) == Strings::ToLower(beginning);
    if (begins) text.remove_prefix(beginning.size());
    return begins;
}

void URLSchemeReceiver::Receive(const std::string& url) {
    std::string_view link = url;
    if (!Skip(link, SystemBridgeCS::BundleIdentifier() + "://")) return void(received = url);
    // To a browser "kv:" is a host without its port, and it drops the colon.
    if (Skip(link, "XXXXXX_")) Skip(link, "kv://") || Skip(link, "kv//");
    received = "kv://" + std::string(link);
}

}
