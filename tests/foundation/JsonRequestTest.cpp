#include "foundation/CoroutineTaskManager.h"
#include "foundation/JsonRequest.h"
#include "foundation/ProjectInfo.h"
#include "orrery/base/Settings.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>

using namespace kestrava;
using namespace OrreryExtension;

TEST_CASE("this edition is the last of the maker's, and one that there is not is named in the log") {
    using ProjectInfo::ETCInfo::GetPackageName;
    CHECK(GetPackageName() == Settings::Text("app.identifier"));
    const LogLines log;
    CHECK(GetPackageName(7, false) == GetPackageName(1, true));
    CHECK(log.text == "TOLVAN: index is over. please check\n");
}

TEST_CASE("a JSON request tells an answer from a refusal and a time-out") {
    Session game({.start = Session::Start::System});
    const struct { std::optional<serving::Mishap> mishap; int status; bool isNetworkError, isTimeOut; } cases[] = {
        {{}, 200, false, false},
        {{{.httpStatus = 503}}, 503, false, false},
        {{{.delayMs = 1300}}, 0, true, true},
    };
    for (const auto& [mishap, status, isNetworkError, isTimeOut] : cases) {
        if (mishap) game.Server().Next("/enter/", *mishap);
        std::optional<ResponseData> answer;
        const RequestData request(ProjectInfo::LoginControlInfo::SEQUENTIAL_LOGIN_ENTER("LIVE"), R"({"id":0})",
                                  [&](const ResponseData& response) { answer = response; }, isTimeOut ? 1 : 0);
        CoroutineTaskManager::AddTask(OrreryWebRequestFromJson(request, HeaderType::SequentialLogin));
        game.WaitUntil([&] { return answer.has_value(); });
        CHECK(answer->isSuccess == !mishap);
        CHECK(answer->responseCode == status);
        CHECK(answer->isNetworkError == isNetworkError);
        CHECK(answer->isTimeOut == isTimeOut);
    }
    CHECK(game.Server().Requests("/enter/LIVE").at(0).params == R"({"id":0})");
}
