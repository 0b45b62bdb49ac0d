/*
 * Checks what the loader makes of a request: where the data comes from, what is kept on disk and
 * in memory, and who is told. Start queues a load, and Settle then drives the frames until it has
 * ended and its Result holds data or an error. Load does both and empties the memory first, so
 * that it shows what the disk and the network give. Answers are prepared with Serve before the
 * load that uses them, and Fetches tells afterwards whether the network was asked.
 */
#include "orrery/draw/Texture.h"
#include "tests/data/Downloads.h"

using namespace Ext;
using doctest::Contains;
using Type = WWWFile::TYPE;
using Order = WWWFile::ORDER;
using Location = WWWFile::Location;
using Result = Ptr<WWWFile::Result>;

namespace {

struct Loader : Downloads {
    // The name serves as key, file name and address at once, so two calls with one name mean the
    // same file.
    Result Start(Type type, const std::string& name, const std::string& version = "1", unsigned options = 0,
                 WWWFile::OnResultCallback callback = {}, Order order = Order::Default) {
        return WWWFile::Load(type, name, File(name), version, Location::CreateNet(Url(name), false), options, order,
                             callback);
    }
    /// As after a new start: nothing is in memory.
    WWWFile::Data Load(Type type, const std::string& name, const std::string& version = "1", unsigned options = 0) {
        WWWFile::RemoveRamCacheAll();
        const Result result = Start(type, name, version, options);
        Settle();
        // Returned as a copy, since the Result itself ends with this function.
        return *result->Value();
    }
};

}

TEST_CASE_FIXTURE(Loader, "a file is fetched once for each version") {
    Serve("song", {.body = "first"});
    CHECK(Load(Type::Bytes, "song", "12").Bytes == "first");
    CHECK(Files::Read(File("song.ver")) == "12");

    const WWWFile::Data again = Load(Type::Bytes, "song", "12", WWWFile::OPTION_GET_FILE_SIZE);
    CHECK(again.Bytes == "first");
    // -1 stands for the disk; a download would give the place of its location in the list.
    CHECK(again.SucceedLocation == -1);
    CHECK(again.FileSize == 5);
    // The file is already there in this version, so there is nothing to save, and its bytes are
    // not read either.
    CHECK_FALSE(Load(Type::Bytes, "song", "12", WWWFile::OPTION_SAVE_ONLY).IsLoaded());
    CHECK(Fetches("song") == 1);

    Serve("song", {.body = "second"});
    CHECK(Load(Type::Bytes, "song", "13").Bytes == "second");
    // The version must change together with the file, or the next load of 13 would fetch it again.
    CHECK(Files::Read(File("song.ver")) == "13");
}

TEST_CASE_FIXTURE(Loader, "what did not arrive whole is never kept") {
    const std::pair<const char*, serving::Mishap> cases[] = {
        {"missing", {.httpStatus = 404}},
        {"dropped", {.drop = true}},
        {"half", {.body = Png(64), .cut = true}},
        {"damaged", {.body = Png(64), .damage = true}},
    };
    // The reversed type has its own way to the disk, so it must turn down the same answers.
    for (const Type type : {Type::Texture, Type::ReverseTexture})
        for (const auto& [name, mishap] : cases) {
            INFO(std::string(name));
            Serve(name, mishap);
            const WWWFile::Data data = Load(type, name);
            CHECK_FALSE(data.IsSucceed);
            CHECK(data.Error != "");
            // Neither the file nor its .ver may stay: with both in place, the next load would take
            // the broken data for current.
            CHECK(Files::List(folder).empty());
        }
}

TEST_CASE_FIXTURE(Loader, "what has another size than at its address is not kept, and fetched again") {
    // Every address now claims 4 bytes. The 6 of the first answer do not fit, and neither does the
    // empty file below, although its version is right.
    const auto before = std::exchange(WWWFile::SizeOf, [](const std::string&) -> int64_t { return 4; });
    Serve("film", {.body = "<html>"});
    CHECK_FALSE(Load(Type::Bytes, "film", "1", WWWFile::OPTION_SAVE_ONLY).IsSucceed);
    CHECK_FALSE(Files::Exists(File("film")));

    Files::Write(File("film"), "");
    Files::Write(File("film.ver"), "1");
    Serve("film", {.body = "film"});
    CHECK(Load(Type::Bytes, "film").Bytes == "film");
    // SizeOf is shared by all loads, so later tests need the old one back.
    WWWFile::SizeOf = before;
}

