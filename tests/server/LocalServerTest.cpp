/*
 * Tests the server from outside: what it hands out without a sign-in, what it refuses, and what it
 * keeps when answers are lost, storage fails or the process is killed. Many tests use the shared
 * server from FreshServer, which is reset first. Those about folders, ports and stored files start
 * servers of their own below Folders::Home(), so that they can write to the data folder or occupy
 * it. Mishaps are queued with Next before the request that they are meant for, so the order of the
 * calls is part of these tests.
 */
#include "orrery/base/data/Cipher.h"
#include "orrery/base/data/Gzip.h"
#include "orrery/base/files/Files.h"
#include "server/base/Database.h"
#include "tests/server/Wire.h"

#include <fcntl.h>
#include <future>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace orrery;

// With 0 as the version held, the whole manifest comes back. With the current version the result
// is null, as there is nothing to renew.
static Json Manifest(Wire& wire, const Json& held = 0) {
    return wire.Send("Platform.checkAssetBundle", Json::Array({held}))["result"];
}

TEST_CASE("a client finds the calls, all tables and their media from the manifest alone") {
    LocalServer& server = FreshServer();
    const Json start = Json::Parse(Fetch(server.Address() + "/version/manifest/1.0.0.txt?t=5").body);
    CHECK(start["ServerUrl"] == Json(server.Address() + "/api"));
    CHECK(start["TesterIp"].IsArray());

    Wire wire(server.Address());
    CHECK(wire.Send("Platform.getTimestamp")["result"] == Json(LocalServer::testTime));
    const Json manifest = Manifest(wire);
    CHECK(manifest["context"].Size() == 72 + 1);
    CHECK(Manifest(wire, manifest["version"]).IsNull());
    CHECK(wire.Table("UpdateNoticeData") == Json::Array());
    CHECK(RowWith(wire.Table("LocaleData"), "code32", 101)["enUS"] == Json("Getting ready"));

    const Json song = RowWith(wire.Table("MusicData"), "code", 2111), addresses = wire.Table("URLs");
    // The first bytes show that the address leads to the right kind of file: OggS opens an Ogg
    // stream, and FF D8 a JPEG picture.
    for (const auto& [column, start] : {std::pair{"sound", "OggS"}, {"seqHard", "KSEQ"}, {"album", "\xff\xd8"}}) {
        const std::string address = song[column].AsText(), file = Fetch(address).body;
        const Json row = RowWith(addresses, "url", address);
        CHECK(file.starts_with(start));
        CHECK(row["size"] == Json(file.size()));
        // The address carries the version of its row as the query, so a file with a new version
        // also gets a new address.
        CHECK(address.ends_with("?" + row["version"].AsText()));
    }
}

TEST_CASE("no path leads to a file that the tables do not name") {
    const std::string address = FreshServer().Address();
    // Fetch does not encode or tidy the address, so the dots, the double slash and %2e reach the
    // server as they are written here.
    for (const std::string path :
         {"/media/../tables/CardData.csv", "/media/songs/../../assets/settings.ini", "/media//etc/passwd",
          "/media/%2e%2e/%2e%2e/assets/settings.ini", "/media/lists/draws.csv", "/tables/../port",
          "/media/songs/ninefold-sky.hard.chart", "/ranking/1/x/latest.json", "/"}) {
        CAPTURE(path);
        CHECK(Fetch(address + path).status == 404);
    }
}

TEST_CASE("a new month renews the tables with periods, and a client with the old ones is told") {
    LocalServer& server = FreshServer();
    Wire wire(server.Address());
    const Json before = Manifest(wire);
    // From now on the wire tells the server which tables it holds, and goes on naming this version
    // after the month has changed.
    wire.headers["X-KestRava-Asset-Version"] = before["version"].ToString();
    server.SetTime(LocalServer::testTime + 11 * hour);
    CHECK(wire.Send("Platform.getRegion")["code"] == Json(1000));

    server.SetTime(LocalServer::testTime + 13 * day);
    CHECK(wire.Send("Platform.getRegion")["code"] == Json(-2002));
    // The old version is still sent, but together with this header, and the request for the new
    // manifest has to be answered.
    wire.headers["X-KestRava-Asset-Ignore"] = "true";
    const Json after = Manifest(wire, before["version"]);
    CHECK(after["context"]["StarPassData"] != before["context"]["StarPassData"]);
    CHECK(after["context"]["LocaleData"] == before["context"]["LocaleData"]);
    // The new period starts 12.5 days after testTime. The 11 hours tried above fall before that,
    // the 13 days after it.
    CHECK(wire.Table("StarPassData")[0]["timeStartAt"] == Json(LocalServer::testTime + 13 * day - 12 * hour));
}

