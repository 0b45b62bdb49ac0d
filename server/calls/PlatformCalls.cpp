// What a client asks before anybody has signed in.

#include "server/accounts/Logins.h"
#include "server/calls/Call.h"

namespace serving {

namespace {

Json GetTimestamp(Call& call) { return call.now; }

Json CheckAssetBundle(Call& call) {
    const packing::Edition& tables = call.content.Packed();
    // Null tells the client that its tables are current; with any other version, older or newer,
    // it gets the manifest.
    return call.Param<int>(0) == tables.Version() ? Json() : tables.Manifest();
}

Json GetClientIP(Call&) { return "127.0.0.1"; }  // the server listens nowhere else

Json GetRegion(Call&) { return Json::Object({{"region", "EN"}, {"isStreaming", false}}); }

Json CheckAuthData(Call& call) {
    // The result is ignored, so a failed check can only show as an exception.
    Logins(call).Verify(call.Param<std::string>(0), call.Param<std::string>(1));
    return 200;
}

// Anyone has to be spelled out: the default, Players, would take the first two parameters for id
// and token.
const Calls platformCalls{
    {"Platform.getTimestamp", GetTimestamp, Calls::For::Anyone},
    {"Platform.checkAssetBundle", CheckAssetBundle, Calls::For::Anyone},
    {"Platform.getClientIP", GetClientIP, Calls::For::Anyone},
    {"Platform.getRegion", GetRegion, Calls::For::Anyone},
    {"Platform.checkAuthData", CheckAuthData, Calls::For::Anyone},
};

}

}
