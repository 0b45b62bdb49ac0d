#pragma once

#include "foundation/Prelude.h"
#include "orrery/base/data/Json.h"

namespace kestrava {

/// A place in the game at which the tracking service may show something of its own.
struct Placement {
    std::string name;
    bool isContentAvailable = false;
    bool isActionCompleted = false;  // what its content has asked of the game
};

/// Where analytics and attribution go. This one sends nothing and has no content: when the setting "analytics.file"
/// names a file, it writes a line of JSON into that for all that it is told, and else it is not connected.
class TrackingService {
public:
    using PlacementEvent = Listeners<void(Placement&)>;

    virtual ~TrackingService() = default;

    static TrackingService& Current();
    static void Use(Ptr<TrackingService> service);  // none: a new one of this class

    virtual bool Connect(const std::string& key);
    bool IsConnected() const { return isConnected_; }
    /// `kind` says what it is, "event" or "cohort". Nothing while it is not connected.
    void Send(std::string_view kind, Json details);
    /// Attribution needs no connection, only its own start.
    void StartAttribution(Json configuration);
    void SendAttribution(const std::string& token);

    virtual void RequestContent(Placement& placement);
    virtual void ShowContent(Placement& placement) { OnContentDismiss(placement); }

    PlacementEvent OnRequestSuccess, OnContentReady, OnContentShow, OnContentDismiss, OnPurchaseRequest,
        OnRewardRequest;
    Listeners<void(Placement&, const std::string& error)> OnRequestFailure;

private:
    static void Record(std::string_view kind, Json details);

    bool isConnected_ = false;
    bool isAttributing_ = false;
};

}