TEST_CASE_FIXTURE(Loader, "a picture that is damaged on disk is fetched again, and a reversed one is stored reversed") {
    // The version agrees, so the loader tries this file first and finds out only when it reads the
    // picture.
    Files::Write(File("card"), "rubbish");
    Files::Write(File("card.ver"), "1");
    const std::string png = Png(5);
    Serve("card", {.body = png});
    CHECK(Load(Type::ReverseTexture, "card").Texture->Width() == 5);
    CHECK(log.text.c_str() == Contains("WWWFILE_FAILED_FROM_FILE:file://"));
    CHECK(Files::Read(File("card")) == std::string(png.rbegin(), png.rend()));
    // Read from the disk this time, which shows that the bytes are turned round again before they
    // are decoded.
    CHECK(Load(Type::ReverseTexture, "card").Texture->Width() == 5);
    // The weight is that of the decoded picture, 5 by 2 pixels of 4 bytes, or 40, and not that of
    // the file.
    CHECK(WWWFile::RamCacheMap()->WeightCurrent() == 5 * 2 * 4);
    CHECK(Fetches("card") == 1);
}

TEST_CASE_FIXTURE(Loader, "a few bytes that claim a huge picture get no room for it") {
    // 4096 by 1025 is 4198400 pixels, one row more than the limit of 4194304. A single colour
    // packs into a small file, so its length gives no warning.
    Serve("huge", {.body = orrery::Picture(4096, 1025).EncodePng()});
    CHECK_FALSE(Load(Type::Texture, "huge").Texture);
    CHECK(log.text.c_str() == Contains("wanted a picture of at most 4194304 pixels"));
}

TEST_CASE_FIXTURE(Loader, "a disk that takes nothing fails only the load that was meant for it") {
    Files::Write(folder, "a file where the folder should be");
    // Two answers, because the first load can leave nothing on the disk for the second.
    Serve("song", {.body = "notes", .times = 2});
    CHECK(Load(Type::Bytes, "song").Bytes == "notes");
    // With this option the file is the whole purpose, so a failed write fails the load; above, the
    // bytes had still arrived.
    CHECK_FALSE(Load(Type::Bytes, "song", "1", WWWFile::OPTION_SAVE_ONLY).IsSucceed);
    CHECK(log.text.c_str() == Contains("WWWFILE_FAILED_WRITE"));
}

TEST_CASE_FIXTURE(Loader, "locations are tried in turn, and only a packed one may be a file") {
    Files::Write(File("secret"), "private");
    const std::string secret = "file://" + File("secret");
    Serve("old.ver", {.body = "1"});
    Serve("mirror.ver", {.body = "2"});
    // The first is a file and is passed over. The .ver of old says 1 where 2 is wanted, so the
    // mirror, whose version agrees, gives the data.
    const auto locations = Location::CreateSimple({secret, Url("old"), Serve("mirror", {.body = "new"}), "x"});
    const Result fetched = WWWFile::Load(Type::Bytes, "", File("a"), "2", locations, 0, Order::Solo, {});
    // A net location may not name a file, whatever its flag says; the same address as a packed
    // location is read below.
    const Result stolen = WWWFile::LoadFrom_Location(Type::Bytes, Location::CreateNet(secret, true), 0, {}, {});
    const Result packed = WWWFile::Load(Type::Bytes, "", File("b"), "", Location::CreateBuiltIn(secret), 0, {}, {});
    Settle();
    CHECK(fetched->Value()->Bytes == "new");
    CHECK(fetched->Value()->Url() == Url("mirror"));
    CHECK_FALSE(stolen->Value()->IsSucceed);
    CHECK(packed->Value()->Bytes == "private");
    // What is packed is already on the device, so no copy is stored.
    CHECK_FALSE(Files::Exists(File("b")));
}

TEST_CASE_FIXTURE(Loader, "requests for one key share one transfer, which outlives the first of them") {
    Serve("jacket", {.body = Png(3)});
    std::string heard;
    const Result first = Start(Type::Texture, "jacket", "1", 0, [&](const Result&) { heard += "first "; });
    Start(Type::Texture, "jacket", "1", 0, [&](const Result&) { heard += "second "; });
    // Alone, this would stop the transfer, but the second request still needs it.
    first->Cancel(true);
    Settle();
    // The callback runs within the call: no frame passes before heard is checked.
    WWWFile::LoadFrom_Ram("jacket", [&](const Result& hit) { heard += hit->Value()->Texture ? "at once" : ""; });
    CHECK(heard == "second at once");
    CHECK(Fetches("jacket") == 1);

    WWWFile::Update();
    // 0 means that the picture is still in memory though nobody uses it; a key that is not there
    // gives -1.
    CHECK(WWWFile::GetRamCacheRefCount("jacket") == 0);
    CHECK(WWWFile::RamCacheMap()->WeightCurrent() == 3 * 2 * 4);
    CHECK(WWWFile::LoadFrom_Ram("other", {})->Value()->Except == "WWWFILE_RAMCACHE_NOT_FOUND");
}

