#include "features/services/TrackingControl.h"

#include "app/view/overlays/LoadingIndicator.h"
#include "data/VersionControl.h"
#include "features/services/FirebaseControl.h"
#include "features/services/analytics/AdjustControl.h"
#include "features/services/analytics/TrackingService.h"
#include "foundation/ProjectInfo.h"
#include "orrery/base/files/Preferences.h"
#include "orrery/base/text/Format.h"

#include <map>

namespace kestrava {

namespace {

constexpr const char* debugEventKey = "iOS_DebugEvent_On";

PerRun<std::map<std::string, Placement>> placements;
PerRun<TrackingControl::Answer> requestCallback, showCallback;

void OnRequestSuccess(Placement& placement) {
    Log::Info(Format("the placement {0} has {1}content", placement.name, placement.isContentAvailable ? "" : "no "));
    requestCallback(placement.isContentAvailable);
}

void OnRequestFailure(Placement& placement, const std::string& error) {
    if (TrackingService::Current().IsConnected())
        Log::Info(Format("the placement {0} has failed: {1}", placement.name, error));
    requestCallback(false);
}

void OnContentReady(Placement& placement) {
    Log::Info(
        Format("the placement {0} is ready{1}", placement.name, placement.isContentAvailable ? "" : ", and empty"));
    if (placement.name.find("Announcement") == std::string::npos) showCallback(true);
}

void OnContentShow(Placement& placement) { Log::Info("the placement " + placement.name + " is shown"); }

void OnContentDismiss(Placement& placement) {
    LoadingIndicator::Complete();
    Log::Info("the placement " + placement.name + " has gone");
    std::exchange(showCallback, nullptr)(false);
}

void OnActionRequest(Placement& placement) {
    Log::Info("the placement " + placement.name + " asks for an action");
    placement.isActionCompleted = true;
}

// A restart opens the control again, and finds its listeners there.
template <auto function, class Event>
void ListenOnce(Event& event) {
    event.Remove(Method<function>());
    event.Add(Method<function>());
}

void SetIfGiven(Json& event, std::string_view key, std::string_view text) {
    if (!text.empty()) event.Set(key, text);
}

Json EventOf(std::string_view category, std::string_view name, TrackingControl::Parameters parameters) {
    Json event = Json::Object();
    SetIfGiven(event, "category", category);
    event.Set("name", name);
    for (int number = 0; const std::string_view parameter : parameters)
        SetIfGiven(event, Format("parameter{0}", ++number), parameter);
    return event;
}

}

void TrackingControl::Open(const std::string& versionString) {
    constexpr int platformCohort = 1;
    TrackingService& service = TrackingService::Current();
    service.Connect(GetSDKKey());
    service.Send(
        "privacy",
        Json::Object(
            {{"subjectToGdpr", true}, {"userConsent", "1"}, {"belowConsentAge", false}, {"usPrivacy", "1YNN"}}));
    service.Send("appDataVersion", versionString);
    SetCustomCohort(platformCohort, "Android");  // the only one that the server knows
    FirebaseControl::Initialize();

    ListenOnce<&OnRequestSuccess>(service.OnRequestSuccess);
    ListenOnce<&OnRequestFailure>(service.OnRequestFailure);
    ListenOnce<&OnContentReady>(service.OnContentReady);
    ListenOnce<&OnContentShow>(service.OnContentShow);
    ListenOnce<&OnContentDismiss>(service.OnContentDismiss);
    ListenOnce<&OnActionRequest>(service.OnPurchaseRequest);
    ListenOnce<&OnActionRequest>(service.OnRewardRequest);
}

std::string TrackingControl::GetSDKKey() {
    using enum VersionControl::TRACKING_TYPE;
    const auto type = VersionControl::TrackingTypeValue();
    if (type != Real && type != Dev) Log::Info("this build names no kind of tracking");
    return ProjectInfo::OfferwallInfo::SdkKey(type != Dev);
}

void TrackingControl::StartSession() { FirebaseControl::StartSession(); }
void TrackingControl::EndSession() { FirebaseControl::EndSession(); }
void TrackingControl::SetTargetingData(std::string_view name, int value) {
    FirebaseControl::SetTargetingData(name, value);
}

void TrackingControl::TrackEvent(std::string_view category, std::string_view name, Parameters parameters,
                                 Values values) {
    if (!TrackingService::Current().IsConnected()) return;
    Json named = Json::Array();
    for (const auto& [valueName, value] : values)
        if (!valueName.empty()) named.Add(Json::Array({valueName, value}));
    TrackingService::Current().Send("event", EventOf(category, name, parameters).Set("values", std::move(named)));
}

void TrackingControl::TrackEvent(std::string_view category, std::string_view name, std::string_view parameter1,
                                 std::string_view parameter2, int64_t value) {
    TrackingService::Current().Send("event", EventOf(category, name, {parameter1, parameter2}).Set("value", value));
}

void TrackingControl::TrackEvent(ADJUST_TOKEN token) {
    constexpr int lastToken = 20;
    if (int(token) >= 0 && int(token) <= lastToken)
        AdjustControl::TrackEvent(ProjectInfo::AttributionInfo::EventToken(int(token)));
}

bool TrackingControl::iOSDebugEventOn() { return Preferences::GetInt(debugEventKey) == 1; }
void TrackingControl::SetiOSDebugEventOn(bool on) { Preferences::SetInt(debugEventKey, on); }

void TrackingControl::SetCustomCohort(int index, std::string_view value) {
    TrackingService::Current().Send("cohort", Json::Array({index, value}));
}
void TrackingControl::SetUserID(std::string_view id) { TrackingService::Current().Send("userID", id); }
void TrackingControl::SetUserLevel(int level) { TrackingService::Current().Send("userLevel", level); }
void TrackingControl::SetUserFriendCount(int count) { TrackingService::Current().Send("friendCount", count); }

bool TrackingControl::HasPlacementContent(const std::string& name) { return placements.contains(name); }

void TrackingControl::RequestPlacementContent(const std::string& name, Answer hasContent) {
    requestCallback = std::move(hasContent);
    TrackingService::Current().RequestContent(placements.try_emplace(name, Placement{name}).first->second);
}

// The first answer goes out first: a service may be done with its content before it returns.
void TrackingControl::ShowPlacementContent(const std::string& name, Answer isShown) {
    showCallback = isShown;
    const auto placement = placements.find(name);
    isShown(placement != placements.end());
    if (placement != placements.end()) TrackingService::Current().ShowContent(placement->second);
}

}
