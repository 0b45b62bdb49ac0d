#pragma once

#include "client/records/LobbyRecords.h"

#include <functional>
#include <map>

namespace kestrava {

/// One video of an advertising service.
class RewardedVideo {
public:
    enum class Event { Loaded, FailedToLoad, Opening, EarnedReward, Closed, FailedToShow };
    using Listener = std::function<void(Event, std::string message)>;  // called on a thread of the service

    virtual ~RewardedVideo() = default;
    virtual void Load() = 0;
    virtual void Show() = 0;
};

/// Loads and shows the videos that pay for free bonuses, and answers on the main thread.
class RewardAdScript {
public:
    enum class AD_RESULT { SUCCESS, FAIL, NOT_READY };
    using LoadedCallback = Delegate<void(bool success, const std::string& message)>;
    using RewardCallback = Delegate<void(AD_RESULT)>;
    using Maker = Delegate<std::unique_ptr<RewardedVideo>(const std::string& unitId, RewardedVideo::Listener)>;

    /// The service; the desktop has none but a simulated one.
    Maker maker;
    /// By type; one that has none has no video.
    std::map<ADType, std::string> AdUnitIds;
    /// Hears of what no caller waits for.
    Listeners<void(ADType, RewardedVideo::Event, const std::string& message)> Unasked;

    static RewardAdScript& Instance();

    bool HasService() const { return bool(maker); }
    // Both by the settings.
    void Connect();
    void SetAdUnitId();

    std::string GetRewardAdUnitId(ADType type) const;
    ADType GetRewardAdType(const std::string& unitId) const;

    /// A second request for a video that still loads takes the place of the first.
    void RequestRewardVideoAd(ADType type, LoadedCallback callback);
    bool IsRewardVideoAdReady(ADType type);  // and begins to load one that was not requested
    void ShowRewardVideoAd(ADType type, RewardCallback callback);
    /// Ends what is on screen as if the player had closed it.
    void DestroyRewardVideoAd();
    void Clear() { rewardVideoAds_.clear(); }

private:
    /// The video of one ad unit, from its request until it has been shown.
    struct Unit {
        int number = 0;  // tells it from an earlier video of the unit, which may still speak
        std::unique_ptr<RewardedVideo> video;
        LoadedCallback loadedCallback;
        RewardCallback rewardCallback;
        bool isLoaded = false, isShowVideo = false, isRewarded = false;
    };

    RewardAdScript() {
        SetAdUnitId();
        Connect();
    }

    Unit& Request(const std::string& unitId);
    void OnEvent(std::string unitId, RewardedVideo::Event event, const std::string& message);
    void RemoveRewardAdInstance(const std::string& unitId) { rewardVideoAds_.erase(unitId); }

    std::map<std::string, Unit> rewardVideoAds_;
    int requests_ = 0;
};

}
