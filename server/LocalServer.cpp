/*
 * Runs the game's server on the loopback address, inside the program that owns it. Receive takes a
 * request on a thread of http_, lets the script note it and pick a mishap, then sends it to an API
 * call or through Route to tables, media, pages, rankings and accounts. Work that needs the
 * database goes through Alone, which holds mutex_ and fixes one time and one day's content for its
 * whole run. The clock lives in two atomics, so it can be set without waiting for that lock.
 */
#include "server/LocalServer.h"

#include "orrery/base/Log.h"
#include "orrery/base/files/Files.h"
#include "orrery/base/files/FolderLock.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"
#include "orrery/base/text/Strings.h"
#include "server/Samples.h"
#include "server/Script.h"
#include "server/accounts/MakerAccounts.h"
#include "server/calls/Api.h"
#include "server/calls/Call.h"
#include "server/leagues/SongRankings.h"
#include "server/web/Pages.h"
#include "world/packing/Periods.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace serving {

namespace {

/// Read once, for all servers of a program.
struct Sources {
    static const Sources& Shared() {
        static const Sources& sources = *new Sources;  // never destroyed: a static server may outlive the statics
        return sources;
    }

    Sources() {
        for (const std::string& problem : media.GetProblems()) Log::Warning(problem);
    }

    static void Announce(size_t count) { Log::Info("packing " + std::to_string(count) + " pictures and charts"); }

    const packing::World world;
    const packing::Media media{world, Announce};
};

// Null for a server in memory. With a folder, a lock held elsewhere makes this throw, which keeps
// two servers off one database.
std::unique_ptr<FolderLock> LockOf(const Path& dataFolder) {
    return dataFolder.empty() ? nullptr : std::make_unique<FolderLock>(dataFolder, FolderLock::IfHeld::Fail);
}

std::string AddressAt(const std::string& port) { return "http://127.0.0.1:" + port; }

HttpResponse JsonResponse(const Json& value) {
    if (value.IsNull()) return {404};
    return {.body = value.ToString(), .type = "application/json"};
}

std::string MediaType(std::string_view path) {
    constexpr std::pair<std::string_view, const char*> types[]{{".png", "image/png"},
                                                               {".jpg", "image/jpeg"},
                                                               {".ogg", "audio/ogg"},
                                                               {".mp4", "video/mp4"},
                                                               {".webm", "video/webm"}};
    const auto* const found = std::ranges::find_if(types, [=](const auto& type) { return path.ends_with(type.first); });
    return found == std::end(types) ? HttpResponse().type : found->second;
}

}

// Holds the state behind LocalServer. mutex_ guards the database, the random numbers and the
// letters; contentMutex_ guards content_ alone. Alone takes mutex_ and then, through ContentAt,
// contentMutex_, so nothing may call Alone while it holds contentMutex_. Work inside Alone must
// not call Alone again either: one thread cannot lock a std::mutex twice.
class LocalServer::Service {
public:
    explicit Service(Options given);
    ~Service() { script.Clear(); }

    int64_t Time() const { return ahead + (time == realTime ? DateTime::UtcNow().ToUnixMilliseconds() : time.load()); }
    // Leaves out `ahead`, so that moving the machine's clock makes no span of time longer or
    // shorter.
    int64_t SteadyTime() const {
        using namespace std::chrono;
        const auto real = duration_cast<milliseconds>(steady_clock::now().time_since_epoch());
        return time == realTime ? real.count() : time.load();
    }
    void Reset();

    /// `work` has the database and today's content to itself. It begins again after each password that takes long.
    template <class Work>
    auto Alone(Work work) {
        // `passwords` outlives the rounds, so what Finish worked out is there for the next one.
        // Pending leaves the inner block first, which frees mutex_, so the slow part holds up
        // nobody else. `work` may thus run several times: what it does before a Pending must bear
        // being done again.
        for (Passwords passwords;;) try {
                const std::lock_guard lock(mutex_);
                const int64_t now = Time();  // read once, or midnight could fall between rows and time
                // Keeps the day's content alive until `work` is done, even if another thread
                // replaces content_ meanwhile.
                const std::shared_ptr<const Content> content = ContentAt(now);
                Context context{database_, *content, random_, passwords, now, SteadyTime()};
                return work(context);
            } catch (const Passwords::Pending& pending) {
                passwords.Finish(pending);
            }
    }

    static constexpr int64_t realTime = std::numeric_limits<int64_t>::min();

    // Comes first because time, folderLock_ and database_ are initialised from it.
    const Options options;
    std::string address;
    std::atomic<int64_t> time;
    std::atomic<int64_t> ahead = 0;  // of that
    Script script;
    std::vector<Letter> letters;  // only while alone

private:
    int TakePort();
    std::shared_ptr<const Content> ContentAt(int64_t now);
    void AddSamples();

