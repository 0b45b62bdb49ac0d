#pragma once

#include "client/records/LobbyRecords.h"
#include "features/goods/ads/RewardAdScript.h"
#include "orrery/base/time/DateTime.h"

#include <array>
#include <map>

namespace kestrava {

/// The free bonuses: which the server offers, and when each can be had again. Where an advertising service is
/// connected, a video pays for them; the desktop has none, and gives them away.
class ADControl {
public:
    using Answered = Delegate<void(bool)>;

    struct Data {
        ADInfo adInfoData;
    };

    static constexpr int AN_HOUR = 3600;
    static constexpr int AD_MAX = int(ADType::Announcement) + 1;
    static constexpr const char* OfferwallName = "shop_offerwall_";
    static constexpr const char* AnnouncementName = "Announcement_";

    /// By type: whether its button offers it, as of its last look at `IsDue`.
    static inline PerRun<std::array<bool, AD_MAX>> IsAdEnable;
    // Empty until the placement is made.
    static inline PerRun<std::string> OfferwallPlacementName, AnnouncementPlacementName;
    static inline PerRun<std::string> OfferwallUserId;

    static void Open();
    static void Close();
    static bool IsOpened() { return isOpened_; }

    static void SetData(const Records<ADInfo>& states);
    static Ptr<Data> GetData(ADType type);
    static bool IsOn(ADType type);
    static bool IsEnabled(ADType type);          // it is on, and can be had now
    static DateTime RemainingTime(ADType type);  // when its pause ends; the least date when none runs
    /// What is left of the pause for the player, who may begin a little early; below zero when it is over.
    static TimeSpan TimeToWait(ADType type);
    static bool IsDue(ADType type) { return TimeToWait(type) <= TimeSpan(); }
    static int GetCoolTimeHour(ADType type);

    static bool IsFreeNormalCardPack();
    static bool IsFreePremiumCardPack();
    static bool IsFreeCardPacks() { return IsFreeNormalCardPack() || IsFreePremiumCardPack(); }

    static void GetAdminInfo(Delegate<void(int code)> callback);
    static void ProvideAdminReward(ADType type, Delegate<void(int code, const Rewards&)> callback);

    static void RequestRewardVideo(ADType type, RewardAdScript::LoadedCallback callback);
    static void ShowRewardVideo(ADType type, RewardAdScript::RewardCallback callback);
    static void DestroyRewardVideo();
    /// Whether one is on screen; it says so only once.
    static bool CheckShowingAd() { return std::exchange(isShowingAd_, false); }

    static void CreateOfferwallPlacement();
    static void SetPlacement();  // anew: children have one of their own
    static void CreateAnnouncementPlacement();
    static void SetAnnouncementPlacement();
    static void SetOfferwallUserId();
    static void RequestOfferwall(Answered callback);
    static void ShowOfferwall(Answered callback);
    static void RequestAnnouncement(Answered callback);
    static void ShowAnnouncement(Answered callback);

private:
    static inline PerRun<bool> isOpened_;
    static inline PerRun<bool> isShowingAd_;
    static inline PerRun<std::map<ADType, Ptr<Data>>> adInfoMap_;
};

}
