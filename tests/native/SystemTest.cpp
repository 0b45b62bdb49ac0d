#include "native/NetworkStatusCheck.h"
#include "native/PermissionsManager.h"
#include "native/SystemBridgeCS.h"
#include "native/URLSchemeReceiver.h"
#include "orrery/base/Files.h"
#include "orrery/base/Settings.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace kestrava;

TEST_CASE("an announcement's link is kept apart from others, without its prefix") {
    const Stage stage;
    URLSchemeReceiver& receiver = stage->Add<URLSchemeReceiver>();
    receiver.Receive(SystemBridgeCS::BundleIdentifier() + "://XXXXXX_kv://store");
    receiver.Receive("kv://inventory");
    CHECK(receiver.strAnnounceReceived == "kv://store");
    CHECK(receiver.received == "kv://inventory");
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
    Folders::SetHome(home / "file/below");
    bool isDenied = false;
    PermissionsManager::RequestPermission(storage, {.denied = [&](std::string) { isDenied = true; }});
    Folders::SetHome(home);
    CHECK(isDenied);
}
