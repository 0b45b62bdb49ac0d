#pragma once

#include "foundation/Prelude.h"

#include <optional>

namespace kestrava {

/// What would bring notifications to a game that is not running. A desktop has nothing of the kind, and this says so.
class PushService {
public:
    using Done = Delegate<void()>;

    virtual ~PushService() = default;

    virtual void CheckDependencies(Delegate<void(bool isAvailable)> answer) { answer(false); }
    virtual void Subscribe(const std::string& /*topic*/, Done done) { done(); }
    virtual void Unsubscribe(const std::string& /*topic*/, Done done) { done(); }
    virtual void CollectAnalyticsFor(const std::string& /*userID*/) {}

    std::optional<int> notificationId;  // of the one that has started the game
    Listeners<void(const std::string&)> TokenReceived, MessageReceived;
};

}
