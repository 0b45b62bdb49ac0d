#include "features/services/FirebaseControl.h"

#include "features/services/analytics/PushService.h"
#include "orrery/base/files/Preferences.h"

namespace kestrava {

namespace {

constexpr const char* pushTokenKey = "nwmkhvtqydbqmjjd";

PerProcess<Ptr<PushService>> pushService = New<PushService>();

Task ForEachTopic(std::vector<std::string> topics, void (PushService::*ask)(const std::string&, PushService::Done),
                  FirebaseControl::Done completion) {
    for (const std::string& topic : topics) {
        const auto isAnswered = New<bool>(false);
        (*pushService.*ask)(topic, [isAnswered] { *isAnswered = true; });
        while (!*isAnswered) co_yield NextFrame();
    }
    completion();
}

}

void FirebaseControl::Use(Ptr<PushService> service) {
    pushService->MessageReceived.Remove(Method<&OnMessageReceived>());
    pushService->TokenReceived.Remove(Method<&OnTokenReceived>());
    pushService = service ? service : New<PushService>();
    isDone = isInitializeSuccess = isReceivedToken = false;
    token_.clear();
}

void FirebaseControl::Initialize() {
    if (isDone) return;
    pushService->CheckDependencies([](bool isAvailable) {
        if (isAvailable) {
            InitializeFirebase();
            isInitializeSuccess = true;
            InitializeLocalNotification();
        }
        isDone = true;
    });
}

void FirebaseControl::RequestFCMToken() {
    pushService->MessageReceived.Add(Method<&OnMessageReceived>());
    pushService->TokenReceived.Add(Method<&OnTokenReceived>());
}

void FirebaseControl::OnTokenReceived(const std::string& token) {
    token_ = token;
    isReceivedToken = true;
    CheckAppOpenByNotification();
}

void FirebaseControl::CheckAppOpenByNotification() {
    if (isDone && isReceivedToken && pushService->notificationId)
        SendAppOpenByNotification(*pushService->notificationId);
}

void FirebaseControl::SendAppOpenByNotification(int notificationId) {
    SendAppOpenToServer(notificationId, [] { pushService->notificationId.reset(); });
}

std::string FirebaseControl::SavedToken() { return Preferences::GetString(pushTokenKey); }
void FirebaseControl::SetSavedToken(const std::string& token) { Preferences::SetString(pushTokenKey, token); }

void FirebaseControl::SetUserID(const std::string& userID) {
    if (isDone && isInitializeSuccess) pushService->CollectAnalyticsFor(userID);
}

void FirebaseControl::SubscribeTopic(const std::string& topic, Done callback) {
    pushService->Subscribe(topic, std::move(callback));
}

void FirebaseControl::UnSubscribeTopic(const std::string& topic, Done callback) {
    pushService->Unsubscribe(topic, std::move(callback));
}

Task FirebaseControl::SubscribeTopic(std::vector<std::string> topics, Done completion) {
    return ForEachTopic(std::move(topics), &PushService::Subscribe, std::move(completion));
}

Task FirebaseControl::UnSubscribeTopic(std::vector<std::string> topics, Done completion) {
    return ForEachTopic(std::move(topics), &PushService::Unsubscribe, std::move(completion));
}

}
