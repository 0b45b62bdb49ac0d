/*
 * Serves the HTTP calls of an account service that stands beside the game. Answer passes a request
 * to Route, which picks a handler from a table; a handler returns its data or throws an Outcome,
 * which Answer turns into the code of the reply. An account is named by Join, gets its details and
 * an address from SetDetails, and is verified by the mailed code; tokens are issued only after
 * that. Handlers put mail into letters_ and do not send it themselves. The game comes in through
 * AccountForGame and GamesOf, which take an access token and answer in the game's own terms.
 */
#include "server/accounts/MakerAccounts.h"

#include "orrery/base/data/Cipher.h"
#include "server/base/Passwords.h"

namespace serving {

namespace {

/// The service's own codes. One is thrown to answer with it; unlike in the game's calls, what was changed stays.
enum class Outcome {
    // These values go out in the code field of the answer, so clients see a change to them.
    Ok = 200,
    BadId = -101,
    BadPassword = -102,
    BadEmail = -103,
    IdTaken = -104,
    EmailTaken = -105,
    WrongIdOrPassword = -106,
    NotJoining = -107,  // the address is verified, and the game goes on
    WrongCode = -109,
    NotVerified = -113,
    AccessTokenExpired = -114,
    RefreshTokenExpired = -115,
    UnknownToken = -116,
    UnknownEmail = -117,
    NotJoined = -119,
    JoinedAlready = -120,
    CodeExpired = -121,
    BadParameter = -300,
    BadRequest = -400,
    UnknownGrantType = -404,
    NotAuthorized = -406,
};

// The values are stored in the database and told to clients by State, so their order must stay.
enum class Step { Named, Detailed, Verified };

// In milliseconds, which is why IssueTokens divides by 1000 for its answer.
constexpr int64_t accessLife = 7 * day, refreshLife = 90 * day, codeLife = 30 * minute;
constexpr int triesOfACode = 5;
constexpr std::string_view digits = "0123456789", symbols = "!@#$%^&*()_+=[{]};:<>|./?,-";
constexpr std::string_view letters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

void Need(bool holds, Outcome otherwise) {
    // Throws the bare enum, which a handler for std::exception would not catch.
    if (!holds) throw otherwise;
}

Step StepOf(const Json& account) { return Step(account["step"].AsInt()); }

bool HasLength(const Content& content, const std::string& text, GameConfig least, GameConfig most) {
    // Both limits are included, and the length is counted in bytes.
    return std::ssize(text) >= content.Integer(least) && std::ssize(text) <= content.Integer(most);
}

bool IsGoodId(const Content& content, const std::string& id) {
    // Nothing but ASCII letters and digits is allowed.
    return HasLength(content, id, GameConfig::TOLVAN_ACCOUNT_ID_MINIMUM_LENGTH,
                     GameConfig::TOLVAN_ACCOUNT_ID_MAXIMUM_LENGTH) &&
           id.find_first_not_of(std::string(letters) += digits) == id.npos;
}

bool IsGoodPassword(const Content& content, const std::string& password) {
    // One character of each kind is needed, but others, such as a space, are not refused.
    const auto holds = [&](std::string_view kind) { return password.find_first_of(kind) != password.npos; };
    return HasLength(content, password, GameConfig::TOLVAN_ACCOUNT_PASSWORD_MINIMUM_LENGTH,
                     GameConfig::TOLVAN_ACCOUNT_PASSWORD_MAXIMUM_LENGTH) &&
           holds(letters) && holds(digits) && holds(symbols);
}

Json Details(const Json& account) {
    return Json::Object({{"id", account["id"]},
                         {"user_id", account["id"]},
                         {"email", account["email"]},
                         {"birth_year", account["birth_year"]},
                         {"gender", account["gender"]},
                         {"mailing", account["mailing"]}});
}

}

HttpResponse MakerAccounts::Answer(const HttpRequest& request, const std::string& authorization) {
    Outcome outcome = Outcome::Ok;
    Json data;
    try {
        // After a failure data stays empty, and the refusal shows in the code of the body, not in
        // the HTTP status.
        data = Route(request, authorization);
    } catch (const Outcome failure) {
        outcome = failure;
    } catch (const JsonError&) {
        outcome = Outcome::BadParameter;
    }
    const char* const key = request.path == "/v1/account/state" ? "data" : "info";
    const Json answer =
        Json::Object({{"code", outcome}, {"message", outcome == Outcome::Ok ? "ok" : "refused"}, {key, data}});
    return {.body = answer.ToString(), .type = "application/json"};
}

Json MakerAccounts::Route(const HttpRequest& request, const std::string& authorization) {
    constexpr std::pair<std::string_view, Json (MakerAccounts::*)(const Json&)> routes[]{
        {"POST /v1/account", &MakerAccounts::Join},
        {"POST /v1/account/state", &MakerAccounts::State},
        {"POST /v1/account/info", &MakerAccounts::SetDetails},
        {"POST /v1/account/verify", &MakerAccounts::Verify},
        {"POST /v1/account/verify/refresh", &MakerAccounts::RenewCode},
        {"POST /v1/token", &MakerAccounts::IssueTokens},
        {"GET /v1/user", &MakerAccounts::User},
        {"GET /v1/find/id", &MakerAccounts::MailId},
        {"GET /v1/find/pwd", &MakerAccounts::MailPassword}};
    const std::string asked = request.method + " " + request.path;
    const auto* const route = std::ranges::find_if(routes, [&](const auto& one) { return one.first == asked; });
    // An unknown path is refused first, so it gives BadRequest even without authorization.
    Need(route != std::end(routes), Outcome::BadRequest);
    // Join is the one call that needs no authorization header.
    Need(route->second == &MakerAccounts::Join || request.Header("authorization") == authorization,
         Outcome::NotAuthorized);
    // The handlers need not know whether their fields came from the query or from the body.
    return (this->*route->second)(request.method == "GET" ? ToJson(request.query) : Json::Parse(request.body));
}

Json MakerAccounts::Join(const Json& fields) {
    const std::string &id = fields["id"].AsText(), &password = fields["pass"].AsText();
    Need(IsGoodId(context_.content, id), Outcome::BadId);
    Need(IsGoodPassword(context_.content, password), Outcome::BadPassword);
    const Json taken = context_.database.Row("SELECT * FROM makerAccounts WHERE id = ?", {id});
    // The same player again, who has not heard that it was made.
    if (!taken.IsNull() && StepOf(taken) == Step::Named &&
        context_.passwords.Matches(password, taken["passwordHash"].AsText()))
        return {};
    // A name whose account has gone beyond the first step is taken, even for the right password.
    Need(taken.IsNull(), Outcome::IdTaken);
    // The step is not given, so the row starts with the column's default.
    context_.database.Run("INSERT INTO makerAccounts (id, passwordHash) VALUES (?, ?)",
                          {id, context_.passwords.Hash(password, Passwords::Origin::Chosen)});
    return {};
}

Json MakerAccounts::State(const Json& fields) {
    const Json account = ByPassword(fields);
    // An account that is only named has no details yet, so its answer holds the step alone.
    return (StepOf(account) == Step::Named ? Json() : Details(account)).Set("step", account["step"]);
}

Json MakerAccounts::SetDetails(const Json& fields) {
    // Serves two callers: a joining player, known by password, and a signed-in one who edits
    // details by access token. Any other grant type counts as joining and is then refused by
    // ByPassword.
    const bool isJoining = fields["grant_type"] != Json("access_token");
    const Json account = isJoining ? ByPassword(fields) : ByToken(fields["access_token"].AsText(), false);
    // These fields are read before any detail is written, so one of the wrong type leaves the
    // details as they were.
    const std::string& year = fields["birthday"].AsText();
    const int gender = fields["gender"].AsInt();
    const bool mailing = fields["isMailing"].AsBool();
    Need(year.size() == 4 && year.find_first_not_of(digits) == year.npos && gender >= 0 && gender <= 2,
         Outcome::BadParameter);

    if (isJoining) {
        const std::string& email = fields["email"].AsText();
        Need(StepOf(account) != Step::Verified, Outcome::JoinedAlready);
        Need(Passwords::IsEmailAddress(email), Outcome::BadEmail);
        // Only a verified account holds on to its address.
        Need(!context_.database.Finds("SELECT 1 FROM makerAccounts WHERE email = ? AND step = ?",
                                      {email, Step::Verified}),
             Outcome::EmailTaken);
        // Until it is verified an address is nobody's: whoever asked for it before starts again.
        context_.database.Run("UPDATE makerAccounts SET email = NULL, step = ? WHERE email = ?", {Step::Named, email});
        // Must follow the clearing above, which also hits this account if it asked for the same
        // address before. MailCode then sets address and step again.
        MailCode(account["number"], email);
    }
    context_.database.Run("UPDATE makerAccounts SET birth_year = ?, gender = ?, mailing = ? WHERE number = ?",
                          {year, gender, mailing, account["number"]});
    return {};
}

void MakerAccounts::MailCode(const Json& number, const std::string& email) {
    const std::string code = SystemRandom::Text(6, digits);
    // A new code replaces the old one and brings fresh tries and a fresh half hour. The table gets
    // only its digest, so the letter is the one place where it can be read.
    context_.database.Run(
        "UPDATE makerAccounts SET step = ?, email = ?, codeDigest = ?, codeExpiresAt = ?, codeTries = 0 "
        "WHERE number = ?",
        {Step::Detailed, email, Digest::Sha256(code), context_.now + codeLife, number});
    letters_.push_back({email, "Your verification code", code});
}

Json MakerAccounts::Verify(const Json& fields) {
    // The address alone finds the account, because SetDetails takes it from every other row before
    // giving it out.
    const Json account =
        context_.database.Row("SELECT * FROM makerAccounts WHERE email = ?", {fields["email"].AsText()});
    Need(!account.IsNull(), Outcome::UnknownEmail);
    Need(StepOf(account) != Step::Verified, Outcome::NotJoining);
    // Used-up tries give the same answer as a late code; RenewCode helps with both.
    Need(context_.now < account["codeExpiresAt"].AsLong() && account["codeTries"].AsInt() < triesOfACode,
         Outcome::CodeExpired);
    // Counted before the comparison, because a wrong code throws and would skip a later count. The
    // fifth try still passes, as codeTries is 4 when it is checked; the sixth is refused whatever
    // the code.
    context_.database.Run("UPDATE makerAccounts SET codeTries = codeTries + 1 WHERE number = ?", {account["number"]});
    Need(Digest::Sha256(fields["code"].AsText()) == account["codeDigest"].AsText(), Outcome::WrongCode);
    context_.database.Run("UPDATE makerAccounts SET step = ? WHERE number = ?", {Step::Verified, account["number"]});
    return {};
}

Json MakerAccounts::RenewCode(const Json& fields) {
    const Json account = ByPassword(fields);
    Need(StepOf(account) != Step::Verified, Outcome::JoinedAlready);
    // An account that is only named has no address to send a code to.
    Need(StepOf(account) == Step::Detailed, Outcome::NotJoined);
    MailCode(account["number"], account["email"].AsText());
    return {};
}

Json MakerAccounts::IssueTokens(const Json& fields) {
    const bool isRefresh = fields["grant_type"] == Json("refresh_token");
    const Json account = isRefresh ? ByToken(fields["refresh_token"].AsText(), true) : ByPassword(fields);
    Need(StepOf(account) == Step::Verified, Outcome::NotVerified);
    // The minimum can shorten a life but not lengthen it: a token with 80 days left gets one day,
    // and one with two hours left keeps its two hours.
    if (isRefresh)  // for another day it serves a client that has missed the answer
        context_.database.Run("UPDATE makerTokens SET expiresAt = min(expiresAt, ?) WHERE digest = ?",
                              {context_.now + day, Digest::Sha256(fields["refresh_token"].AsText())});
    // Expired tokens are kept for another 90 days, so that ByToken can call them expired and not
    // unknown.
    context_.database.Run("DELETE FROM makerTokens WHERE expiresAt < ?", {context_.now - refreshLife});

    const auto issue = [&](bool refreshes, int64_t life) {
        const std::string token = SystemRandom::Text(40);
        // The values follow the order of the table's columns, since none are named. Only the
        // digest is stored, so the token can be told just once, in this answer.
        context_.database.Run("INSERT INTO makerTokens VALUES (?, ?, ?, ?)",
                              {Digest::Sha256(token), account["number"], refreshes, context_.now + life});
        return token;
    };
    // An access token lasts 7 days, which is told as 604800 seconds.
    return Json::Object({{"access_token", issue(false, accessLife)},
                         {"token_type", "Bearer"},
                         {"expires_in", accessLife / 1000},
                         {"refresh_token", issue(true, refreshLife)}});
}

Json MakerAccounts::User(const Json& fields) {
    const Json account = ByToken(fields["access_token"].AsText(), false);
    return Details(account)
        .Set("is_linked", !account["player"].IsNull())
        .Set("enable_reward", account["isRewarded"].AsBool() ? 0 : 1);
}

Json MakerAccounts::MailId(const Json& fields) {
    const Json account = ByEmail(fields);
    letters_.push_back({account["email"].AsText(), "Your ID", account["id"].AsText()});
    return {};
}

/// Anybody can ask for it, so the old password holds until the mailed one is used.
Json MakerAccounts::MailPassword(const Json& fields) {
    const Json account = ByEmail(fields);
    // Letters, a hyphen and digits hold all three kinds that IsGoodPassword asks for.
    const std::string password = SystemRandom::Text(12, letters) + "-" + SystemRandom::Text(4, digits);
    // Asking again replaces the password mailed before, which then no longer works.
    context_.database.Run("UPDATE makerAccounts SET mailedPasswordHash = ? WHERE number = ?",
                          {context_.passwords.Hash(password, Passwords::Origin::Random), account["number"]});
    letters_.push_back({account["email"].AsText(), "Your new password", password});
    return {};
}

Json MakerAccounts::ByPassword(const Json& fields) {
    Need(fields["grant_type"] == Json("password"), Outcome::UnknownGrantType);
    const Json account = context_.database.Row("SELECT * FROM makerAccounts WHERE id = ?", {fields["id"].AsText()});
    // The test for text covers an unknown ID as well as an account without a mailed password. Both
    // end in the same refusal as a wrong password.
    const auto matches = [&](const Json& hash) {
        return hash.IsText() && context_.passwords.Matches(fields["pass"].AsText(), hash.AsText());
    };
    if (matches(account["passwordHash"])) return account;

    Need(matches(account["mailedPasswordHash"]), Outcome::WrongIdOrPassword);
    // The first use of the mailed password makes it the real one, and the old one stops working.
    context_.database.Run("UPDATE makerAccounts SET passwordHash = mailedPasswordHash, mailedPasswordHash = NULL "
                          "WHERE number = ?",
                          {account["number"]});
    // Whoever was signed in with the old password has to sign in again. IssueTokens adds its new
    // tokens after this, so they survive.
    context_.database.Run("DELETE FROM makerTokens WHERE account = ?", {account["number"]});
    // The row was read before the update, so its password fields are out of date; the callers use
    // the others.
    return account;
}

Json MakerAccounts::ByToken(const std::string& token, bool isRefresh) const {
    // The joined row holds the account's columns and the token's, which is where expiresAt comes
    // from. A token of the other kind finds no row, so an access token cannot be used to refresh.
    const Json account = context_.database.Row(
        "SELECT * FROM makerAccounts JOIN makerTokens ON account = number WHERE digest = ? AND isRefresh = ?",
        {Digest::Sha256(token), isRefresh});
    Need(!account.IsNull(), Outcome::UnknownToken);
    Need(context_.now < account["expiresAt"].AsLong(),
         isRefresh ? Outcome::RefreshTokenExpired : Outcome::AccessTokenExpired);
    return account;
}

Json MakerAccounts::ByEmail(const Json& fields) const {
    // An address that still waits for its code counts as unknown here, so no mail goes to it.
    const Json account = context_.database.Row("SELECT * FROM makerAccounts WHERE email = ? AND step = ?",
                                               {fields["email"].AsText(), Step::Verified});
    Need(!account.IsNull(), Outcome::UnknownEmail);
    return account;
}

Json MakerAccounts::AccountForGame(const std::string& token) const try {
    return ByToken(token, false);
} catch (const Outcome failure) {
    // The game tells only an expired token from a bad one, so every other outcome becomes a failed
    // verification.
    throw Refusal{failure == Outcome::AccessTokenExpired ? Code::TOLVAN_SSO_TOKEN_EXPIRED
                                                         : Code::TOLVAN_SSO_TOKEN_VERIFY_FAIL};
}

std::optional<MakerAccounts::Games> MakerAccounts::GamesOf(const std::string& token) const try {
    const Json account = ByToken(token, false);
    // An account without a player compares with NULL, which matches no row, and the nickname then
    // goes out empty.
    const Json nickname =
        context_.database.Value("SELECT nickname FROM players WHERE objectID = ?", {account["player"]});
    return Games{account["id"].AsText(), nickname.IsText() ? nickname.AsText() : "",
                 nickname.IsText() && !account["isRewarded"].AsBool()};
} catch (const Outcome) {
    // A bad or expired token gives an empty result here, where AccountForGame would refuse.
    return {};
}

}
