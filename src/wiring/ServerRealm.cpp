#include "wiring/ServerRealm.h"

#include "data/files/AssetFolders.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/text/Strings.h"

namespace kestrava {

void ServerRealm::Enter(const std::string& address, const Own& own) {
    const std::string plain = Plain(address), ownPlain = Plain(own.address);
    SortOldHome(ownPlain);
    const bool isOwn = plain.empty() || (own.holdsAddress && plain == ownPlain);
    if (!isOwn) Folders::EnterRealm(RealmOf(plain));
}

std::string ServerRealm::Plain(std::string_view address) {
    while (address.ends_with('/')) address.remove_suffix(1);
    return Strings::Replace(Strings::ToLower(address), "://localhost", "://127.0.0.1");
}

/// "servers/http-192.168.1.5_8080": no host has a "_" in its name.
Path ServerRealm::RealmOf(std::string_view plainAddress) {
    std::string name = Strings::Replace(plainAddress, "://", "-");
    std::ranges::replace(name, ':', '_');
    std::ranges::replace(name, '/', '+');
    return "servers/" + name;
}

/// Earlier versions had one login and one set of tables for all servers. Where the tables have come from another than
/// the player's own, they go to the realm of that one, with a copy of the login. When interrupted this begins anew: the
/// tables go last.
void ServerRealm::SortOldHome(const std::string& ownAddress) try {
    const Path home = Folders::Home();
    const Path documents = home / "documents";
    if (!Files::Exists(home / "secrets.json")) return;
    const std::string tables = Files::TryRead(AssetFolders::PATH_FILE_ASSETCONTEXT).value_or("");
    const size_t start = tables.find("\"http"), end = tables.find("/tables/", start);
    if (end == tables.npos) return;
    const std::string address = Plain(tables.substr(start + 1, end - start - 1));
    if (address == ownAddress) return;

    const Path realm = home / RealmOf(address);
    for (const char* name : {"preferences.json", "secrets.json"})
        if (Files::Exists(home / name)) Files::WriteThrough(realm / name, Files::Read(home / name));
    if (Files::FolderExists(realm / "documents")) Files::DeleteFolder(realm / "documents");  // of an interrupted start
    Files::Move(documents, realm / "documents");
} catch (const std::exception& error) {
    Log::Error(std::string("what an earlier version has stored is not sorted: ") + error.what());
}

}
