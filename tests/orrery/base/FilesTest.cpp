/*
 * Files, settings, preferences and kept files are tested on a real disk, each test in a home
 * folder of its own. Preferences lie in the home folder or that of a realm and reach the disk when
 * they are saved; KeptFile keeps a second copy beside a file and mends either from the other. Many
 * tests damage or block a file on purpose and then look at the state, the log and the names left
 * behind.
 */
#include "orrery/base/files/Files.h"

#include "orrery/base/files/KeptFile.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

using namespace orrery;

namespace {

/// An empty home folder for one test.
struct Home {
    Home() { Folders::SetHome(path); }
    ~Home() { Folders::SetHome(before); }

    std::string Names(std::string_view pattern, Files::Depth depth) const {
        std::string names;
        for (const Path& file : Files::List(path, pattern, depth)) names += relative(file, path).string() + " ";
        return names;
    }

    static inline int count = 0;
    // This must be declared before path, which is built from it. A Home made inside another one
    // therefore lies below it, and gives the outer one back at its end.
    const Path before = Folders::Home();
    const Path path = before / std::to_string(++count);
};

}

TEST_CASE_FIXTURE(Home, "files are written whole, found by pattern, and keep their time") {
    // The length is given because the text holds a zero byte. Read returns all six bytes, while
    // ReadText drops the three of the byte order mark.
    const std::string bytes("\xEF\xBB\xBFx\0y", 6);
    for (const char* const name : {"b.mp4", "a", "deep/er/c.mp4"}) Files::Write(path / name, bytes);
    Files::Append(path / "a", "z");
    CHECK(Files::Read(path / "a") == bytes + "z");
    CHECK(Files::ReadText(path / "b.mp4") == bytes.substr(3));
    // The pattern *.* also finds names without a dot, as on Windows.
    CHECK(Names("*.*", Files::Depth::Folder) == "a b.mp4 ");
    CHECK(Names("*.mp4", Files::Depth::Tree) == "b.mp4 deep/er/c.mp4 ");
    CHECK(Files::List(path / "none").empty());

    const DateTime time(2020, 2, 29, 13, 14, 15, 250);
    Files::SetWriteTime(path / "a", time);
    CHECK(Files::WriteTime(path / "a") == time);
}

TEST_CASE_FIXTURE(Home, "nothing is overwritten by a copy or a move, and a failed write leaves nothing behind") {
    Files::Write(path / "a", "first");
    Files::Write(path / "folder/b", "second");
    Files::CreateFolder(path / "empty");
    CHECK_THROWS_AS(Files::Copy(path / "a", path / "folder/b"), FileError);
    CHECK_THROWS_AS(Files::Move(path / "a", path / "folder/b"), FileError);
    // On POSIX a plain rename would silently replace an empty folder, so this has to be refused
    // separately.
    CHECK_THROWS_AS(Files::Move(path / "folder", path / "empty"), FileError);
    CHECK_THROWS_AS(Files::Write(path / "folder", "in the way"), FileError);
    CHECK_THROWS_AS(Files::Read(path / "folder"), FileError);
    CHECK_THROWS_AS(Files::DeleteFolder(path / "none"), FileError);
    Files::Delete(path / "none");
    CHECK_FALSE(Files::TryRead(path / "none"));
    CHECK(Files::Read(path / "folder/b") == "second");
    // Only files are listed, so the empty folder doesn't show, but a temporary file left by the
    // failed write would.
    CHECK(Names("*", Files::Depth::Tree) == "a folder/b ");
}

TEST_CASE_FIXTURE(Home, "a folder that has grown too large loses its oldest files") {
    for (const auto& [name, year] : {std::pair{"a", 2022}, {"b", 2020}, {"c", 2023}, {"d", 2021}}) {
        Files::Write(path / name, "ten bytes.");
        Files::SetWriteTime(path / name, DateTime(year, 1, 1));
    }
    // Four files of ten bytes just fit into 40. For 29 the oldest two have to go, b and then d,
    // since 30 bytes would still be too many.
    Files::Trim(path, 40);
    CHECK(Names("*", Files::Depth::Folder) == "a b c d ");
    Files::Trim(path, 29);
    CHECK(Names("*", Files::Depth::Folder) == "a c ");
}

TEST_CASE_FIXTURE(Home, "a setting comes from code, the environment, the home folder or the game, in this order") {
    LogLines log;
    // Both kinds of line end are mixed here. Only the first equals sign divides a line, a # inside
    // a value belongs to it, and a line that makes no sense is logged and skipped.
    Files::Write(path / "settings.ini", "# mine\r\n[test]\r\nspeed = 1\r\nnonsense\r\n[cipher]\nkey = a=b # c\n");
    CHECK(Settings::Text("network.type") == "wifi");
    CHECK(Settings::Text("cipher.key") == "a=b # c");
    CHECK(log.text.ends_with("settings.ini:4: expected [section] or key = value\n"));

    setenv("KESTRAVA_TEST_SPEED", "2", true);
    Settings::Set("test.speed", "3");
    CHECK(Settings::Integer("test.speed") == 3);
    // A value that is no whole number is passed over, and the next source answers: the environment
    // with 2. Once both are gone, the 1 of the home folder counts as a set flag.
    Settings::Set("test.speed", "fast");
    CHECK(Settings::Integer("test.speed") == 2);
    Settings::Unset("test.speed");
    unsetenv("KESTRAVA_TEST_SPEED");
    CHECK(Settings::Flag("test.speed"));
    CHECK_THROWS_WITH(Settings::Text("test.none"), "there is no setting test.none");
}