TEST_CASE("everybody is sent the news of all languages") {
    Wire wire(FreshServer(), Sample::New);
    // The news is asked for with the player's id and token in front, the notices with Send and so
    // without them.
    const Json news = wire.Result("Promotion.getNewsData"),
               notices = wire.Send("Promotion.getNoticePopupData")["result"];
    for (const Json& list : {news, notices})
        for (const int language : {0, 1, 9}) CHECK_FALSE(RowWith(list, "targetLanguage", language).IsNull());
    CHECK(Fetch(RowWith(news, "ObjectID", 10)["image"].AsText()).status == 200);
}

TEST_CASE("what is no proper call is refused, and the server goes on") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Rich);
    CHECK(wire.Code("Store.buyTheMoon") == -1000);
    CHECK(wire.Code("Store.buyHeadphone") == -1000);
    CHECK(wire.Code("Store.buyHeadphone", {"1"}) == -1000);
    // 65537 is 65536 + 1: cut to 16 bits it would become 1, which can be bought.
    CHECK(wire.Code("Store.buyHeadphone", {65537}) == -1000);
    // Send adds nothing in front, so here even the id and the token are missing.
    CHECK(wire.Send("Store.buyHeadphone")["code"] == Json(-1000));
    CHECK(Fetch(server.Address() + "/api", "rubbish").status == 400);

    // The copies keep the id and the token, so that one thing alone is wrong with each of them.
    Wire old = wire, foreign = wire;
    old.headers["X-KestRava-API-Version"] = "7";
    // The answer can still be read, because Resend opens it with the key from the settings and not
    // with the wire's own.
    foreign.key = std::string(32, 'x');
    CHECK(old.Code("Account.getUserData") == -2003);
    CHECK(foreign.Code("Account.getUserData") == -2003);
    // None of the refused purchases may have cost anything.
    CHECK(wire.Me()["diamond"] == Json(2000));
}

TEST_CASE("no body gets past the limit of its size") {
    LocalServer& server = FreshServer();
    // Three ways past a limit on size: one byte more than 64 KiB, a chunked body that does not
    // announce its length, and 2 MiB of one letter, which gzip packs into a few kilobytes. The
    // last would pass by its length alone, so it is refused for its encoding.
    const struct {
        std::string header, value, body;
        int status;
    } cases[] = {{"Accept", "*/*", std::string((64 << 10) + 1, 'x'), 413},
                 {"Transfer-Encoding", "chunked", "2\r\n{}\r\n0\r\n\r\n", 411},
                 {"Content-Encoding", "gzip", Gzip::Compress(std::string(2 << 20, 'x')), 415}};
    for (const auto& row : cases) {
        CAPTURE(row.header);
        CHECK(Fetch(server.Address() + "/enter/LIVE", row.body, {{row.header, row.value}}).status == row.status);
    }
    // FreshServer has emptied the list, so nothing of the three refused requests may be in it.
    CHECK(server.Requests().empty());
}

TEST_CASE("a purchase whose answer was lost is paid once, however often it is sent") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Rich);
    server.Next("Store.buyHeadphone", {.cut = true});
    CHECK(wire.Call("Store.buyHeadphone", {1}).IsNull());
    Wire busy(server, Sample::Week);
    // Another player's 300 calls, switching between 8 and 9, come in between. The kept answer has
    // to outlast them.
    for (int i = 0; i < 300; ++i) busy.Result("Account.changeLanguage", {8 + i % 2});
    // Resend repeats the same bytes under the same IV, so this is the same request and not a
    // second purchase.
    CHECK(wire.Resend()["result"][0]["quantity"] == Json(10));
    // One payment leaves 1985 diamonds; a second would leave 1970.
    CHECK(wire.Me()["diamond"] == Json(2000 - 15));
}

