#include "foundation/JsonRequest.h"
#include "foundation/ProjectInfo.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Settings.h"
#include "tests/support/Engine.h"
#include "tools/session/Session.h"

#include <doctest/doctest.h>
#include <httplib.h>

using namespace kestrava;
using namespace OrreryExtension;

TEST_CASE("this edition is the last of the maker's, and one that there is not is named in the log") {
    using ProjectInfo::ETCInfo::GetPackageName;
    CHECK(GetPackageName() == Settings::Text("app.identifier"));
    const LogLines log;
    CHECK(GetPackageName(7, false) == GetPackageName(1, true));
    CHECK(log.text == "TOLVAN: index is over. please check\n");
}

TEST_CASE("the keys of outside services come from the settings, and a bad secret is not quoted") {
    using namespace ProjectInfo;
    const std::pair<std::string, const char*> cases[] = {
        {AdvertisingInfo::RewardedVideoUnitID(AdvertisingInfo::Placement::PremiumCardPack, false), "premium-i"},
        {OfferwallInfo::SdkKey(false), "development-a"},
        {AttributionInfo::EventToken(0), ""},
        {AttributionInfo::EventToken(20), "evnt20"},
    };
    for (const auto& [key, expected] : cases) CHECK(key == expected);
    CHECK_THROWS(AttributionInfo::EventToken(21));
    CHECK(AttributionInfo::SdkSecret().back() == 5);
    Settings::Set("attribution.secret", "1 2 hush 4 5");
    CHECK_THROWS_WITH(AttributionInfo::SdkSecret(), "setting attribution.secret: word 3 is no number");
    Settings::Unset("attribution.secret");
}

TEST_CASE("each service gets its own headers, and only a POST has a body") {
    httplib::Server site;
    const auto echo = [](const httplib::Request& in, httplib::Response& out) {
        for (const char* name : {"Content-Type", "Accept", "Authorization"})
            out.body += in.get_header_value(name) + "|";
        out.body += in.method + in.body;
    };
    site.Get("/", echo).Post("/", echo).set_keep_alive_max_count(1);
    const std::string address = "http://127.0.0.1:" + std::to_string(site.bind_to_any_port("127.0.0.1")) + "/";
    const std::jthread thread([&] { site.listen_after_bind(); });

    const Stage stage;
    stage->Add<CoroutineTaskManager>();
    const struct {
        HeaderType type;
        bool isGet;
        std::string seen;
    } cases[] = {
        {HeaderType::Normal, false, "*/*||POST{}"},
        {HeaderType::SequentialLogin, false, "application/kestrava.halden.v1||POST{}"},
        {HeaderType::FCM, false, "application/cloudmessaging.v1||POST{}"},
        {HeaderType::TolvanAccount, true, "*/*|" + Settings::Text("account.authorization") + "|GET"},
    };
    for (const auto& [type, isGet, seen] : cases) {
        std::optional<std::string> answer;
        const RequestData request(address, "{}", [&](const ResponseData& out) { answer = out.response_byte; });
        CoroutineTaskManager::AddTask(OrreryWebRequestFromJson(request, type, isGet));
        while (!answer) Frames(1);
        CHECK(*answer == "application/json|" + seen);
    }
    site.stop();
}

TEST_CASE("a JSON request tells an answer from a refusal and a time-out") {
    Session game({.start = Session::Start::System});
    const struct {
        std::optional<serving::Mishap> mishap;
        int status;
        bool isNetworkError, isTimeOut;
    } cases[] = {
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
