/*
 * Checks how an address and a table row become the file a download is stored in, and how the state
 * of that file is judged. OpenStorage fills a table from JSON, and must come before the Open of
 * the control that reads it. Links between paths and the download list are shared state, so a test
 * clears them where it needs a fresh start.
 */
#include "data/AssetControl.h"
#include "data/AssetPathControl.h"
#include "data/ExtraResourceControl.h"
#include "data/URLsControl.h"
#include "data/texts/LocaleControl.h"
#include "orrery/base/files/Files.h"
#include "world/schema/AppRows.h"

#include <doctest/doctest.h>

using namespace kestrava;
using Paths = AssetPathControl;
using enum DownloadPath::STATUS;

static constexpr const AssetPath& cards = Paths::PATH_FOLDER_IMAGE_CARD;

TEST_CASE("a path takes its file from the row and its version from the address") {
    AssetControl::OpenStorage<URLs>(R"([{"code64":12, "url":"http://cdn/12.png?v=3"}])");
    URLsControl::Open();
    // 12 is the code of the row that gives the address. What follows the question mark becomes the
    // version, and 7 with _s becomes the file name.
    const Ptr<DownloadPath> coded = Paths::ToImagePath("12", cards, "7", "_s");
    CHECK(coded->Url() == "http://cdn/12.png?v=3");
    CHECK(coded->Version() == "v=3");
    CHECK(coded->FilePath().ends_with("/asiudgasg/asodhsg/wadceg/7_s.i.bytes"));

    CHECK(Paths::ToVideoPath("http://cdn/a.mp4", cards, "7")->FilePath() == cards + "7v.mp4");
    CHECK(Paths::ToSoundPath("http://cdn/a.ogg", cards, "7")->Locations().at(0).noSave);
    // No row has the code 13, which gives a fixed address and no exception. Names under .invalid
    // do not resolve.
    CHECK(Paths::ToImagePath("13", cards, "7")->Url() == "http://nowhere.invalid/unknwon/data.i.bytes");
    // A name that would climb out of its folder is refused.
    CHECK_THROWS(Paths::ToImagePath("12", cards, "../7"));

    WWWFile::Location::BuiltInVersion = 1;
    const Ptr<DownloadPath> packed = Paths::ToImagePath("http://cdn/e.png?b=1", Paths::PATH_FOLDER_IMAGE_EMBLEM, "1");
    // The version b=1 agrees with BuiltInVersion, so the picture is looked for among the packed
    // assets; b=2 below is not.
    CHECK(DownloadPath::GetFileInstalledUri(packed, true).ends_with("/assets/kv/image/emblem/1.i.bytes"));
    CHECK_FALSE(Paths::ToImagePath("http://cdn/e.png?b=2", cards, "1")->IsBuiltIn());
}

TEST_CASE("paths of one address share one file, unless one of them stores it reversed") {
    const std::string url = "http://cdn/shared.png?v=1";
    const auto first = Paths::ToImagePath(url, cards, "1"), second = Paths::ToImagePath(url, cards, "2");
    CHECK(second->FilePath() == first->FilePath());
    // Reversed bytes are of no use to a path that reads its file plainly, so this one keeps a file
    // of its own.
    CHECK_FALSE(Paths::ToImageReversePath(url, cards, "3")->IsLinked());

    // Kept from call to call, which is why the same question gets NotInstalled first and
    // Duplicated next. The second path still gives Linked, since the first one owns the file.
    std::unordered_set<std::string> seen;
    const auto status = [&](const Ptr<DownloadPath>& path, const std::string& address) {
        return path->CheckStatus(address, AssetControl::DownloadUrlChecker, &seen);
    };
    CHECK(status(first, "file:///etc/passwd") == InvalidUrl);
    CHECK(status(first, url) == NotInstalled);
    CHECK(status(first, url) == Duplicated);
    CHECK(status(second, url) == Linked);
    Files::Write(first->FilePath(), "picture");
    // The version beside the file must be that of the address for the file to count as installed.
    Files::Write(first->FilePath() + ".ver", "v=1");
    CHECK(first->CheckStatus(url, nullptr, nullptr) == AlreadyExists);

    // With the owner of the address forgotten, 2 gets its own file again.
    DownloadPath::ClearShared();
    CHECK(Paths::ToImagePath(url, cards, "2")->FilePath() == cards + "2.i.bytes");
}

TEST_CASE("the code of an extra resource says what it is") {
    AssetControl::OpenStorage<ExtraResourceData>(R"([{"code":2, "url":"http://cdn/easy.webm?v=1"},
        {"code":201, "url":"http://cdn/icon.jpg?v=1"}, {"code":1000, "url":"http://cdn/big.png?v=1"},
        {"code":1004, "url":"http://cdn/sync.png?v=1"}, {"code":1005, "url":"http://cdn/a.b/join.png?v=1.5"},
        {"code":1100, "url":"https://example.org/help"}])");
    // The whole list is compared below, so nothing registered earlier may be in it.
    AssetControl::ClearDownloadPaths();
    // Paths take the language that is set during Open; changing it afterwards leaves them as they
    // are.
    LocaleControl::SetLanguageCode(Language::zhTW);
    ExtraResourceControl::Open();
    LocaleControl::SetLanguageCode(Language::jaJP);

    std::vector<std::string> files;
    for (const auto& path : AssetControl::GetDownloadList())
        files.push_back(path->FilePath().substr(Paths::PATH_FOLDER_DOCUMENT.Text().size()));
    CHECK(files == std::vector<std::string>{"soidhskd/2.a.webm", "asodhsg/bhfbfhbf/201.i.bytes",
                                            "asodhsg/qywuqhquh/1000.i.bytes", "asodhsg/qywuqhquh/1005_ko.i.bytes"});
    // The language goes before the ending of the file name, although the folder a.b and the
    // version 1.5 have dots too.
    CHECK(ExtraResourceControl::FindPath(1005)->Url() == "http://cdn/a.b/join_koKR.png?v=1.5");
    CHECK(ExtraResourceControl::FindPath(1004)->FilePath().ends_with("auto_sync.i.bytes"));
    // 2 is in the download list but is not found by its code. 65536 + 201 would become 201 if it
    // were cut to 16 bits.
    for (const int code : {2, 1100, 65536 + 201}) CHECK_FALSE(ExtraResourceControl::FindPath(code));
}