TEST_CASE("the answers that are kept tell nothing to who has the file and the wire's key") {
    const Path folder = Folders::Home() / "kept";
    const LocalServer server({.dataFolder = folder});
    Wire wire(server.Address());
    const std::string password = wire.Send("Account.createAuthentication")["result"]["localPassword"].AsText();
    // This server has had a single call, so the table's first answer is the one with the password.
    const std::string kept = serving::Database(folder / "players.sqlite").Value("SELECT body FROM answers").AsText();
    // The IV of sixteen A's stands in for the real one, which the file's owner would have to
    // guess. Decryption may also fail altogether, which counts as an empty text below.
    const auto opened = Aes::DecryptCbc(wire.key, std::string(16, 'A'), Base64::Decode(kept).value());
    CHECK(opened.value_or("").find(password) == std::string::npos);  // a wrong IV would spoil only the first block
    // Whoever repeats the request itself still gets the password, so the server can open what it
    // has kept.
    CHECK(wire.Resend()["result"]["localPassword"] == Json(password));
}

TEST_CASE("calls at the same time cannot spend the same diamonds") {
    Wire wire(FreshServer(), Sample::Week);
    std::vector<std::future<Json>> answers;
    // Each thread works on its own copy of the wire, because Send changes the headers and the
    // stored body.
    for (int i = 0; i < 12; ++i)
        answers.push_back(
            std::async(std::launch::async, [wire]() mutable { return wire.Call("Store.buyHeadphone", {3}); }));
    // With 530 diamonds at a price of 110, four of the twelve calls can succeed, and 90 diamonds
    // are left. If two calls read the same balance, the count or the rest would be different.
    CHECK(std::ranges::count_if(answers, [](auto& answer) { return answer.get()["code"] == Json(1000); }) == 530 / 110);
    CHECK(wire.Me()["freeDiamond"] == Json(530 % 110));
}

TEST_CASE("tests can script what goes wrong, once or more") {
    LocalServer& server = FreshServer();
    Wire wire(server, Sample::Rich);
    // The mishaps are used up in the order in which they were queued. This one covers two calls,
    // the dropped connection the third and the made-up result the fourth.
    server.Next("Store.buyHeadphone",
                {.code = -1008, .pushes = R"([{"method":"diamondStatus","params":[1,2]}])", .times = 2});
    server.Next("Store.buyHeadphone", {.drop = true});
    server.Next("Store.buyHeadphone", {.result = "[7]"});
    CHECK(wire.Call("Store.buyHeadphone", {1})["invoke"][0]["method"] == Json("diamondStatus"));
    CHECK(wire.Code("Store.buyHeadphone", {1}) == -1008);
    CHECK(wire.Call("Store.buyHeadphone", {1}).IsNull());
    CHECK(wire.Result("Store.buyHeadphone", {2}) == Json::Array({7}));
    // Scripted answers take the place of the purchase, so nothing has been paid.
    CHECK(wire.Me()["diamond"] == Json(2000));
    // The dropped call counts too: it had arrived before the connection was closed.
    CHECK(server.Requests("Store.").size() == 4);
    CHECK(server.Requests("Store.").back().params.ends_with(",2]"));

    const std::string address = server.Address() + "/tables/msd.bin", whole = Fetch(address).body;
    for (const serving::Mishap& mishap :
         {serving::Mishap{.httpStatus = 503}, {.cut = true}, {.damage = true}, {.body = "?"}})
        server.Next("msd.bin", mishap);
    CHECK(Fetch(address).status == 503);
    // Status 0 is how Fetch reports a broken connection.
    CHECK(Fetch(address).status == 0);
    const std::string damaged = Fetch(address).body;
    // Damage keeps the length, so a client cannot notice it by the size.
    CHECK((damaged.size() == whole.size() && damaged != whole));
    CHECK(Fetch(address).body == "?");
    CHECK(Fetch(address).body == whole);
}

