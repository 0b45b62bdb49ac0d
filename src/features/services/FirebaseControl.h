#pragma once

#include "foundation/Prelude.h"
#include "orrery/scene/Task.h"

#include <vector>

namespace kestrava {

class PushService;

/// The game's side of push notifications: the device's token, topics, and who is playing.
/// It asks no server to count anything, and schedules no notifications of its own.
class FirebaseControl {
public:
    using Done = Delegate<void()>;

    // Paths of the maker's bookkeeping.
    static constexpr const char* FCM_TOKEN_SEND_URL = "/cloud-messaging/enroll/{0}/{1}";
    static constexpr const char* FCM_APP_OPEN_SEND_URL = "/cloud-messaging/counter/{0}/{1}";

    static inline PerProcess<bool> isDone = false;  // the service has said whether it is there
    static inline PerProcess<bool> isInitializeSuccess = false;
    static inline PerProcess<bool> isReceivedToken = false;

    /// Lets go of the service that it had, and starts afresh. None: that of the desktop.
    static void Use(Ptr<PushService> service);
    static void Initialize();
    static void InitializeFirebase() { RequestFCMToken(); }
    static void RequestFCMToken();
    static const std::string& GetFCMToken() { return token_; }
    static std::string SavedToken();
    static void SetSavedToken(const std::string& token);
    static void SetUserID(const std::string& userID);  // dropped while the service is not there

    // They call back however it has ended; a list goes one topic after the other.
    static void SubscribeTopic(const std::string& topic, Done callback);
    static void UnSubscribeTopic(const std::string& topic, Done callback);
    static Task SubscribeTopic(std::vector<std::string> topics, Done completion);
    static Task UnSubscribeTopic(std::vector<std::string> topics, Done completion);

    static void SendFCMToken(bool /*isForced*/) {}
    static void SendAppOpenToServer(int /*notificationId*/, const Done& /*completion*/) {}
    static void InitializeLocalNotification() {}
    static void LocalNotification(std::string_view /*title*/, std::string_view /*message*/, int /*seconds*/) {}
    static void CancelAllNotification() {}
    static void StartSession() {}
    static void EndSession() {}
    static void SetTargetingData(std::string_view /*name*/, int /*value*/) {}

private:
    static void OnTokenReceived(const std::string& token);
    static void OnMessageReceived(const std::string&) {}
    static void CheckAppOpenByNotification();
    static void SendAppOpenByNotification(int notificationId);

    static inline PerProcess<std::string> token_;
};

}
