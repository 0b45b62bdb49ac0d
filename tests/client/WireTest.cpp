/*
 * Looks at the bytes that leave the game and at the two services that receive them. A recording
 * HTTP server stands in for both the game server and the account service, so that paths, headers
 * and bodies can be compared with what is expected, encrypted bodies after decryption. After that
 * the account service is run through a whole life of an account on the local server, each step
 * using what the one before it returned or mailed. The last case tests the simple cipher by
 * itself.
 */
#include "tests/client/Connected.h"

#include "client/Cipher.h"
#include "client/TolvanAccount.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"

#include <httplib.h>

using namespace kestrava;

namespace {

/// A server that knows nothing of the game: it keeps what it is sent, and refuses it.
struct Wiretap : Connected {
    Wiretap() {
        // Runs on the server's thread while the test reads the list, hence the lock.
        const auto keep = [this](const httplib::Request& request, httplib::Response& response) {
            const std::lock_guard lock(mutex);
            requests.push_back(request);
            response.status = 500;
            response.body = "no";
        };
        server.Get(".*", keep).Post(".*", keep).set_keep_alive_max_count(1);
        address = Format("http://127.0.0.1:{0}", server.bind_to_any_port("127.0.0.1"));
        // The port is bound before, so the address is already known. The constructor then waits
        // until the server runs, as a stop that came earlier could miss it.
        thread = std::jthread([this] { server.listen_after_bind(); });
        while (!server.is_running()) std::this_thread::yield();
    }
    // Without the stop, listen_after_bind would not return and joining the thread would wait
    // forever.
    ~Wiretap() { server.stop(); }

    // Gives a copy, since the list may grow once the lock is gone. With no request yet, the index
    // wraps round to a huge number and at throws.
    httplib::Request Last() {
        const std::lock_guard lock(mutex);
        return requests.at(requests.size() - 1);
    }

    std::mutex mutex;
    std::vector<httplib::Request> requests;
    httplib::Server server;
    std::string address;
    // Declared last and so destroyed first: the thread is joined while the server, the list and
    // the mutex still exist.
    std::jthread thread;
};

}

TEST_CASE_FIXTURE(Wiretap, "a call travels encrypted under a new IV, and a retry repeats its very bytes") {
    Client::endpoint = address;
    // The empty token travels as null, which is the second parameter in the expected body.
    Client::accessToken.clear();
    Client::SetAssetVersion(13);
    const Call call = Account::buyProfileImage({}, 5);
    call->setExternalOption(NetworkHandler::FLAG_IGNORE);
    Settle();
    const httplib::Request first = Last();
    const std::string iv = first.get_header_value("X-KestRava-AES-IV");
    CHECK(std::regex_match(iv, std::regex("[A-Z]{16}")));
    // The IV in the header must be the one the body was encrypted with, or this text would not
    // come out.
    CHECK(Cipher::decrypt(iv, first.body) == R"({"class":"Account","method":"buyProfileImage","params":[0,null,5]})");
    CHECK(first.get_header_value("X-KestRava-API-Version") == "8");
    CHECK(first.get_header_value("X-KestRava-Asset-Version") == "13");
    CHECK(first.get_header_value("X-KestRava-Asset-Ignore") == "true");
    CHECK_FALSE(first.has_header("X-KestRava-Class-Version"));
    CHECK(call->httpErrorStatus == "500");

    // Changed between the two attempts to show that a retry keeps the version it was first sent
    // with, 13.
    Client::SetAssetVersion(14);
    CHECK(Client::requestRetry(*call) == call);
    Settle();
    CHECK(Last().body == first.body);
    CHECK(Last().get_header_value("X-KestRava-Asset-Version") == "13");

    Ask<>(Account::buyProfileImage, 5);
    // The same call made anew has the same content but another IV, so its bytes differ.
    CHECK(Last().body != first.body);
}