TEST_CASE("a delayed answer holds up no other, and a reset ends the delay") {
    LocalServer& server = FreshServer();
    // An hour, far longer than the 120 seconds that Fetch waits for an answer, so the test can
    // pass only if the reset ends the delay.
    server.Next("/enter/", {.delayMs = 3'600'000});
    // The loop below waits until the server has noted this request. Otherwise the next Fetch could
    // come first and take the delay itself.
    auto delayed = std::async(std::launch::async, [&] { return Fetch(server.Address() + "/enter/LIVE", "{}"); });
    while (server.Requests("/enter/").empty()) std::this_thread::yield();
    CHECK(Json::Parse(Fetch(server.Address() + "/enter/LIVE", "{}").body)["wait_milliseconds"] == Json(0));
    CHECK(delayed.wait_for(std::chrono::seconds(0)) == std::future_status::timeout);
    server.Reset();
    CHECK(delayed.get().status == 200);
}

TEST_CASE("a server whose port has been taken finds another, unless it was told that one") {
    const Path folder = Folders::Home() / "crowded";
    const std::string taken = FreshServer().Address(), port = taken.substr(taken.rfind(':') + 1);
    // The folder now remembers a port that the shared server is using, as if another program had
    // taken it since the last start.
    Files::Write(folder / "port", port);
    CHECK_FALSE(LocalServer::HoldsAddress(folder));
    {
        const LocalServer server({.dataFolder = folder});
        CHECK(server.Address() != taken);
        CHECK(server.Address() == LocalServer::AddressOf(folder));  // where it will try first the next time
        CHECK(LocalServer::HoldsAddress(folder));
    }
    CHECK(LocalServer::HoldsAddress(folder));  // until somebody else has it
    // A port that was asked for by number is not exchanged for another: the start fails.
    CHECK_THROWS_WITH(LocalServer({.port = std::stoi(port)}), doctest::Contains("not free"));
}

TEST_CASE("a server does not start on a folder that it cannot have for itself, and says which") {
    const Path folder = Folders::Home() / "wanted";
    const auto start = [](const Path& dataFolder) { LocalServer({.dataFolder = dataFolder}); };
    {
        // The block ends this server before the tests below, which need the folder to be free
        // again.
        const LocalServer first({.dataFolder = folder});
        CHECK_THROWS_WITH(start(folder), doctest::Contains("wanted is in use"));
        CHECK(first.Address().ends_with(":" + Files::Read(folder / "port")));
    }
    // The first server has left a file named port, so no folder can be made below it.
    CHECK_THROWS_WITH(start(folder / "port/below"), doctest::Contains("port/below"));

    const std::string rubbish(4096, 'x');
    Files::Write(folder / "players.sqlite", rubbish);
    CHECK_THROWS_WITH(start(folder), doctest::Contains("wanted/players.sqlite: file is not a database"));
    CHECK(Files::Read(folder / "players.sqlite") == rubbish);  // somebody may still be able to mend it
}

TEST_CASE("only damaged players' data are called so: others stay as they are, and can be used again") {
    using enum serving::DatabaseError::Trouble;
    const Path folder = Folders::Home() / "troubles", file = folder / "players.sqlite";
    // Opens the database and gives the trouble that was thrown, or Other if it opened without one.
    const auto troubleWith = [](const Path& database) {
        try {
            serving::Database opened(database);
        } catch (const serving::DatabaseError& error) {
            return error.trouble;
        }
        return Other;
    };
    { serving::Database(file).Run("INSERT INTO steps VALUES ('of next year')"); }
    // The row added above names a step that this program does not know, which marks the file as
    // written by a later one.
    CHECK(troubleWith(file) == FromLaterVersion);
    Files::Write(file, std::string(4096, 'x'));
    CHECK(troubleWith(file) == Damaged);
    // Neither path can be a database file: the first is a folder, the second lies below a file.
    CHECK(troubleWith(folder) == NotWritable);
    CHECK(troubleWith(file / "below") == NotWritable);
}

