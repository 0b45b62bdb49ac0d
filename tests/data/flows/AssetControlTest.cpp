/*
 * Runs the whole start against the test server, tables first and then media, on a device that has
 * fetched nothing, and judges it by the state reached, the requests counted, the log and the files
 * on disk. A run begins with Open or StartMedia, and Finish waits until it is Done or has ended in
 * Except. Server().Next prepares the answer to a coming request, so it stands before the run that
 * is to meet it. AssetControl's state is static and carries over from one run to the next within a
 * case, which is why some cases set DownloadedSize or State by hand.
 */
#include "data/AssetControl.h"

#include "app/view/popups/Popup.h"
#include "client/Cipher.h"
#include "client/Client.h"
#include "data/AssetPathControl.h"
#include "data/texts/WordFilterControl.h"
#include "features/services/settings/CacheClearPopup.h"
#include "foundation/containers/Storage.h"
#include "orrery/base/data/Cipher.h"
#include "orrery/base/data/Gzip.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"
#include "world/schema/AppRows.h"
#include "world/schema/Catalogue.h"
#include "world/schema/MusicRows.h"
#include "world/schema/StoreRows.h"

#include <atomic>
#include <doctest/doctest.h>
#include <thread>

using namespace kestrava;
using doctest::Contains;
using enum AssetControl::STATE;

namespace {

using Songs = Storage<int16_t, MusicData>;
using Diamonds = Storage<int16_t, DiamondStoreData>;

// Encrypted first and compressed second, so a reader has to unpack before it decrypts. The copy of
// the diamond products on disk is encrypted but not compressed.
std::string Packed(std::string_view json) { return Gzip::Compress(CipherSimple::encrypt(json)); }

/// The game on a new device, before it has asked for its tables.
struct Device : Session {
    Device() : Session({.isNewDevice = true}) {}
    // The setting is static, so a REQUIRE that fails halfway through the media case could
    // otherwise leave "none" behind for later cases.
    ~Device() { Settings::Unset("network.type"); }

    // Waits for either end of a run and insists that progress does not fall on the way.
    // std::exchange stores the new value and returns the one before: after 0.2 a reading of 0.5 is
    // compared as 0.5 >= 0.2, and 0.5 is kept for the next round. A Done left over from an earlier
    // run would end the wait at once.
    AssetControl::STATE Finish() {
        float progress = 0;
        WaitUntil([&] {
            REQUIRE(AssetControl::Progress() >= std::exchange(progress, AssetControl::Progress()));
            return AssetControl::State == Done || AssetControl::State == Except;
        });
        return AssetControl::State;
    }
    AssetControl::STATE OpenTables() {
        AssetControl::Open(false);
        return Finish();
    }
    /// As the title does it; only these are fetched, which is quicker than all.
    void StartMedia(size_t count) {
        media = AssetControl::GetDownloadList();
        std::erase_if(media, [](const auto& path) { return path->Type() != WWWFile::TYPE::Texture; });
        // There must be at least count textures in the list; with fewer, resize would fill up with
        // null pointers that the loops over media dereference.
        media.resize(count);
        AssetControl::ClearDownloadPaths();
        for (const auto& path : media) AssetControl::AddDownloadPath(path);
        // Clears the Done that opening the tables left, which FinishMedia would take for the end
        // of this download.
        AssetControl::State = None;
        AssetControl::StartResourceDownload();
    }
    // None and RejectDownload mean that the download has not begun, or was declined and waits to
    // be confirmed again. Both are passed over before the end is awaited.
    AssetControl::STATE FinishMedia() {
        WaitUntil([] { return AssetControl::State != None && AssetControl::State != RejectDownload; });
        return Finish();
    }
    // Counts from the beginning of the case, not from the last run, so a run that fetches nothing
    // leaves the number as it was.
    static size_t Fetches(const char* piece) { return Server().Requests(piece).size(); }

    const LogLines log;
    AssetControl::PathList media;
};

}

