#include "wiring/ServerRealm.h"

#include "features/signin/StoredLogins.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Preferences.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace kestrava;

namespace {

struct OldHome {
    OldHome() { Folders::SetHome(path); }
    ~OldHome() {
        Folders::SetHome(before);
        std::filesystem::remove_all(path);
    }

    /// As a version left it that had one login and one set of tables.
    void Fill(const std::string& server) const {
        Files::Write(path / "preferences.json", R"({"vjckkjd": "orrin", "gsdkln23r8yu9": "7"})");
        Files::Write(path / "secrets.json", R"({"675tgh": "hunter", "formerGuest.lark": "secret"})");
        Files::Write(path / "documents/asiudgasg/sdisgkdc/a.json",
                     R"({"version":1,"context":{"URLs":{"file":")" + server + R"(/tables/url.bin","version":1}}})");
        StoredLogins::Reload();
        Preferences::Reload();
    }
    std::string Realm() const { return relative(Folders::Realm(), path); }

    const Path before = Folders::Home(), path = before / "old home";
};

std::string GuestsHere() {
    std::string names;
    for (const StoredLogins::Login& guest : StoredLogins::Get().Guests()) names += guest.code + ":" + guest.token + " ";
    return names;
}

}

TEST_CASE_FIXTURE(OldHome, "the player's own server has the home on any port, and every other a folder") {
    const ServerRealm::Own held{"http://127.0.0.1:40123", true}, taken{held.address, false};
    const struct {
        const char* address;
        ServerRealm::Own own;
        const char* realm;
    } cases[] = {
        {"", taken, "."},
        {"http://127.0.0.1:40123", held, "."},
        {"http://LocalHost:40123/", held, "."},
        {"http://127.0.0.1:40123", taken, "servers/http-127.0.0.1_40123"},
        {"http://127.0.0.1:8080", held, "servers/http-127.0.0.1_8080"},
        {"https://play.example.org/a", {}, "servers/https-play.example.org+a"},
    };
    for (const auto& [address, own, realm] : cases) {
        Folders::SetHome(path);
        ServerRealm::Enter(address, own);
        CHECK(Realm() == realm);
    }
}

TEST_CASE_FIXTURE(OldHome, "who loses a name or a password of an earlier version is told, and keeps the rest") {
    const struct {
        const char *file, *left, *guests;
    } cases[] = {{"secrets.json", R"({"675tgh": "hun)", ""}, {"preferences.json", "", "lark:secret "}};
    for (const auto& [file, left, guests] : cases) {
        CAPTURE(std::string(file));
        std::filesystem::remove_all(path);
        Fill("");
        Files::Write(path / file, left);
        CHECK(GuestsHere() == guests);
        CHECK(StoredLogins::TakeState() == StoredLogins::State::Damaged);
        CHECK(StoredLogins::Get().KnowsMember());
        CHECK(Files::Exists(path / "secrets.json.damaged"));
        StoredLogins::Reload();
        CHECK(GuestsHere() == guests);
        CHECK(StoredLogins::TakeState() == StoredLogins::State::Whole);
    }
}

TEST_CASE_FIXTURE(OldHome, "what an earlier version has stored goes where its tables came from, and never elsewhere") {
    const std::string own = "http://127.0.0.1:40123", other = "http://127.0.0.1:8080";
    Fill(own);
    ServerRealm::Enter(other, {own});
    CHECK(GuestsHere() == "");
    Folders::SetHome(path);
    for (int starts = 0; starts < 2; ++starts) {
        CHECK(GuestsHere() == "orrin:hunter lark:secret ");
        Files::Write(path / "secrets.json", R"({"675tgh": "hunter"})");  // as if the last start had been cut short
        StoredLogins::Reload();
    }
    Files::Write(path / "secrets.json", "");  // damaged, as an earlier version could leave it
    StoredLogins::Reload();
    CHECK(GuestsHere() == "orrin:hunter lark:secret ");
    CHECK(StoredLogins::TakeState() == StoredLogins::State::Whole);
    CHECK_FALSE(Files::Exists(path / "secrets.json"));

    Fill(other);
    Files::CreateFolder(path / "servers" / "http-127.0.0.1_8080");  // where a full disk has ended the last attempt
    ServerRealm::Enter(other, {own});
    CHECK(GuestsHere() == "orrin:hunter lark:secret ");
    CHECK(Files::FolderExists(Folders::Realm() / "documents"));
    CHECK_FALSE(Files::FolderExists(path / "documents"));
}
