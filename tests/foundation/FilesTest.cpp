#include "orrery/base/files/Files.h"
#include "foundation/ChangeFolderName.h"
#include "foundation/Storage.h"
#include "tests/support/Engine.h"

#include <doctest/doctest.h>

#include <future>
#include <thread>

using namespace Ext;
using IO::Storage;

TEST_CASE("file operations answer with a code, and tell the logger why") {
    const Path folder = Folders::Home() / "storage", a = folder / "new/a", b = folder / "b";
    std::string report;
    std::vector<int> codes;
    Storage::Logger = [&](const std::string& line) { report = line; };
    const auto note = [&](int code) { codes.push_back(code); };

    Storage::WriteAllText(a, "one\rtwo\r\nthree\n", note);
    Storage::Copy(a, b, note);
    Storage::Copy(a, b, Storage::Overwrite::Yes, note);
    Storage::Delete(folder / "missing", note);
    CHECK(std::exchange(codes, {}) == std::vector{0, 0, 0, 0});

    Storage::Copy(a, b, Storage::Overwrite::No, note);
    Storage::Delete(folder / "missing/file", note);
    Storage::WriteAllBytes(b / "below a file", "", note);
    Storage::ReadAllText(folder, [&](int code, std::string) { note(code); });
    Storage::Move(a, b, note);
    CHECK(codes == std::vector{-1, -1, -1, -1, -1});
    CHECK(report.ends_with("RET:-1, COMMENT:Move, PATH_1:" + a.string() + ", PATH_2:" + b.string()));
    Storage::Logger = nullptr;

    const auto lines = std::make_shared<std::promise<std::vector<std::string>>>();
    Storage::ReadAllLines(b, [lines](int, std::vector<std::string> read) { lines->set_value(read); }, false);
    CHECK(lines->get_future().get() == std::vector<std::string>{"one", "two", "three"});

    FileControl::WriteAllText(a, "x");
    CHECK(Files::Read(a) == "\xEF\xBB\xBFx");
}

TEST_CASE("texts go to files and back in other encodings, and those with a mark need not be named") {
    using namespace std::string_literals;
    const Path file = Folders::Home() / "encoded";
    const struct {
        const char *encoding, *text;
        std::string bytes;
        bool isMarked;
    } cases[] = {
        {"ISO-8859-1", "é", "\xE9\n", false},
        {"SHIFT_JIS", "あ", "\x82\xA0\n", false},
        {"UTF-16", "あ", "\xFF\xFE\x42\x30\n\0"s, true},
        {"UTF-32", "a", "\xFF\xFE\0\0a\0\0\0\n\0\0\0"s, true},
    };
    for (const auto& [encoding, text, bytes, isMarked] : cases) {
        Storage::WriteAllLines(file, {text}, Storage::Encoding(encoding));
        CHECK(Files::Read(file) == bytes);
        std::string named, unnamed;
        Storage::ReadAllText(file, Storage::Encoding(encoding), [&](int, std::string read) { named = read; });
        Storage::ReadAllText(file, [&](int, std::string read) { unnamed = read; });
        CHECK(named == text + "\n"s);
        CHECK((unnamed == named) == isMarked);
    }

    for (const char* encoding : {"ASCII", "runes"}) {
        std::string report;
        Storage::Logger = [&](const std::string& line) { report = line; };
        Storage::WriteAllText(file, "あ", Storage::Encoding(encoding));
        CHECK(report.find("RET:-1, COMMENT:WriteAllText_enc:"s + encoding) != report.npos);
        CHECK(Files::Read(file) == cases[3].bytes);
    }
    Storage::Logger = nullptr;
}

TEST_CASE("a callback that keeps failing on its own thread is logged, and ends nothing else") {
    const LogLines log;
    Storage::Delete(Folders::Home() / "missing", [](int) { throw std::runtime_error("no use for it"); }, false);
    for (int wait = 0; wait < 5000 && log.text.empty(); ++wait) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        Frames(1);
    }
    CHECK(log.text.find("no use for it") != log.text.npos);
}

TEST_CASE("an old cache gets the opaque names, and nothing outside it is touched") {
    const Path root = Folders::Home() / "music", outside = Folders::Home() / "outside";
    Files::Write(root / "kv/image/profile/data", "face");
    Files::Write(outside / "video/film", "film");
    std::filesystem::create_directory_symlink(outside, root / "kv/link");

    REQUIRE(ChangeFolderName::CheckRootFolderName(root, false));
    ChangeFolderName::RecursiveChangeFolderName(root, true);
    CHECK(Files::Exists(root / "asiudgasg/asodhsg/halwuiefjs /data"));
    CHECK(Files::Exists(outside / "video/film"));

    Files::Write(root / "kv/data/table", "rows");
    ChangeFolderName::RecursiveChangeFolderName(root, true);
    CHECK(Files::Exists(root / "kv/sdisgkdc/table"));
    CHECK(Files::Exists(root / "asiudgasg/asodhsg/halwuiefjs /data"));
}

TEST_CASE("a cached file's packed copy lies under the readable names") {
    const std::string packed = OrreryPath::BuiltInPath() + "/kv/image/a.png";
    CHECK(OrreryExtension::ToBuiltInPath(OrreryPath::DocumentPath() + "/asiudgasg//asodhsg/a.png") == packed);
    CHECK(OrreryExtension::ToBuiltInPath(packed) == packed);
    CHECK(OrreryExtension::ToBuiltInPath("/elsewhere/a.png").empty());
}