TEST_CASE_FIXTURE(Device, "the first start fetches all tables, the second none, and an update only its own") {
    // With true, a run that has something to fetch halts until TryDownload is called. OpenTables
    // passes false and needs no such call.
    AssetControl::Open(true);
    WaitUntil([] { return AssetControl::IsDownloading; });
    Frames(5);
    CHECK(Fetches("/tables/") == 0);  // until the player allows this connection
    AssetControl::TryDownload();
    REQUIRE(Finish() == Done);
    CHECK(log.text == "");
    CHECK(Fetches("/tables/") == 72);
    for (const TableKind& kind : TableKind::All()) CHECK(Table::Of(kind.keyType, kind.rowType).IsOpened());
    CHECK(AssetControl::CdnAddress.starts_with(Server().Address()));
    const int songs = Songs::Count();

    AssetControl::Open(true);
    // Open closes the tables before it loads them again, so they cannot be read between this call
    // and the end of the run.
    CHECK_FALSE(Songs::IsOpened());
    CHECK(Finish() == Done);
    CHECK(Fetches("/tables/") == 72);
    CHECK(Songs::Count() == songs);

    // The version beside the table no longer matches, so this one table is fetched again: 72 + 1 =
    // 73.
    Files::Write(AssetPathControl::TableFile("MusicData") + ".ver", "0");
    CHECK(OpenTables() == Done);
    CHECK(Fetches("/tables/") == 73);
}

