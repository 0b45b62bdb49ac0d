/*
 * The game's calls to its platform are checked on the desktop: links from outside, the state of
 * the network, the storage permission and the numbers of the bridge. The answers depend on
 * Settings and Folders, which the whole process shares, so a test that changes a setting or the
 * home folder puts it back before it ends.
 */
#include "native/NetworkStatusCheck.h"
#include "native/PermissionsManager.h"
#include "native/SystemBridgeCS.h"
#include "native/URLSchemeReceiver.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("what the desktop hands over becomes a link of the game") {
    const Stage stage;
    URLSchemeReceiver& receiver = stage->Add<URLSchemeReceiver>();
    const std::pair<const char*, const char*> links[] = {
        {"com.tolvaneth.kestrava.halden://store?menu=3", "kv://store?menu=3"},
        {"COM.tolvaneth.kestrava.halden://XXXXXX_kv://store", "kv://store"},
        {"com.tolvaneth.kestrava.halden://XXXXXX_kv//store", "kv://store"},  // from a browser
        {"com.tolvaneth.kestrava.halden://XXXXXX_https://example.org", "kv://https://example.org"},
        {"kv://inventory", "kv://inventory"},
    };
    for (const auto& [url, link] : links) {
        receiver.Receive(url);
        CHECK(receiver.received == link);
    }
}

TEST_CASE("a server on this machine is reachable unless the settings say otherwise") {
    CHECK(NetworkStatusCheck::GetNetworkType() == NETWORK_STATUS_TYPE::WIFI);
    Settings::Set("network.type", "none");
    CHECK_FALSE(NetworkStatusCheck::CheckStatus());
    Settings::Unset("network.type");
}

TEST_CASE("storage is refused when the home folder can't be made") {
    constexpr auto storage = PermissionsManager::AndroidPermission::WRITE_EXTERNAL_STORAGE;
    const Path home = Folders::Home();
    CHECK(PermissionsManager::IsPermissionGranted(storage));
    Files::Write(home / "file", "");
    // A plain file lies where the parent folder would have to be, so no folder can be made below
    // it.
    Folders::SetHome(home / "file/below");
    bool isDenied = false;
    PermissionsManager::RequestPermission(storage, {.denied = [&](std::string) { isDenied = true; }});
    Folders::SetHome(home);
    CHECK(isDenied);
}

TEST_CASE("the bridge gives the default for what is no such number, and never quotes it") {
    using Bridge = SystemBridgeCS;
    constexpr int code = Bridge::SYSBRIDGE_KEY_BUNDLE_VERSION_CODE;
    // The numbers stand in the order of the calls below: int, unsigned, long, unsigned long,
    // float, double, with 9 as the default. So -5 is refused by both unsigned readers, 4294967296
    // is one more than 32 bits hold, and 1.5 is no whole number.
    const struct {
        const char* text;
        std::vector<double> read;
    } cases[] = {
        {"-5", {-5, 9, -5, 9, -5, -5}},
        {"4294967296", {9, 9, 0x1p32, 0x1p32, 0x1p32, 0x1p32}},
        {"1.5", {9, 9, 9, 9, 1.5, 1.5}},
    };
    LogLines log;
    for (const auto& [text, read] : cases) {
        Settings::Set("app.versionCode", text);
        CHECK(read ==
              std::vector<double>{double(Bridge::GetIntManaged(code, 9)), double(Bridge::GetUIntManaged(code, 9)),
                                  double(Bridge::GetLongManaged(code, 9)), double(Bridge::GetULongManaged(code, 9)),
                                  Bridge::GetFloatManaged(code, 9), Bridge::GetDoubleManaged(code, 9)});
    }
    Settings::Unset("app.versionCode");

    // The readings above may have logged something, and the text is compared whole. Key 77 gives
    // the default without a word; only the cipher's key is reported, by its number and not its
    // value.
    log.text.clear();
    CHECK(Bridge::GetIntManaged(77, 9) == 9);
    CHECK(Bridge::GetIntManaged(Bridge::KEY_CIPHER, 9) == 9);
    CHECK(log.text == "SYSTEM_BRIDGE_ERROR:-202, KEY:100, AT:GetIntManaged(){ sysb_geti }\n");
    Frames(1);
    CHECK(Bridge::MonotonicTime() == Time::Milliseconds());
}