TEST_CASE_FIXTURE(Loader, "a cancelled load tells nobody, and reaches the disk unless it is stopped") {
    bool isHeard = false;
    // Three ways to give up: stop the transfer, leave it to finish, or cancel everything at once.
    // The last two still store the file.
    for (const std::string name : {"stopped", "left", "all"}) {
        Serve(name, {.body = "notes"});
        const Result result = Start(Type::Bytes, name, "1", 0, [&](const Result&) { isHeard = true; });
        if (name == "all") WWWFile::StopTasks();
        else result->Cancel(name == "stopped");
        // The error is set at once, before any frame has passed.
        CHECK(result->Value()->Error == "Canceled");
        Settle();
        CHECK(Files::Exists(File(name)) == (name != "stopped"));
        CHECK(WWWFile::GetRamCacheRefCount(name) == -1);
    }
    CHECK_FALSE(isHeard);
}

TEST_CASE_FIXTURE(Loader, "a busy worker serves the foremost first, and goes on after a callback that throws") {
    std::string served;
    // A is first to reach the worker and is served first. Of those that wait, a Foremost one goes
    // ahead of the others, even of an earlier Foremost, so S comes before R; P and Q keep their
    // order.
    for (const auto& [name, order] : {std::pair{"A", Order::Default},
                                      {"P", Order::Default},
                                      {"Q", Order::Default},
                                      {"R", Order::Foremost},
                                      {"S", Order::Foremost}}) {
        Start(Type::Bytes, name, "1", 0, [&](const Result& result) {
            served += result->Key();
            throw std::runtime_error("a mistake");
        }, order);
        // These loads without a source fill the round, so that the next named one comes to the
        // same worker and has to wait there.
        for (int other = 1; other < WWWFile::LoadSlotCapacity; ++other) WWWFile::LoadFrom_Location({}, {}, 0, {}, {});
    }
    Settle();
    CHECK(served == "ASRPQ");
}

TEST_CASE_FIXTURE(Loader, "a restart leaves no load that never ends") {
    const Result lost = Start(Type::Bytes, "song");
    // Drops the running tasks, and with them the one that would have ended this load. Settle could
    // not finish if the load still counted as waiting.
    CoroutineTaskManager::ClearTasks();
    Settle();
    CHECK(lost->Value()->IsDone);
    CHECK(WWWFile::GetRamCacheRefCount("song") == -1);
}

TEST_CASE_FIXTURE(Loader, "loads that fail together each tell their own reason") {
    Serve("missing", {.httpStatus = 404});
    Serve("busy", {.httpStatus = 503});
    // Started together, before any frame, so that an error kept in common would show up in the
    // wrong result.
    const Result missing = Start(Type::Bytes, "missing"), busy = Start(Type::Bytes, "busy");
    const Result sourceless = WWWFile::LoadFrom_Location(Type::Bytes, {}, 0, Order::Default, {});
    Settle();
    CHECK(missing->Value()->Error.c_str() == Contains("404"));
    CHECK(busy->Value()->Error.c_str() == Contains("503"));
    // Without a location nothing was tried, so the load ends without an error text.
    CHECK(sourceless->Value()->Error == "");
}

TEST_CASE("bytes are read as a text, also when there are fewer than a mark has") {
    // After the mark come one plain unit and a pair, D83C DF1F, which together make the single
    // character U+1F31F.
    CHECK(WWWFile::Data{.Bytes = "\xFF\xFE\x4C\x6B\x3C\xD8\x1F\xDF"}.Utf16WithoutBom() == "歌\U0001F31F");
    // The accented letter is two bytes in UTF-8, and each becomes a question mark.
    CHECK(WWWFile::Data{.Bytes = "né"}.Ascii() == "n??");
    // Three bytes are dropped without a look at what they are, so the caller must know that a mark
    // is there. Shorter data gives an empty text.
    CHECK(WWWFile::Data{.Bytes = "plain"}.Utf8WithoutBom() == "in");
    CHECK(WWWFile::Data{.Bytes = "a"}.Utf8WithoutBom() == "");
    CHECK(WWWFile::Data().Utf16() == "");
}