TEST_CASE_FIXTURE(Device,
                  "without a table that can be read nothing goes on, and one that is spoilt on disk is mended") {
    // Ordered by how far the table gets. The first two do not arrive whole; the next three arrive
    // but cannot be unpacked or decrypted, being damaged, cut to 20 bytes or encrypted with
    // another key. Then come an object in place of the list of rows, and 100,001 rows where
    // 100,000 are allowed. The last is a valid empty list with 9 << 20 = 9,437,184 blanks in it,
    // which pack down to little and are refused on unpacking.
    const std::pair<serving::Mishap, const char*> cases[] = {
        {{.httpStatus = 404}, "LOAD_ASSET_DATA_FAILED:"},
        {{.cut = true}, "LOAD_ASSET_DATA_FAILED:"},
        {{.damage = true}, "MusicData_DECRIPT_EXCEPT:"},
        {{.body = Packed("[]").substr(0, 20)}, "MusicData_DECRIPT_EXCEPT:"},
        {{.body = Gzip::Compress(Base64::Encode(Aes::EncryptEcb(std::string(32, 'x'), "[]")))}, "game's key"},
        {{.body = Packed(R"({"code":1})")}, "OPEN_ASSET_EXCEPT#A:"},
        {{.body = Packed(Json::Array(std::vector<Json>(100'001)).ToString())}, "at most 100000 rows"},
        {{.body = Packed('[' + std::string(9 << 20, ' ') + ']')}, "MusicData_DECRIPT_EXCEPT:"},
    };
    const std::string file = AssetPathControl::TableFile("MusicData");
    Songs::Close();  // the packed one
    for (const auto& [mishap, warning] : cases) {
        // The log grows from case to case and some warnings repeat, so the search starts behind
        // what was already there.
        const size_t logged = log.text.size();
        Server().Next("msd.bin", mishap);
        CHECK(OpenTables() == Except);
        CHECK(log.text.c_str() + logged == Contains(warning));
        CHECK(Songs::Count() == 0);
        CHECK(Diamonds::IsOpened());  // those behind it still load
        // Without a version on disk the table counts as not fetched, so the next round asks for it
        // again and meets its own mishap.
        CHECK_FALSE(Files::Exists(file + ".ver"));
    }
    CHECK(OpenTables() == Done);
    CHECK(Songs::Count() > 0);

    // The version file still matches, so the damage comes out when the table is read. The same run
    // has to fetch it anew and still end in Done.
    Files::Write(file, "spoilt on the disk");
    CHECK(OpenTables() == Done);
    CHECK(Songs::Count() > 0);
}

TEST_CASE_FIXTURE(Device, "a row that cannot be read is left out, and the others are there") {
    // Rows 0 and 3 are kept. "two" is no number, 70000 is beyond the 32,767 that the int16_t key
    // can hold, and null is no row. Rows are counted from 0, so the first one left out is row 1.
    Server().Next("msd.bin", {.body = Packed(R"([{"code":1}, {"code":"two"}, {"code":70000}, {"code":3}, null])")});
    CHECK(OpenTables() == Done);
    CHECK(Songs::Count() == 2);
    CHECK(Songs::Contains(3));
    CHECK(log.text.c_str() == Contains("3 of 5 rows of MusicData left out, the first is row 1: code: "));
}

TEST_CASE_FIXTURE(Device, "of the diamond products only this device's are kept, in a copy that mends itself") {
    // Code 1 passes with targetDevice 2. Another device, or none named, drops a row, which leaves
    // one of three.
    const std::string products = R"([{"code":1, "targetDevice":2}, {"code":2, "targetDevice":3}, {"code":3}])";
    Server().Next("dis.bin", {.body = Packed(products)});
    const std::string copy = AssetControl::PATH_FOLDER_DATA_STORE + "ANDROID/dis.bin";
    OpenTables();
    CHECK(Diamonds::Count() == 1);

    // Code 8 is not among the products that were served, so finding it shows that a readable copy
    // is used in place of the table.
    Files::Write(copy, CipherSimple::encrypt(R"([{"code":8}])"));
    OpenTables();
    CHECK(Diamonds::Contains(8));

    // One copy that does not decrypt, and one that decrypts to broken JSON. Both times the row
    // comes back from the table and the copy is written anew, again with the one row for this
    // device.
    for (const std::string& broken : {std::string("?"), CipherSimple::encrypt("[{")}) {
        Files::Write(copy, broken);
        OpenTables();
        CHECK(Diamonds::Contains(1));
        CHECK(Json::Parse(CipherSimple::decrypt(Files::Read(copy)).value()).Size() == 1);
    }
}

TEST_CASE_FIXTURE(Device, "a table that is opened in a later frame tells how it went, unless that is called off") {
    std::string heard;
    // Opens the table from json, calls it off in the same frame if asked to, and gives it three
    // frames to be done. Opening WordFilterControl again then makes it take its words from
    // whatever the storage holds by now.
    const auto open = [&](const char* json, bool isCalledOff = false) {
        const auto signal = New<CancellableSignal>();
        AssetControl::OpenStorageAsync<WordFilterData>(signal, json, [&](auto result) {
            heard += result == AssetControl::OPEN_STORAGE_ASYNC_RESULT::Ok ? "ok " : "except ";
        });
        if (isCalledOff) CancellableSignal::Cancel(signal);
        Frames(3);
        WordFilterControl::Open();
        return WordFilterControl::Words();
    };
    // In the order of the rows, not of their codes, which are 2 and 1.
    const std::vector<std::string> words{"darn", "blast"};
    CHECK(open(R"([{"code":2, "keyword":"darn"}, {"code":1, "keyword":"blast"}])") == words);
    CHECK(open("[]", true) == words);
    CHECK(open("[").empty());
    CHECK(open("").empty());
    // Four calls but three entries: the one that was called off reports nothing and leaves the
    // earlier words in place.
    CHECK(heard == "ok except ok ");
}

TEST_CASE_FIXTURE(Device, "the client claims only the version whose manifest it has on disk") {
    Files::CreateFolder(AssetControl::PATH_FILE_ASSETCONTEXT);  // so that it cannot be written
    CHECK(OpenTables() == Done);
    // The tables are all in, yet the version stays 0, because a client that claimed it would have
    // no manifest to show for it at the next start.
    CHECK(Client::assetVersion() == 0);

    Files::DeleteFolder(AssetControl::PATH_FILE_ASSETCONTEXT);
    OpenTables();
    CHECK(Client::assetVersion() != 0);
    Files::Write(AssetControl::PATH_FILE_ASSETCONTEXT, "{}");
    CHECK(OpenTables() == Done);  // the server is asked for all of it again
}

TEST_CASE_FIXTURE(Device, "the start goes on without news, and stops for good when it is closed") {
    Server().Next("Promotion.getNoticePopupData", {.code = -1});
    CHECK(OpenTables() == Done);

    // With one table gone there is something to fetch, so the run reaches IsDownloading and can be
    // closed in the middle of it.
    WWWFile::RemoveFile(AssetPathControl::TableFile("MusicData"));
    AssetControl::Open(false);
    WaitUntil([] { return AssetControl::IsDownloading; });
    AssetControl::Close();
    // Half a second in which an answer still on its way could wrongly carry the start on.
    Advance(0.5f);
    CHECK(AssetControl::State == None);
    CHECK_FALSE(Songs::IsOpened());
}

TEST_CASE_FIXTURE(Device, "media are fetched when the player has agreed to their size and has a connection") {
    OpenTables();
    CHECK(AssetControl::DownloadedSize > 1 << 20);
    // Just over 0.1 MB, which is 0.1 × 1,048,576 = 104,857.6 bytes, so the player is asked. The
    // case with the small download uses 104,857, just under it.
    AssetControl::DownloadedSize = 104'858;
    StartMedia(120);
    Advance(0.5f);
    CHECK(TextOf("Messages").c_str() == Contains("0.1 MB"));
    Tap("Frame/Foot/Cancel");
    Advance(0.5f);
    CHECK(AssetControl::State == RejectDownload);

    Settings::Set("network.type", "none");
    // Asks the question again after the refusal. Agreeing without a connection brings up the error
    // popup and fetches nothing.
    AssetControl::OnDownloadConfirm();
    Tap("Frame/Foot/Ok");
    WaitFor("Popup_Exception_1Btn");
    CHECK_FALSE(media.front()->IsInstalled());
    Settings::Unset("network.type");
    // This Ok is the error popup's. With the connection back it takes the download up again,
    // without another question.
    Tap("Frame/Foot/Ok");
    CHECK(FinishMedia() == Done);
    for (const auto& path : media) CHECK(path->IsInstalled());
    CHECK(AssetControl::IsResourceDownloadComplete);
    CHECK_FALSE(AssetControl::IsUpdating());
}

TEST_CASE_FIXTURE(Device, "what is on disk is looked for beside the frames, and then not again") {
    OpenTables();
    AssetControl::DownloadedSize = 0;
    StartMedia(8);
    REQUIRE(FinishMedia() == Done);

    static std::atomic<int> looks, looksInFrame;
    static const auto frames = std::this_thread::get_id();
    AssetControl::Open(false);
    // The swap has to come after the tables are dealt with and before the media are looked at, so
    // that the looks counted are those at media.
    WaitUntil([] { return AssetControl::State == OpenContents; });
    const auto sizeOf = std::exchange(WWWFile::SizeOf, [](const std::string&) -> int64_t {
        ++looks;
        looksInFrame += std::this_thread::get_id() == frames;
        return 0;
    });
    CHECK(Finish() == Done);
    WWWFile::SizeOf = sizeOf;
    CHECK(looks.load() >= 8);
    CHECK(looksInFrame.load() == 0);
    // The real SizeOf is back and the files are still on disk, but the size of 0 found during the
    // run is remembered, so they count as missing.
    for (const auto& path : AssetControl::GetDownloadList()) CHECK_FALSE(path->IsInstalled());
}

TEST_CASE_FIXTURE(Device,
                  "a file that goes while it is looked at is missing, and a mistake there is a failure like others") {
    OpenTables();
    AssetControl::DownloadedSize = 0;
    StartMedia(1);
    REQUIRE(FinishMedia() == Done);
    static std::string file;
    file = media.front()->FilePath();
    // begin runs after the swap, so that a download it starts meets the replaced SizeOf from its
    // first look. It may be left empty when a run is already under way.
    const auto finish = [&](int64_t (*sizeOf)(const std::string& url), Delegate<void()> begin = {}) {
        const auto before = std::exchange(WWWFile::SizeOf, sizeOf);
        begin();
        const AssetControl::STATE state = Finish();
        WWWFile::SizeOf = before;
        return state;
    };
    const auto mistake = [](const std::string&) -> int64_t { throw std::logic_error("a mistake"); };
    const auto open = [&] {
        AssetControl::Open(false);
        WaitUntil([] { return AssetControl::State == OpenContents; });
    };
    open();
    CHECK(finish(mistake) == Except);
    CHECK(finish(mistake, [&] { StartMedia(1); }) == Except);
    // Two runs, one line each: the exception thrown beside the frames reaches the log once per run
    // and ends it in Except.
    const std::string line = "getting tables and media: a mistake\n";
    CHECK(log.text == line + line);

    open();
    // Deletes the file and then reports a size of 1, as if it had gone right after the look. The
    // run still ends in Done, but the file must not pass for installed.
    CHECK(finish([](const std::string&) -> int64_t {
        Files::Delete(file);
        return 1;
    }) == Done);
    CHECK_FALSE(media.front()->IsInstalled());
}

TEST_CASE_FIXTURE(Device, "one file that breaks off fails a small download, for which nobody was asked") {
    OpenTables();
    AssetControl::DownloadedSize = 104'857;
    // Cuts off one answer among the eight files. That is enough for Except, and the installed
    // version stays 0.
    Server().Next("/media/", {.cut = true});
    StartMedia(8);
    CHECK(Popup::OpenCount() == 0);
    CHECK(FinishMedia() == Except);
    CHECK(log.text.c_str() == Contains("DOWNLOAD_FAILED:"));
    CHECK(AssetControl::InstalledAssetVersion() == 0);
}

TEST_CASE_FIXTURE(Device, "clearing the cache deletes the downloads and restarts; closing the popup does not") {
    OpenTables();
    const std::string table = AssetPathControl::TableFile("MusicData");
    CacheClearPopup::OpenStandard();
    Tap("Frame/Close");
    CHECK(Files::Exists(table));

    CacheClearPopup::OpenStandard();
    Tap("Frame/Foot/Ok");
    CHECK_FALSE(Files::Exists(table));
    CHECK(Client::assetVersion() == 0);
    // The files are gone as soon as Ok is tapped, while the restart takes further frames and has
    // to be waited for.
    WaitUntil([] { return !AssetControl::IsOpened(); }, "the restart");
}
