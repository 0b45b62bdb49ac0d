#include "features/signin/SequentialLogin.h"

#include "data/VersionControl.h"
#include "features/signin/LoginControl.h"
#include "foundation/JsonRequest.h"
#include "foundation/ProjectInfo.h"
#include "foundation/tasks/CoroutineTaskManager.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/files/Settings.h"
#include "orrery/base/text/Format.h"

namespace kestrava {

namespace {

using OrreryExtension::ResponseData;

constexpr const char* ticketKey = "timhme45ovigq844t";

void PostToQueue(const char* path, const Json& body, Delegate<void(const ResponseData&)> callback) {
    constexpr int timeOut = 7;
    const std::string host = Settings::Text("queue.address");
    const std::string url = (host.empty() ? ProjectInfo::NetworkControlInfo::ServerAddress() : host) +
                            Format(path, VersionControl::SERVERTYPE_NAME.at(size_t(VersionControl::ServerType())));
    CoroutineTaskManager::AddTask(OrreryWebRequestFromJson({url, body.ToString(), std::move(callback), timeOut},
                                                           OrreryExtension::HeaderType::SequentialLogin));
}

/// A queue that makes no sense keeps nobody waiting.
SequentialLoginEntity ReadTicket(const ResponseData& answer) try {
    if (!answer.isSuccess || answer.responseCode != 200) return {};
    return FromJson<SequentialLoginEntity>(Json::Parse(answer.response_byte));
} catch (const JsonError& error) {
    Log::Warning(std::string("the answer of the login queue cannot be read: ") + error.what());
    return {};
}

void KeepTicket(const SequentialLoginEntity& ticket) {
    LoginControl::SequentialLoginData = New<SequentialLogin>(ticket);
    Preferences::SetString(ticketKey, std::to_string(ticket.id));
}

}

uint64_t LoginControl::SequentialLoginID() {
    return TryParseNumber<uint64_t>(Preferences::GetString(ticketKey)).value_or(0);
}

void LoginControl::SequentialLogin(Delegate<void(bool)> callback) {
    PostToQueue("/enter/{0}", Json::Object(), [callback](const ResponseData& answer) {
        const bool isBusy = answer.responseCode >= 500 && answer.responseCode <= 510;
        if (!isBusy) KeepTicket(ReadTicket(answer));
        callback(!isBusy);
    });
}

void LoginControl::SequentialLoginCancel() {
    PostToQueue("/leave/{0}", Json::Object({{"id", SequentialLoginID()}}), {});
}

void LoginControl::InitSequentialLoginData() { KeepTicket({}); }

}
