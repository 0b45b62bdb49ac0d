#include "features/services/analytics/TrackingService.h"

#include "orrery/base/files/Files.h"
#include "orrery/base/files/Settings.h"

namespace kestrava {

namespace {

PerProcess<Ptr<TrackingService>> currentTracking;

std::string RecordFile() { return Settings::Text("analytics.file"); }

}

TrackingService& TrackingService::Current() {
    if (!currentTracking) currentTracking = New<TrackingService>();
    return *currentTracking;
}

void TrackingService::Use(Ptr<TrackingService> service) { currentTracking = std::move(service); }

bool TrackingService::Connect(const std::string&) { return isConnected_ = !RecordFile().empty(); }

void TrackingService::Send(std::string_view kind, Json details) {
    if (isConnected_) Record(kind, std::move(details));
}

void TrackingService::StartAttribution(Json configuration) {
    isAttributing_ = true;
    Record("attributionStart", std::move(configuration));
}

void TrackingService::SendAttribution(const std::string& token) {
    if (isAttributing_) Record("attribution", token);
}

void TrackingService::RequestContent(Placement& placement) {
    if (isConnected_) OnRequestSuccess(placement);
    else OnRequestFailure(placement, "not connected");
}

void TrackingService::Record(std::string_view kind, Json details) {
    const std::string file = RecordFile();
    if (file.empty()) return;
    try {
        Files::Append(file, Json().Set(kind, std::move(details)).ToString() + "\n");
    } catch (const FileError& error) {
        Log::Warning(error.what());  // a purchase must not fail for its statistics
    }
}

}
