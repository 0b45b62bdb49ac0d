/*
 * Turns one encrypted request into one encrypted answer. The constructor decodes and decrypts the
 * body; Answer then runs CarryOut inside a database transaction and maps what is thrown to a code
 * for the client. CarryOut first looks for a kept answer to the same bytes. Failing that, it
 * checks the versions, finds the call, signs the player in where the call asks for it, runs it and
 * seals the result. The request's IV seals the answer and is also part of what a kept answer is
 * found by.
 */
#include "server/calls/Api.h"

#include "orrery/base/Log.h"
#include "orrery/base/data/Cipher.h"
#include "server/calls/Call.h"

namespace serving {

static constexpr size_t ivLength = 16, longestName = 80;  // a name goes into the log
static constexpr const char* apiVersion = "8";

// With secure_delete on, SQLite overwrites the dropped rows with zeros instead of leaving their
// bytes in free pages. AUTOINCREMENT does not hand out a number twice, so a higher number means a
// later answer.
static const Database::Step answerTable{"answers by player", R"(
    PRAGMA secure_delete = ON;
    DROP TABLE answers;
    PRAGMA secure_delete = OFF;
    CREATE TABLE answers (                                                -- the latest that changed something
        number INTEGER PRIMARY KEY AUTOINCREMENT,
        owner INTEGER NOT NULL,                                           -- 0: nobody was signed in
        request TEXT NOT NULL UNIQUE,
        body TEXT NOT NULL);
    CREATE INDEX answersByOwner ON answers (owner, number);
)"};
static const Database::Step fewerAnswers{
    "fewer answers", "DELETE FROM answers WHERE number NOT IN (SELECT max(number) FROM answers GROUP BY owner);",
    "answers by player"};

namespace {

/// A client that has missed an answer sends the same bytes again: it gets that answer, and does not pay twice.
/// Answers hold passwords and tokens, so each is locked with its request, which is not kept.
class KeptAnswers {
public:
    // The row stores the name but not the key. The key comes from a second digest with a prefix,
    // so it can be derived again from a repeated request but not read from the table.
    KeptAnswers(Database& database, const std::string& request)
        : database_(database), name_(Digest::Sha256(request)), key_(Digest::Sha256("key " + request).substr(0, 32)) {}

    std::optional<std::string> Find() const {
        const Json kept = database_.Value("SELECT body FROM answers WHERE request = ?", {name_});
        if (!kept.IsText()) return {};
        return Aes::DecryptCbc(key_, Iv(), Base64::Decode(kept.AsText()).value_or(""));
    }

    void Keep(std::optional<int64_t> player, const std::string& body) {
        constexpr int forEachPlayer = 8, forAllOthers = 256;  // who signs in shares these with others
        database_.Run("INSERT INTO answers (owner, request, body) VALUES (?, ?, ?)",
                      {player.value_or(0), name_, Base64::Encode(Aes::EncryptCbc(key_, Iv(), body))});
        // Counting from the newest, OFFSET 8 lands on a player's ninth answer; that one and all
        // older ones go, which leaves eight. With eight or fewer the subquery gives NULL, the
        // comparison is not true, and nothing is deleted.
        database_.Run("DELETE FROM answers WHERE owner = ?1 AND number <= "
                      "(SELECT number FROM answers WHERE owner = ?1 ORDER BY number DESC LIMIT 1 OFFSET ?2)",
                      {player.value_or(0), player ? forEachPlayer : forAllOthers});
    }

private:
    std::string Iv() const { return name_.substr(0, ivLength); }

