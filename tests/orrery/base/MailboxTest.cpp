#include "orrery/base/Mailbox.h"

#include "orrery/base/files/Files.h"

#include <doctest/doctest.h>

using namespace orrery;

TEST_CASE("a message reaches the program that keeps the folder, and only while it runs") {
    const Path folder = Folders::Home() / std::string(150, 'x');
    Files::CreateFolder(folder);
    for (int run = 0; run < 2; ++run) {
        CHECK_FALSE(Mailbox::Send(folder, "too early"));
        Mailbox mailbox(folder);
        CHECK(Mailbox::Send(folder, "kv://store"));
        CHECK(mailbox.Take() == "kv://store");
        CHECK_FALSE(mailbox.Take());
        using std::filesystem::perms;
        CHECK(status(folder / "mailbox").permissions() == (perms::owner_read | perms::owner_write));
    }
}
