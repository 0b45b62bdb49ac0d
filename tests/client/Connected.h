#pragma once

#include "app/frame/ApiExceptControl.h"
#include "client/commands/Account.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

namespace kestrava {

/// A game that has found its server.
struct Connected : Session {
    using Session::Session;

    /// Until no call is left that could leave.
    void Settle() {
        WaitUntil([] { return !Client::isWork() || Client::isPaused(); }, "the calls");
    }

    /// Sends a command, and gives all that its callback is told, failures too.
    template <class... Values, class Command, class... Arguments>
    std::tuple<int, Values...> Ask(const Command& command, const Arguments&... arguments) {
        std::vector<std::tuple<int, Values...>> answers;
        const auto note = [&](const NetworkHandler& handle, Values... values) {
            answers.emplace_back(handle.code(), values...);
        };
        command(note, arguments...)->setExternalOption(NetworkHandler::FLAG_IGNORE);
        Settle();
        REQUIRE(answers.size() == 1);
        return answers[0];
    }

    /// As a sample player, but without the tables.
    Ptr<Player> SignIn() {
        const auto guest = serving::LocalServer::CredentialsOf(serving::Sample::Rich);
        const auto [code, player, createdAt, authObjectID] = Ask<Ptr<Player>, DateTime, std::optional<int64_t>>(
            Account::login, AuthProvider::GUEST, guest.userID, guest.password, Channel::ANDROID, "1.0.0", true, false,
            false);
        return player;
    }

    /// The methods that the server has been asked for, a blank after each.
    static std::string Methods(const std::string& clazz) {
        std::string methods;
        for (const auto& request : Server().Requests(clazz + "."))
            methods += request.name.substr(clazz.size() + 1) + " ";
        return methods;
    }

    /// Of the last such call, without the first `skipped`.
    static std::string Params(const std::string& name, int skipped = 2) {
        Json params = Json::Parse(Server().Requests(name).at(Server().Requests(name).size() - 1).params);
        params.Items().erase(params.Items().begin(), params.Items().begin() + skipped);
        return params.ToString();
    }
};

}