    Database& database_;
    const std::string name_, key_;
};

}

ApiRequest::ApiRequest(const HttpRequest& request, const std::string& key)
    : request_(request), key_(key), iv_(request.Header("x-kestrava-aes-iv")) {
    const std::optional<std::string> secret = Base64::Decode(request.body);
    // Leaving early keeps params_ from being an array, which CheckVersions later refuses. iv_ is
    // already set, so if its length is right that refusal can still be sealed.
    if (iv_.size() != ivLength || !secret) return;
    const Json envelope = Json::TryParse(Aes::DecryptCbc(key, iv_, *secret).value_or("")).value_or(Json());
    if (!envelope["class"].IsText() || !envelope["method"].IsText() || !envelope["params"].IsArray()) return;
    name_ = (envelope["class"].AsText() + "." + envelope["method"].AsText()).substr(0, longestName);
    params_ = envelope["params"];
}

HttpResponse ApiRequest::Answer(Context& context, const Mishap& mishap) const {
    if (iv_.size() != ivLength) return {400};
    const auto refuse = [&](Code code) { return HttpResponse{.body = Seal(int(code), {}, Json::Array(), mishap)}; };
    // A code or a result in the mishap replaces the call, and nothing is carried out. With pushes
    // alone the call runs, and Seal appends them.
    if (mishap.code || mishap.result) {
        const Json result = Json::Parse(mishap.result.value_or("null"));
        return {.body = Seal(mishap.code.value_or(int(Code::OK)), result, Json::Array(), mishap)};
    }
    try {
        HttpResponse response;
        context.database.InTransaction([&] { response.body = CarryOut(context, mishap); });
        return response;
    } catch (const Passwords::Pending&) {
        // Has to reach the caller of Answer; the last handler would turn it into EXCEPT.
        throw;
    } catch (const Refusal& refusal) {
        return refuse(refusal.code);
    } catch (const DatabaseError&) {
        Log::Caught("server, " + name_);
        return refuse(Code::COULD_NOT_OPEN_DB_CONNECTION);
    } catch (...) {
        Log::Caught("server, " + name_);
        return refuse(Code::EXCEPT);
    }
}

void ApiRequest::CheckVersions(const Content& content) const {
    Require(params_.IsArray() && request_.Header("x-kestrava-api-version") == apiVersion, Code::REQUIRED_UPDATE_CLIENT);
    // The client sends this one by itself, also for a call that old tables must not fail: a result after midnight.
    if (name_ == "Account.applyAccessToken") return;
    const std::string held = request_.Header("x-kestrava-asset-version");
    Require(request_.Header("x-kestrava-asset-ignore") == "true" || held == "0" ||  // who has none has no old ones
                held == std::to_string(content.Packed().Version()),
            Code::REQUIRED_UPDATE_ASSET_DATA);
}

std::string ApiRequest::CarryOut(Context& context, const Mishap& mishap) const {
    KeptAnswers answers(context.database, iv_ + request_.body);
    // Comes before the version checks, so a repeated request gets its answer even if the tables
    // have changed since. That answer is already sealed under this same IV.
    if (std::optional<std::string> before = answers.Find()) return std::move(*before);

    CheckVersions(context.content);
    const Calls::Entry* const entry = Calls::Find(name_);
    if (!entry) throw std::runtime_error("there is no such call");

    // Taken before SignIn, so that a write made there counts too. A call that changed nothing is
    // simply run again when repeated. For one that did, the answer is kept in the transaction of
    // its changes, so neither is stored without the other.
    const int64_t changes = context.database.Changes();
    Call call(context, params_);
    if (entry->who == Calls::For::Players) call.SignIn();
    const Json result = entry->function(call);
    const std::string body = Seal(int(Code::OK), result, call.pushes, mishap);
    if (context.database.Changes() != changes) answers.Keep(call.Caller(), body);
    return body;
}

std::string ApiRequest::Seal(int code, const Json& result, Json pushes, const Mishap& mishap) const {
    const Json scripted = Json::Parse(mishap.pushes.empty() ? "[]" : mishap.pushes);
    for (const Json& push : scripted.Items()) pushes.Add(push);
    const Json answer = Json::Object({{"code", code}, {"result", result}, {"invoke", pushes.Size() ? pushes : Json()}});
    return Base64::Encode(Aes::EncryptCbc(key_, iv_, answer.ToString()));
}

}