    HttpResponse Receive(const HttpRequest& request);
    HttpResponse Route(const HttpRequest& request);
    HttpResponse Manifest() const;
    HttpResponse Table(const std::string& fileName);
    HttpResponse Media(const std::string& path) const;
    HttpResponse Ranking(const std::string& path);
    HttpResponse MakerAccount(const HttpRequest& request);
    HttpResponse Games(const HttpRequest& request);

    const std::string key_ = Settings::Text("cipher.key");
    const std::string authorization_ = Settings::Text("account.authorization");
    // Stands before database_, so the folder is locked before the database opens in it and let go
    // only after it has closed.
    const std::unique_ptr<FolderLock> folderLock_ = LockOf(options.dataFolder);
    const Sources& sources_ = Sources::Shared();

    std::mutex contentMutex_;
    std::shared_ptr<const Content> content_;
    std::mutex mutex_;
    Database database_;
    Random random_;
    std::unique_ptr<Database> firstDatabase_;  // what Reset goes back to
    Random firstRandom_;
    std::atomic<uint64_t> queueTickets_ = 0;
    HttpServer http_;  // last, so that its threads end before what they use
};

LocalServer::Service::Service(Options given)
    : options(std::move(given)), time(options.time.value_or(realTime)),
      database_(options.dataFolder.empty() ? Path() : options.dataFolder / "players.sqlite") {
    if (key_.size() != 32)
        throw std::invalid_argument("cipher.key: wanted 32 bytes, found " + std::to_string(key_.size()));
    // The address has to be known first: ContentAt puts it into the terms of the tables, and
    // AddSamples gets its content the same way.
    address = AddressAt(std::to_string(TakePort()));
    for (const std::string& problem : ContentAt(Time())->Packed().GetProblems()) Log::Warning(problem);
    AddSamples();
    // Copied after the samples are made, so Reset brings them back, along with the state of the
    // random numbers, without making them again.
    if (options.dataFolder.empty()) {
        firstDatabase_ = std::make_unique<Database>(Path());
        firstDatabase_->CopyFrom(database_);
        firstRandom_ = random_;
    }
    http_.Listen([this](const HttpRequest& request) { return Receive(request); });
}

/// The tables hold the server's address: on another port, clients have to fetch most of them again.
int LocalServer::Service::TakePort() {
    const Path note = options.dataFolder / "port";
    const bool keepsPort = options.port == 0 && !options.dataFolder.empty();
    // A note that is missing or no port number, such as "70000", counts as 0, and port 0 lets the
    // system choose.
    const int last = keepsPort ? TryParseNumber<uint16_t>(Files::TryRead(note).value_or("")).value_or(0) : 0;

    std::optional<int> port = http_.Bind(keepsPort ? last : options.port);
    // A last port that is taken gives way to any free one, but a port named in the options does
    // not: that ends in the exception below.
    if (!port && keepsPort) port = http_.Bind(0);
    if (!port)
        throw std::runtime_error("wanted port " + std::to_string(options.port) + " of 127.0.0.1, but it is not free");
    // AddressOf and HoldsAddress read this note, also from other programs. With a port from the
    // options `last` is 0, so the note is written on each start.
    if (!options.dataFolder.empty() && *port != last) Files::Write(note, std::to_string(*port));
    return *port;
}

std::shared_ptr<const Content> LocalServer::Service::ContentAt(int64_t now) {
    const packing::Edition::Terms terms{address, packing::Periods::Today(now)};
    // Held while new content is built, so two requests just after midnight build it once and the
    // second waits.
    const std::lock_guard lock(contentMutex_);
    if (!content_ || content_->Packed().GetTerms() != terms)
        content_ = std::make_shared<Content>(sources_.world, sources_.media, terms);
    return content_;
}

void LocalServer::Service::AddSamples() {
    if (!options.samples) return;
    Alone([](Context& context) {
        context.random = Random(1);  // the same cards every time
        // A database on disk that already has a login stays as it is, so a restart adds no second
        // set of samples.
        if (!context.database.Finds("SELECT 1 FROM logins"))
            context.database.InTransaction([&] { Samples::Create(context); });
    });
}

void LocalServer::Service::Reset() {
    if (!firstDatabase_) throw std::logic_error("a server that keeps its players on disk cannot be reset");
    script.Clear();
    // The clock goes back before Alone reads it, so the work below gets the content of the
    // starting day.
    time = options.time.value_or(realTime);
    ahead = 0;
    Alone([this](Context& context) {
        context.database.CopyFrom(*firstDatabase_);
        context.random = firstRandom_;
        letters.clear();
    });
}