TEST_CASE_FIXTURE(Home, "preferences last once they are saved, and only their owner can read them") {
    Preferences::SetInt("count", -3);
    Preferences::SetFloat("Count", 2);
    Preferences::SetString("name", "星\n");
    Preferences::SetString("gone", "");
    Preferences::DeleteKey("gone");
    Preferences::Save();
    // Set after saving, so Reload must lose it.
    Preferences::SetInt("unsaved", 1);
    Preferences::Reload();

    CHECK(Preferences::GetInt("count") == -3);
    CHECK(Preferences::GetFloat("Count") == 2);
    CHECK(Preferences::GetString("name") == "星\n");
    // A value of another type gives the default, as a missing one does.
    CHECK(Preferences::GetInt("name", 9) == 9);
    CHECK_FALSE(Preferences::HasKey("gone"));
    CHECK_FALSE(Preferences::HasKey("unsaved"));
    using std::filesystem::perms;
    CHECK(status(path / "preferences").permissions() == (perms::owner_read | perms::owner_write));

    const Home another;
    CHECK_FALSE(Preferences::HasKey("count"));
}

TEST_CASE_FIXTURE(Home, "preferences that could not be saved are saved with the next attempt") {
    LogLines log;
    Preferences::SetInt("count", 3);
    Files::CreateFolder(path / "preferences");  // lies where the file should
    // The failed save logs and doesn't throw. The change has to stay marked as unsaved, or the
    // second Save would find nothing to write and Reload would lose the count.
    Preferences::Save();
    CHECK(log.text.starts_with("the preferences are not saved"));
    Files::DeleteFolder(path / "preferences");
    Preferences::Save();
    Preferences::Reload();
    CHECK(Preferences::GetInt("count") == 3);
}

TEST_CASE_FIXTURE(Home, "preferences of an earlier version come over; damaged ones are put aside, and told of once") {
    using enum KeptFile::State;
    LogLines log;
    const Path former = path / "preferences.json";
    // In the second round the closing brace is missing, so the count starts at 0 and the old text
    // is put aside. In both rounds the old file is gone after Save, and the new one can be brought
    // back from its copy.
    for (const auto& [text, count, state] : {std::tuple{R"({"count": 3})", 3, Whole}, {R"({"count": 3)", 0, Damaged}}) {
        Files::Write(former, text);
        Preferences::Reload();
        CHECK(Preferences::GetInt("count") == count);
        CHECK(Preferences::TakeState() == state);
        CHECK(Preferences::TakeState() == Whole);
        Preferences::SetInt("seen", 1);
        Preferences::Save();
        CHECK_FALSE(Files::Exists(former));
        Preferences::Reload();
        CHECK(Preferences::GetInt("seen") == 1);
        Files::Delete(path / "preferences");
        Preferences::Reload();
        CHECK(Preferences::GetInt("count") == count);
        CHECK(Preferences::TakeState() == Restored);
        // Both files must go, or the next round would read them instead of the earlier version's.
        for (const char* kept : {"preferences", "preferences.copy"}) Files::Delete(path / kept);
    }
    CHECK(Files::Read(former.string() + ".damaged") == R"({"count": 3)");
    CHECK(log.text.starts_with("the preferences start afresh"));
}

TEST_CASE_FIXTURE(Home, "another server has preferences of its own, but the device keeps its own") {
    Preferences::SetInt("player", 7);
    DevicePreferences::SetInt("volume", 3);
    Folders::EnterRealm("servers/another");
    CHECK_FALSE(Preferences::HasKey("player"));
    CHECK_FALSE(Preferences::HasKey("volume"));
    CHECK(DevicePreferences::GetInt("volume") == 3);
    Preferences::SetInt("player", 8);
    Preferences::Save();
    // Save was called only in the new realm, so the first file shows that unsaved changes are
    // written before the realm changes. Setting the home folder again leads back out of it.
    CHECK(Names("preferences", Files::Depth::Tree) == "preferences servers/another/preferences ");
    Folders::SetHome(path);
    CHECK(Preferences::GetInt("player") == 7);
}

TEST_CASE_FIXTURE(Home, "a text that must not be lost outlives damage to either of its files") {
    using enum KeptFile::State;
    const Path file = path / "kept", copy = path / "kept.copy";
    const auto flip = [](const Path& one) {
        std::string bytes = Files::Read(one);
        bytes.back() ^= 1;
        Files::Write(one, bytes);
    };
    const auto cut = [](const Path& one) { resize_file(one, 70); };
    CHECK(KeptFile::Read(file).state == Missing);
    KeptFile::Write(file, "hunter");
    CHECK(status(file).permissions() == (std::filesystem::perms::owner_read | std::filesystem::perms::owner_write));
    // Each kind of damage hits the file, then the copy, then the file again. The last reading
    // succeeds only if the one before it mended the copy, although it reported Whole.
    for (const std::function<void(const Path&)>& damage : {std::function(flip), std::function(cut), {Files::Delete}}) {
        damage(file);
        CHECK(KeptFile::Read(file).state == Restored);
        damage(copy);
        CHECK(KeptFile::Read(file).state == Whole);
        damage(file);
        CHECK(KeptFile::Read(file).text == "hunter");
    }
    // With both damaged, the file is put aside under a name that isn't taken yet, so the second
    // round doesn't overwrite the first. Writing anew gives the next round a whole pair.
    for (const char* number : {"", "2"}) {
        cut(file);
        flip(copy);
        CHECK(KeptFile::Read(file).state == Damaged);
        CHECK(Files::Size(file.string() + ".damaged" + number) == 70);
        KeptFile::Write(file, "hunter");
    }
}