TEST_CASE("a call that cannot be stored is not answered as done, and may be sent again") {
    const Path folder = Folders::Home() / "failing";
    LocalServer server({.dataFolder = folder, .samples = true, .time = LocalServer::testTime});
    Wire wire(server, Sample::Rich);
    // A second connection to the file that the server has open, through which the test can make
    // its writes fail.
    serving::Database disk(folder / "players.sqlite");
    // RAISE(ROLLBACK) undoes the whole transaction and not just this insert, so a purchase made in
    // it is undone together with its answer.
    disk.Run("CREATE TRIGGER noRoom BEFORE INSERT ON answers BEGIN SELECT RAISE(ROLLBACK, 'the disk is full'); END");
    CHECK(wire.Code("Store.buyHeadphone", {1}) == -1004);
    disk.Run("DROP TRIGGER noRoom");
    // The failure was not kept as the answer: the same bytes are carried out now, and paid once.
    CHECK(wire.Resend()["code"] == Json(1000));
    CHECK(wire.Me()["diamond"] == Json(2000 - 15));
}

/// The server as a program of its own, until it is killed without warning. Nobody reads what it logs.
struct ServerProgram {
    explicit ServerProgram(const Path& folder) {
        // The server's program is expected in the same folder as the running test.
        const Path program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("kestrava-server");
        std::string words[] = {program, "--samples", "--data", folder, "--time", std::to_string(LocalServer::testTime)};
        // One place more than there are words, left null, because the list of arguments has to end
        // with a null pointer.
        char* arguments[std::size(words) + 1] = {};
        std::ranges::transform(words, arguments, [](std::string& word) { return word.data(); });
        int ends[2];
        // O_CLOEXEC keeps the pipe's own ends out of the new program. The copies made by adddup2
        // do not have the flag, so its output and errors still arrive here.
        REQUIRE(pipe2(ends, O_CLOEXEC) == 0);
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        for (const int output : {STDOUT_FILENO, STDERR_FILENO})
            posix_spawn_file_actions_adddup2(&actions, ends[1], output);
        REQUIRE(posix_spawn(&process, program.c_str(), &actions, nullptr, arguments, environ) == 0);
        posix_spawn_file_actions_destroy(&actions);
        // While this end stayed open, the loop below would wait forever if the program died before
        // it named its address.
        close(ends[1]);
        const auto hasBegun = [this] { return address.find("http") != std::string::npos; };
        // Reads letter by letter up to the end of the first line that has http in it; earlier
        // lines are read over. If the output ends without one, the address becomes empty below.
        for (char letter; read(ends[0], &letter, 1) == 1 && (letter != '\n' || !hasBegun());) address += letter;
        address.erase(0, address.find("http"));
        // After this nobody holds the reading end, so what the server logs later meets a broken
        // pipe. It has to live with that.
        close(ends[0]);
    }
    ~ServerProgram() {
        // SIGKILL cannot be caught, so the server gets no chance to save or tidy up. Waiting for
        // its end makes sure that it has let go of the folder before another one starts.
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
    }

    pid_t process = 0;
    std::string address;
};

TEST_CASE("killed right after an answer, the server has lost nothing of it") {
    const Path folder = Folders::Home() / "killed";
    const serving::Credentials rich = LocalServer::CredentialsOf(Sample::Rich);
    std::optional<ServerProgram> program(folder);
    Wire wire(program->address);
    REQUIRE(wire.SignIn(rich.userID, rich.password, 0) == 1000);
    CHECK(wire.Code("Store.buyNothing") != 1000);  // which it logs
    wire.Result("Store.buyHeadphone", {3});

    // emplace destroys the first program, and so kills it, before it starts the second on the same
    // folder.
    program.emplace(folder);
    Wire after(program->address);
    after.id = wire.id;
    // There is no new sign-in: the token too must have outlived the kill.
    after.token = wire.token;
    CHECK(after.Me()["diamond"] == Json(2000 - 110));
    // The password and the token must not stand in clear text in any file of the folder, whether
    // database or log.
    for (const Path& file : Files::List(folder)) {
        CHECK(Files::Read(file).find(rich.password) == std::string::npos);
        CHECK(Files::Read(file).find(wire.token) == std::string::npos);
    }
}
