/*
 * Plays the game's side of the protocol for the tests. Send wraps a call as JSON, encrypts it and
 * keeps the bytes; Resend posts them and opens the answer; Call puts id and token in front; Result
 * insists on success. Tokens that the server pushes are noted on the way and taken over in
 * ConfirmToken. The shared server starts at its first use and is reset for each FreshServer.
 */
#include "tests/server/Wire.h"

#include "orrery/base/data/Cipher.h"
#include "orrery/base/data/Gzip.h"
#include "orrery/base/files/Settings.h"

#include <httplib.h>

using namespace orrery;

static LocalServer& SharedServer() {
    static LocalServer server({.samples = true, .time = LocalServer::testTime});
    return server;
}

LocalServer& FreshServer() {
    SharedServer().Reset();
    return SharedServer();
}

Fetched Fetch(const std::string& address, const std::string& body, const std::map<std::string, std::string>& headers) {
    const size_t slash = address.find('/', std::size("http://"));
    httplib::Client client(address.substr(0, slash));
    client.set_url_encode(false);
    client.set_read_timeout(120);
    const httplib::Headers sent(headers.begin(), headers.end());
    // An empty body means GET, so a POST without a body cannot be sent this way.
    const httplib::Result result = body.empty() ? client.Get(address.substr(slash), sent)
                                                : client.Post(address.substr(slash), sent, body, "application/json");
    return result ? Fetched{result->status, result->body} : Fetched{};
}

Wire::Wire(LocalServer& server, Sample sample) : Wire(server.Address()) {
    const serving::Credentials credentials = LocalServer::CredentialsOf(sample);
    REQUIRE(SignIn(credentials.userID, credentials.password, 0) == 1000);
}

Json Wire::Send(const std::string& name, const Json& params) {
    // Filled in at the first call, so a test may set another key before or after.
    if (key.empty()) key = Settings::Text("cipher.key");
    // A new IV for a new call. It stays in the headers, because Resend has to send the same one
    // and needs it to open the answer.
    const std::string iv = headers["X-KestRava-AES-IV"] = SystemRandom::Text(16, "ABCDEFGHIJKLMNOPQRSTUVWXYZ");
    const size_t dot = name.find('.');
    const Json envelope =
        Json::Object({{"class", name.substr(0, dot)}, {"method", name.substr(dot + 1)}, {"params", params}});
    body_ = Base64::Encode(Aes::EncryptCbc(key, iv, envelope.ToString()));
    return Resend();
}

Json Wire::Resend() {
    const Fetched fetched = Fetch(address_ + "/api", body_, headers);
    if (fetched.status == 0) return {};
    const std::string secret = Base64::Decode(fetched.body).value(), &iv = headers["X-KestRava-AES-IV"];
    const Json answer = Json::Parse(Aes::DecryptCbc(Settings::Text("cipher.key"), iv, secret).value());
    if (const Json push = RowWith(answer["invoke"], "method", "refreshAccessToken"); !push.IsNull())
        pushedToken = push["params"][0].AsText();
    return answer;
}

Json Wire::Call(const std::string& name, std::vector<Json> params) {
    constexpr int64_t song = 110'000;
    // Without the capital or small s, the ending fits stageComplete as well as a longer name with
    // StageComplete. The clock that moves is the shared server's, even if this wire talks to
    // another.
    if (name.ends_with("tageComplete")) SharedServer().SetTime(SharedServer().Time() + song);
    params.insert(params.begin(), {id, token});
    return Send(name, Json::Array(std::move(params)));
}

Json Wire::Result(const std::string& name, std::vector<Json> params) {
    const Json answer = Call(name, std::move(params));
    REQUIRE_MESSAGE(answer["code"] == Json(1000), name);
    return answer["result"];
}

int Wire::SignIn(const std::string& name, const Json& params) {
    const Json answer = Send(name, params);
    if (answer["code"] != Json(1000)) return answer["code"].AsInt();
    // The confirmation goes out before the new id is taken over, so at a first sign-in it carries
    // 0.
    ConfirmToken();
    id = answer["result"]["user"]["objectID"].AsLong();
    return 1000;
}

int Wire::SignIn(const std::string& userID, const std::string& password, int provider) {
    return SignIn("Account.login", Json::Array({provider, userID, password, 2, "1.0.0", false}));
}

void Wire::ConfirmToken() {
    // A wire that already has a token confirms with that one, even if it has ended.
    if (token.empty()) token = pushedToken;
    Result("Account.applyAccessToken");
    // Read again after the call, since its answer may have pushed a newer token.
    token = pushedToken;
}

Json Wire::Table(const std::string& name) {
    const Json manifest = Send("Platform.checkAssetBundle", Json::Array({0}))["result"];
    // The layers come off in this order: gzip, Base64, AES in ECB mode, JSON. Send has made sure
    // above that there is a key.
    const std::string text = Gzip::Decompress(Fetch(manifest["context"][name]["file"].AsText()).body).value();
    return Json::Parse(Aes::DecryptEcb(key, Base64::Decode(text).value()).value());
}

Json RowWith(const Json& rows, const std::string& column, const Json& value) {
    for (size_t i = 0; i < rows.Size(); ++i)
        if (rows[i][column] == value) return rows[i];
    return {};
}