TEST_CASE_FIXTURE(Wiretap, "the account service gets its values escaped, and the credential except for a new account") {
    // The calls below pass true as their last flag, which leads them to this address.
    Settings::Set("account.development", address);
    int64_t status = 0;
    const auto note = [&](const OrreryExtension::ResponseData& answer) { status = answer.responseCode; };
    const auto sent = [&] {
        // The status is taken and set back to 0 at once, so the next wait cannot be satisfied by
        // an old answer.
        WaitUntil([&] { return std::exchange(status, 0) == 500; });
        return Format("{0} {1} {2}", Last().target, Last().has_header("Authorization"), Last().body);
    };

    TolvanAccount::CreateAccount("mio", "pw", "game", true, note);
    CHECK(sent() == R"(/v1/account False {"id":"mio","pass":"pw","referrer":"game"})");
    TolvanAccount::InsertInfo("mio", "pw", "m@x", "1999", 2, true, "JP", true, note);
    CHECK(sent() == R"(/v1/account/info True {"grant_type":"password","id":"mio","pass":"pw","email":"m@x",)"
                    R"("birthday":"1999","gender":2,"isMailing":true,"region":"JP"})");
    // The plus and the ampersand would change the meaning of the query if sent bare. The region
    // {0} looks like a placeholder and must come through as it is, only escaped.
    TolvanAccount::FindPassword("a+b&c@x", "{0}", true, note);
    CHECK(sent() == "/v1/find/pwd?email=a%2Bb%26c%40x&region=%7B0%7D True ");
    Settings::Unset("account.development");
}

TEST_CASE_FIXTURE(Connected, "every operation of the account service is understood by the local server") {
    std::optional<Json> answer;
    const auto note = [&](const OrreryExtension::ResponseData& got) { answer = Json::Parse(got.response_byte); };
    // Adds the flag and the callback to the arguments, waits for the answer and requires the code
    // OK, so every step below must succeed. It gives the info part of the answer, or data where
    // info is null.
    const auto data = [&](auto operation, const auto&... arguments) {
        answer.reset();
        operation(arguments..., false, note);
        WaitUntil([&] { return answer.has_value(); });
        REQUIRE((*answer)["code"].AsInt() == TolvanAccount::ResponseCode::OK);
        return Json((*answer)[(*answer)["info"].IsNull() ? "data" : "info"]);
    };
    const auto mailed = [] { return Server().Letters().back().text; };
    const std::string id = "kestrel", email = "k+1@example.org", pw = "wing-beat7";

    data(TolvanAccount::CreateAccount, id, pw, "game");
    data(TolvanAccount::InsertInfo, id, pw, email, "1999", 2, true, "JP");
    CHECK(data(TolvanAccount::AccountStateCheck, id, pw)["step"].AsInt() == 1);
    data(TolvanAccount::RefreshCertificateEmailCode, id, pw, "JP");
    // Two letters are out by now, and mailed reads the newest, so the code used next is the latest
    // one.
    CHECK(Server().Letters().size() == 2);
    data(TolvanAccount::CertificateEmailCode, email, mailed());

    const auto first = FromJson<TokenInfo>(data(TolvanAccount::Login, id, pw));
    const auto second = FromJson<TokenInfo>(data(TolvanAccount::RefreshToken, first.refresh_token));
    data(TolvanAccount::UpdateInfo, second.access_token, "2001", 1, false);
    const Json info = data(TolvanAccount::GetInfo, second.access_token);
    CHECK(Json::Array({info["birth_year"], info["gender"], info["mailing"]}).ToString() == R"(["2001",1,false])");

    data(TolvanAccount::FindID, email, "JP");
    CHECK(mailed() == id);
    data(TolvanAccount::FindPassword, email, "JP");
    // The text of the letter is itself the password that works now.
    data(TolvanAccount::Login, id, mailed());
}

TEST_CASE("the simple cipher tells a wrong key from a text that is no cipher text, also on a thread") {
    const std::string secret = CipherSimple::encrypt("table");
    // A wrong key gives an empty result, whereas a text that is no Base64 throws.
    CHECK_FALSE(CipherSimple::decryptForBase64(secret, std::string(32, 'x')));
    CHECK_THROWS_AS(CipherSimple::decrypt("<html>"), FormatError);

    std::string told;
    const auto note = [&](const auto& result, const std::string& error) { told += result.value_or(error) + ";"; };
    const auto canceled = New<CancellableSignal>([] { return true; });
    CipherSimple::decryptAsync(nullptr, secret, note);
    CipherSimple::decryptAsync(nullptr, "AAAA", note);
    CipherSimple::encryptAsync(canceled, "table", note);
    // The canceled call adds nothing. The check follows without a wait, so it expects the
    // callbacks to have run before the calls return.
    CHECK(told == "table;it cannot be decrypted;");
}