// Whatever is thrown below, from a request that cannot be read to a failing call, ends in the log
// and as status 500.
HttpResponse LocalServer::Service::Receive(const HttpRequest& request) try {
    if (request.path != "/api")
        return Script::Befall(script.Receive({request.path, request.body}), [&] { return Route(request); });

    const ApiRequest call(request, key_);
    const Mishap mishap = script.Receive({call.Name(), call.Params().ToString()});
    const auto answer = [&](Context& context) { return call.Answer(context, mishap); };
    // Befall stands around Alone, not inside it, so what it does before and after the answer does
    // not hold mutex_.
    return Script::Befall(mishap, [&] { return Alone(answer); });
} catch (...) {
    Log::Caught("server, " + request.path);
    return {500};
}

HttpResponse LocalServer::Service::Route(const HttpRequest& request) {
    // "/tables/msd.bin" splits into "tables" and "msd.bin". Without a second slash, as in
    // "/enter", the answer is 404.
    const size_t slash = request.path.find('/', 1);
    if (slash == std::string::npos) return {404};
    const std::string folder = request.path.substr(1, slash - 1), rest = request.path.substr(slash + 1);

    if (folder == "version" && rest.starts_with("manifest/")) return Manifest();
    if (folder == "tables") return Table(rest);
    if (folder == "media") return Media(rest);
    if (folder == "pages") return WebPage(sources_.world, rest, request);
    if (folder == "ranking") return Ranking(rest);
    if (folder == "v1") return rest == "page/games" ? Games(request) : MakerAccount(request);
    // The login queue: this server is never crowded.
    if (folder == "enter")
        return JsonResponse(Json::Object({{"id", ++queueTickets_}, {"wait_milliseconds", 0}, {"count", 0}}));
    if (folder == "leave") return JsonResponse(Json::Object());
    return {404};
}

HttpResponse LocalServer::Service::Manifest() const {
    return JsonResponse(Json::Object({{"ActiveVersion_Android", "0.0.0"},
                                      {"ActiveVersion_IOS", "0.0.0"},
                                      {"ServerUrl", address + "/api"},
                                      {"TermsVersion", "1"},
                                      {"MusicRankServerUrl", address + "/ranking/"},
                                      {"Cryption", "1"},
                                      {"OfferwallSuffix", ""},
                                      {"MaintenanceUrl", ""},
                                      {"TransactionUrl", address + "/pages/sales"},
                                      {"ProbabilityUrl", address + "/pages/rates"},
                                      {"DateOfBirth", "0"},
                                      {"TesterIp", Json::Array()},
                                      {"TolvanAccountDev", "0"}}));
}

HttpResponse LocalServer::Service::Table(const std::string& fileName) {
    // File gives back a string of its own, so the content may go once this line is done.
    std::optional<std::string> file = ContentAt(Time())->Packed().File(fileName, key_);
    return file ? HttpResponse{.body = std::move(*file)} : HttpResponse{404};
}

/// The path is only ever looked up, so no path leads to any other file.
HttpResponse LocalServer::Service::Media(const std::string& path) const {
    // Needs no lock: the media are made once and only read afterwards.
    const packing::MediaFile* const media = sources_.media.AtPath(path);
    return media ? HttpResponse{.body = Files::Read(media->file), .type = MediaType(path)} : HttpResponse{404};
}

/// SEASON/SONG/latest.json
HttpResponse LocalServer::Service::Ranking(const std::string& path) {
    const std::vector<std::string> parts = Strings::Split(path, '/');
    if (parts.size() != 3 || (parts[2] != "latest.json" && parts[2] != "latest_first.json")) return {404};
    // "3/12/latest.json" asks for season 3 and song 12. A part that is no number becomes -1 and is
    // still looked up.
    const int season = TryParseNumber<int>(parts[0]).value_or(-1), song = TryParseNumber<int>(parts[1]).value_or(-1);
    return JsonResponse(Alone(
        [&](Context& context) { return SongRankings(context).Ranking(season, song, parts[2] != "latest.json"); }));
}

