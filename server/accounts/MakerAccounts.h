#pragma once

#include "server/LocalServer.h"
#include "server/base/Context.h"
#include "server/web/Http.h"

namespace serving {

/// The maker's account service below /v1/: joining, the check of the e-mail address, tokens, forgotten passwords.
class MakerAccounts {
public:
    explicit MakerAccounts(Context& context) : context_(context) {}

    /// `authorization` is the header that a client of the game must send.
    HttpResponse Answer(const HttpRequest& request, const std::string& authorization);
    /// What that answer wants sent by e-mail.
    const std::vector<Letter>& Letters() const { return letters_; }

    /// The row of the account that this access token belongs to; for the calls of the game, which it refuses.
    Json AccountForGame(const std::string& token) const;

    /// What its owner is shown of an account.
    struct Games {
        std::string account, player;  // no player: it is not linked
        bool hasGift = false;
    };
    std::optional<Games> GamesOf(const std::string& token) const;

private:
    Json Route(const HttpRequest& request, const std::string& authorization);

    Json Join(const Json& fields);
    Json State(const Json& fields);
    Json SetDetails(const Json& fields);
    Json Verify(const Json& fields);
    Json RenewCode(const Json& fields);
    Json IssueTokens(const Json& fields);
    Json User(const Json& fields);
    Json MailId(const Json& fields);
    Json MailPassword(const Json& fields);

    Json ByPassword(const Json& fields);
    Json ByToken(const std::string& token, bool isRefresh) const;
    Json ByEmail(const Json& fields) const;
    void MailCode(const Json& number, const std::string& email);

    Context& context_;
    std::vector<Letter> letters_;
};

}
