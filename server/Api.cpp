/*
 * Turns an encrypted request into an encrypted answer. The constructor unpacks the body into a
 * name and parameters; Answer then runs the call in a database transaction, or gives what the
 * mishap prescribes, and turns exceptions into codes. CarryOut looks for a kept answer before it
 * checks the versions, finds the call, signs the player in where needed and runs it.
 */
#include "server/Api.h"

#include "orrery/base/Cipher.h"
#include "orrery/base/Log.h"
#include "server/Call.h"

namespace serving {

static constexpr size_t ivLength = 16, longestName = 80;  // a name goes into the log
static constexpr const char* apiVersion = "8";

ApiRequest::ApiRequest(const HttpRequest& request, const std::string& key)
    : request_(request), key_(key), iv_(request.Header("x-kestrava-aes-iv")) {
    const std::optional<std::string> secret = Base64::Decode(request.body);
    if (iv_.size() != ivLength || !secret) return;
    const Json envelope = Json::TryParse(Aes::DecryptCbc(key, iv_, *secret).value_or("")).value_or(Json());
    if (!envelope["class"].IsText() || !envelope["method"].IsText() || !envelope["params"].IsArray()) return;
    name_ = (envelope["class"].AsText() + "." + envelope["method"].AsText()).substr(0, longestName);
    // Set last, and only from a readable envelope: CheckVersions tests it and refuses all other
    // requests as coming from an old client.
    params_ = envelope["params"];
}

HttpResponse ApiRequest::Answer(Context& context, const Mishap& mishap) const {
    // Seal needs the iv of the request, so without a usable one the answer is a bare status.
    if (iv_.size() != ivLength) return {400};
    const auto refuse = [&](Code code) { return HttpResponse{.body = Seal(int(code), {}, Json::Array(), mishap)}; };
    // A prescribed code or result takes the place of the call, which is not run. A result alone
    // goes out with Ok, a code alone with a null result. Pushes alone do not stop the call; Seal
    // adds them to its answer.
    if (mishap.code || mishap.result) {
        const Json result = Json::Parse(mishap.result.value_or("null"));
        return {.body = Seal(mishap.code.value_or(int(Code::Ok)), result, Json::Array(), mishap)};
    }
    try {
        HttpResponse response;
        // The call's changes and its kept answer belong to one transaction, so that neither is
        // stored without the other.
        context.database.InTransaction([&] { response.body = CarryOut(context, mishap); });
        return response;
    } catch (const Refusal& refusal) {
        return refuse(refusal.code);
    } catch (const DatabaseError&) {
        Log::Caught("server, " + name_);
        return refuse(Code::NoDatabase);
    } catch (...) {
        Log::Caught("server, " + name_);
        return refuse(Code::Failed);
    }
}

void ApiRequest::CheckVersions(const Content& content) const {
    Require(params_.IsArray() && request_.Header("x-kestrava-api-version") == apiVersion, Code::ClientIsOld);
    // The client sends this one by itself, also for a call that old tables must not fail: a result after midnight.
    if (name_ == "Account.applyAccessToken") return;
    const std::string held = request_.Header("x-kestrava-asset-version");
    Require(request_.Header("x-kestrava-asset-ignore") == "true" || held == "0" ||  // who has none has no old ones
                held == std::to_string(content.Packed().Version()),
            Code::TablesAreOld);
}

std::string ApiRequest::CarryOut(Context& context, const Mishap& mishap) const {
    // A client that has missed an answer sends the same bytes again: it gets that answer, and does not pay twice.
    static constexpr int answersKept = 256;
    Database& database = context.database;
    // Looked up before the versions are checked, so a repeated call still gets its answer if the
    // tables have changed in between. The kept body was sealed with this same iv, so the sender
    // can read it.
    const std::string digest = Digest::Sha256(iv_ + request_.body);
    if (const Json before = database.Value("SELECT body FROM answers WHERE request = ?", {digest}); before.IsText())
        return before.AsText();

    CheckVersions(context.content);
    const Calls::Entry* const entry = Calls::Find(name_);
    // This ends in the last catch of Answer: it is logged and goes out as Failed.
    if (!entry) throw std::runtime_error("there is no such call");

    // Read before SignIn, so that changes made there count too. If nothing has changed, no answer
    // is kept, and a repeated request simply runs again.
    const int64_t changes = database.Changes();
    Call call(context, params_);
    if (entry->who == Calls::For::Players) call.SignIn();
    const Json result = entry->function(call);
    const std::string body = Seal(int(Code::Ok), result, call.pushes, mishap);
    if (database.Changes() != changes) {
        const int64_t number = database.Insert("INSERT INTO answers (request, body) VALUES (?, ?)", {digest, body});
        // With 256 kept, storing number 1000 deletes all up to 744 and leaves 745 to 1000.
        database.Run("DELETE FROM answers WHERE number <= ?", {number - answersKept});
    }
    return body;
}

// The pushes come by value, so adding the prescribed ones does not touch the call's own list. With
// none at all, invoke is null and not an empty array.
std::string ApiRequest::Seal(int code, const Json& result, Json pushes, const Mishap& mishap) const {
    const Json scripted = Json::Parse(mishap.pushes.empty() ? "[]" : mishap.pushes);
    for (const Json& push : scripted.Items()) pushes.Add(push);
    const Json answer = Json::Object({{"code", code}, {"result", result}, {"invoke", pushes.Size() ? pushes : Json()}});
    return Base64::Encode(Aes::EncryptCbc(key_, iv_, answer.ToString()));
}

}