HttpResponse LocalServer::Service::MakerAccount(const HttpRequest& request) {
    return Alone([&](Context& context) {
        MakerAccounts accounts(context);
        HttpResponse response;
        // Letters are handed on after Answer has returned. If a Pending breaks it off, `accounts`
        // is made anew in the next round, so no letter is added twice.
        context.database.InTransaction([&] { response = accounts.Answer(request, authorization_); });
        for (const Letter& letter : accounts.Letters()) {
            letters.push_back(letter);
            if (options.dataFolder.empty()) continue;
            const Path file = options.dataFolder / "letters.txt";
            const std::string text = "To: " + letter.to + "\n" + letter.subject + ": " + letter.text + "\n\n";
            // The file is read and written back whole; mutex_, held by Alone, keeps two requests
            // from losing each other's letter.
            Files::Write(file, Files::TryRead(file).value_or("") + text, Files::Access::OwnerOnly);
            Log::Info("server: a letter has come, in " + file.string());
        }
        return response;
    });
}

/// The page of a maker account. No id and no nickname holds markup.
HttpResponse LocalServer::Service::Games(const HttpRequest& request) {
    const auto games =
        Alone([&](Context& context) { return MakerAccounts(context).GamesOf(request.Query("access_token")); });
    if (!games) return {401};
    HttpResponse page = WebPage(sources_.world, "games", request);
    if (games->player.empty()) CutPart(page.body, "player");
    if (!games->hasGift) CutPart(page.body, "gift");
    page.body = Strings::Replace(page.body, "{account}", games->account);
    page.body = Strings::Replace(page.body, "{player}", games->player);
    return page;
}

LocalServer::LocalServer(Options options) : service_(std::make_unique<Service>(std::move(options))) {}
LocalServer::~LocalServer() = default;

const std::string& LocalServer::Address() const { return service_->address; }

std::string LocalServer::AddressOf(const Path& dataFolder) {
    const std::optional<std::string> port = Files::TryRead(dataFolder / "port");
    return port ? AddressAt(*port) : "";
}

static bool IsRunningOn(const Path& dataFolder) try {
    // Tries the lock and gives it back at once. A missing folder means nobody runs there. A held
    // lock throws a FileError, and any other FileError counts as running too.
    if (Files::FolderExists(dataFolder)) const FolderLock free(dataFolder, FolderLock::IfHeld::Fail);
    return false;
} catch (const FileError&) {
    return true;
}

static bool IsAnyoneAt(uint16_t port) {
    const int line = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    sockaddr_in there{};
    there.sin_family = AF_INET;
    there.sin_port = htons(port);
    there.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    const bool answers = connect(line, reinterpret_cast<const sockaddr*>(&there), sizeof there) == 0;
    close(line);
    return answers;
}

bool LocalServer::HoldsAddress(const Path& dataFolder) {
    const auto port = TryParseNumber<uint16_t>(Files::TryRead(dataFolder / "port").value_or(""));
    // A running server holds its address. If none runs, the noted port still counts as its own as
    // long as nobody answers there; without a note the result is then false.
    return IsRunningOn(dataFolder) || (port && !IsAnyoneAt(*port));
}

int64_t LocalServer::Time() const { return service_->Time(); }
// Time adds `ahead` again, so it is taken off here: with `ahead` 200, SetTime(1000) stores 800 and
// Time gives 1000. SetClockRight(50) after that makes it 1050.
void LocalServer::SetTime(int64_t time) { service_->time = time - service_->ahead; }
void LocalServer::SetClockRight(int64_t milliseconds) { service_->ahead += milliseconds; }

void LocalServer::Next(const std::string& name, Mishap mishap) { service_->script.Add(name, std::move(mishap)); }
bool LocalServer::HasMishaps() const { return service_->script.HasMishaps(); }
std::vector<Received> LocalServer::Requests(const std::string& piece) const { return service_->script.Requests(piece); }

std::vector<Letter> LocalServer::Letters() const {
    return service_->Alone([this](Context&) { return service_->letters; });
}

void LocalServer::ExpireTokens() {
    service_->Alone([](Context& context) { context.database.Run("UPDATE tokens SET expiresAt = 0"); });
}

Credentials LocalServer::CredentialsOf(Sample sample) { return Samples::CredentialsOf(sample); }

std::string LocalServer::LoginResult(Sample sample) const {
    if (!service_->options.samples) throw std::logic_error("wanted a sample player, but this server has none");
    return service_->Alone(
        [&](Context& context) { return Player(context, CredentialsOf(sample).objectID).AsLoginResult().ToString(); });
}

std::string LocalServer::Tell(int64_t player, const std::string& name, const std::string& params) const {
    const Calls::Entry* const entry = Calls::Find(name);
    if (!entry) throw std::logic_error("there is no call " + name);
    // Goes straight to the function of the call, with SignInAs in place of a token. It works on
    // the real database, so what the call changes is no rehearsal.
    return service_->Alone([&](Context& context) {
        Call call(context, Json::Parse(params));
        call.SignInAs(player);
        return entry->function(call).ToString();
    });
}

void LocalServer::Reset() { service_->Reset(); }

}
