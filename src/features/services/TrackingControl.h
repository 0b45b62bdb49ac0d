#pragma once

#include "foundation/Prelude.h"

namespace kestrava {

/// The milestones that attribution is told of.
enum class ADJUST_TOKEN {
    NONE,
    APP_LUNCH,
    NICKNAME,
    LOGIN_MEMBERSHIP,
    LOGIN_SNS,
    INGAME_CLEAR,
    LEAGUE_BRONZE1,
    LEAGUE_BRONZE2,
    LEAGUE_BRONZE3,
    LEAGUE_SILVER1,
    LEAGUE_SILVER2,
    LEAGUE_SILVER3,
    LEAGUE_GOLD1,
    LEAGUE_GOLD2,
    LEAGUE_GOLD3,
    LEAGUE_PLATINUM,
    LEAGUE_MASTER,
    AD_REWARDVIDEO,
    AD_OFFWALL
};

/// What every feature tells analytics. Nothing leaves the machine: see TrackingService. While that is not connected,
/// all of this is dropped.
///
///     TrackingControl::TrackEvent("01_economy", "useDia", {"normal"}, {{"quantity", price}, {label, price}});
class TrackingControl {
public:
    using Token = ADJUST_TOKEN;
    using Parameters = std::initializer_list<std::string_view>;                  // two at most; empty is none
    using Values = std::initializer_list<std::pair<std::string_view, int64_t>>;  // three; one without a name is none
    using Answer = Delegate<void(bool)>;

    static void Open(const std::string& versionString);
    static void Close() {}
    static std::string GetSDKKey();
    static void StartSession();
    static void EndSession();

    static void TrackEvent(std::string_view category, std::string_view name, Parameters parameters = {},
                           Values values = {});
    static void TrackEvent(std::string_view name, int64_t value) { TrackEvent("", name, "", "", value); }
    static void TrackEvent(std::string_view category, std::string_view name, std::integral auto value) {
        TrackEvent(category, name, "", "", value);
    }
    static void TrackEvent(std::string_view category, std::string_view name, std::string_view parameter1,
                           std::string_view parameter2, int64_t value);
    static void TrackEvent(ADJUST_TOKEN token);
    /// The progress of the start, which only another platform reports.
    static void TrackEvent_iOSDeviceInfo(std::string_view /*category*/, std::string_view /*name*/) {}
    static bool iOSDebugEventOn();
    static void SetiOSDebugEventOn(bool on);

    static void SetCustomCohort(int index, std::string_view value);
    static void SetUserID(std::string_view id);
    static void SetUserLevel(int level);
    static void SetUserFriendCount(int count);
    static void SetTargetingData(std::string_view name, int value);

    // The service's own content. Only the latest callback of each kind is kept.
    static bool HasPlacementContent(const std::string& name);  // it has been requested, with whatever answer
    static void RequestPlacementContent(const std::string& name, Answer hasContent);
    /// Answers at once whether it is being shown, true again when it is ready, and false when it has gone.
    static void ShowPlacementContent(const std::string& name, Answer isShown);
};

}
